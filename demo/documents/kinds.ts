import type { WorkItem } from "./store.ts";

/** What all documents of one kind have in common. */
export interface KindRules {
  name: string;
  /** The service's own name of the kind, in upper case. */
  state: string;
  fileType: string;
  tableName: string;
  idName: string;
  /** The table from which the OA reckons how promptly documents are handled. */
  kaoheTable: string;
  /** What the flow lets a handler do unless the seed says otherwise. */
  codes: string;
  /** The same for those to whom a handler has sent it on, if that differs. */
  laterCodes?: string;
  /** Requests about it name its kind. */
  isSeal?: boolean;
  /** The details' field for attachments, and the field in it that holds a file's extension. */
  files: "affixList" | "affixInfo";
  extension: "fileExt" | "fileType";
  /** The table of its attachments. */
  affixTable: string;
  hasBody?: boolean;
}

const rules = (
  name: string,
  state: string,
  fileType: string,
  table: string,
  codes: string,
  rest: Partial<KindRules> = {},
): KindRules => ({
  name,
  state,
  fileType,
  tableName: `${table}_INFO`,
  idName: "ID",
  kaoheTable: table,
  codes,
  files: "affixList",
  extension: "fileExt",
  affixTable: "GW_FW_AFFIX_INFO",
  ...rest,
});

const withBody = { hasBody: true };
const inTable = (affixTable: string) => ({ affixTable });
const ofTravel = { files: "affixInfo", extension: "fileType", affixTable: "CL_TRAVEL_AFFIX_INFO" } as const;

/** The first in line may still withdraw a request, those after them approve it. */
const ofSeal = { laterCodes: "05,23,105", isSeal: true, ...inTable("stamp_affix_info") };

export const kinds = {
  fw: rules("发文", "FW", "ft1", "GW_FW", "05,12", withBody),
  sw: rules("收文", "SW", "ft2", "GW_SW", "05", { ...withBody, ...inTable("GW_SW_AFFIX_INFO") }),
  cz: rules("传真", "CZ", "ft3", "GW_CZ", "05,12", withBody),
  qb: rules("签报", "QB", "ft4", "GW_QB", "05,12", { ...withBody, ...inTable("GW_QB_AFFIX_INFO") }),
  hyjy: rules("会议纪要", "HYJY", "ft5", "GW_HYJY", "05,12", withBody),
  worknotice: rules("工作通知", "WORK", "ft6", "WORKNOTICE", "", {
    files: "affixInfo",
    ...inTable("WORKNOTICE_AFFIX_INFO"),
  }),
  dy: rules("调研检查", "DY", "ft7", "GRASS", "05", {
    extension: "fileType",
    ...inTable("GRASS_AFFIX_INFO"),
  }),
  foreign: rules("出国（境）审批", "FOREIGN", "ft8", "CL_FOREIGN", "05", inTable("affix")),
  travel: rules("出差审批", "TRAVEL", "ft9", "CL_TRAVEL", "05", ofTravel),
  kaoqinLeave: rules("请假审批", "KAOQINLEAVE", "ft10", "KAOQIN_LEAVE", "05", {
    ...ofTravel,
    ...inTable("affix"),
  }),
  leader_leave: rules("银行领导请假", "LEADER_LEAVE", "ft11", "LEADER_LEAVE", "05", inTable("affix")),
  leader_travel: rules("银行领导出差", "LEADER_TRAVEL", "ft12", "LEADER_TRAVEL", "05", ofTravel),
  ht: rules("合同", "HT", "ft13", "Cl_Ht_Examine", "01,05", {
    tableName: "Cl_Ht_Examine",
    idName: "id",
    kaoheTable: "",
    affixTable: "affix",
  }),
  lw: rules("来文签收", "LW", "", "GW_LW", ""),
  USE: rules("用印申请", "USE", "ft15", "STAMP_USE", "05,104", ofSeal),
  MAKE: rules("印章制发", "MAKE", "ft16", "STAMP_MAKE", "05,104", ofSeal),
  DESTROY: rules("印章缴销", "DESTROY", "ft17", "STAMP_DESTROY", "05,104", ofSeal),
} satisfies Record<string, KindRules>;

export type Kind = keyof typeof kinds;

/** The codes of what the flow lets the holder of a work item do. */
export function rightsOf({ codes, document, from }: Pick<WorkItem, "codes" | "document" | "from">): string {
  const rules = rulesOf(document.kind);
  return codes ?? (from && rules.laterCodes) ?? rules.codes;
}

export const rulesOf = (kind: Kind): KindRules => kinds[kind];
