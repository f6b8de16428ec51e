import { Orv } from "#framework";
import { makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import type { Department } from "./oaSignIn.ts";

/** The page's list of departments above its button "确定". */
export function addDepartmentChoice(choose: (deptId: string) => void) {
  const radio = new Orv.Radio({ layout: "VBox", width: "100%", height: "-2" });
  const button = makeMainButton("确定", () => {
    const deptId = radio.getValue();
    if (deptId) choose(deptId);
    else diyAlert("请选择一个部门");
  });
  const list = column({ isScrolling: true }, radio);
  const look = { height: "-1", backgroundColor: color.paper, padding: 24, paddingTop: 8 } as const;
  Orv.page.add(column(look, list, button));
  return (departments: Department[]) =>
    radio.setItems(departments.map(({ deptName, deptId }) => ({ text: deptName, value: deptId })));
}
