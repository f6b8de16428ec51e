import { expect, test, vi } from "vitest";
import { choose, drawPicture } from "#tests/photos";
import { startSignedIn } from "#tests/signedIn";
import { readStored } from "#tests/signIn";
// Loaded here already, so that no test waits for it.
import "#container/device/cropScreen";

test.each([
  { as: "oa01", owner: "1001" },
  { as: "uam01", owner: "E2002" },
])("$as gets another picture, and keeps it when a later one is refused", async ({ as, owner }) => {
  const person = await startSignedIn({ as });
  await person.taps("我的");
  await person.taps("头像设置");
  const send = async () => {
    await person.taps("从相册选一张");
    await choose(person, await drawPicture(900, 600));
    await person.taps("完成");
  };
  // An outdated token is renewed on the way.
  person.services.memory.serviceSessions.clear();
  await send();
  await person.sees("上传成功！");
  const { avatars } = person.services.memory;
  const { width, height } = await createImageBitmap(avatars.get(owner)!);
  expect([width, height]).toEqual([300, 300]);
  const kept = readStored(person, "userAvtImgSetting");
  expect(kept).toMatchObject({ hasAvtImg: "yes", owner });

  person.services.misbehave({ how: "emptyJson", operation: "setAvatar" });
  await send();
  await person.sees("上传失败！");
  expect(readStored(person, "userAvtImgSetting")).toEqual(kept);
  await person.taps("返回");
  await person.isOn("/main/mainPage.html");
  const shown = () => person.screen.querySelector<HTMLImageElement>("[aria-label=头像设置] img")!.srcset;
  await vi.waitFor(() => expect(shown()).toContain("blob:"));
});
