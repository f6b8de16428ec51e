/*
 * Checks that one paper is refused with an alert, while another opens after a confirmation and
 * shows its page count.
 */
import { test } from "vitest";
import { startSignedIn } from "#tests/signedIn";

test("a paper opens as a file for those who may read it", async () => {
  const person = await startSignedIn({ as: "uam01" });
  await person.taps("行业研究");
  await person.taps("主要同业经营数据分析（内部）");
  await person.sees("你没有进行阅读的权限，请联系管理员！");
  await person.taps("确定");
  await person.taps("县域快递市场研究报告");
  await person.taps("确认");
  await person.sees("共 1 页");
});
