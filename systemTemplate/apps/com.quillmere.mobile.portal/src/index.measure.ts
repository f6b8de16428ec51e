import { onTestFinished, test, vi } from "vitest";
import { report, slowProcessorDown, timeUntil } from "../../../../tests/measure.ts";
import { type Person, startPhone } from "../../../../tests/phone.ts";
import { startSignedIn } from "../../../../tests/signedIn.ts";

/** The logos are shown for a second, however fast the phone is. */
function skipLogos() {
  const { setTimeout: wait } = window;
  const skipping = (work: () => void, delay = 0) => wait(work, delay === 1000 ? 0 : delay);
  const spy = vi.spyOn(window, "setTimeout").mockImplementation(skipping as typeof wait);
  onTestFinished(() => void spy.mockRestore());
}

test("from the start of a remembered account to the workbench", async () => {
  const storageName = `bench-${crypto.randomUUID()}`;
  const { phone, services } = await startSignedIn({ storageName, stored: { "1001_noLoginSwitch": "on" } });
  phone.leave();
  skipLogos();
  await slowProcessorDown();
  const times: number[] = [];
  for (let round = 0; round < 9; round++) {
    let person: Person | undefined;
    const isThere = () => person!.find("待办事件").length > 0;
    times.push(
      await timeUntil(isThere, async () => {
        person = await startPhone({ storageName, services });
      }),
    );
    person!.phone.leave();
  }
  report("start of a remembered account", 1500, times);
});
