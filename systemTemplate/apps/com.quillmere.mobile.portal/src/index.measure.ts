/*
 * Measures how long a remembered account takes from the start to the workbench, in nine rounds on
 * a slowed processor. An earlier start leaves the storage and services that the timed ones use
 * again, and each phone is removed before the next one starts.
 */
import { onTestFinished, test, vi } from "vitest";
import { isSeen, report, slowProcessorDown, timeUntil } from "#tests/measure";
import { type Person, startPhone } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

/** The logos are shown for a second, however fast the phone is. */
function skipLogos() {
  // Taken before the spy is in place, or skipping would call itself without end.
  const { setTimeout: wait } = window;
  // Only a delay of exactly 1000 is cut to 0; others keep their length.
  const skipping = (work: () => void, delay = 0) => wait(work, delay === 1000 ? 0 : delay);
  const spy = vi.spyOn(window, "setTimeout").mockImplementation(skipping as typeof wait);
  onTestFinished(() => void spy.mockRestore());
}

/** Puts the phone away, or the next one would lie below the window's end. */
function end({ phone }: Person) {
  phone.leave();
  phone.frame.root.remove();
}

test("from the start of a remembered account to the workbench", async () => {
  const storageName = `bench-${crypto.randomUUID()}`;
  // This start isn't timed, so it comes before the logos are skipped and the processor is slowed.
  const former = await startSignedIn({ storageName, stored: { "1001_noLoginSwitch": "on" } });
  end(former);
  skipLogos();
  await slowProcessorDown();
  const times: number[] = [];
  for (let round = 0; round < 9; round++) {
    let person: Person | undefined;
    const isThere = () => isSeen(person!, "待办事件");
    times.push(
      await timeUntil(isThere, async () => {
        person = await startPhone({ storageName, services: former.services });
      }),
    );
    end(person!);
  }
  report("start of a remembered account", 1500, times);
});
