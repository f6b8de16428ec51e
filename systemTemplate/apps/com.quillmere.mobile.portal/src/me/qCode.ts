import { Orv } from "#framework";
import { AppManager } from "#library/appstore/manager";
import { showEmptyPage } from "#library/looks/emptyNote";
import { column, fill, picture, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import { definePage } from "#library/page";

const CARD = 300;

/** A card with the code that leads another phone to this client. */
export default definePage("/me/qCode.html", { title: "二维码" }, (page) => {
  const body = column({ height: "-1", hAlign: "center", vAlign: "middle" });
  page.setBackgroundColor(color.ground);
  fill(page, [body]);
  return () => {
    if (!Orv.getAppConfig(Orv.getCurrentAppId())?.appId) return showEmptyPage(body, "暂无信息");
    const code = new Orv.Image({ width: 280, height: 280, description: "下载二维码" });
    code.setQRCodeImage(AppManager.QRCODE);
    body.add(
      column(
        {
          width: CARD,
          padding: 10,
          hAlign: "center",
          backgroundColor: color.paper,
          cornerRadius: corner.dialog,
        },
        row(
          { padding: 10 },
          picture("/images/me/quillMere.png", 60),
          column(
            { marginLeft: 12 },
            text("澜启通", font.figure),
            text("中国澄岭集团", { ...font.note, marginTop: 4 }),
          ),
        ),
        code,
        text("扫码下载", { ...font.note, marginTop: 4, marginBottom: 8 }),
      ),
    );
  };
});
