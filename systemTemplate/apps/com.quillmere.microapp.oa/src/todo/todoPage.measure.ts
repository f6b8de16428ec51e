/*
 * Measures how long the to-do page takes to show a very long document, over seven rounds that each
 * start with a newly signed-in person. The document is enlarged in the service's memory before the
 * list is opened, and timing starts at the tap on its row.
 */
import { test } from "vitest";
import { isSeen, report, slowProcessorDown, timeUntil } from "#tests/measure";
import { startSignedIn } from "#tests/signedIn";

const TITLE = "关于年度计划的通知";

test("a document with 100 attachments and a summary of 10,000 characters", async () => {
  const times: number[] = [];
  for (let round = 0; round < 7; round++) {
    const person = await startSignedIn();
    const { form } = person.services.memory.work.find(({ document }) => document.title === TITLE)!.document;
    const [file] = form.affixList as object[];
    form.affixList = Array.from({ length: 100 }, (_, index) => ({
      ...file,
      fileName: `附件${index + 1}.pdf`,
    }));
    // The sentence has 25 characters, so 400 repeats make 10,000.
    form.remark = "各单位于每月二十五日前报送进展，重大情况随时报告。".repeat(400);
    await person.taps("待办事件");
    await person.isOn("/todo/todoMainPage.html");
    const row = await person.sees(TITLE);
    // The phones of former rounds stand above this one.
    person.screen.scrollIntoView();
    // Slowed down just before the timed tap, so that signing in and opening the list don't take
    // longer too.
    await slowProcessorDown();
    const isThere = () => isSeen(person, "拟稿人");
    times.push(await timeUntil(isThere, () => person.tapsElement(row)));
    person.phone.leave();
  }
  report("opening the to-do page of a long document", 1500, times);
});
