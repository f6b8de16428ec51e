/*
 * Builds the page that both address books share for one colleague: a header with the name and a
 * progress wheel, and below it a line for each detail. The describe function turns the page's
 * parameters into a request, whose read function maps the reply to PersonDetails, and the lines
 * are filled by field name. Loading and touch share one state: a tap on a line with a control is
 * ignored during a request, repeats a failed one, and otherwise acts on the value.
 */
import { Orv, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { column, fill, line, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { definePage } from "#library/page";
import { writeMail } from "#library/people/writeMail";
import type { PortalPages } from "#library/portalPages";
import type { EndpointKey } from "#library/services/endpoints";
import { AjaxUtil, failureWords, type RequestData } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

/** What the card's lines show; each address book knows a part of it. */
interface PersonDetails {
  name?: string;
  post?: string;
  office?: string;
  department?: string;
  chat?: string;
  workPhone?: string;
  mobile?: string;
  mail?: string;
}

interface Control {
  picture: string;
  act(value: string): void;
  /** Said when there is nothing to act on. */
  missing: string;
}

/**
 * The order here is the order on the card. A detail that an address book doesn't deliver keeps its
 * line, with an empty value.
 */
const lines: { caption: string; field: keyof PersonDetails; control?: Control }[] = [
  { caption: "职务：", field: "post" },
  { caption: "办公地址：", field: "office" },
  { caption: "所属部门：", field: "department" },
  { caption: "企业QQ：", field: "chat" },
  {
    caption: "办公电话：",
    field: "workPhone",
    control: { picture: "call", act: util.tel, missing: "无办公电话" },
  },
  { caption: "手机：", field: "mobile", control: { picture: "call", act: util.tel, missing: "无手机号码" } },
  { caption: "内部邮箱：", field: "mail", control: { picture: "email", act: writeMail, missing: "无邮箱" } },
];

const FADED = 0.3;

/** A caption with its value; a line with a control is touched anywhere. */
function makeLine(caption: string, control: Control | undefined, onTap: () => void) {
  const value = text("", { width: "100%", color: control ? color.green : color.ink });
  const icon = picture(`/images/contact/${control?.picture}.png`, 20, { marginLeft: 12, opacity: FADED });
  const panel = row(
    { minHeight: rowHeight.one, padding: [12, EDGE], onClick: control && onTap },
    text(caption, { width: 90, color: color.quiet }),
    value,
    control && icon,
  );
  // No words and empty words come to the same: the value is cleared and the icon dimmed.
  const show = (words = "") => {
    value.setValue(words);
    icon.setOpacity(words ? 1 : FADED);
  };
  return { panel, show };
}

function makeHeader() {
  const name = text("", { ...font.figure, color: color.onColor, maxWidth: 250 });
  const wheel = new Orv.Progress({ width: 22, height: 22, color: color.onColor, marginLeft: 12 });
  const badge = (name: string) => picture(`/images/contact/${name}.png`, 18, { marginRight: 8 });
  const group = text("中国澄岭集团", { ...font.note, color: color.onColor });
  const panel = column(
    { backgroundColor: color.green, padding: [16, EDGE], paddingTop: 8 },
    row({ minHeight: 36 }, name, wheel),
    row({ marginTop: 8 }, badge("enterprise"), badge("authentic"), group),
  );
  return { panel, name, wheel };
}

interface CardRequest {
  operation: EndpointKey;
  fields: RequestData;
  /** As the list named the person; it stands until the service answers. */
  name: string;
  /**
   * Fields that the service left out arrive as undefined and end as empty lines.
   */
  read(reply: Record<string, string | undefined>): PersonDetails;
  /** Said when the request fails. */
  failure: string;
}

/** A page that shows one colleague, whom one can call or write to. */
export const definePersonCard = <Url extends "/contact/ctcDetailPage.html" | "/contact/inCtcDetailPage.html">(
  url: Url,
  describe: (params: PortalPages[Url]) => CardRequest,
) =>
  definePage(url, { title: "" }, (page) => {
    // Details stay undefined until a request succeeds, which is how press tells a failed load from
    // a person without a number. The load function does nothing until the page has its parameters.
    const state = { details: undefined as PersonDetails | undefined, isLoading: true, load: () => {} };
    const header = makeHeader();
    const press = (field: keyof PersonDetails, { act, missing }: Control) => {
      // Without this, a tap during the first request would find no details and start a second one.
      if (state.isLoading) return;
      // Nobody knows yet whether the person has a number.
      if (!state.details) return state.load();
      const value = state.details[field];
      if (value) act(value);
      else diyAlert(missing);
    };
    // Plain lines are given a handler, too, but makeLine attaches it only where there is a
    // control.
    const drawn = lines.map(({ caption, field, control }) => ({
      field,
      ...makeLine(caption, control, () => control && press(field, control)),
    }));
    // A rule follows each line, so 7 lines make 14 parts; the slice drops the rule below the last
    // line and leaves 13.
    const rows = drawn.flatMap(({ panel }) => [panel, line()]);
    fill(page, [header.panel, column({ isScrolling: true }, ...rows.slice(0, -1))]);

    const setLoading = (isLoading: boolean) => {
      state.isLoading = isLoading;
      header.wheel.setDisplay(isLoading);
    };
    const initCTCDetail = ({ operation, fields, name, read, failure }: CardRequest) => {
      const fail = (code?: string) => {
        setLoading(false);
        diyAlert(failureWords(code, failure));
      };
      const show = (reply: string) => {
        const answer = util.stringToJson(reply);
        // A reply that isn't JSON counts as a failure without a code. Details stay undefined, so a
        // tap on a line with a control loads again.
        if (!util.isJson(answer)) return fail();
        setLoading(false);
        const details = read(answer);
        state.details = details;
        // An empty name in the reply doesn't wipe out the one from the list.
        header.name.setValue(details.name || name);
        for (const { field, show } of drawn) show(details[field]);
      };
      setLoading(true);
      AjaxUtil.submit(methodUrl(operation), fields, AjaxUtil.TYPE_POST, show, fail);
    };
    return (params) => {
      const request = describe(params);
      header.name.setValue(request.name);
      // Keeps the finished request, so that a retry from press sends the same fields.
      state.load = () => initCTCDetail(request);
      state.load();
    };
  });
