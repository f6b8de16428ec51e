import { onTestFinished, test, vi } from "vitest";
import { FileStore } from "#container/storage/fileStore";
import { compare, isSeen, report, slowProcessorDown, timeUntil } from "#tests/measure";
import { type Person, startPhone } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

/** The logos are shown for a second, however fast the phone is. */
function skipLogos() {
  const { setTimeout: wait } = window;
  const skipping = (work: () => void, delay = 0) => wait(work, delay === 1000 ? 0 : delay);
  const spy = vi.spyOn(window, "setTimeout").mockImplementation(skipping as typeof wait);
  onTestFinished(() => void spy.mockRestore());
}

/** Puts the phone away, or the next one would lie below the window's end. */
function end({ phone }: Person) {
  phone.leave();
  phone.frame.root.remove();
}

/** A phone that keeps an account and so many megabytes of documents; the answer starts it anew and times that. */
async function rememberAccount(megabytes = 0) {
  const storageName = `bench-${crypto.randomUUID()}`;
  const former = await startSignedIn({ storageName, stored: { "1001_noLoginSwitch": "on" } });
  const { phone, services } = former;
  for (let file = 0; file < megabytes; file++) {
    const bytes = new Uint8Array(2 ** 20);
    for (let start = 0; start < bytes.length; start += 2 ** 16)
      crypto.getRandomValues(bytes.subarray(start, start + 2 ** 16));
    phone.part(FileStore).write(`sd://documents/${file}.pdf`, bytes);
  }
  end(former);
  return async () => {
    let person: Person | undefined;
    const isThere = () => isSeen(person!, "待办事件");
    const time = await timeUntil(isThere, async () => {
      person = await startPhone({ storageName, services });
    });
    end(person!);
    return time;
  };
}

test("from the start of a remembered account to the workbench", async () => {
  const start = await rememberAccount();
  const startWithFiles = await rememberAccount(50);
  skipLogos();
  await slowProcessorDown();
  const times: number[] = [];
  for (let round = 0; round < 9; round++) times.push(await start());
  report("start of a remembered account", 1500, times);
  await compare("start with 50 MB stored against none", 1.1, startWithFiles, start, 15);
});
