import * as echarts from "echarts";

/** Tells its host whether the font for its words was there when it drew them. */
Object.assign(window, {
  drawRooms(text: string) {
    const rooms: Record<string, number> = JSON.parse(text);
    const sheet = document.createElement("div");
    sheet.style.height = "200px";
    document.body.append(sheet);
    const hasFont = document.fonts.check('12px "Noto Sans SC"', text);
    echarts.init(sheet).setOption({
      animation: false,
      textStyle: { fontFamily: "Noto Sans SC" },
      xAxis: { type: "category", data: Object.keys(rooms) },
      yAxis: {},
      series: { type: "bar", data: Object.values(rooms) },
    });
    window.Orv.execute(`tell("drawn with${hasFont ? " its" : "out a"} font")`);
  },
});
