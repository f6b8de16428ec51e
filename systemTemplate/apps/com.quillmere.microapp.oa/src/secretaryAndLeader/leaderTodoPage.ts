import { definePage } from "#library/page";
import { showBody, showFlow, showHandling, showOpinions } from "../documents/commands.ts";
import { viewPage } from "../documents/viewPage.ts";

/** What waits for the leader, as their secretary sees it: nothing here changes it. */
export default definePage(
  "/secretaryAndLeader/leaderTodoPage.html",
  { title: "", hasWatermark: true },
  viewPage({ view: "leader", commands: [showBody("leader"), showOpinions(), showFlow, showHandling] }),
);
