/*
 * Renders two web views, a map and a film below each other. The web views get the same notice,
 * once scalable and once with a viewport of its own; the map gets its line and markers when the
 * page loads.
 */
import { Orv } from "#framework";

const notice = `<h3>关于召开年度工作会议的通知</h3><p>各部门：</p><table border="1"><tr><td>时间</td><td>2024年3月5日 9:30</td></tr></table>
<p style="width:640px;background:#eee">${"会议内容包括工作总结与下一年度计划。".repeat(8)}</p>`;

const places = [
  { longitude: 116.39, latitude: 39.9 },
  { longitude: 116.46, latitude: 39.92 },
  { longitude: 116.5, latitude: 39.86 },
];

/** Web content, a film and a map. */
export default function web() {
  const views = [
    new Orv.WebView({ width: "100%", height: 180, loadData: notice, enableScale: "true" }),
    new Orv.WebView({
      width: "100%",
      height: 180,
      loadData: `<meta name="viewport" content="width=640">${notice}`,
    }),
    new Orv.Map({ width: "100%", height: 180 }),
    new Orv.Video({ width: "100%", height: 100 }),
  ];
  for (const view of views) {
    view.setMarginBottom(8);
    Orv.page.add(view);
  }
  Orv.page.addEvent("onLoad", () => {
    // Found by its position: the map must stay third in the list.
    const map = views[2] as InstanceType<typeof Orv.Map>;
    map.setPolylineArray(places);
    map.setMarkers([
      { pos: places[0], title: "总部" },
      { pos: places[2], title: "分行" },
    ]);
  });
  Orv.page.render();
}
