/*
 * Gives out contract numbers in two calls: the first advances a counter in memory and returns the
 * next serial, the second writes the chosen number into the contract's own list. The counter and
 * the saved lists are separate, so the second call checks all documents for a clash before it
 * writes.
 */
import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { refuse, requireFields } from "../../requests.ts";
import { requireHolder, requireSelf } from "../access.ts";
import type { ContractNumber, OaDocument } from "../store.ts";

const names = [
  "flowId",
  "contractNo",
  "contractNoName",
  "contractYear",
  "orgId",
  "userId",
  "deptId",
  "codeId",
] as const;

/** So many numbers of each kind had been given this year when the demo began. */
const GIVEN_BEFORE = 16;

/**
 * Documents without such a list count as having none, so contracts and other kinds can be searched
 * together.
 */
const numbersOf = ({ form }: OaDocument) => (form.clContractCodeList ?? []) as ContractNumber[];

/** The numbers that people give to contracts: one is taken first, which uses it up, and then saved. */
export function contractNumbers(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/contract/contract!getContractCode.action", async (c) => {
    const { flowId, userId, contractNo, contractYear } = await requireFields(c, ...names);
    requireSelf(c, userId);
    requireHolder(c, memory, flowId);
    // Each pair of kind and year counts for itself.
    const series = `${contractNo} ${contractYear} `;
    // The first number of a series is 16 + 1 = 17, sent as "0017".
    const next = (memory.lastNumbers.get(series) ?? GIVEN_BEFORE) + 1;
    // Stored at once, so a number that is taken but not saved isn't handed out again.
    memory.lastNumbers.set(series, next);
    return c.text(String(next).padStart(4, "0"));
  });
  service.post("/contract/contract!saveContractCode.action", async (c) => {
    const sent = await requireFields(c, ...names, "seq");
    requireSelf(c, sent.userId);
    const { document } = requireHolder(c, memory, sent.flowId);
    const own =
      numbersOf(document).find(({ id }) => id === sent.codeId) ?? refuse("not the contract's number");
    const { contractNo, contractYear, seq: contractSeq } = sent;
    const isTaken = memory.work
      .flatMap((item) => numbersOf(item.document))
      .some(
        (number) =>
          number !== own &&
          number.contractNo === contractNo &&
          number.contractYear === contractYear &&
          number.contractSeq === contractSeq,
      );
    if (isTaken) return c.text("该合同号已被使用，请重新取号");
    // Changes the entry in place, so the document's list shows the new number. The name arrives as
    // contractNoName but is kept as contractNoCn.
    Object.assign(own, { contractNo, contractNoCn: sent.contractNoName, contractYear, contractSeq });
    return c.text("0001");
  });
  return service;
}
