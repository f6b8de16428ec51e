import { type Orv, util } from "#framework";
import type { DocBean, DocDetail } from "#library/documents/documents";
import { makeActionBar } from "#library/looks/actionBar";
import { diyAlert } from "#library/looks/dialogs";
import { drawForm } from "#library/looks/documentForm";
import { showFailure } from "#library/looks/emptyNote";
import { column, fill } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { setRightNavButton } from "#library/looks/titleBar";
import { isWaiting } from "#library/looks/waiting";
import { type JsonText, readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, OA_SILENT } from "#library/services/askOa";
import { openRoutes } from "../actions/handingOn.ts";
import { makeHeading } from "../documents/documentView.ts";
import { readPermissions } from "../documents/permissions.ts";
import { stampOf } from "../documents/record.ts";
import type { Work } from "../documents/work.ts";
import { sealCommands } from "./commands.ts";
import { makeFileLists } from "./files.ts";
import type { SealView } from "./forms.ts";
import { sealKinds } from "./kinds.ts";

/** The page of a request to use a seal, to have one made or to hand one in. */
export const sealPage = (view: SealView) => (page: typeof Orv.page) => {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  const bar = makeActionBar(sealCommands[view], { isRestAbove: true });
  content.addEvent("onClick", bar.close);
  fill(page, [content, bar.panel]);

  const show = (work: Work) => {
    const { bean, detail } = work;
    const form = column({ marginTop: 8 });
    const { form: rows } = sealKinds[detail.tempResult]!;
    const { contractCount, baiscAutList } = detail;
    drawForm(form, rows, { ...stampOf(detail), contractCount, baiscAutList }, view);
    content.removeAll();
    fill(content, [makeHeading(bean.beanType, true), form, ...makeFileLists(detail), column({ height: 8 })]);
    if (view === "done") return bar.show(work);
    setRightNavButton("提交办理", () => !isWaiting() && handOn(work));
    loadPermissions(work);
  };
  const loadPermissions = (work: Work, goOn = () => {}) =>
    fetchPermissions(work.detail, (permissions) => {
      work.permissions = permissions;
      bar.show(work);
      goOn();
    });
  /** Without its permissions a request can be read only; handing it on asks for them again. */
  const handOn = (work: Work) => {
    const goOn = () => openRoutes(work, { fromPage: "todoSeal", hj: work.bean.hj });
    if (work.permissions.size > 0) goOn();
    else loadPermissions(work, goOn);
  };
  const load = (bean: DocBean) => {
    const fail = (words: string) => showFailure(content, words, () => load(bean));
    const { beanId: id, beanWriteId: flowWriteId, beanState } = bean;
    const read = (answer: unknown) => {
      const found = util.isJson(answer) ? answer : {};
      const detail: DocDetail = { ...found, tempResult: found.tempResult || beanState };
      if (stampOf(detail)) show({ bean, detail, permissions: new Set(), handling: [] });
      else fail("OA系统数据异常");
    };
    askOa(sealKinds[beanState]!.detail, { id, flowWriteId }, read, () => fail(OA_SILENT));
  };
  return ({ bean }: { bean: JsonText<DocBean> }) => load(readJson(bean)!);
};

const FAILED = "加载失败";

function fetchPermissions(detail: DocDetail, onPermissions: (permissions: Work["permissions"]) => void) {
  const { id: writeId, flowType: filetypeid } = stampOf(detail)!;
  const fields = { writeId, userId: readOaUser()?.userID, filetypeid, waitdoTemp: detail.tempResult };
  const read = (answer: unknown) =>
    util.isJson(answer) ? onPermissions(readPermissions(answer)) : diyAlert(FAILED);
  askOa("TARNOA_POST_GETFLOWBTN", fields, read, detail.tempResult === "USE" ? undefined : FAILED);
}
