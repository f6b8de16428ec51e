/*
 * Fills the contacts tab with a search box above a list that holds either the two address books or
 * the people found. A tap on a person opens their details, and a tap on a book runs its entry in
 * `openers`. Unified accounts without an OA account are asked to bind one instead. When another
 * page tells of `fromBindOA`, `ContactOnload` runs again and shows the books if the account now
 * counts as bound.
 */
import { Orv, util } from "#framework";
import { type LinkRow, makeContactList, makePersonRow, type PersonRow } from "#library/lists/contactList";
import { diyAlert } from "#library/looks/dialogs";
import { fill } from "#library/looks/layout";
import { makeSearchBox } from "#library/looks/searchBox";
import { onTold, openPortalPage, writeJson } from "#library/pages";
import { hasUnifiedLogin, readOaUser, readUamUser, userPreference } from "#library/people/user";
import type { AddressPerson } from "#library/portalPages";
import { askOa, OA_SILENT, recordsOf } from "#library/services/askOa";
import { mainShell } from "./mainShell.ts";

/**
 * A hit carries the person's own fields beside those of the row, so the whole row can be handed to
 * the details page.
 */
type Hit = PersonRow & AddressPerson;
type Book = LinkRow & { goPage: keyof typeof openers };

/** The address books are the OA's, and some unified accounts have no OA account yet. */
const hasNoOaAccount = () => hasUnifiedLogin() && String(readUamUser()?.onlyUam) === "1";

/** The service answers with the value that the user's record has when they may read the phone book. */
function getPhoneBookJurisdiction() {
  const judge = (answer: unknown) => {
    if (!util.isJson(answer)) return diyAlert(OA_SILENT);
    const { codeId } = answer;
    const right = readOaUser()?.phoneBookShow;
    // The undefined checks matter because two missing values would be equal as text. Comparing as
    // text lets a number 1 match `"1"`.
    if (codeId !== undefined && right !== undefined && String(codeId) === String(right))
      openPortalPage("/contact/inContactPage.html");
    else diyAlert("对不起，您没有权限查看");
  };
  const token = userPreference().get("_secret");
  askOa("getPhoneBookJurisdictionUrl", { token }, judge);
}

function openAddressBook() {
  const { userDeptID: userDepid, userID: userId } = readOaUser() ?? {};
  openPortalPage("/contact/deptContactPage.html", { bean: writeJson({ userDepid, userId }) });
}

/**
 * The keys also type `goPage`, so a book can't name a page that has no opener here.
 */
const openers = {
  "/contact/inContactPage.html": getPhoneBookJurisdiction,
  "/contact/deptContactPage.html": openAddressBook,
};

const makeBook = (label: string, goPage: Book["goPage"]): Book => ({
  template: "template1",
  icon: "/images/main/internal_contact_2.png",
  label,
  goPage,
});
const books = [
  makeBook("内部通讯录", "/contact/inContactPage.html"),
  makeBook("OA通讯录", "/contact/deptContactPage.html"),
];

const makeHit = (person: Record<string, any>, index: number) =>
  ({ ...person, ...makePersonRow(person.userName, index), about: person.deptName }) as Hit;

/** The contacts tab: a search for colleagues, and the two address books. */
export default function contactTabPage() {
  const { page } = Orv;
  const askToBind = () => mainShell().confirmBindOA();

  const list = makeContactList<Book | Hit>((row) => {
    // The books are made with `template1`, so the template tells a person from a book.
    if (row.template === "template2")
      openPortalPage("/contact/ctcDetailPage.html", { type: 2, bean: writeJson(row) });
    else if (hasNoOaAccount()) askToBind();
    else openers[row.goPage]();
  });
  const denglu = () => list.show(books);
  const findPeople = (words: string) => {
    const show = (answer: unknown) => {
      const people = recordsOf(answer);
      if (people.length > 0) list.show(people.map(makeHit));
      else diyAlert("没有查到数据！");
    };
    // For an account that isn't bound, a failed search leads to the offer to bind rather than to a
    // message about the service.
    const fail = () => (hasNoOaAccount() ? askToBind() : diyAlert(OA_SILENT));
    const fields = { searchval: words.trim(), depId: readOaUser()?.deptId };
    askOa("TARNOA_POST_GETSEARCHLIST", fields, show, fail);
  };

  const ContactOnload = () => {
    if (!hasNoOaAccount()) return denglu();
    // The note stays in the list and can be tapped, so the offer is still there after the dialog
    // has been closed.
    list.say("绑定OA账号后即可查找同事，点击绑定", askToBind);
    askToBind();
  };
  fill(page, [makeSearchBox({ onSearch: findPeople, onClear: denglu }).panel, list.view]);
  page.addEvent("onLoad", () => {
    // Listening starts before the first run, so word of a binding finds its listener already in
    // place.
    onTold("fromBindOA", ContactOnload);
    ContactOnload();
  });
  page.render();
}
