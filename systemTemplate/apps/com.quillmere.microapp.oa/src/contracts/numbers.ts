/*
 * Shows a contract's numbers and lets an entitled person fill in one of them by type, year and
 * running number. The chosen type and the two text fields are the live state, and `read` gathers
 * them afresh, both for the caller of `makeNumbers` and for the request for a new number. Beside
 * them, `taken` remembers the last running number known and its series, so that a change of type
 * or year can clear or restore it. A fetched number only lands in its field; saving it is left to
 * the caller.
 */
import { Orv, toast } from "#framework";
import { makeQuietButton } from "#library/looks/buttons";
import { chooseOne } from "#library/looks/chooseOne";
import { diyAlert } from "#library/looks/dialogs";
import { column, line, type Part, row, text } from "#library/looks/layout";
import { color, EDGE, font, rowHeight } from "#library/looks/look";
import { readOaUser } from "#library/people/user";
import { readBareText, submitToOa } from "#library/services/askOa";
import type { Contract, ContractNumber } from "./contract.ts";

/** The number that the person gives to the contract, as the service saves it. */
interface GivenNumber extends Record<string, unknown> {
  /**
   * The code of the chosen type, a key of `clHtCodeType`; the running number is `seq`.
   */
  contractNo: string;
  contractNoName: string;
  contractYear: string;
  seq: string;
}

export interface ContractNumbers {
  panel: Part;
  /** The number as it stands in its fields now; nothing for who gives none. */
  read?: () => GivenNumber;
}

/**
 * All four are strings, so only an empty one counts as missing and "0" passes. The ids that `read`
 * adds aren't checked.
 */
export const isComplete = ({ contractNo, contractNoName, contractYear, seq }: GivenNumber) =>
  Boolean(contractNo && contractNoName && contractYear && seq);

const numberRow = (...parts: Part[]) => row({ minHeight: rowHeight.one, padding: [0, EDGE] }, ...parts);

const makeShownRow = ({ contractNoCn, contractYear, contractSeq }: ContractNumber) =>
  numberRow(
    text(`${contractNoCn ?? ""} 字[${contractYear ?? ""}]第${contractSeq ?? ""}号`, {
      fontSize: font.note.fontSize,
      width: "100%",
    }),
  );

/** A contract's numbers. One of them may be the person's to give: of several that the service names, the last. */
export function makeNumbers(contract: Contract, mayGive: boolean): ContractNumbers {
  const { clContractCodeList: numbers } = contract;
  // With `isWrite` of 1, 0 and "1" the third number gets the fields, and the first is shown as
  // plain text like the second. Without the right to give, or without such a number, `read` stays
  // undefined.
  const given = mayGive ? numbers.findLast(({ isWrite }) => String(isWrite) === "1") : undefined;
  const own = given && makeGivenRow(contract, given);
  // The given number is recognised by identity, so its fields appear at its own place in the list.
  // The first row has no line above it.
  const rows = numbers.flatMap((number, index) => [
    index > 0 && line(),
    own && number === given ? own.panel : makeShownRow(number),
  ]);
  const panel = rows.length > 0 && column({ backgroundColor: color.paper, marginTop: 8 }, ...rows);
  return { panel, read: own?.read };
}

/**
 * Shared by the text fields, the type box and the button, so that they line up in one row.
 */
const FIELD = 36;

const makeField = (value: string, description: string, width: number) =>
  new Orv.Text({
    class: "orv-text-under-line",
    value,
    description,
    width,
    height: FIELD,
    hAlign: "center",
    fontSize: font.note.fontSize,
  });

const small = (words: string) => text(words, { fontSize: font.note.fontSize, marginLeft: 4, marginRight: 4 });

function makeGivenRow({ id: flowId, clHtCodeType }: Contract, number: ContractNumber) {
  const types = Object.entries(clHtCodeType).map(([code, name]) => ({ code, name: String(name) }));
  // One object that is changed in place, because `readSeries`, `read` and `chooseType` all look at
  // it. The index is -1 when the number's name isn't among the types.
  const chosen = {
    code: number.contractNo ?? "",
    name: number.contractNoCn ?? "",
    index: types.findIndex(({ name }) => name === number.contractNoCn),
  };
  const type = text(chosen.name || (types.length > 0 ? "请选择" : ""), {
    fontSize: font.note.fontSize,
    color: color.green,
    width: "100%",
  });
  // An empty year or 0 falls back to the current year, while a running number of 0 is kept and
  // only a missing one leaves its field empty.
  const year = makeField(String(number.contractYear || new Date().getFullYear()), "年份", 40);
  const seq = makeField(String(number.contractSeq ?? ""), "序号", 56);

  const readSeries = () => `${chosen.code} ${year.getValue()}`;
  const taken = { seq: seq.getValue(), series: readSeries() };
  /** Each type counts its contracts by itself, and anew each year. In another series the number isn't this contract's. */
  const keepInSeries = () => {
    // Say 12 was taken in "A 2024". Changing the year to 2025 clears the 12, and going back to
    // 2024 fills it in again. A number typed by hand, such as 15, differs from the taken one and
    // stays in both cases.
    const isOwn = readSeries() === taken.series;
    if (isOwn && !seq.getValue()) seq.setValue(taken.seq);
    if (!isOwn && seq.getValue() === taken.seq) seq.setValue("");
  };
  // Waits until the field is left, since a half-typed year would already count as another series.
  year.addEvent("onBlur", keepInSeries);

  const chooseType = () =>
    chooseOne({
      title: "合同名称",
      options: types.map(({ name }) => name),
      chosen: chosen.index,
      onChoose(name, index) {
        // The index fits because the options were made from `types` in the same order. `chosen`
        // must change before `keepInSeries` runs, which compares the series by its code.
        Object.assign(chosen, { code: types[index]!.code, name, index });
        type.setValue(name);
        keepInSeries();
      },
    });
  const read = (): GivenNumber => {
    const user = readOaUser();
    return {
      flowId,
      contractNo: chosen.code,
      contractNoName: chosen.name,
      contractYear: year.getValue(),
      seq: seq.getValue(),
      orgId: user?.orgId,
      userId: user?.userID,
      deptId: user?.deptId,
      codeId: number.id,
    };
  };
  const take = () => {
    // The running number is left out, as it is what the service is asked for.
    const { seq: _former, ...fields } = read();
    if (!fields.contractYear) return diyAlert("需先填写年份....");
    if (!fields.contractNoName) return diyAlert("需先选择合同名称....");
    const fail = () => toast("取号失败...");
    // Noted before the request goes out, because the type or year may be changed while the answer
    // is on its way and the number belongs to the series asked for.
    const series = readSeries();
    const show = (answer: unknown) => {
      // An empty answer counts as a failure and leaves both the field and `taken` as they were.
      const next = readBareText(answer);
      if (!next) return fail();
      Object.assign(taken, { seq: next, series });
      seq.setValue(next);
    };
    submitToOa("TARNOA_POST_GETCONTRACTCODE", fields, show, fail);
  };

  // Without types there is nothing to choose, so the box doesn't react. The text's 35 and the
  // line's 1 make up the height of the fields beside it.
  const typeBox = column(
    { width: 96, padding: [4, 0], onClick: types.length > 0 ? chooseType : undefined },
    column({ minHeight: FIELD - 1, vAlign: "middle" }, type),
    row({ height: 1, backgroundColor: color.border }),
  );
  const panel = numberRow(
    typeBox,
    small("字["),
    year,
    small("]第"),
    seq,
    small("号"),
    row({ hAlign: "right" }, makeQuietButton("取号", take, { width: 56, height: FIELD })),
  );
  return { panel, read };
}
