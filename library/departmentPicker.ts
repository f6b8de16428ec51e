import { Orv, perPage } from "#framework";
import { makeBox, makeDialog, type Panel } from "./dialogParts.ts";

const pickerDialog = perPage(() => {
  const header = new Orv.Panel({ width: "100%", height: 45, hAlign: "center", vAlign: "middle" });
  header.add(new Orv.Label({ value: "请选择部门", fontSize: 18 }));
  const list = new Orv.Panel({ layout: "VBox", width: 280, height: "-1", overflow: "y" });
  const leaving = { press: () => {} };
  const box = makeBox({ width: 320, height: 300 }, header, list);
  return { dialog: makeDialog(box, leaving, { canceledOnTouchOutside: "true" }), list, leaving };
});

/** Lets the user choose one of several departments; by a touch beside the list they leave without a choice. */
export function chooseDepartment<Row extends { deptName: string }>(
  rows: Row[],
  choose: (row: Row, index: number) => void,
  onCancel: () => void = () => {},
) {
  const { dialog, list, leaving } = pickerDialog();
  leaving.press = onCancel;
  list.removeAll();
  for (const [index, row] of rows.entries()) {
    list.add(new Orv.Panel({ width: "100%", height: 1, backgroundColor: "#E6E6E6" }));
    list.add(
      makeRow(row.deptName, () => {
        dialog.close();
        choose(row, index);
      }),
    );
  }
  dialog.show();
}

function makeRow(name: string, press: () => void): Panel {
  const row = new Orv.Panel({
    width: "100%",
    minHeight: 45,
    vAlign: "middle",
    paddingTop: 6,
    paddingBottom: 6,
  });
  row.add(new Orv.Label({ value: name, width: 270 }));
  row.addEvent("onClick", press);
  return row;
}
