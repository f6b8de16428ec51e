import { Orv } from "#framework";
import { EMPTY_PAGE_TOP, makeEmptyPage } from "#library/emptyNote";
import { fill, type Panel } from "#library/layout";

const INSET = 16;
const ICON = 40;
const LINE = "#EEEEEE";

function makeIcon(name: string, isNew: boolean): Panel {
  const icon = new Orv.Panel({ width: ICON + 4, height: ICON });
  icon.add(new Orv.Image({ src: `/images/main/${name}.png`, width: ICON, height: ICON }));
  const dot = { src: "/images/main/yuandian.png", width: 10, height: 10, description: "未读" };
  if (isNew) icon.add(new Orv.Image({ ...dot, position: "relative", top: 0, left: ICON - 10 }));
  return icon;
}

/** A message: what kind it is and when it came, below that what it's about. */
function makeMessageTemplate(icon: string, isNew: boolean): Panel {
  const title = new Orv.Label({
    tag: "m_title",
    width: "100%",
    fontSize: 16,
    fontBold: isNew,
    color: isNew ? "#333333" : "#666666",
    singleLine: true,
  });
  const time = new Orv.Label({ tag: "m_time", fontSize: 12, color: "#767676", marginLeft: 10 });
  const about = new Orv.Label({
    tag: "m_list",
    width: "100%",
    fontSize: 14,
    color: isNew ? "#666666" : "#767676",
    singleLine: true,
    marginTop: 4,
  });
  const texts = new Orv.Panel({ layout: "VBox", width: "100%", marginLeft: 8 });
  fill(texts, [fill(new Orv.Panel({ width: "100%", vAlign: "middle" }), [title, time]), about]);
  const inset = { paddingLeft: INSET, paddingRight: INSET };
  const content = new Orv.Panel({ width: "100%", height: 67, vAlign: "middle", ...inset });
  const left = INSET + ICON + 12;
  const line = new Orv.Panel({ width: "100%", height: 1, marginLeft: left, backgroundColor: LINE });
  return fill(new Orv.Panel({ layout: "VBox", width: "100%" }), [
    fill(content, [makeIcon(icon, isNew), texts]),
    line,
  ]);
}

/** How messages look: work that is new in four colours, other news, and what has been read. */
export const makeMessageTemplates = () => ({
  template2: makeMessageTemplate("nf_oa_waitdo1", true),
  template3: makeMessageTemplate("nf_oa_waitdo2", true),
  template4: makeMessageTemplate("nf_oa_waitdo3", true),
  template5: makeMessageTemplate("nf_oa_waitdo4", true),
  template6: makeMessageTemplate("nf_oa_waitread", true),
  template7: makeMessageTemplate("nf_oa_waitread", false),
});

function makeMoreLink(): Panel {
  const link = new Orv.Panel({
    tag: "goList",
    height: "100%",
    vAlign: "middle",
    paddingLeft: 20,
    paddingRight: INSET,
  });
  return fill(link, [
    new Orv.Label({ value: "更多 ", fontSize: 14, color: "#767676" }),
    new Orv.Image({ src: "/images/main/notification_center_right.png", width: 12, height: 12 }),
  ]);
}

function makeGroupTemplate(iconSize: number, hasMore: boolean): Panel {
  const gap = new Orv.Panel({ width: "100%", height: 10, backgroundColor: "#F2F3F5" });
  const head = new Orv.Panel({ width: "100%", height: 42, vAlign: "middle", paddingLeft: INSET });
  const icon = new Orv.Image({ tag: "titleImage", width: iconSize, height: iconSize });
  const title = { tag: "title", width: "100%", fontSize: 16, fontBold: true, marginLeft: 8 };
  fill(head, [icon, new Orv.Label(title)]);
  if (hasMore) head.add(makeMoreLink());
  const line = new Orv.Panel({ width: "100%", height: 1, backgroundColor: LINE });
  return fill(new Orv.Panel({ layout: "VBox", width: "100%" }), [gap, head, line]);
}

/** The rows above the messages of one sender. */
export const makeGroupTemplates = () => ({
  templateTitle: makeGroupTemplate(20, true),
  templateTitle2: makeGroupTemplate(18, true),
  templateTitle3: makeGroupTemplate(20, false),
});

/** What a list shows in place of messages. */
export const makeStateTemplates = () => ({
  template1: makeEmptyPage({ tag: "m_title" }),
  templateWaiting: fill(
    new Orv.Panel({ layout: "VBox", width: "100%", hAlign: "center", paddingTop: EMPTY_PAGE_TOP }),
    [new Orv.Progress({ width: 28, height: 28 })],
  ),
});
