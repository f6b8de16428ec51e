import { Orv } from "#framework";

export default function index() {
  Orv.page.add(new Orv.Label({ value: "食堂" }));
  Orv.page.render();
}
