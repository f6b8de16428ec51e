import { toast } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import type { Chosen } from "#library/lists/orgLevels";
import type { Limit } from "#library/lists/pickList";
import type { Unit, UnitKind } from "#library/oaPages";
import { type BackResult, closePage } from "#library/pages";
import { submitToOa } from "#library/services/askOa";

interface UnitPlace {
  /** Where the document names them. */
  names: "deptName" | "xbDeptName";
  ids: "deptId" | "xbDeptId";
  limit?: Limit;
  /** What the service says when it has saved them. */
  saved: string;
}

export const unitPlaces: Record<UnitKind, UnitPlace> = {
  ZB: { names: "deptName", ids: "deptId", limit: { count: 1 }, saved: "保存主办部门成功" },
  XB: { names: "xbDeptName", ids: "xbDeptId", saved: "保存协办部门成功" },
};

const split = (text: unknown) => String(text ?? "").split(",");

/** The units that a document names so far. */
export function unitsOf(detail: DocDetail, kind: UnitKind): Unit[] {
  const { names, ids } = unitPlaces[kind];
  if (!detail[names]) return [];
  const deptIds = split(detail[ids]);
  return split(detail[names]).map((deptName, index) => ({ deptName, deptId: deptIds[index] ?? "" }));
}

export const toChosen = ({ deptId, deptName }: Unit): Chosen => ({ id: deptId, label: deptName, deptId });
export const toUnit = ({ id, label }: Chosen): Unit => ({ deptId: id, deptName: label });

/** What another page brings back of the choice; nothing when it was about something else, such as signing in. */
export const chosenIn = (result: BackResult): Chosen[] | undefined =>
  typeof result === "object" && "dataSource" in result ? result.dataSource.map(toChosen) : undefined;

/** Saves the chosen units, whichever page they were chosen on, and goes back to the document. */
export function saveUnits(kind: UnitKind, { recordid }: DocDetail, chosen: Chosen[]) {
  const units = (kind === "ZB" ? chosen.slice(0, 1) : chosen).map(toUnit);
  const deptName = units.map((unit) => unit.deptName);
  const deptId = units.map((unit) => unit.deptId);
  const leave = () => {
    const document = "/todo/todoPage.html";
    if (kind === "ZB") closePage<"/todo/deptNameSWTree.html">({ ...units[0], from: "deptName" }, document);
    else closePage<"/todo/xbDeptNameSWTree.html">({ deptName, deptId, from: "xbDeptName" }, document);
  };
  submitToOa(
    "TARNOA_POST_SAVEDEPT",
    { deptType: kind, recordid, deptName: deptName.join(","), deptId: deptId.join(",") },
    (answer) => (answer === unitPlaces[kind].saved ? leave() : toast("保存失败")),
    "提交失败",
  );
}
