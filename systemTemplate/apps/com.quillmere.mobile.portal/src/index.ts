import { Orv } from "#framework";

/** The entry page. */
export default function index() {
  const { page } = Orv;
  page.setId("_body_1");
  page.add(new Orv.Label({ value: "你好", hAlign: "center", width: "100%" }));
  const more = new Orv.Button({ value: "下一页", class: "orv-button-fillet-blue", width: "200" });
  more.addEvent("onClick", () => page.goTo("/next.html"));
  page.add(more);
  page.add(new Orv.Button({ value: "普通", width: "200" }));
  page.add(new Orv.Button({ value: "灰", width: "200", class: "orv-button-gray" }));
  page.add(new Orv.Progress({ width: 30, height: 30 }));
  page.render();
}
