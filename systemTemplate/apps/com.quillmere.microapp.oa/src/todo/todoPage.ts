import { makeActionBar } from "#library/actionBar";
import { ask, diyAlert } from "#library/dialogs";
import type { DocBean } from "#library/documents";
import { showFailure } from "#library/emptyNote";
import { column, fill } from "#library/layout";
import { color } from "#library/look";
import { definePage } from "#library/page";
import { openOaPage, readJson, writeJson } from "#library/pages";
import { failureWords } from "#library/requests";
import { getTempIdea } from "#library/tempIdeas";
import { setRightNavButton } from "#library/titleBar";
import { closeWaitDialog, showWaitDialog } from "#library/waiting";
import { fetchDetail } from "../documents/detail.ts";
import { drawDocument } from "../documents/documentView.ts";
import { fetchHandling, fetchPermissions, type Permissions } from "../documents/permissions.ts";
import { fileTypeState, fileTypeWords, routeNameOf, type Work } from "../documents/work.ts";
import { todoCommands } from "./todoCommands.ts";

/** A document that waits for the person: what it says, and what they can do with it. */
export default definePage("/todo/todoPage.html", { title: "", hasWatermark: true }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  const bar = makeActionBar(todoCommands);
  content.addEvent("onClick", bar.close);
  const state = { submits: 0 };
  fill(page, [content, bar.panel]);

  const load = (bean: DocBean) =>
    fetchDetail(
      bean,
      (detail) => {
        const work = { bean, detail, handling: [] };
        setRightNavButton("提交办理", () => submit(work));
        if (!drawDocument(content, "todo", bean, detail)) diyAlert("OA系统数据异常");
        else if (isInFlow(work)) loadPermissions(work);
      },
      (code) => showFailure(content, failureWords(code, "加载失败"), () => load(bean)),
    );

  /** Without its permissions a document can be read only; handing it on asks for them again. */
  const loadPermissions = (work: OpenedWork, goOn?: (work: Work) => void) =>
    fetchPermissions(
      work.bean.beanState,
      work.detail,
      (permissions) => {
        work.permissions = permissions;
        fetchHandling(work.detail, (handling) => bar.show({ ...work, permissions, handling }));
        goOn?.(work as Work);
      },
      "加载失败",
    );
  const submit = (work: OpenedWork) => {
    state.submits += 1;
    const { submits } = state;
    // The title bar stays within reach while the page waits: of several taps the last one counts.
    const isLatest = () => submits === state.submits;
    if (work.permissions) handOn(work as Work, isLatest);
    else loadPermissions(work, (known) => isLatest() && handOn(known, isLatest));
  };

  return ({ bean }) => load(readJson(bean)!);
});

/** The permissions come after the document itself. */
type OpenedWork = Omit<Work, "permissions"> & { permissions?: Permissions };

/** An incoming document may have been signed in to no flow, which has to be corrected before anything else. */
const isInFlow = ({ bean, detail }: OpenedWork) => bean.beanState !== "sw" || Boolean(detail.filetypeid);

/** Goes on to the next step, after a look at what is still missing. */
function handOn(work: Work, isLatest: () => boolean) {
  const { bean, detail, permissions } = work;
  const missing = fileTypeWords[fileTypeState(work)];
  if (missing) return diyAlert(missing);
  const openRoutes = () =>
    openOaPage("/todo/routePage.html", {
      bean: writeJson(detail),
      hj: bean.hj,
      routeName: routeNameOf(work),
    });
  const isAwaited = showWaitDialog();
  getTempIdea({
    key: detail.docId ?? "",
    bean: detail,
    onFailure: closeWaitDialog,
    onIdea(idea) {
      if (!isAwaited() || !isLatest()) return;
      closeWaitDialog();
      if (idea || !permissions.has("05")) openRoutes();
      else ask({ content: "您还没有填写意见，是否继续提交办理?", sure: "确定", onSure: openRoutes });
    },
  });
}
