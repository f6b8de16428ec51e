/*
 * Builds a panel with a heading above a list of travellers and returns it with a function that
 * fills it. The array shown last is kept, because a tap reports only an index, which has to lead
 * back to the traveller.
 */
import { Orv, toast } from "#framework";
import { column, line, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";

/** Somebody who travels. */
export interface Traveller {
  userName?: string;
  gender?: string;
  deptName?: string;
  zhicheng?: string;
  birthday?: string;
  homeplace?: string;
}

/** The travellers of a request below its name: who they are, where they belong and what they do there. */
export function makeTravellerList(title: string, onTap = (_traveller: Traveller) => {}) {
  const shown = { travellers: [] as Traveller[] };
  const heading = text(title, { ...font.title, width: "100%", hAlign: "center" });
  const note = (tag: string) =>
    text("", { ...font.note, tag, width: "100%", singleLine: true, marginTop: 4 });
  const view = new Orv.ListView({
    width: "100%",
    height: "-1",
    backgroundColor: color.paper,
    dividerVisible: true,
    dividerColor: color.line,
    dividerStart: EDGE,
  });
  const name = text("", { tag: "name", width: "100%", singleLine: true });
  view.setTemplates({
    person: column(
      { minHeight: rowHeight.three, padding: [12, EDGE] },
      name,
      note("deptName"),
      note("zhicheng"),
    ),
  });
  // The rows stand in the order of the kept array, so the index fits it as long as nobody reorders
  // that array afterwards.
  view.addEvent("onItemClick", (index: number) => onTap(shown.travellers[index]!));
  return {
    panel: column(
      { height: "-1", backgroundColor: color.paper },
      column({ padding: [12, EDGE] }, heading),
      line(0),
      view,
    ),
    heading,
    show(travellers: Traveller[]) {
      shown.travellers = travellers;
      // An empty list is still passed on below, so that the rows of an earlier request go away.
      if (travellers.length === 0) toast("暂无人员名单");
      // The keys must match the tags in the template. The defaults keep the word "undefined" out
      // of the row.
      const describe = ({ userName = "", gender = "", deptName = "", zhicheng = "" }: Traveller) => ({
        template: "person",
        name: `${userName}  ${gender}`,
        deptName,
        zhicheng,
      });
      view.setItems(travellers.map(describe));
      view.reloadData();
    },
  };
}
