/*
 * Builds the three pages on which something is handed to others: choosing the kind of target,
 * choosing the targets in a tree, and a last look before sending. A Sending holds what differs
 * between the ways of doing this. Each maker takes it first, then the page, and gives back a
 * function that is called with the order. The order grows along the way: kindPage adds meth,
 * targetPage turns that into type and adds toTargets, and confirmPage sends the result.
 */
import { Orv } from "#framework";
import { makeContactList, makePersonRow } from "#library/lists/contactList";
import type { Chosen, OrgNode } from "#library/lists/orgLevels";
import { makeTreePicker } from "#library/lists/treePicker";
import { makeFoot, makeMainButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column, fill } from "#library/looks/layout";
import { color, EDGE, font } from "#library/looks/look";
import { titleStyleControl } from "#library/looks/titleBar";
import type { SendingOrder, TargetedOrder, TargetKind } from "#library/oaPages";
import { openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { submitToOa } from "#library/services/askOa";
import type { ChangingKey, ReadingKey } from "#library/services/endpoints";
import type { RequestData } from "#library/services/requests";

/** What is special about one way in which somebody hands something to others of their choice. */
export interface Sending {
  pickerPage: "/circularize/circularize.html" | "/workNoticeTransfer/transfer.html";
  confirmPage: "/circularize/checkPerson.html" | "/workNoticeTransfer/checkPerson.html";
  kinds: Record<TargetKind, { option: string; title: string; listTitle: string; tree: ReadingKey }>;
  /** What the button says that sends it. */
  deed: string;
  operation: ChangingKey;
  fieldsOf: (order: TargetedOrder) => RequestData;
  refusal: string;
  onSent: (order: TargetedOrder) => void;
}

type Page = typeof Orv.page;

const kindNames: Record<TargetKind, string> = { user: "人员", group: "群组", dept: "部门" };

/** Where the person says whether it goes to people, groups or departments. */
export const kindPage =
  ({ kinds, pickerPage }: Sending) =>
  (page: Page) => {
    const items = Object.entries(kinds).map(([value, { option }]) => ({ value, text: option }));
    const choice = new Orv.Radio({ items, ...font.body, layout: "VBox", height: "-2" });
    choice.setValue("user");
    // The button is built before the order is known, so goOn reads it from here when it's tapped.
    const state: { order?: SendingOrder } = {};
    // This page makes room for the next one: the way back leads to where the document is.
    const goOn = () =>
      openOaPage(pickerPage, { ...state.order!, meth: choice.getValue() }, { isReplacing: true });
    fill(page, [
      column({ isScrolling: true, padding: [8, EDGE], backgroundColor: color.paper }, choice),
      makeFoot(makeMainButton("下一步", goOn)),
    ]);
    return (order: SendingOrder) => {
      state.order = order;
    };
  };

/** What the service is asked for a level of the tree. */
function fieldsOfLevel(kind: TargetKind, above?: OrgNode): RequestData {
  const { orgId, userID, deptId, userRole } = readOaUser() ?? {};
  // The top level of the groups is asked for without groupType; below a group, its id is sent
  // there.
  if (kind === "group")
    return { orgId, ...(above && { groupType: above.id }), userId: userID, deptId, roleId: userRole };
  // Without a level above, opened is undefined and spreading it below adds nothing. For people the
  // id of the opened node is sent as the department, for departments its deptId.
  const opened = above && {
    deptId: kind === "user" ? above.id : above.deptId,
    nodeType: above.record.owntype,
  };
  return { orgId, ...opened, nowDeptId: deptId };
}

const toTarget = ({ id, label, deptId }: Chosen) => ({ id, username: label, deptId });

/** Where they are chosen from the organisation. */
export const targetPage =
  ({ kinds, confirmPage }: Sending) =>
  (page: Page) =>
  ({ id, type, from, idea, meth }: SendingOrder & { meth: TargetKind }) => {
    const { title, tree } = kinds[meth];
    titleStyleControl(title);
    // The kind chosen on the page before, meth, becomes the type of the order, which later picks
    // the list title and the badges.
    const order = { gwId: id, gwType: type, userId: readOaUser()?.userID, type: meth, from, idea };
    const picker = makeTreePicker({
      root: "澄岭",
      ask: (above) => [tree, fieldsOfLevel(meth, above)],
      isForPeople: meth === "user",
      isOpenedByName: true,
      limit: { count: 20, name: kindNames[meth] },
      leafWords: "没有子级部门",
      // With nothing chosen the person gets a note and stays here. Otherwise each choice is
      // reduced to id, name and department for the next page.
      onDone(chosen) {
        if (chosen.length === 0) diyAlert("请选择对象");
        else openOaPage(confirmPage, { ...order, toTargets: chosen.map(toTarget) });
      },
    });
    fill(page, picker.parts);
    picker.start();
  };

/** What the disc before a name says. */
const badges: Record<TargetKind, (name: string) => string> = {
  // Spreading splits by code points, so a rare character made of two code units isn't cut in half.
  // 王芳 gives 芳, and an empty name gives an empty badge.
  user: (name) => [...name].at(-1) ?? "",
  group: () => "组",
  dept: () => "部门",
};

/** The last look at them before it's sent. */
export const confirmPage =
  ({ kinds, deed, operation, fieldsOf, refusal, onSent }: Sending) =>
  (page: Page) => {
    const list = makeContactList(() => {});
    const state: { order?: TargetedOrder } = {};
    const send = () => {
      const order = state.order!;
      // Only the value true counts as sent. Any other answer, even the text "true", shows the
      // refusal, and onSent isn't called.
      const judge = (answer: unknown) => (answer === true ? onSent(order) : diyAlert(refusal));
      submitToOa(operation, fieldsOf(order), judge, () => diyAlert("连接oa服务超时"));
    };
    fill(page, [list.view, makeFoot(makeMainButton(deed, send))]);
    return (order: TargetedOrder) => {
      state.order = order;
      titleStyleControl(kinds[order.type].listTitle);
      const rows = order.toTargets.map(({ username }, index) => ({
        ...makePersonRow(username, index),
        icon: 4,
        iconLabel: badges[order.type](username),
      }));
      list.show(rows);
    };
  };
