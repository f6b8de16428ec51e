/*
 * A fixed manual for opening attachments, laid out by makeManual.
 */
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { makeManual } from "./manual.ts";

/** How attachments open in the office viewer. */
export default definePage("/help/wpsHelp.html", { title: "WPS使用指南", isGuarded: false }, (page) => {
  // Each picture has a block to itself and so gets the larger width; wps1 to wps3 become 图1 to 图3.
  const manual = makeManual([
    { step: "第一步：打开带有附件的公文，点击附件，会提示是否打开文件（图1）。" },
    { pictures: ["wps1.jpeg"] },
    {
      step: "第二步：确认后，系统会检查手机是否装有WPS专业版。已安装时，文件直接在WPS中打开；未安装时，会提示前往应用商店（图2）。",
    },
    { pictures: ["wps2.jpeg"] },
    { step: "第三步：在应用商店中安装WPS专业版（图3），安装完成后返回公文，再次点击附件即可打开。" },
    { pictures: ["wps3.jpeg"] },
  ]);
  fill(page, [manual]);
});
