import { Orv, toast } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { makeWordButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { type Controls, withButton } from "#library/looks/documentForm";
import { row } from "#library/looks/layout";
import { font } from "#library/looks/look";
import type { UnitKind } from "#library/oaPages";
import { type BackResult, openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { isOne } from "../documents/kinds/form.ts";
import { saveHandling } from "../people/handling.ts";
import { unitPlaces, unitsOf } from "../people/units.ts";
import type { TodoWork } from "./todoWork.ts";

/** What can be changed in the form of an incoming document: who handles it, and whether it's to be handled at all. */
export function makeIncomingControls(work: TodoWork): Controls<DocDetail> {
  const { detail, permissions } = work;
  const mayChooseUnits = detail.subflag === "00" || work.mayChooseUnits;
  return {
    ...(mayChooseUnits && { deptName: () => unitRow(work, "ZB"), xbDeptName: () => unitRow(work, "XB") }),
    ...(permissions.has("182") && { isDeal: () => makeTypeChoice(work) }),
    ...(permissions.has("183") && isHandledHere(detail) && { hostOfficeName: officeRow }),
  };
}

const unitPages = { ZB: "/todo/deptNameSWTree.html", XB: "/todo/xbDeptNameSWTree.html" } as const;

function unitRow({ detail }: TodoWork, kind: UnitKind) {
  const review = () => {
    const dataSource = unitsOf(detail, kind);
    if (dataSource.length > 0)
      openOaPage("/todo/cancelPage.html", { dataSource, fromPage: `${kind}todo`, beanDetail: detail });
  };
  const choose = () => openOaPage(unitPages[kind], detail);
  return withButton(detail[unitPlaces[kind].names] ?? "", "选择", choose, review);
}

/** The service's ids of offices contain those of their units. */
const isHandledHere = ({ deptId, isDeal }: DocDetail) =>
  Boolean(deptId) && isOne(isDeal) && Boolean(readOaUser()?.userDeptID?.includes(deptId));

const officeRow = (detail: DocDetail) =>
  withButton(detail.hostOfficeName ?? "", "选择", () => openOaPage("/todo/HostOffice.html", detail));

/** The type counts only once it's saved; until then the form may be drawn anew and still shows what was tapped. */
function makeTypeChoice(work: TodoWork) {
  const { detail } = work;
  const saved = String(detail.isDeal ?? "") && (isOne(detail.isDeal) ? "1" : "0");
  const types = new Orv.Radio({
    items: [
      { value: "1", text: "办件" },
      { value: "0", text: "阅件" },
    ],
    ...font.body,
    width: "100%",
    height: "-2",
    onChange(_former: string, type: string) {
      work.tappedType = type;
    },
  });
  types.setValue(work.tappedType ?? saved);
  const save = () => {
    const isDeal: string = types.getValue();
    if (!isDeal) return diyAlert("办件类型不能为空");
    const tell = () => {
      toast("保存成功");
      work.change({ isDeal });
    };
    saveHandling(detail, { ...detail, isDeal }, tell, "保存失败");
  };
  return row({ marginTop: -12, marginBottom: -12 }, types, makeWordButton("保存", save, { padding: [0, 6] }));
}

/** Later steps may change the units only if the service says so. Without an answer they don't. */
export function loadUnitRight(work: TodoWork) {
  const { bean, detail } = work;
  if (bean.beanState !== "sw" || detail.subflag !== "01" || !bean.beanWriteId) return;
  const read = (reply: string) => {
    if (reply !== "1") return;
    work.mayChooseUnits = true;
    work.change({});
  };
  const fields = { writeId: bean.beanWriteId };
  AjaxUtil.submit(methodUrl("TARNOA_POST_GETEDITAUTH"), fields, AjaxUtil.TYPE_POST, read);
}

const join = (values: string | string[] = "") => [values].flat().join(",");

/** What the pages have saved on which units and offices are chosen. */
export function takeChoice({ change }: TodoWork, result: Exclude<BackResult, string>) {
  if (!("from" in result)) return;
  if (result.from === "deptName") change({ deptName: join(result.deptName), deptId: join(result.deptId) });
  if (result.from === "xbDeptName")
    change({ xbDeptName: join(result.deptName), xbDeptId: join(result.deptId) });
  if (result.from === "hostOffice")
    change({ hostOfficeName: join(result.deptName), hostOfficeId: join(result.deptId) });
}
