/*
 * Lets one office be picked from a tree, saves it as the document's handling office and carries it
 * back to the document's page.
 */
import { makeTreePicker } from "#library/lists/treePicker";
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { saveHandling } from "../people/handling.ts";
import { toUnit } from "../people/units.ts";

/** The office that handles an incoming document within its unit. */
export default definePage("/todo/HostOffice.html", { title: "选择主办处室" }, (page) => (detail) => {
  const picker = makeTreePicker({
    root: detail.deptName ?? "",
    // The top level has nothing above it and starts from the document's own department.
    ask: (above) => ["TARNOA_POST_HOSTTYPETREE", { deptId: above?.id ?? detail.deptId }],
    limit: { count: 1 },
    emptyWords: "没有可选择单位",
    // Without a pick `chosen` is undefined, and the office's id and name are saved as undefined.
    onDone([chosen]) {
      const office = chosen && toUnit(chosen);
      const { isDeal } = detail;
      const handling = { isDeal, hostOfficeId: office?.deptId, hostOfficeName: office?.deptName };
      const leave = () =>
        closePage<"/todo/HostOffice.html">({ ...office, from: "hostOffice" }, "/todo/todoPage.html");
      saveHandling(detail, handling, leave, "提交失败");
    },
  });
  fill(page, picker.parts);
  picker.start();
});
