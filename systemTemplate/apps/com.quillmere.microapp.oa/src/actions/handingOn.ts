import { withTempIdea } from "#library/documents/tempIdeas";
import { ask } from "#library/looks/dialogs";
import type { RouteOrder } from "#library/oaPages";
import { openOaPage, writeJson } from "#library/pages";
import type { Work } from "../documents/work.ts";

/** Goes on to the next step. Who may say something about the document and hasn't is asked first. */
export function openRoutes(
  { detail, permissions }: Pick<Work, "detail" | "permissions">,
  order: Omit<RouteOrder, "bean">,
  isWanted = () => true,
) {
  const open = () => openOaPage("/todo/routePage.html", { bean: writeJson(detail), ...order });
  withTempIdea(detail, (idea) => {
    if (!isWanted()) return;
    if (idea || !permissions.has("05")) open();
    else ask({ content: "您还没有填写意见，是否继续提交办理?", sure: "确定", onSure: open });
  });
}
