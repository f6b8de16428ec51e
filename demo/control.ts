/*
 * The stand-in's own controls, for the phone's settings strip and for tests. JSON in and out, below
 * /services/control. Times are milliseconds since 1970; "account" is a sign-in name such as "oa01".
 *
 * GET    (itself)              {accounts: [{name, phone, person}], operations: [name], ways: {way: description}}
 * POST   /reset                everything as at the start
 * POST   /misbehave            {how, operation?, times?, seconds?, status?}, see misbehaviour.ts
 * DELETE /misbehave            all operations behave again
 * GET    /refusals             [{operation, reason}]: requests that were wrong in themselves
 *
 * GET    /sms?since&phone      [{text, time, phone?}]: the SMS messages sent at or after that time; without a
 *                              phone number, those to all phones. Ask next with the last message's time + 1.
 * POST   /messages             {account, title, summary?, content?}: pushes a message to the person
 * GET    /pushes?since&device  [{message, time}]: the messages pushed to the phone with that push token, as /sms
 * POST   /hand-on              {from, to}: the first document that the one account has to do goes to the other
 *
 * POST   /announcement         {title, content, seconds?, hasPicture?}: a maintenance notice; with seconds it
 *                              closes by itself
 * DELETE /announcement
 * POST   /update               {type, ver, appId?, updateType?, updateLog?}: a newer version in the store, of the
 *                              portal unless appId says otherwise. type is "1" (Android client), "2" (iOS client)
 *                              "3" (pages) or "4" (web app), updateType "1" (required), "2" (optional) or "0" (silent)
 * DELETE /update
 *
 * POST   /expire               {what}: "codes" (all SMS codes), "oa" (all OA sessions) or "unified" (all unified ones)
 * POST   /legal-review         {account, isAllowed}: whether the person may use the legal review
 * POST   /screen-rights        {watermark?, screenshot?}: true frees everybody of the watermark, allows screenshots
 * POST   /desktop-code         {kind}: "oa", "intranet", "unified" or "contract"; answers {text}, the text of a
 *                              QR code that the phone can scan
 */
import { Hono } from "hono";
import { apps } from "./data/apps.ts";
import { colleagueOf } from "./data/people.ts";
import { messageTime } from "./dates.ts";
import { handOn } from "./documents/road.ts";
import { rowOf } from "./documents/store.ts";
import { createMemory, type Memory, nextId } from "./memory.ts";
import { mailboxOf, pushMessage } from "./messages.ts";
import { faultOf, waysToMisbehave } from "./misbehaviour.ts";
import { refuse, requireJson } from "./requests.ts";

const done = { done: true };

export function control(memory: Memory, operations: () => string[]) {
  const service = new Hono();
  service.get("/", (c) => {
    const accounts = memory.accounts.map(({ name, phone, oa, unified }) => {
      return { name, phone, person: unified?.personName ?? colleagueOf(oa[0]!)!.name };
    });
    return c.json({ accounts, operations: operations(), ways: waysToMisbehave });
  });
  service.post("/reset", (c) => {
    reset(memory);
    return c.json(done);
  });
  service.post("/misbehave", async (c) => {
    const order = await requireJson(c, "how");
    const fault = faultOf(order, operations());
    if (fault) refuse(fault);
    memory.misbehaviour.unshift(order);
    return c.json(done);
  });
  service.delete("/misbehave", (c) => {
    memory.misbehaviour = [];
    return c.json(done);
  });
  service.get("/refusals", (c) => c.json(memory.refusals));
  addMessages(service, memory);
  addOffers(service, memory);
  addRights(service, memory);
  return service;
}

export const reset = (memory: Memory) => void Object.assign(memory, createMemory());

function findAccount(memory: Memory, name: string) {
  return memory.accounts.find((account) => account.name === name) ?? refuse(`no such account: ${name}`);
}

