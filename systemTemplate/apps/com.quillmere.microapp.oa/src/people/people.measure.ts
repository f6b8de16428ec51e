/*
 * Times two things with 5,000 people on one level: how long until the first of them is in sight,
 * and how long until a tick on one is counted. Each of the five rounds signs in anew, and the
 * figures are reported together at the end.
 */
import { test } from "vitest";
import { OA_APP } from "#library/profile";
import { servicesWithPeople } from "../../../../../tests/manyPeople.ts";
import { isSeen, report, slowProcessorDown, timeUntil } from "../../../../../tests/measure.ts";
import { startSignedIn } from "../../../../../tests/signedIn.ts";

test("a level with 5,000 people", async () => {
  const times = { open: [] as number[], tick: [] as number[] };
  for (let round = 0; round < 5; round++) {
    const person = await startSignedIn({
      services: servicesWithPeople(5000),
      appId: OA_APP,
      page: "/circularize/circularizeMeth.html",
      params: { id: "d2", type: "sw", from: "todo" },
    });
    const next = await person.sees("下一步");
    await slowProcessorDown();
    const isThere = () => isSeen(person, "第1人");
    times.open.push(await timeUntil(isThere, () => person.tapsElement(next)));
    await person.settles();
    const row = await person.sees("第3人");
    // The count stands on the line below 确定, so a 1 there shows that the tick has been taken in.
    const isChosen = () => isSeen(person, "确定") && person.screen.innerText.includes("确定\n1");
    times.tick.push(await timeUntil(isChosen, () => person.tapsElement(row)));
    person.phone.leave();
  }
  report("opening a level with 5,000 people", 1000, times.open);
  report("ticking one of them", 100, times.tick);
});
