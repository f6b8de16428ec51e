/*
 * Walks from two channels of the intranet down to an article, with one failed request on each way.
 * Both tests check that the failure is told and that a later request brings the rows.
 */
import { test } from "vitest";
import { createServices } from "#demo/index";
import { startSignedIn } from "#tests/signedIn";

test("a leader leads to their items", async () => {
  const services = createServices();
  // Only one request fails, so coming back to the channel after the alert can show the leaders.
  services.misbehave({ how: "error", operation: "tarnalLeaderInfoPush", times: 1 });
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("领导动态");
  await person.sees("获取领导列表信息失败");
  await person.taps("确定");
  await person.taps("学习进行时");
  await person.taps("领导动态");
  await person.taps("顾明远　总经理");
  await person.sees("顾明远主持召开经营分析会");
  await person.misses("沈国平看望老职工代表");
  await person.taps("顾明远调研客户服务中心");
  await person.sees(/^顾明远戴上耳机/);
});

test("a learning class shows its newest texts, and all of them on a page of its own", async () => {
  const services = createServices();
  const person = await startSignedIn({ as: "uam01", services });
  await person.taps("学习进行时");
  await person.sees("普遍服务的时代内涵");
  // Set after the channel has shown its classes, so the failure meets the full list behind the
  // "more" button.
  services.misbehave({ how: "error", operation: "tarnalStudentContentPush", times: 1 });
  await person.taps("更多理论文章");
  await person.sees("获取学习进行时列表信息失败");
  await person.taps("确定");
  await person.taps("获取学习进行时列表信息失败，点击重试");
  await person.misses("把群众的小事当成自己的大事");
  await person.taps("国有企业治理现代化的几点思考");
  await person.sees(/^制度的生命力在于执行/);
});