function addMessages(service: Hono, memory: Memory) {
  service.get("/sms", (c) => {
    const { since = "0", phone } = c.req.query();
    const isWanted = (sms: { phone?: string }) => !phone || !sms.phone || sms.phone === phone;
    return c.json(memory.sms.filter((sms) => sms.time >= Number(since) && isWanted(sms)));
  });
  service.get("/pushes", (c) => {
    const { since = "0", device = "" } = c.req.query();
    const owner = memory.devices.get(device);
    const arrived = memory.pushes.filter((push) => push.owner === owner && push.time >= Number(since));
    return c.json(arrived.map(({ message, time }) => ({ message, time })));
  });
  service.post("/messages", async (c) => {
    const sent = await requireJson(c, "account", "title");
    return c.json(pushMessage(memory, mailboxOf(findAccount(memory, sent.account)), sent));
  });
  service.post("/hand-on", async (c) => {
    const sent = await requireJson(c, "from", "to");
    const [from, to] = [findAccount(memory, sent.from), findAccount(memory, sent.to)];
    const item = memory.work.find(({ list, userId }) => list === "todo" && from.oa.includes(userId));
    if (!item || !to.oa[0]) return refuse("nothing to hand on, or nobody to take it");
    const row = rowOf(item);
    handOn(memory, item, [{ userId: to.oa[0], step: "head" }]);
    return c.json(row);
  });
}

function addOffers(service: Hono, memory: Memory) {
  service.post("/announcement", async (c) => {
    const { title, content, seconds, hasPicture } = await requireJson(c, "title", "content");
    memory.announcement = {
      maintenance_title: title,
      maintenance_info: JSON.stringify({ type: seconds !== undefined, content }),
      shipSecond: String(seconds ?? ""),
      imgAddress: hasPicture ? "notice.svg" : "",
      start_time: messageTime(),
    };
    return c.json(done);
  });
  service.delete("/announcement", (c) => {
    memory.announcement = undefined;
    return c.json(done);
  });
  service.post("/update", async (c) => {
    const sent = await requireJson(c, "type", "ver");
    const portal = { ...apps[0]!, appId: "com.quillmere.mobile.portal", name: "澜启通" };
    const app = apps.find(({ appId }) => appId === sent.appId) ?? { ...portal, id: nextId(memory, "update") };
    memory.updates.unshift({ ...app, updateType: "2", updateLog: "修复已知问题", ...sent });
    return c.json(done);
  });
  service.delete("/update", (c) => {
    memory.updates = [];
    return c.json(done);
  });
}

function addRights(service: Hono, memory: Memory) {
  service.post("/expire", async (c) => {
    const { what } = await requireJson(c, "what");
    if (what === "codes") memory.expiredCodes = new Set(memory.accounts.map((account) => account.phone));
    else if (what === "unified") memory.unifiedSessions.clear();
    else if (what === "oa") for (const session of memory.oaSessions.values()) session.replaced = true;
    else refuse(`nothing to expire: ${what}`);
    return c.json(done);
  });
  service.post("/legal-review", async (c) => {
    const { account, isAllowed } = await requireJson(c, "account", "isAllowed");
    const { name } = findAccount(memory, account);
    if (isAllowed) memory.legalReviewers.add(name);
    else memory.legalReviewers.delete(name);
    return c.json(done);
  });
  service.post("/screen-rights", async (c) => {
    const sent = await requireJson(c);
    for (const right of ["watermark", "screenshot"] as const) {
      if (sent[right] !== undefined) memory.screenRights[right].all = sent[right] === true;
    }
    return c.json(done);
  });
  service.post("/desktop-code", async (c) => {
    const { kind } = await requireJson(c, "kind");
    const codeId = nextId(memory, "code");
    const texts: Record<string, object> = {
      oa: { type: "OALogin", codeId },
      intranet: { type: "INTRANET", lgToken: codeId },
      unified: { businessType: "login", systemID: "10020", codeId },
      contract: { systemID: "com.quillmere.microapp.oa", businessType: "contract", businessData: "d4" },
    };
    if (!texts[kind]) refuse(`no such code: ${kind}`);
    memory.desktopCodes.add(codeId);
    return c.json({ text: JSON.stringify(texts[kind]) });
  });
}
