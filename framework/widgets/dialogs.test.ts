import { expect, test } from "vitest";
import { confirm, Orv } from "#framework";
import { recordingWorld } from "#tests/bridge";

test("a custom dialog is sent whole at each show, with what was only stored in between", () => {
  const world = recordingWorld();
  world.run(() => {
    const dialog = new Orv.CustomDialog({ canceledOnTouchOutside: "true" });
    const view = new Orv.Panel({ height: 100 });
    dialog.setView(view);
    expect(world.taken()).toEqual([]);
    dialog.show();
    view.setOverflow("y");
    dialog.setView(view);
    dialog.show();
    const [first, , change, second] = world.taken();
    const area = { width: "-1", height: "-1", canceledOnTouchOutside: "true" };
    expect(first).toMatchObject({ method: "createUIModel", first: { isRender: true, content: area } });
    expect(change).toMatchObject({ second: { method: "setView", value: { isRender: true } } });
    expect(second.first).toMatchObject({ modelId: dialog.modelId, content: { view: { isRender: true } } });
    expect((second.first as any).content.view.content.overflow).toBe("y");
    expect(dialog.getCanceledOnTouchOutside()).toBe("true");
    expect(new Orv.CustomDialog().getCanceledOnTouchOutside()).toBe(false);
  });
});

test("closing calls back once, by the latest handler", () => {
  const world = recordingWorld();
  const heard: unknown[] = [];
  world.run(() => {
    const dialog = new Orv.CustomDialog();
    dialog.close(() => heard.push("first"));
    dialog.close(function (this: unknown) {
      heard.push(this === dialog);
    });
    expect(dialog.content.events.filter((name) => name === "customDialogClosed")).toHaveLength(2);
    world.callback(`${dialog.modelId}customDialogClosed`, []);
  });
  expect(heard).toEqual([true]);
});

test("standing dialogs live in the container from the start and send only what is given", () => {
  const world = recordingWorld();
  world.run(() => {
    const dialog = new Orv.Dialog();
    expect(world.taken()).toMatchObject([{ method: "createUIModel", first: { isRender: true } }]);
    dialog.setButtonTitles("好");
    dialog.setButtonTitles(null, "不");
    dialog.show();
    expect(world.taken().map(({ second }) => second)).toEqual([
      { method: "setB1_text", value: "好" },
      { method: "setB2_text", value: "不" },
      { method: "show" },
    ]);
    const framed = new Orv.ModelDialog();
    const view = new Orv.Panel();
    view.add(new Orv.Label());
    framed.setView(view);
    expect(view.children[0].isRender).toBe(true);
  });
});

test("a message is shown as text, whatever it is", () => {
  const world = recordingWorld();
  world.run(() => {
    (Orv.alert as (message?: unknown) => void)();
    Orv.alert(12);
    confirm("去吗?");
  });
  const sent = world.taken().filter(({ method }) => method === "createUIModel");
  const wordsOf = (node: unknown) => new Set(JSON.stringify(node).match(/(?<="value":")[^"]*/g));
  expect(sent.map(({ first }) => [...wordsOf(first)])).toEqual([
    ["提示框", "undefined", "确定"],
    ["提示框", "12", "确定"],
    ["提示框", "去吗?", "确定", "取消"],
  ]);
});
