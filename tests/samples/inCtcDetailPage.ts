/*
 * Starts with an empty text and, once opened with a person's data, asks the OA service for the
 * number and fills it in.
 */
import { column, text } from "#library/looks/layout";
import { color, EDGE, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { readOaUser } from "#library/people/user";
import { askOa } from "#library/services/askOa";

/** A colleague's number. */
export default definePage("/contact/inCtcDetailPage.html", { title: "联系人" }, (page) => {
  const mobile = text("", { ...font.title, width: "100%" });
  page.add(column({ isScrolling: true, padding: EDGE, backgroundColor: color.paper }, mobile));
  return ({ bean }) => {
    // Comes after the spread, so it wins over a userId inside bean.
    const fields = { ...bean, userId: readOaUser()?.userID };
    askOa("TARNOA_POST_GETPBPERSONADDR", fields, (found) => mobile.setValue(found.mobile), "加载失败");
  };
});
