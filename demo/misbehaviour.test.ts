/*
 * Checks that ordered misbehaviour reaches the client as intended, and that it ends when its count
 * is used up or everything is reset. Each test makes its own client, gives an order directly or
 * through /control/misbehave, and then looks at the replies or at what the services keep in
 * memory.
 */
import { expect, test } from "vitest";
import type { Way } from "./misbehaviour.ts";
import { createClient } from "./testClient.ts";

const notice = "/portal/micro/microapp/inner-portal/latestAnnouncement";
const ask = (client: ReturnType<typeof createClient>) => client.post(notice, { method: "post" });
/**
 * The usual reply while no announcement has been set.
 */
const right = { data: { suc: false } };

test.each<[Way, unknown]>([
  ["error", "stand-in error"],
  ["html", expect.stringContaining("<!doctype html>")],
  ["emptyJson", {}],
])("one operation misbehaves once: %s", async (how, reply) => {
  const client = createClient();
  // The order names one operation, so versionRecord passes without using it up; the first ask
  // brings times from 1 to 0, and the second is answered as usual.
  client.services.misbehave({ how, operation: "latestAnnouncement", times: 1 });
  expect(await client.get("/portal/micro/microapp/versionRecord")).toHaveProperty("result");
  expect(await ask(client)).toEqual(reply);
  expect(await ask(client)).toEqual(right);
});

test("JSON that breaks off cannot be parsed", async () => {
  const client = createClient();
  client.services.misbehave({ how: "brokenJson" });
  await expect(ask(client)).rejects.toThrow(SyntaxError);
});

// A silent service never reaches its handler, so no message is sent. Slow and late run the handler
// first and wait afterwards, so one message is sent although the client gives up after 20 ms.
test.each<[Way, number]>([
  ["silent", 0],
  ["slow", 1],
  ["late", 1],
])("the client gives up a %s service, which has sent %i messages", async (how, count) => {
  const client = createClient();
  client.services.misbehave({ how, times: 1, seconds: 0.1 });
  const address = "http://phone.test/services/portal/micro/microapp/inner-portal/sendMsg";
  const request = new Request(address, { signal: AbortSignal.timeout(20) });
  await expect(client.services.fetch(request)).rejects.toHaveProperty("name", "TimeoutError");
  expect(client.services.memory.sms).toHaveLength(count);
});

test("an operation that no service has is refused with the nearest names", async () => {
  const client = createClient();
  expect(() => client.services.misbehave({ how: "slow", operation: "login!chekLogin" })).toThrow(
    "no such operation: login!chekLogin; the nearest are login!checkLogin,",
  );
  // Over HTTP the same fault does not throw in the test; it is noted among the refusals, and no
  // order is added.
  await client.postJson("/control/misbehave", { how: "slow", operation: "getUserTokn" });
  expect(client.services.memory.refusals[0]?.reason).toContain("getUserToken");
  expect(client.services.memory.misbehaviour).toEqual([]);
});

test("a reset puts everything back, misbehaviour included", async () => {
  const client = createClient();
  await client.postJson("/control/misbehave", { how: "emptyJson" });
  await client.postJson("/control/announcement", { title: "停机维护", content: "今晚停机", seconds: 10 });
  expect(await ask(client)).toEqual({});
  await client.postJson("/control/reset", {});
  expect(await ask(client)).toEqual(right);
});
