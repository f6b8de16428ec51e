import { type Context, Hono } from "hono";
import type { Memory } from "./memory.ts";
import { requireJson } from "./requests.ts";
import { useTicket } from "./sessions.ts";

/** The legal review's check of the user and its two lists. Each request brings a fresh ticket. */
export function legalReview(memory: Memory) {
  const service = new Hono();
  service.post("/userAuth", async (c) => {
    const { isPass } = await admit(c, memory);
    return c.json({ data: { isPass } });
  });
  for (const list of ["todo", "done"] as const) {
    service.post(`/las${list === "todo" ? "Todo" : "Done"}List`, async (c) => {
      const { isPass, sent } = await admit(c, memory, "pageNum", "pageSize");
      const origin = new URL(c.req.url).origin;
      const mine = isPass ? reviews.filter((review) => review.list === list) : [];
      const start = (sent.pageNum - 1) * sent.pageSize;
      const records = mine.slice(start, start + sent.pageSize).map(({ id, list: _, ...row }) => ({
        ...row,
        toPage: `${origin}/services/law/review?id=${id}`,
      }));
      const total = Math.ceil(mine.length / sent.pageSize);
      return c.json({ code: 200, data: { records, total, isPass, msg: records.length ? "" : "暂无数据" } });
    });
  }
  return service;
}

async function admit(c: Context, memory: Memory, ...names: string[]) {
  const sent = await requireJson(c, "artifact", ...names);
  const account = useTicket(memory, sent.artifact);
  return { sent, isPass: account !== undefined && memory.legalReviewers.has(account.name) };
}

const reviews = [
  { id: 1, list: "todo", beanType: "合同审查", beanTitle: "数据中心维保合同法律审查", hj: "01" },
  { id: 2, list: "todo", beanType: "制度审查", beanTitle: "供应商管理办法合规审查", hj: "" },
  { id: 3, list: "done", beanType: "合同审查", beanTitle: "办公楼租赁合同法律审查", hj: "" },
];
