/*
 * A fixed manual for signing in by fingerprint, drawn by makeManual in the order of its blocks.
 */
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { makeManual } from "./manual.ts";

/** How to sign in with a fingerprint on an Android phone. */
export default definePage(
  "/help/androidManual.html",
  { title: "指纹版使用手册", isGuarded: false },
  (page) => {
    // Two, two and one picture give 图1 to 图5, which the steps refer to. The last stands alone and
    // is therefore drawn wider than those in pairs.
    const manual = makeManual([
      {
        step: "第一步：打开手机的系统设置，进入“指纹、面容与密码”（图1），录入指纹并打开“指纹解锁”（图2）。",
      },
      { pictures: ["android1.jpg", "android2.jpg"] },
      {
        step: "第二步：用OA账号登录澜启通，在“我的”页面打开“指纹/面容登录设置”（图3），按提示验证指纹完成绑定（图4）。下次登录时会直接提示验证指纹（图5）。",
      },
      { pictures: ["android3.jpg", "android4.jpg"] },
      { pictures: ["android5.jpg"] },
      { heading: "注意事项" },
      { note: "1. 指纹登录只适用于OA账号登录。" },
      { note: "2. Android手机只支持指纹识别，不支持面容识别。" },
    ]);
    fill(page, [manual]);
  },
);
