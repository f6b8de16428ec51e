/*
 * Builds and renders a list of two departments with their people beneath them. Both levels use the
 * same kind of row, told apart by its indent.
 */
import { Orv } from "#framework";

function row(paddingLeft: number) {
  const panel = new Orv.Panel({ width: "100%", height: 48, vAlign: "middle", paddingLeft });
  panel.add(new Orv.Label({ tag: "name" }));
  return panel;
}

/**
 * Each name becomes an item whose template must be a key given to setTemplates; its name field
 * fills the label tagged "name".
 */
const people = (...names: string[]) => names.map((name) => ({ template: "person", name }));

/** Departments that unfold. */
export default function groups() {
  const list = new Orv.ExpandListView({ width: "100%", height: "100%", dividerVisible: "true" });
  list.setExpandImg("/images/main/arrow_up.png");
  list.setUnExpandImg("/images/main/arrow_down.png");
  list.setTemplates({ department: row(12), person: row(32) });
  list.setItems([
    { template: "department", name: "办公室", subList: people("张伟", "李娜") },
    { template: "department", name: "财务部", subList: people("王芳", "刘洋", "陈静") },
  ]);
  Orv.page.add(list);
  Orv.page.render();
}
