import type { DocDetail } from "#library/documents/documents";
import { makeAttachmentRows } from "#library/files/attachments";
import { deliveredTexts } from "#library/files/fileAddresses";
import type { Part } from "#library/looks/layout";

interface Attachments {
  tableName: string;
  affixFlag?: "T";
  /** The detail's list of files, which the other company's half of a document doesn't have; "affixList" when missing. */
  list?: "affixInfo";
  extension?: "fileType";
}

const ofTravel = { tableName: "CL_TRAVEL_AFFIX_INFO", list: "affixInfo", extension: "fileType" } as const;
const ofLeave = { tableName: "affix", list: "affixInfo", extension: "fileType" } as const;

/** Where each kind of document has its attachments. */
const attachments: Record<string, Attachments> = {
  sw: { tableName: "GW_SW_AFFIX_INFO" },
  fw: { tableName: "GW_FW_AFFIX_INFO" },
  cz: { tableName: "GW_FW_AFFIX_INFO" },
  qb: { tableName: "GW_QB_AFFIX_INFO" },
  worknotice: { tableName: "WORKNOTICE_AFFIX_INFO", list: "affixInfo" },
  dy: { tableName: "GRASS_AFFIX_INFO", extension: "fileType" },
  foreign: { tableName: "affix", affixFlag: "T" },
  travel: ofTravel,
  kaoqinLeave: ofLeave,
  leader_leave: ofLeave,
  leader_travel: ofTravel,
  hyjy: { tableName: "GW_FW_AFFIX_INFO" },
};

/** The other company's back end keeps the files of such a document. */
export const isSplit = ({ tbType }: DocDetail) => tbType === "Y";

/** The texts that have come with a document from another office. */
export const textsOf = (detail: DocDetail): unknown =>
  isSplit(detail) ? detail.tbUploadFileList : detail.uploadFileList;

/** A document that was signed in keeps the attachments of the outgoing one that it had been. */
const tableOf = (kind: string, { fType }: DocDetail) =>
  attachments[kind === "sw" && fType === "01" ? "fw" : kind] ?? { tableName: "" };

/** What has come with a document: the texts of other offices, then the attachments. */
export function makeFileLists(kind: string, detail: DocDetail): Part[] {
  const { list, ...table } = tableOf(kind, detail);
  const isElsewhere = isSplit(detail);
  const affixList = isElsewhere ? detail.tbAffList : detail.affixList;
  // Leaves of leaders come with either of the lists.
  const files = list ? (detail.affixInfo ?? (kind === "leader_leave" && affixList)) : affixList;
  return [
    kind !== "worknotice" &&
      makeAttachmentRows(textsOf(detail), { ...deliveredTexts, isElsewhere, caption: "外来文列表：" }),
    makeAttachmentRows(files, { ...table, isElsewhere }),
  ];
}
