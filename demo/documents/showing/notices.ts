/*
 * Serves the notice board as a paged list and each notice as a page with its attachments. Both
 * read the same noticeBoard, so the answers don't depend on who asks; the sender is checked all
 * the same, by token for the list and by user id for the detail. Paging is shared with the work
 * lists, but its result is repacked here.
 */
import { Hono } from "hono";
import type { OaServer } from "../../data/departments.ts";
import { noticeBoard, writeNotice } from "../../data/notices.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { refuse, requireFields } from "../../requests.ts";
import { requireOaUser } from "../../sessions.ts";
import { requireSelf } from "../access.ts";
import { makePicture } from "../files/picture.ts";
import { pageOf } from "./lists.ts";

/** The notices, which all back ends show to everybody. */
export function notices(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  service.post("/notice/notice!getNoticeList.action", async (c) => {
    const sent = await requireFields(c, "token", "encryption", "userDeptID", "orgId", "tempResult");
    // The user id found isn't needed; the call is there to turn away a token that doesn't belong
    // to this back end.
    requireOaUser(memory, sent.token, server);
    const rows = noticeBoard.map(({ id, title }) => {
      return { beanId: id, beanWriteId: id, beanState: "notice", beanType: "通知公告", beanTitle: title };
    });
    const answer = await pageOf(c, rows);
    if (answer === 1) return c.json(answer);
    const { content, page } = answer.result;
    // Here page is JSON text like content, whereas the work lists send it as an object, so
    // pageOf's answer can't be passed on as it is.
    return c.json({ result: { content, page: JSON.stringify(page) } });
  });
  service.post("/notice/notice!getNoticeDetail.action", async (c) => {
    const { id, userId } = await requireFields(c, "id", "temp", "writeId", "userId", "orgId");
    requireSelf(c, userId);
    const notice = noticeBoard.find((known) => known.id === id) ?? refuse(`no such notice: ${id}`, 404);
    const textH = writeNotice(notice, notice.hasPicture ? dataAddress(makePicture()) : undefined);
    // Only pictures name their file once more.
    const affixList = notice.attachments.map(({ id: fileId, name, size }) => {
      // A picture gives three entries, such as the id, "[a.png] 20K" and "a.png"; other files give
      // two.
      return [fileId, `[${name}] ${size}`, ...(name.endsWith(".png") ? [name] : [])];
    });
    return c.json({ detail: JSON.stringify({ textH }), affixList });
  });
  return service;
}

/**
 * btoa takes text with character codes up to 255, so each byte becomes one character first: the
 * bytes 1, 2, 3 give "AQID".
 */
const dataAddress = (picture: Uint8Array) =>
  `data:image/png;base64,${btoa(Array.from(picture, (byte) => String.fromCharCode(byte)).join(""))}`;
