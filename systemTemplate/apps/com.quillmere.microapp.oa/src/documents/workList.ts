import { Orv } from "#framework";
import { reportModuleUse } from "#library/appstore/usageEvents";
import type { DocBean } from "#library/documents/documents";
import { makePagedList, oaPages } from "#library/lists/pagedList";
import type { ReadingKey } from "#library/services/endpoints";
import type { RequestData } from "#library/services/requests";
import { describeWork, makeWorkTemplates } from "./workRow.ts";

interface WorkList {
  /** What the statistics service calls the list. */
  appid: string;
  appname: string;
  operation: ReadingKey;
  pageSize: number;
  /** What is asked besides the page; the login's fields unless it's given. */
  fields?: () => RequestData;
  /** The word on a row's urgency badge. */
  urgencyOf?: (item: DocBean) => string | undefined;
  onTap: (item: DocBean) => void;
}

/** A person's work items page by page, with a search. */
export function makeWorkList(settings: WorkList) {
  const { appid, appname, operation, pageSize, fields, urgencyOf, onTap } = settings;
  const list = makePagedList<DocBean>({
    fetch: oaPages(operation, pageSize, fields),
    templates: makeWorkTemplates(),
    describe: (item) => describeWork(item, urgencyOf?.(item)),
    onTap,
    emptyWords: `暂无${appname}`,
  });
  return {
    ...list,
    /** Loads the first page. What is opened from here on hasn't come from a message. */
    start() {
      list.startAgain();
      Orv.NF.clearIds();
      Orv.NF.clearApprovedId();
      reportModuleUse({ appid, appname, appdesc: `澜启通内${appname}功能` });
    },
  };
}
