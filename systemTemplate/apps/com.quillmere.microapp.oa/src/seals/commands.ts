import type { Command } from "#library/looks/actionBar";
import { openOaPage, writeJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { may, showFlow } from "../documents/commands.ts";
import type { Work } from "../documents/work.ts";
import { cancelRequest, finishRequest } from "./ending.ts";
import type { SealView } from "./forms.ts";

/** What can be done with a seal request. */
export const sealCommands: Record<SealView, Command<Work>[]> = {
  todo: [
    {
      label: "填写意见",
      isOffered: may("05"),
      run: ({ bean, detail }) =>
        openOaPage("/todo/fillOPPage.html", { bean: writeJson(detail), hj: bean.hj }),
    },
    { label: "取消申请", isOffered: may("104"), run: cancelRequest },
    { label: "办结并发送", isOffered: may("23"), run: finishRequest("finishAndSend") },
    { label: "办结不发送", isOffered: may("105"), run: finishRequest("finish") },
    {
      label: "显示意见",
      isOffered: () => true,
      run: ({ detail }) =>
        openOaPage("/todo/opInfoPage.html", { bean: writeJson(detail), fromPage: "todoSeal" }),
    },
    showFlow,
  ],
  done: [
    {
      label: "部门领导意见",
      isOffered: () => readOaUser()?.notionOrder === "3",
      run: ({ detail }) =>
        openOaPage("/todo/opInfoPage.html", { bean: writeJson(detail), fromPage: "done", ideaFlag: "3" }),
    },
    {
      label: "显示意见",
      isOffered: () => true,
      run: ({ detail }) => openOaPage("/todo/opInfoPage.html", { bean: writeJson(detail) }),
    },
    showFlow,
  ],
};
