import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { answering, openBlankPage } from "#tests/blankPage";
import { recordingWorld } from "#tests/bridge";

const { NF } = Orv;

test.each([
  ["true", ["success"]],
  ["false", ["failure"]],
])(
  "a message is marked as read once, and its document stays one from a message (%s)",
  async (reply, outcome) => {
    const sent: string[] = [];
    const fetch = async (request: Request) => {
      sent.push(decodeURIComponent(await request.text()));
      return new Response(reply);
    };
    const { run, answers } = await openBlankPage({ services: answering(fetch) });
    const mark = () => answers((on) => NF.readMsg(on("success"), on("failure")));
    run(() => {
      NF.init("http://office.example/msg/readMsg");
      expect(NF.isFromNF()).toBe(false);
    });
    // No ids have been set yet, so the failure handler hears of it and no request goes out; `sent`
    // holds a single entry at the end.
    expect(await mark()).toEqual(["failure", "nfids can not be null"]);
    run(() => {
      NF.setIds('["m1"]');
      NF.setFromPage("/main/mainPage.html");
    });
    expect(await mark()).toEqual(outcome);
    // The first attempt used up the ids, whether the reply was "true" or "false", so this call
    // fails without a second request.
    expect(await mark()).toEqual(["failure", "nfids can not be null"]);
    expect(sent).toEqual(['ids=["m1"]']);
    run(() => {
      // Being marked doesn't make the document forget its message: ids and origin can still be
      // read until `clearIds` is called.
      expect([NF.isFromNF(), NF.getIds(), NF.getFromPage()]).toEqual([true, '["m1"]', "/main/mainPage.html"]);
      NF.clearIds();
      expect(NF.isFromNF()).toBe(false);
    });
  },
);

test("a late answer for one message leaves the next one to be marked", async () => {
  let answer = () => {};
  const sent: string[] = [];
  const fetch = async (request: Request) => {
    sent.push(decodeURIComponent(await request.text()));
    // Holds the reply back until the test calls `answer`, so that the ids can change while the
    // request is under way.
    await new Promise<void>((resolve) => {
      answer = resolve;
    });
    return new Response("true");
  };
  const { run, answers } = await openBlankPage({ services: answering(fetch) });
  run(() => {
    NF.init("http://office.example/msg/readMsg");
    NF.setIds('["m1"]');
  });
  const first = answers((on) => NF.readMsg(on("success")));
  // The push and the promise's executor run without a pause between them, so once `sent` has an
  // entry, `answer` is the real resolver and no longer the empty function.
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  run(() => NF.setIds('["m2"]'));
  answer();
  await first;
  // Had the late answer for m1 wiped the newer ids, this call would send nothing and the wait
  // below would time out.
  run(() => NF.readMsg());
  await vi.waitFor(() => expect(sent).toEqual(['ids=["m1"]', 'ids=["m2"]']));
});

test("the message service asks the phone's message store", () => {
  const replies: Record<string, string> = {
    queryAllMsg: "[]",
    queryByTypeUpSeqId: '[{"a":1}]',
    insertMsgConfg: "1",
  };
  const { run, taken, callback } = recordingWorld(({ second }) => replies[second?.method]);
  const heard: unknown[] = [];
  run(() => {
    const service = new Orv.MessageService();
    expect(service.findAllMessage()).toBe("[]");
    expect(service.findMessage("a", 3, ">")).toEqual([{ a: 1 }]);
    // Without the ">" the other query, `queryByTypeLowerSeqId`, is sent. The table has no reply
    // for it, and the result is "".
    expect(service.findMessage("a", 3)).toBe("");
    expect(service.insertMsgConfig("app", "a", "/a.html")).toBe(true);
    expect(service.deleteOneMsgConfig("app", "a")).toBe(false);
    service.joinGroup("news", (text) => heard.push(text));
  });
  expect(taken().map(({ second }) => second)).toMatchObject([
    { method: "queryAllMsg" },
    { method: "queryByTypeUpSeqId", value: { type: "a", seqId: 3 } },
    { method: "queryByTypeLowerSeqId" },
    { method: "insertMsgConfg", value: { audio: "/a.wav" } },
    { method: "deleteOneMsgConfig" },
    { method: "subscribe", value: { id: 3, topic: "news" } },
  ]);
  // The name is the id sent with `subscribe`, here 3, followed by the name of the answer.
  callback("3onSuccess", ["done"]);
  expect(heard).toEqual(["done"]);
});
