import { Orv } from "#framework";
import { fill } from "#library/dialogParts";
import { usePage } from "#library/page";
import { screenShotControl } from "#library/screenRights";

function makeBarButton(name: string, onClick: () => void, icon?: string) {
  const button = new Orv.Panel({ height: "100%", vAlign: "middle", paddingLeft: 10, paddingRight: 10 });
  if (icon) button.add(new Orv.Image({ src: icon, width: 16, height: 16, scaleType: "fitCenter" }));
  button.add(new Orv.Label({ value: name, color: "#FFFFFF", fontSize: 16 }));
  button.addEvent("onClick", onClick);
  return button;
}

/** The organisation's public web site. "返回" goes back within it, "关闭" leaves it. */
export default function newsPage() {
  const { page } = Orv;
  usePage();
  const site = new Orv.WebView({ width: "100%", height: "-1", enableScale: "true", description: "新闻" });
  const bar = new Orv.Panel({ width: "100%", height: 50, backgroundColor: "#0C8760", vAlign: "middle" });
  fill(bar, [
    makeBarButton("返回", () => site.goback(), "/images/widgets/nav/common_back.png"),
    makeBarButton("关闭", () => page.goBack({ params: "", animation: "slideright" })),
  ]);
  fill(page, [bar, site]);
  page.addEvent("onLoad", () => {
    site.setUrl(Orv.getClientConfig().publicWebSite);
    screenShotControl();
  });
  page.render();
}
