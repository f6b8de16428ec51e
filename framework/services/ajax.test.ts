import { expect, test, vi } from "vitest";
import { FileStore } from "#container/storage/fileStore";
import { Orv } from "#framework";
import { answering, openBlankPage } from "#tests/blankPage";
import { recordingWorld } from "#tests/bridge";

const ADDRESS = "http://office.example/services/echo";

/** A phone whose only service answers with what it was sent. */
async function phoneWithEcho(answer?: (request: Request) => Response | Promise<Response>) {
  const echo = async (request: Request) =>
    Response.json({
      method: request.method,
      type: request.headers.get("Content-Type"),
      mark: request.headers.get("x-mark"),
      body: await request.text(),
    });
  const service = vi.fn(answer ?? echo);
  const { phone, answers } = await openBlankPage({ services: answering(service) });
  /** Sends one request from the page and resolves with the name of the handler that ran, and its values. */
  const send = async (setUp: (request: InstanceType<typeof Orv.Ajax>) => void) => {
    const answer = await answers((on) => {
      const request = new Orv.Ajax();
      request.setAction(ADDRESS);
      setUp(request);
      request.submit(on("success"), on("failure"));
    });
    return answer.slice(0, 2);
  };
  return { phone, service, send };
}

test("what a request carries decides how it is sent", async () => {
  const { phone, send } = await phoneWithEcho();
  const sent = async (setUp: Parameters<typeof send>[0]) => JSON.parse((await send(setUp))[1] as string);
  expect(await sent((request) => request.addHeader("x-mark"))).toEqual({
    method: "GET",
    type: null,
    mark: "",
    body: "",
  });
  const form = await sent((request) => {
    request.add("a", "1");
    request.addParams('[{"name":"a","value":"甲 &"},{"name":"b","value":0}]');
    request.add("c", undefined);
  });
  expect(form).toMatchObject({ method: "POST", body: "a=%E7%94%B2+%26&b=0" });
  expect(await sent((request) => request.setPostData('{"a":1}'))).toMatchObject({
    method: "POST",
    type: null,
    body: '{"a":1}',
  });
  phone.part(FileStore).write("sd://app/icon.png", "pixels", "image/png");
  const upload = await sent((request) => {
    request.add("user", "oa01");
    request.addFile({ name: "icon", value: "sd://app//icon.png" });
  });
  expect(upload.type).toMatch(/^multipart\/form-data; boundary=/);
  expect(upload.body).toMatch(/name="user"\r\n\r\noa01[\s\S]*name="icon"; filename="icon.png"[\s\S]*pixels/);
});

test("any reply is a success, and only a missing or refused one a failure", async () => {
  const replies = [new Response("true"), new Response("no", { status: 403 }), Response.error()];
  const { phone, service, send } = await phoneWithEcho(() => replies.shift()!);
  expect(await send(() => {})).toEqual(["success", "true"]);
  expect(await send(() => {})).toEqual(["failure", "403"]);
  expect(await send(() => {})).toEqual(["failure", "0"]);
  for (const address of ["", "/login.action", "undefined/login.action", "ftp://office.example/"]) {
    expect(await send((request) => request.setAction(address))).toEqual(["failure", "0"]);
  }
  phone.conditions.set("isOnline", false);
  expect(await send(() => {})).toEqual(["failure", "0"]);
  expect(service).toHaveBeenCalledTimes(3);
});

test("a request that took too long is given up, and one that only reads sent once more", async () => {
  let answersAt = 2;
  const given: AbortSignal[] = [];
  const { service, send } = await phoneWithEcho(async (request) => {
    given.push(request.signal);
    if (given.length === answersAt) return new Response(await request.text());
    return new Promise((_, reject) =>
      request.signal.addEventListener("abort", () => reject(request.signal.reason)),
    );
  });
  const once = (request: InstanceType<typeof Orv.Ajax>) => {
    request.setTimeout(0.15);
    request.add("id", 7);
  };
  const hurried = (request: InstanceType<typeof Orv.Ajax>) => {
    once(request);
    request.setRepeatable(true);
  };
  expect(await send(hurried)).toEqual(["success", "id=7"]);
  expect(given[0].aborted).toBe(true);
  answersAt = 0;
  expect(await send(hurried)).toEqual(["failure", "0"]);
  expect(service).toHaveBeenCalledTimes(4);
  expect(await send(once)).toEqual(["failure", "0"]);
  expect(service).toHaveBeenCalledTimes(5);
});

test("a silent service leaves connections for pictures and page code", async () => {
  const waiting: ((reply: Response) => void)[] = [];
  const { service, send } = await phoneWithEcho(() => new Promise((answer) => waiting.push(answer)));
  const [first] = Array.from({ length: 5 }, () => send(() => {}));
  const hurried = send((request) => request.setTimeout(0.2));
  expect(await hurried).toEqual(["failure", "0"]);
  expect(service).toHaveBeenCalledTimes(4);
  waiting[0]!(new Response("at last"));
  expect(await first).toEqual(["success", "at last"]);
  await vi.waitFor(() => expect(service).toHaveBeenCalledTimes(5));
});

test("a second sending takes only what was added since, and no channel means no reply", () => {
  const { run, callback, taken } = recordingWorld();
  const failed = vi.fn();
  run(() => {
    const request = new Orv.Ajax();
    request.setRepeatable(true);
    request.add("a", 1);
    request.submit();
    request.submit(undefined, failed);
  });
  expect(taken().filter(({ second }) => second?.method === "submit")).toMatchObject([
    { second: { value: { a: 1 } } },
    { second: { value: {} } },
  ]);
  callback("2onTimeout");
  expect(taken().at(-1)?.second).toEqual({ method: "createSecurityChannel" });
  callback("3onFailure", []);
  expect(failed.mock.calls).toEqual([["0", expect.any(String)]]);
});
