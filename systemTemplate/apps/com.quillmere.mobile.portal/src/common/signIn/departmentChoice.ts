import { Orv } from "#framework";
import { diyAlert } from "#library/dialogs";
import { fill } from "#library/layout";
import type { Department } from "./oaSignIn.ts";
import { makeMainButton } from "./screenParts.ts";

/** The page's list of departments above its button "确定". */
export function addDepartmentChoice(choose: (deptId: string) => void) {
  const radio = new Orv.Radio({ layout: "VBox", width: "100%", height: "-2" });
  const button = makeMainButton("确定", () => {
    const deptId = radio.getValue();
    if (deptId) choose(deptId);
    else diyAlert("请选择一个部门");
  });
  const list = new Orv.Panel({ layout: "VBox", width: "100%", height: "-1", overflow: "y" });
  const look = { layout: "VBox", width: "100%", height: "-1", backgroundColor: "#FFFFFF" } as const;
  const body = new Orv.Panel({
    ...look,
    paddingLeft: 24,
    paddingRight: 24,
    paddingTop: 8,
    paddingBottom: 24,
  });
  Orv.page.add(fill(body, [fill(list, [radio]), button]));
  return (departments: Department[]) =>
    radio.setItems(departments.map(({ deptName, deptId }) => ({ text: deptName, value: deptId })));
}
