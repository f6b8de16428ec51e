import { Orv, util } from "#framework";
import { diyAlert } from "#library/dialogs";
import type { EndpointKey } from "#library/endpoints";
import { fill } from "#library/layout";
import { usePage } from "#library/page";
import { AjaxUtil, failureWords, type RequestData } from "#library/requests";
import { screenShotControl } from "#library/screenRights";
import { methodUrl } from "#library/servers";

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

function writeMail(address: string) {
  const mail = new Orv.Email();
  mail.setTo(address);
  mail.show();
}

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
  const value = new Orv.Label({ width: "100%", fontSize: 15, color: control ? "#0C8760" : "#333333" });
  const padding = { paddingTop: 8, paddingBottom: 8 };
  const row = new Orv.Panel({ width: "100%", minHeight: 52, vAlign: "middle", ...padding });
  fill(row, [new Orv.Label({ value: caption, width: 84, fontSize: 15, color: "#767676" }), value]);
  const src = `/images/contact/${control?.picture}.png`;
  const icon = new Orv.Image({ src, width: 20, height: 20, marginLeft: 12, opacity: FADED });
  if (control) {
    row.add(icon);
    row.addEvent("onClick", onTap);
  }
  const line = new Orv.Panel({ width: "100%", height: 1, backgroundColor: "#EEEEEE" });
  const panel = new Orv.Panel({ layout: "VBox", width: "100%", paddingLeft: 16, paddingRight: 16 });
  const show = (text = "") => {
    value.setValue(text);
    icon.setOpacity(text ? 1 : FADED);
  };
  return { panel: fill(panel, [row, line]), show };
}

function makeHeader() {
  const name = new Orv.Label({ fontSize: 26, color: "#FFFFFF", maxWidth: 250 });
  const wheel = new Orv.Progress({ width: 22, height: 22, color: "#FFFFFF", marginLeft: 10 });
  const badge = (picture: string) =>
    new Orv.Image({ src: `/images/contact/${picture}.png`, width: 18, height: 18, marginRight: 6 });
  const group = new Orv.Label({ value: "中国澄岭集团", fontSize: 14, color: "#FFFFFF" });
  const look = { layout: "VBox", width: "100%", backgroundColor: "#0C8760" } as const;
  const panel = new Orv.Panel({ ...look, paddingLeft: 16, paddingTop: 10, paddingBottom: 18 });
  fill(panel, [
    fill(new Orv.Panel({ minHeight: 36, vAlign: "middle" }), [name, wheel]),
    fill(new Orv.Panel({ vAlign: "middle", marginTop: 8 }), [badge("enterprise"), badge("authentic"), group]),
  ]);
  return { panel, name, wheel };
}

interface CardRequest {
  operation: EndpointKey;
  fields: RequestData;
  /** As the list named the person; it stands until the service answers. */
  name: string;
  read(reply: Record<string, string | undefined>): PersonDetails;
  /** Said when the request fails. */
  failure: string;
}

/** A page that shows one colleague, whom one can call or write to. */
export function buildPersonCard(describe: (params: any) => CardRequest) {
  const { page } = Orv;
  usePage({ title: "" });
  const state = { details: undefined as PersonDetails | undefined, isLoading: true, load: () => {} };
  const header = makeHeader();
  const press = (field: keyof PersonDetails, { act, missing }: Control) => {
    if (state.isLoading) return;
    // Nobody knows yet whether the person has a number.
    if (!state.details) return state.load();
    const value = state.details[field];
    if (value) act(value);
    else diyAlert(missing);
  };
  const drawn = lines.map(({ caption, field, control }) => ({
    field,
    ...makeLine(caption, control, () => control && press(field, control)),
  }));
  const body = new Orv.Panel({ layout: "VBox", width: "100%", height: "-1", overflow: "y" });
  fill(page, [
    header.panel,
    fill(
      body,
      drawn.map(({ panel }) => panel),
    ),
  ]);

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
      if (!util.isJson(answer)) return fail();
      setLoading(false);
      const details = read(answer);
      state.details = details;
      header.name.setValue(details.name || name);
      for (const { field, show } of drawn) show(details[field]);
    };
    setLoading(true);
    AjaxUtil.submit(methodUrl(operation), fields, AjaxUtil.TYPE_POST, show, fail);
  };
  page.addEvent("onLoad", (params) => {
    screenShotControl();
    const request = describe(params);
    header.name.setValue(request.name);
    state.load = () => initCTCDetail(request);
    state.load();
  });
  page.render();
}
