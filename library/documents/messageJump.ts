import { toast } from "#framework";
import { openOaPage } from "../pages.ts";
import type { DocBean } from "./documents.ts";
import { openWorkItem } from "./workItems.ts";

/** What a pushed message says of the document that it is about. */
export interface MessageContent {
  /** "waitdo" for a document to handle, "read" for one to read; others lead nowhere. */
  temp?: string;
  data?: Partial<DocBean>;
}

const isComplete = (data?: Partial<DocBean>): data is DocBean =>
  Boolean(data?.beanId && data.beanWriteId && data.beanState && data.beanType);

/** Opens the OA page of a pushed message; an incomplete message opens nothing. */
export function jumpOAFn({ temp, data }: MessageContent) {
  if (!isComplete(data)) return;
  if (temp === "read") openOaPage("/read/readPage.html", { bean: JSON.stringify(data) });
  if (temp !== "waitdo") return;
  if (data.beanState === "lw") toast("暂未上线，敬请期待。");
  else openWorkItem(data);
}
