/*
 * Shows the members of a group that travels abroad, above a bar with the contact person and phone
 * number. Opening the page asks the service for the group by id and title, and a single answer
 * fills the heading, the contact and the list. The list is given showCard, which puts one
 * traveller's details into a dialog.
 */
import { perPage, util } from "#framework";
import { makeDialog } from "#library/looks/dialogParts";
import { diyAlert } from "#library/looks/dialogs";
import { type DocumentForm, drawForm } from "#library/looks/documentForm";
import { column, fill, line, row, text } from "#library/looks/layout";
import { color, EDGE, rowHeight } from "#library/looks/look";
import { definePage } from "#library/page";
import { readOaUser } from "#library/people/user";
import { askOa, isFailure, recordsOf } from "#library/services/askOa";
import { makeTravellerList, type Traveller } from "../../documents/people.ts";

const GROUP = "因公出国(境)团组";

const card: DocumentForm<Traveller> = {
  captions: 90,
  groups: [
    [
      ["姓名:", "userName"],
      ["性别:", "gender"],
      ["出生日期:", "birthday"],
      ["出生地:", "homeplace"],
      ["部门信息:", "deptName"],
      ["职务:", "zhicheng"],
    ],
  ],
};

const cardDialog = perPage(() => makeDialog({ canceledOnTouchOutside: "true" }));

/**
 * The rows go into a new column each time, so nothing of the traveller shown before is left in the
 * dialog.
 */
function showCard(traveller: Traveller) {
  const panel = column({ marginTop: 8 });
  drawForm(panel, card, traveller);
  cardDialog().show({ width: 300, parts: [panel], answers: [{ words: "确定" }] });
}

/** Who goes abroad, and whom to call about it. */
export default definePage("/todo/foreign/personListPage.html", { title: "", hasWatermark: true }, (page) => {
  const list = makeTravellerList(GROUP, showCard);
  // Dialling takes the number from here and not from the text on the screen, which may hold the
  // words 暂无联系人号码 instead of a number.
  const contact = { phone: "" };
  const [name, phone] = [text(""), text("", { color: color.green })];
  const call = () => util.openSystemDial(contact.phone);
  const caption = (words: string) => text(words, { color: color.quiet, marginRight: 4 });
  fill(page, [
    list.panel,
    line(0),
    row(
      { minHeight: rowHeight.one, padding: [0, EDGE], backgroundColor: color.paper },
      caption("联系人:"),
      name,
      row({ height: rowHeight.one, hAlign: "right", onClick: call }, caption("电话:"), phone),
    ),
  ]);
  // The texts fall back on || so that empty values get the substitute words as well as missing
  // ones.
  const show = ({ title, linkman, linkphone, clForeignTasklistList }: any) => {
    list.heading.setValue(title || GROUP);
    name.setValue(linkman || "暂无");
    phone.setValue(linkphone || "暂无联系人号码");
    contact.phone = linkphone ?? "";
    list.show(recordsOf(clForeignTasklistList));
  };
  return (detail) => {
    // The page may be opened without any detail; the request then goes out with an empty id and
    // title.
    const { id = "", title = "" } = detail ?? {};
    const fields = { id, title, orgId: readOaUser()?.orgId };
    // A request that fails and an answer that reports a failure end in the same message, and the
    // list stays unfilled.
    const fail = () => diyAlert("请求超时");
    const read = (answer: unknown) => (isFailure(answer) ? fail() : show(answer));
    askOa("TARNOA_POST_GETFORIGNPEOPLELIST", fields, read, fail);
  };
});
