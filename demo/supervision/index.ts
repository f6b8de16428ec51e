import { Hono } from "hono";
import { departmentOf, type OaServer } from "../data/departments.ts";
import { requireSelf } from "../documents/access.ts";
import { requireClientHeaders, requireServiceToken, type SenderEnv } from "../gateway.ts";
import type { Memory } from "../memory.ts";
import { readFields, refuse, requireFields, requireSent } from "../requests.ts";
import { requireOaUser } from "../sessions.ts";
import { countDone, type Status, type SupervisedItem, statusOf } from "./store.ts";

const PAGE_SIZE = 10;

const states: Record<Status, string> = { zaiban: "1", yiban: "2", yuqi: "3", linqi: "4" };

const pageOf = (items: SupervisedItem[], pageNo: string) =>
  items.slice((Number(pageNo) - 1) * PAGE_SIZE, Number(pageNo) * PAGE_SIZE);

/** What leaders see of the tasks that the company has to get done, and what they do about them. */
export function supervision(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  service.use(requireClientHeaders, requireServiceToken(memory));
  const itemsOf = (userId: string) => memory.supervised.filter((item) => item.userId === userId);
  const findItem = (userId: string, id: string) =>
    itemsOf(userId).find((item) => item.id === id) ?? refuse(`not an item of the sender: ${id}`);

  service.post("/supervision!getPieCountData.action", async (c) => {
    const { userId } = await requireFields(c, "userId", "orgId");
    const items = itemsOf(requireSelf(c, userId));
    const count = (status: Status) => items.filter((item) => statusOf(item) === status).length;
    return c.json({
      totalCount: items.length,
      killCount: count("yiban"),
      inDoCount: count("zaiban"),
      overDueCount: count("yuqi"),
      postPoneCount: count("linqi"),
    });
  });

  // The home page asks with its login token, the list of all followed items with the user's id.
  service.post("/supervision!careFlowList.action", async (c) => {
    const { userId, token, tempResult } = await readFields(c, "userId", "token", "tempResult");
    await requireFields(c, "orgId", ...(userId ? ["tempResult"] : ["token", "encryption"]));
    const owner = userId ? requireSelf(c, userId) : requireOaUser(memory, token, server);
    const followed = itemsOf(owner).filter(({ followers }) => followers.has(owner));
    const content = pageOf(followed, tempResult || "1").map(({ id, title, hostId, endDate }) => ({
      beanId: id,
      beanTitle: title,
      depName: departmentOf(hostId)?.name,
      beanType: endDate,
    }));
    return c.json({ result: { content } });
  });

  service.post("/supervision!careStatusList.action", async (c) => {
    const { userId, flag, tempResult } = await requireSent(c, "userId", "flag", "tempResult", "orgId");
    const { feedbackTime, sponsorDeptId } = await readFields(c, "feedbackTime", "sponsorDeptId");
    const found = itemsOf(requireSelf(c, userId)).filter(
      (item) =>
        (!flag || statusOf(item) === flag) &&
        (!feedbackTime || item.type === feedbackTime) &&
        (!sponsorDeptId || item.hostId === sponsorDeptId),
    );
    const content = pageOf(found, tempResult).map((item) => ({
      beanId: item.id,
      beanTitle: item.title,
      beanType: item.endDate,
      beanState: states[statusOf(item)],
      beanWriteId: String(item.tasks.length),
      beanRemark: String(countDone(item)),
    }));
    return c.json({ result: { content } });
  });

  service.post("/supervision!searchSumByType.action", async (c) => {
    const { userId, flag } = await requireFields(c, "userId", "flag", "orgId");
    const items = itemsOf(requireSelf(c, userId));
    const keys = items.map(({ hostId, type }) => (flag === "1" ? hostId : type));
    const lists = [...new Set(keys)].map((key) => {
      const alltasks = keys.filter((other) => other === key).length;
      return flag === "1"
        ? { sponsorDeptId: key, sponsorDeptName: departmentOf(key)?.name, alltasks }
        : { sponsorDeptName: key, alltasks };
    });
    return c.json({ lists });
  });

  service.post("/supervision!getSupervisionDetail.action", async (c) => {
    const { userId, id } = await requireFields(c, "userId", "id", "orgId");
    return c.json(describeItem(findItem(requireSelf(c, userId), id), userId));
  });

  service.post("/supervision!guanzhu.action", async (c) => {
    const { userId, id, status } = await requireFields(c, "userId", "id", "status", "orgId");
    const { followers } = findItem(requireSelf(c, userId), id);
    if (status === "add") followers.add(userId);
    else if (status === "delete") followers.delete(userId);
    else refuse(`neither add nor delete: ${status}`);
    return c.json({ result: true });
  });

  service.post("/supervision!sendSelfMessage.action", async (c) => {
    const { userId, id, msg } = await requireFields(c, "id", "userId", "msg", "orgId");
    findItem(requireSelf(c, userId), id).urges.push({ userId, msg });
    return c.json({ msg: "催办成功" });
  });

  service.post("/supervision!getFeedbackDetail.action", async (c) => {
    const { userId, id } = await requireFields(c, "userId", "orgId", "id");
    const reports = itemsOf(requireSelf(c, userId)).flatMap(({ feedback }) => feedback);
    const report = reports.find((known) => known.id === id) ?? refuse(`not a report for the sender: ${id}`);
    const { username, feedbackdate, title: flowname } = report;
    return c.json({
      supFeedback: { username, feedbackdate, flowname },
      taskList: report.reports,
      affixList: report.files,
    });
  });
  return service;
}

const describeItem = (item: SupervisedItem, userId: string) => ({
  status: item.followers.has(userId) ? "1" : "0",
  xbDeptName: item.assistants,
  supervisionMatters: { supervisionType: item.type, ...item.source },
  supervisionSuboffice: {
    id: item.id,
    supervisionTitle: item.title,
    followLeaderName: item.leader,
    supervisorName: item.supervisor,
    feedbackTime: item.cycle,
    endDate: item.endDate,
    supervisionContent: item.content,
    tasks: item.tasks,
  },
  supFeedback: item.feedback.map(({ id, feedbackdate, deptName, username, title }) => ({
    id,
    feedbackdate,
    deptName,
    username,
    title,
  })),
  affixSublist: item.files,
  affixsMatter: item.sourceFiles,
});
