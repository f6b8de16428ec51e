import { Orv } from "#framework";
import { color, EDGE, font } from "#library/looks/look";

/** However many attachments there are, the text keeps this height; the page scrolls then. */
const LEAST_HEIGHT = 330;

const style = `<style>
  body { margin: 8px ${EDGE}px; color: ${color.ink}; font-size: ${font.body.fontSize}px; line-height: 1.7; }
  img { max-width: 100%; height: auto; }
  table { border-collapse: collapse; }
</style>`;

/** Some notices carry pictures that are no use on a phone; the installation names them. */
const hidesPictures = (noticeId: string) =>
  Orv.getClientConfig()
    .hideInlineImageNoticeIds.split(",")
    .some((id) => id.trim() === String(noticeId));

const withoutPictures = (html: string) =>
  html.replace(/<img\b[^>]*\bdata:image\/(?:jpg|png);base64[^>]*>/gi, "");

/** The text of a notice, as HTML of the OA service. With pictures in it, it can be zoomed. */
export function makeNoticeText(noticeId: string, sent: unknown) {
  const html = String(sent ?? "");
  const view = new Orv.WebView({
    width: "100%",
    height: "-1",
    minHeight: LEAST_HEIGHT,
    description: "通知公告",
    enableScale: html.includes("image/") && html.includes("<img"),
    loadData: `${style}${hidesPictures(noticeId) ? withoutPictures(html) : html}<br><br>`,
  });
  // Where a link has led takes the place of the text.
  Orv.page.addEvent("onPressBackKey", () => {
    const isElsewhere = view.canGoBack();
    if (isElsewhere) view.goback();
    return isElsewhere;
  });
  return view;
}
