import { Orv } from "#framework";
import { fill, picture, row, text } from "#library/looks/layout";
import { color, font } from "#library/looks/look";
import { definePage } from "#library/page";
import { leavePage } from "#library/pages";

const makeBarButton = (name: string, onClick: () => void, icon?: string) =>
  row(
    { width: "-2", height: "100%", padding: [0, 10], onClick },
    icon && picture(icon, 16),
    text(name, { ...font.body, color: color.onColor }),
  );

/** The organisation's public web site. "返回" goes back within it, "关闭" leaves it. */
export default definePage("/news/newsPage.html", {}, (page) => {
  const site = new Orv.WebView({ width: "100%", height: "-1", enableScale: "true", description: "新闻" });
  const bar = row(
    { height: 50, backgroundColor: color.green },
    makeBarButton("返回", () => site.goback(), "/images/widgets/nav/common_back.png"),
    makeBarButton("关闭", leavePage),
  );
  fill(page, [bar, site]);
  return () => site.setUrl(Orv.getClientConfig().publicWebSite);
});
