import { util } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { makeActionBar } from "#library/looks/actionBar";
import { diyAlert } from "#library/looks/dialogs";
import { showFailure } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { setRightNavButton } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { type BackResult, onTold, readJson } from "#library/pages";
import { failureWords } from "#library/services/requests";
import { openRoutes } from "../actions/handingOn.ts";
import { noticeTitleCommand } from "../actions/workNotice.ts";
import { fetchDetail, TAKEN_BACK } from "../documents/detail.ts";
import { drawDocument } from "../documents/documentView.ts";
import { fetchHandling, fetchPermissions } from "../documents/permissions.ts";
import { fileTypeState, fileTypeWords, routeNameOf, type Work } from "../documents/work.ts";
import { loadUnitRight, takeChoice } from "./incomingControls.ts";
import { isInFlow, todoCommands } from "./todoCommands.ts";
import { makeControls } from "./todoControls.ts";
import type { TodoWork } from "./todoWork.ts";

/** A document that waits for the person: what it says, and what they can do with it. */
export default definePage("/todo/todoPage.html", { title: "", hasWatermark: true }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  const bar = makeActionBar(todoCommands);
  content.addEvent("onClick", bar.close);
  const opened: { work?: TodoWork; submits: number; isRefused?: boolean } = { submits: 0 };
  fill(page, [content, bar.panel]);

  const load = (bean: DocBean) =>
    fetchDetail(
      bean,
      (detail) => {
        const draw = drawDocument(content, "todo", bean, detail);
        const work: TodoWork = {
          bean,
          detail,
          permissions: new Set(),
          handling: [],
          change(fields) {
            Object.assign(detail, fields);
            draw?.(detail, makeControls(work));
          },
        };
        opened.work = work;
        if (!isInFlow(work)) return bar.show(work);
        const { label, run } = noticeTitleCommand(work) ?? { label: "提交办理", run: submit };
        setRightNavButton(label, () => run(work));
        loadUnitRight(work);
        if (draw) loadPermissions(work);
        else diyAlert("OA系统数据异常");
      },
      (code) => {
        const words = code === TAKEN_BACK ? "加载失败，该文件可能已被收回" : failureWords(code, "加载失败");
        showFailure(content, words, () => load(bean));
      },
    );

  /** Without its permissions a document can be read only; handing it on asks for them again. */
  const loadPermissions = (work: TodoWork, goOn = () => {}) =>
    fetchPermissions(work.bean.beanState, work.detail, (permissions) => {
      work.permissions = permissions;
      work.change({});
      fetchHandling(work.detail, (handling) => {
        work.handling = handling;
        bar.show(work);
      });
      goOn();
    });
  const submit = (work: TodoWork) => {
    opened.submits += 1;
    const { submits } = opened;
    // The title bar stays within reach while the page waits: of several taps the last one counts.
    const isLatest = () => submits === opened.submits;
    if (work.permissions.size > 0) handOn(work, isLatest);
    else loadPermissions(work, () => isLatest() && handOn(work, isLatest));
  };

  /** Who couldn't hand in what they had to say learns why, and finds the list without the document. */
  const checkIsHere = (bean: DocBean) =>
    fetchDetail(
      bean,
      () => {},
      (code) => code === TAKEN_BACK && diyAlert("该文件可能已被收回", () => page.goBack()),
    );
  onTold("documentRefused", () => {
    opened.isRefused = true;
  });
  page.addEvent("onBack", (result: BackResult) => {
    if (opened.work && opened.isRefused) checkIsHere(opened.work.bean);
    opened.isRefused = false;
    if (opened.work && util.isJson(result)) takeResult(opened.work, result);
  });
  return ({ bean }) => load(readJson(bean)!);
});

/** What a page that was opened from the document brings back to it. */
function takeResult(work: TodoWork, result: Exclude<BackResult, string>) {
  if (!("from" in result)) return;
  if (result.from === "worknoticeIdea") work.noticeOpinion = result.idea;
  else takeChoice(work, result);
}

/** Goes on to the next step, after a look at what is still missing. */
function handOn(work: Work, isLatest: () => boolean) {
  const missing = fileTypeWords[fileTypeState(work)];
  if (missing) return diyAlert(missing);
  openRoutes(work, { hj: work.bean.hj, routeName: routeNameOf(work) }, isLatest);
}
