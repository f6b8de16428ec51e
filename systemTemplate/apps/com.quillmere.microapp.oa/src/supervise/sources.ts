import { makeFact } from "./facts.ts";

interface Source {
  name: string;
  /** Caption and field of each row. */
  rows: [caption: string, field: string][];
  /** What stands in place of a missing value. */
  missing?: string;
}

const documentRows: Source["rows"] = [
  ["来文名称:", "commingTitle"],
  ["来文文号:", "commingCode"],
  ["收文日期:", "commingDate"],
  ["来文单位:", "commingUnit"],
];

const matterRows: Source["rows"] = [
  ["督办事项:", "matterTitle"],
  ["事项编号:", "matterCode"],
  ["事项日期:", "matterDate"],
  ["事项内容:", "matterContent"],
];

/** What supervised items are begun for; the first name's spelling is the service's own. */
const sources: Record<string, Source> = {
  metting: {
    name: "会议",
    rows: [
      ["会议日期:", "meetingDate"],
      ["会议名称:", "meetingTitle"],
      ["会议类型:", "meetingType"],
      ["会议内容:", "meetingSpirit"],
    ],
    missing: "暂无内容",
  },
  archives: { name: "公文", rows: documentRows },
  otherArchives: { name: "外部来文", rows: documentRows },
  leaderAuditing: { name: "领导审批", rows: matterRows },
  leaderSurvey: { name: "领导调研", rows: matterRows },
  matter: { name: "其他", rows: matterRows },
};

const meetingTypes: Record<string, string> = {
  "01": "全年工作会",
  "02": "碰头会",
  "03": "生产经营分析会",
  "04": "总经理专题会",
  "05": "总经理办公会",
  "06": "半年工作座谈会",
};

const find = (code: unknown): Source | undefined =>
  Object.hasOwn(sources, String(code)) ? sources[String(code)] : undefined;

/** A kind that isn't known here keeps the service's own name. */
export const sourceName = (code: string) => find(code)?.name ?? code;

export function makeSourceFacts(matters: Record<string, unknown>) {
  const source = find(matters.supervisionType);
  const shown = { ...matters, meetingType: meetingTypes[String(matters.meetingType)] } as typeof matters;
  const rows = source?.rows ?? [];
  return [
    makeFact("立项来源:", source?.name),
    ...rows.map(([caption, field]) => makeFact(caption, shown[field] || source?.missing)),
  ];
}
