/*
 * Turns the seeds into the work items that exist at the start. createWork gathers, numbers and
 * sorts them, then createItem builds each item and its document, with past opinions and moves from
 * historyOf and attachments from filesOf. The number goes into the ids, breaks ties in the sort
 * and picks a remark, so it has to be settled before anything else.
 */
import { dayBefore } from "../../dates.ts";
import { rulesOf } from "../kinds.ts";
import { steps } from "../steps.ts";
import { nameOf, type Opinion, type WorkItem } from "../store.ts";
import { contracts } from "./contracts.ts";
import { incoming } from "./incoming.ts";
import { notices } from "./notices.ts";
import { official } from "./official.ts";
import { readOrDone } from "./read.ts";
import { requests } from "./requests.ts";
import { seals } from "./seals.ts";
import type { Seed } from "./seed.ts";
import { usualForm } from "./usualForms.ts";

/** The documents at the start, newest first as the OA lists them. */
export function createWork(): WorkItem[] {
  const seeds = [official, incoming, notices, requests, contracts, seals, readOrDone].flatMap((list) =>
    list(),
  );
  // The index runs across all lists in the order above: the second seed of official has no number
  // and becomes 102. Inserting a seed renumbers the unnumbered ones after it. Given numbers must
  // differ from these and from each other, or two documents would share their ids.
  const numbered = seeds.map((seed, index) => ({ ...seed, number: seed.number ?? 101 + index }));
  numbered.sort((one, other) => one.daysAgo - other.daysAgo || one.number - other.number);
  return numbered.map(createItem);
}

function createItem(seed: Seed & { number: number }): WorkItem {
  const { number, kind, title, holder, list = "todo", daysAgo, step = "office", codes } = seed;
  const history = step === "draft" || step === "registry" ? [] : historyOf(seed);
  const moves = history.map(({ opinion, to }) => ({
    time: opinion.time,
    from: nameOf(opinion.userId),
    to: nameOf(to),
    step: "送办公室承办",
    end: to === holder && list !== "done" ? "" : opinion.time,
  }));
  // The arrival is the move that is still open, and the same object as in document.moves, so when
  // finishWork sets its end the document's history shows it too. A done item has no open move and
  // thus no arrival. In the form, the seed's own fields come last and override the usual ones and
  // those from filesOf.
  return {
    id: `w${number}`,
    userId: holder,
    list,
    since: `${dayBefore(daysAgo)}T08:00:00`,
    step,
    codes,
    temporaryOpinion: "",
    arrival: moves.find(({ end }) => !end),
    outcome: list === "done" ? { opName: steps.director.name, receiveName: nameOf("1101") } : undefined,
    document: {
      id: `d${number}`,
      // A contract has no record besides its own.
      recordId: kind === "ht" ? `d${number}` : `r${number}`,
      kind,
      title,
      urgency: seed.urgency ?? "",
      form: { ...usualForm(seed), ...filesOf(seed), ...seed.form },
      opinions: history.map(({ opinion }) => opinion),
      moves,
      movesElsewhere: seed.form?.tbType ? movesAtTheBank(daysAgo) : [],
      handling: seed.handling ?? [],
    },
  };
}

/**
 * This lies a day before the moves from historyOf: with daysAgo 2 it is dated four days back,
 * those three.
 */
const movesAtTheBank = (daysAgo: number) => [
  {
    time: `${dayBefore(daysAgo + 2)} 10:20`,
    from: nameOf("5102"),
    to: nameOf("5101"),
    step: "送总经理",
    end: `${dayBefore(daysAgo + 2)} 16:45`,
  },
];

const remarks = [
  "同意，请办公室核稿后按程序报批。",
  "请张伟同志牵头办理，重点核对数据口径，涉及其他部门的内容先沟通一致再会签。",
  "原则同意。建议把完成时限写得更具体一些，并补充经费来源。",
  "已阅，请抓紧落实。",
  "内容无异议，附件第三项的金额与正文不一致，请核实后再报。",
];

/** Its author and a head of office have seen the document before. */
function historyOf({ number, holder, author = "1103", list, daysAgo }: Seed & { number: number }) {
  const seen: [string, string, Opinion["field"]][] = [
    [author, "请领导审核。", "bm"],
    ["1102", remarks[number % remarks.length]!, "bgs"],
  ];
  // The holder is dropped as an earlier sender and comes back as the last writer only if the work
  // is done. With author 1103 and holder 1001 the document goes from 1103 to 1102 at 14:05 and on
  // to 1001 at 15:05; once done, 1001 passes it to 1101 at 16:05.
  const writers = seen.filter(([userId]) => userId !== holder);
  if (list === "done") writers.push([holder, "已核，请主任审定。", "bgs"]);
  return writers.map(([userId, text, field], index) => ({
    opinion: {
      id: `s${number}-${index + 1}`,
      field,
      text,
      time: `${dayBefore(daysAgo + 1)} ${14 + index}:05`,
      userId,
    },
    to: writers[index + 1]?.[0] ?? (list === "done" ? "1101" : holder),
  }));
}

function filesOf({ number, kind, attachments = [], deliveredTexts = [], form }: Seed) {
  // The kind decides the field names as well as the values: a file report.pdf has its "pdf" under
  // fileExt in affixList for qb, but under fileType in affixInfo for travel.
  const { files, extension, hasBody } = rulesOf(kind);
  const describe = (name: string) => ({ fileName: name, [extension]: name.split(".").at(-1) });
  const affixes = attachments.map((name, index) => ({
    affixId: number === 1 ? `a${index + 1}` : `a${number}-${index + 1}`,
    ...describe(name),
  }));
  const texts = deliveredTexts.map((name, index) => ({
    filelistId: `e${number}-${index + 1}`,
    fileName: name,
    fileExt: name.split(".").at(-1),
  }));
  if (kind === "lw") {
    const text = { baseId: `d${number}`, filelistId: `f${number}`, fileExt: "docx" };
    // Spreading false adds nothing, so zw exists only when there are attachments.
    return { affixList: affixes, ...(affixes.length > 0 && { zw: text }) };
  }
  const body = hasBody ? { fileListId: `f${number}`, htmlPath: "docx", uploadFileList: texts } : {};
  // With tbType "Y" the body, texts and attachments go under the tb names instead, and the kind's
  // usual attachment field is left out.
  if (form?.tbType !== "Y") return { ...body, [files]: affixes };
  return { tbFileListId: `f${number}`, htmlPath: "docx", tbUploadFileList: texts, tbAffList: affixes };
}
