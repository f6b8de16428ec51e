/*
 * Numbers outgoing documents and surveys. An outgoing number is first proposed, as one more than
 * the highest in use, and is taken only when updateCode writes it to the form. There is no counter
 * for it: the forms in memory are the register, and takenOf reads them anew each time. Surveys
 * work differently and draw a number from nextId at the first request.
 */
import { Hono } from "hono";
import { thisYear } from "../../dates.ts";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { nextId } from "../../memory.ts";
import { readFields, requireFields } from "../../requests.ts";
import { requireHolder } from "../access.ts";

/** The codes of those who issue documents, by the ids under which they're chosen. */
const agencyCodes: Record<string, string> = { A1: "澄集函", "12": "澄集办发", "3": "澄集发" };

/** The numbers that outgoing documents and surveys get. */
export function numbers(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/waitdo/waitdo!getArchivesCodeList.action", async (c) => {
    await requireFields(c, "flowType", "deptId", "temp", "orgId", "userDeptId");
    return c.json(agencyCodes);
  });
  service.post("/waitdo/waitdo!getOutWordSerialNum.action", async (c) => {
    const { codeId } = await requireFields(c, "codeId", "temp", "orgId");
    // Gaps aren't filled: with 1, 2 and 5 in use the answer is 6, and with none the 0 makes it 1.
    // Nothing is reserved, so two people may be offered the same number.
    return c.json({ serailNum: String(Math.max(0, ...takenOf(codeId)) + 1) });
  });
  service.post("/waitdo/waitdo!updateCode.action", async (c) => {
    const { outId } = await requireFields(c, "outId", "temp", "orgId");
    // Read without being required, so that an unfinished choice gets the message below instead of
    // a failed request.
    const { codeId, year, num } = await readFields(c, "codeId", "year", "num");
    const { form } = requireHolder(c, memory, outId).document;
    const code = agencyCodes[codeId];
    if (!code || !year || !num) return c.json({ msg: "请先选择机关代字" });
    // Checked again here, as somebody may have saved the proposed number meanwhile. Compared as
    // numbers, so "007" clashes with 7.
    if (takenOf(codeId, year).includes(Number(num))) return c.json({ msg: "该字号已被使用，请重新取号" });
    // Code "3", year 2030 and number 7 give 澄集发〔2030〕7号. takenOf matches on the part before the
    // number, so both must keep the same pattern.
    Object.assign(form, { archiveCode: `${code}〔${year}〕${num}号`, year, outSerialNum: num });
    return c.json({ msg: "保存成功" });
  });
  service.post("/grass/grassRoots!isNumber.action", async (c) => {
    const { form } = requireHolder(c, memory, (await requireFields(c, "id")).id).document;
    return c.json({ flag: Boolean(form.serialNumber) });
  });
  service.post("/grass/grassRoots!queryNumber.action", async (c) => {
    const { id } = await requireFields(c, "id", "deptId");
    const { form } = requireHolder(c, memory, id).document;
    // A survey keeps its first number; asking again draws no new one.
    if (form.serialNumber) return c.json({ flag: false });
    form.serialNumber = nextId(memory, `调研〔${thisYear()}〕`);
    return c.json({ flag: true, serialNumber: form.serialNumber });
  });
  return service;

  /** The serials that documents have under a code this year. */
  function takenOf(codeId: string, year = thisYear()): number[] {
    const start = `${agencyCodes[codeId]}〔${year}〕`;
    const forms = memory.work.map(({ document }) => document.form);
    // A form without an archiveCode turns into the text "undefined", which doesn't match the
    // start.
    return forms
      .filter(({ archiveCode }) => String(archiveCode).startsWith(start))
      .map(({ outSerialNum }) => Number(outSerialNum));
  }
}
