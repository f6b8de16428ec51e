/*
 * Answers the request behind a contract's page. The asker's readable work item gives the common
 * fields through detailOf, the stored form gives the rest, and both are merged into one reply. The
 * stored document stays unchanged, because the numbers are copied before their isWrite is
 * replaced.
 */
import { Hono } from "hono";
import type { SenderEnv } from "../../gateway.ts";
import type { Memory } from "../../memory.ts";
import { readFields, requireFields } from "../../requests.ts";
import { findReadableItem } from "../access.ts";
import { rightsOf } from "../kinds.ts";
import type { ContractNumber } from "../store.ts";
import { detailOf } from "./details.ts";

/**
 * A number goes out with isWrite "1" when the request sends "1", the item's rights list this code
 * and the number itself is marked; otherwise it gets "0".
 */
const GIVE_NUMBERS = "98";

/** What a contract's page shows. */
export function contractDetails(memory: Memory) {
  const service = new Hono<SenderEnv>();
  service.post("/contract/contract!getContractDetail.action", async (c) => {
    const { id } = await requireFields(c, "id");
    const { isWrite } = await readFields(c, "isWrite");
    const item = findReadableItem(c, memory, id);
    const { recordid, filetypeid, flag, subflag } = detailOf(item);
    const { title: _title, examine, clContractCodeList, ...others } = item.document.form;
    const givesNumbers = isWrite === "1" && rightsOf(item).split(",").includes(GIVE_NUMBERS);
    const numbers = (clContractCodeList as ContractNumber[]).map((number) => ({
      ...number,
      isWrite: givesNumbers && number.isWrite ? "1" : "0",
    }));
    // Fields after the spread win over those stored in examine. For affixId the first character of
    // the sent id becomes f: "k12" gives "f12".
    return c.json({
      examine: {
        ...(examine as object),
        id: recordid,
        flowtype: filetypeid,
        flag,
        subglag: subflag,
        affixId: `f${id.slice(1)}`,
      },
      ...others,
      clContractCodeList: numbers,
    });
  });
  return service;
}
