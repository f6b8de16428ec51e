/*
 * Shows the personal details of somebody on a page of their own. Each opening makes a new fetched
 * panel, adds it to the page and then loads it; the answer goes to `draw`, which sets a round
 * portrait above a captioned form.
 */
import { util } from "#framework";
import { type DocumentForm, drawForm } from "#library/looks/documentForm";
import { column, picture, row } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { INTRANET_EDGE } from "./lists/rowTemplates.ts";
import { fetchData, makeFetchedPanel } from "./looks/fetchedPanel.ts";
import { defineIntranetPage } from "./page.ts";
import { withSite } from "./service/session.ts";
import { getIntranetSourceUrl } from "./service/sourceUrl.ts";

type Field = "empCode" | "trueName" | "depName" | "orgName" | "empPost" | "mobile" | "email" | "headPhoto";
type PersonalInfo = Partial<Record<Field, string>>;

const form: DocumentForm<PersonalInfo> = {
  captions: 90,
  groups: [
    [
      ["员工编号：", "empCode"],
      ["真实姓名：", "trueName"],
      ["工作单位：", "depName"],
      ["部门：", "orgName"],
      ["岗位：", "empPost"],
      ["手机号码：", "mobile"],
      ["邮箱：", "email"],
    ],
  ],
};

const SIZE = 80;
const face = "/images/me/default_avatar.png";

function draw(info: PersonalInfo) {
  // The picture from `face` stands in three times over: when no address comes out for `headPhoto`,
  // while the photograph loads, and when loading fails. A radius of half the side, 40 of 80, makes
  // it a circle.
  const photo = picture(getIntranetSourceUrl(info.headPhoto) || face, SIZE, {
    cornerRadius: SIZE / 2,
    scaleType: "fillCenter",
    preLoadImg: face,
    loadErrorImg: face,
  });
  const rows = column({});
  drawForm(rows, form, info);
  return [row({ padding: [12, INTRANET_EDGE] }, photo), rows];
}

/** What the intranet knows of somebody. */
export default defineIntranetPage(
  "/intranet/minePersonalConfig.html",
  { title: "个人信息" },
  (page) =>
    ({ personId }) => {
      // Without a `personId` the field is left out of the request altogether, so `withSite` gets
      // an empty object.
      const { panel, load } = makeFetchedPanel<PersonalInfo>({
        fetch: fetchData("MINEPERSONALCONFIG", () => withSite(personId ? { personId } : {}), util.isJson),
        draw,
        failure: "加载失败",
        backgroundColor: color.paper,
      });
      page.add(panel);
      load();
    },
);
