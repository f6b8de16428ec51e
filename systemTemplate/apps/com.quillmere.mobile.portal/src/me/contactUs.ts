import { Orv, util } from "#framework";
import { fill, type Part, picture, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight, tileColors } from "#library/looks/look";
import { makeArrow, makeGroup, makeSettings } from "#library/looks/settingRows";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";

/** Where people turn when something doesn't work. */
export default definePage("/me/contactUs.html", { title: "联系我们" }, (page) => {
  const { portalSupportPhone, oaSupportPhone, uamSupportPhone } = Orv.getClientConfig();
  const openFeedback = () => openPortalPage("/me/feedbackPage.html");
  fill(page, [
    makeSettings(
      makeGroup([
        makeContact(picture("/images/me/question_me.png", ICON), "问题反馈", makeArrow(), openFeedback),
        makeLine("澜启通客服电话：", portalSupportPhone),
        makeLine("OA系统客服电话：", oaSupportPhone),
        makeLine("统一认证系统客服电话：", uamSupportPhone),
      ]),
    ),
  ]);
});

const ICON = 25;

const makeContact = (icon: Part, label: string, end: Part, onClick: () => void) =>
  row(
    { minHeight: rowHeight.one, padding: [0, EDGE], onClick },
    icon,
    text(label, { width: "100%", marginLeft: 12 }),
    end,
  );

/** A tap opens the phone's dialler with the number. */
function makeLine(label: string, phone: string) {
  const badge = row(
    { width: ICON, height: ICON, hAlign: "center", cornerRadius: 5, backgroundColor: tileColors[0] },
    picture("/images/me/callUs.png", 18),
  );
  const number = text(phone, { ...font.note, color: color.green, singleLine: true });
  return makeContact(badge, label, number, () => util.openSystemDial(phone.replaceAll("-", "")));
}
