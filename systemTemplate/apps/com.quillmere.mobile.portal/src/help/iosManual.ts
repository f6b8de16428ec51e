/*
 * A fixed manual in two parts, fingerprint and face, with a pair of pictures after each step.
 */
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { makeManual } from "./manual.ts";

/** How to sign in with a fingerprint or one's face on an iPhone. */
export default definePage("/help/iosManual.html", { title: "指纹版使用手册", isGuarded: false }, (page) => {
  // Numbers don't start again at the second heading: ios5.jpg is 图5. A picture added to the first
  // part would shift the numbers that the steps of the second part mention.
  const manual = makeManual([
    { heading: "（一）指纹登录：适用于支持触控 ID 的 iPhone（iPhone X 之前的机型）" },
    { step: "第一步：打开手机的系统设置，进入“触控 ID 与密码”（图1），打开“iPhone 解锁”（图2）。" },
    { pictures: ["ios1.jpg", "ios2.jpg"] },
    {
      step: "第二步：用OA账号登录澜启通，在“我的”页面打开“指纹/面容登录设置”（图3）。下次登录时会直接提示验证指纹（图4）。",
    },
    { pictures: ["ios3.jpg", "ios4.jpg"] },
    { heading: "（二）面容登录：适用于支持面容 ID 的 iPhone（iPhone X 及之后的机型）" },
    { step: "第一步：打开手机的系统设置，进入“面容 ID 与密码”（图5），打开“iPhone 解锁”（图6）。" },
    { pictures: ["ios5.jpg", "ios6.jpg"] },
    {
      step: "第二步：用OA账号登录澜启通，在“我的”页面打开“指纹/面容登录设置”（图7）。下次登录时会直接提示验证面容（图8）。",
    },
    { pictures: ["ios7.jpg", "ios8.jpg"] },
  ]);
  fill(page, [manual]);
});
