/*
 * Serves the paged work lists of one back end. Each path stands for a list name; a request is
 * first tied to the user whose list it is, then the shared work items are narrowed to that user
 * and list, turned into rows, searched by title and cut into a page. The paging is exported, so
 * other lists can answer in the same form.
 */
import { type Context, Hono } from "hono";
import type { OaServer } from "../../data/departments.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, refuse, requireFields } from "../../requests.ts";
import { secretRows } from "../../secretSystem.ts";
import { requireOaUser } from "../../sessions.ts";
import { isOpenToBatches } from "../sending/batches.ts";
import { rowOf, type WorkListName } from "../store.ts";

const BATCH_LIST = "/waitdo/waitdo!getWaitdoListForBatch.action";

const lists: Record<string, WorkListName> = {
  "/waitdo/waitdo!getNewWaitdoList.action": "todo",
  [BATCH_LIST]: "todo",
  "/waitread/waitread!getWaitReadList.action": "toRead",
  "/yb/yb!getNewYbList.action": "done",
};

/** The lists of one back end: to do, to read and done. */
export function workLists(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  for (const [path, list] of Object.entries(lists)) {
    service.post(path, async (c) => {
      const userId = await ownerOf(c, memory, server);
      const { searchvalue, sysType } = await readFields(c, "searchvalue", "sysType");
      const isWanted = path === BATCH_LIST ? isOpenToBatches : () => true;
      const mine = memory.work.filter(
        (item) => item.userId === userId && item.list === list && isWanted(item),
      );
      // Secret rows join either to-do path when sysType is "SM". They stand before the person's
      // own rows and go through the same title search and paging.
      const secrets = sysType === "SM" && list === "todo" ? secretRows(c, memory) : [];
      const found = [...secrets, ...mine.map(rowOf)].filter((row) => row.beanTitle.includes(searchvalue));
      return c.json(await pageOf(c, found));
    });
  }
  return service;
}

/** A secretary asks for the list of their leader by its user id, everybody else for their own by token. */
async function ownerOf(c: Context<SenderEnv>, memory: Memory, server: OaServer): Promise<string> {
  const { userid } = await readFields(c, "userid");
  if (!userid) return requireOaUser(memory, (await requireFields(c, "token", "encryption")).token, server);
  // The leader's id is accepted only if it equals the one in the sender's own rights, so a userid
  // from the request opens no other list.
  if (c.var.sender.oaRights?.SecretaryLeaderId !== userid) refuse("not the secretary of this user");
  return userid;
}

/** A page of rows as JSON text, or the bare number 1 when it has none. */
export async function pageOf(c: Context, rows: object[]) {
  const pageNumber = Number((await requireFields(c, "pageNo")).pageNo);
  // A page size that is missing, zero or not a number becomes 10. With 23 rows, page 2 then holds
  // rows 11 to 20 and totalPage is 3; page 4 is empty and gives 1.
  const pageSize = Number((await readFields(c, "pageSize")).pageSize) || 10;
  const page = rows.slice((pageNumber - 1) * pageSize, pageNumber * pageSize);
  const totalPage = Math.ceil(rows.length / pageSize);
  return page.length ? { result: { content: JSON.stringify(page), page: { totalPage } } } : (1 as const);
}
