/*
 * Serves the legal review in two ways: JSON for the check of the user and the lists, and an HTML
 * page for a single review. Both exchange a ticket for an account and then look for its name in
 * memory.legalReviewers, which is empty after a reset, so nobody is admitted until a name is
 * added. The lists link to the review page without a ticket; whoever opens it has to add one as
 * "artifact".
 */
import { type Context, Hono } from "hono";
import { html } from "hono/html";
import { legalReviews } from "./data/legalReviews.ts";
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
      // Somebody who isn't admitted still gets code 200, with no records, isPass false and a
      // message.
      const mine = isPass ? legalReviews.filter((review) => review.list === list) : [];
      // Pages count from 1: page 2 of size 10 starts at index 10. A page behind the end gives no
      // records.
      const start = (sent.pageNum - 1) * sent.pageSize;
      const records = mine.slice(start, start + sent.pageSize).map(({ id, beanType, beanTitle, hj }) => ({
        beanType,
        beanTitle,
        hj,
        toPage: `${origin}/services/law/review?id=${id}`,
      }));
      // This counts pages, not reviews: 11 reviews in pages of 10 give 2, and none give 0.
      const total = Math.ceil(mine.length / sent.pageSize);
      return c.json({
        code: 200,
        data: { records, total, isPass, msg: isPass ? "" : "您没有法律审查事项的权限" },
        message: "",
      });
    });
  }
  return service;
}

/**
 * An unknown ticket and an account without the right both give isPass false; callers can't tell
 * them apart.
 */
async function admit(c: Context, memory: Memory, ...names: string[]) {
  const sent = await requireJson(c, "artifact", ...names);
  const account = useTicket(memory, sent.artifact);
  return { sent, isPass: account !== undefined && memory.legalReviewers.has(account.name) };
}

/**
 * The html tag escapes plain strings but not what html itself has made, so a body with markup must
 * be built with html.
 */
const page = (title: string, body: unknown) => html`<!doctype html>
  <html lang="zh-CN">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body { margin: 16px; color: #333; line-height: 1.6; }
        h1 { margin: 0 0 16px; font-size: 20px; line-height: 1.4; }
        dt { color: #666; font-size: 14px; }
        dd { margin: 0 0 12px; }
      </style>
    </head>
    <body>
      ${body}
    </body>
  </html>`;

/** The review's own page. It lets in who brings a fresh ticket. */
export function reviewPages(memory: Memory) {
  const site = new Hono();
  site.get("/review", (c) => {
    // The ticket is used before the review is looked up, so a wrong id costs a ticket too.
    const account = useTicket(memory, c.req.query("artifact") ?? "");
    const review = legalReviews.find(({ id }) => String(id) === c.req.query("id"));
    const isAdmitted = account !== undefined && memory.legalReviewers.has(account.name);
    if (!isAdmitted || !review) return c.html(page("法律合规", html`<p>票据已失效，请返回后重新打开</p>`));
    const { beanType, beanTitle, hj, applicant, summary } = review;
    // The keys are the captions, and their order here is the order on the page.
    const rows = {
      类型: beanType,
      紧急程度: urgencies[hj] ?? "普通",
      送审部门: applicant,
      审查要点: summary,
    };
    const list = Object.entries(rows).map(([caption, value]) => html`<dt>${caption}</dt><dd>${value}</dd>`);
    return c.html(page(beanTitle, html`<h1>${beanTitle}</h1><dl>${list}</dl>`));
  });
  return site;
}

/**
 * Codes that aren't listed here are shown as "普通". The table may stand below its use, as it is
 * read only when a request comes.
 */
const urgencies: Record<string, string> = { "01": "急件", "02": "特急" };
