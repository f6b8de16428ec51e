/*
 * A fixed manual of steps, four numbered pictures and a closing scene, which makeManual draws from
 * top to bottom.
 */
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { makeManual } from "./manual.ts";

/** How phones with Android 10 get the edition that knows fingerprints. */
export default definePage("/help/android10.html", { title: "操作手册", isGuarded: false }, (page) => {
  // Pictures are numbered in order of appearance: android10-3.png becomes 图3, as the step above it
  // says. Moving a picture means changing the steps; the scene isn't counted.
  const manual = makeManual([
    {
      step: "第一步：在“我的”页面查看版本号（图1）。如果低于3.1.9，请退出澜启通后重新打开，系统会自动更新到该版本。",
    },
    { step: "第二步：更新完成后再次打开澜启通，会提示有新版本，请选择更新（图2）。" },
    { pictures: ["android10-1.png", "android10-2.png"] },
    { step: "第三步：确认更新后会再次出现提示，点击确认将打开浏览器（图3）。" },
    { step: "第四步：浏览器显示新版本的安装页面（图4），点击Android下载链接，下载完成后安装指纹版。" },
    { pictures: ["android10-3.png", "android10-4.png"] },
    { heading: "Android10手机升级到指纹版" },
    {
      step: "新版本基于更新的Android平台，增加了指纹和面容登录。在Android10手机上，升级无法在应用内一步完成，需要离开应用，从浏览器下载后手动安装。",
    },
    { scene: "android10-5.png" },
  ]);
  fill(page, [manual]);
});
