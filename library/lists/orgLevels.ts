import { diyAlert } from "../looks/dialogs.ts";
import { withRetry } from "../looks/emptyNote.ts";
import { askOa, recordsOf } from "../services/askOa.ts";
import type { ReadingKey } from "../services/endpoints.ts";
import type { RequestData } from "../services/requests.ts";
import { makeLevels } from "./crumbTree.ts";
import type { Choosable, makePickList } from "./pickList.ts";

/** A person, department or group that has been chosen. */
export interface Chosen extends Choosable {
  deptId: string;
}

/** The same as it stands in the tree. */
export interface OrgNode extends Chosen {
  isPerson: boolean;
  /** What the service tells of it. */
  record: Record<string, any>;
}

/** Trees of units hold departments only, which have no other id. */
const readNode = (record: Record<string, any>): OrgNode => ({
  id: String(record.ownid ?? record.deptId ?? ""),
  label: String(record.ownname ?? record.deptName ?? ""),
  deptId: String(record.deptId ?? ""),
  isPerson: record.owntype === "flow_user",
  record,
});

const unreached = ["0", "403", "404"];

export interface LevelSettings {
  /** The name of the first level. */
  root: string;
  /** What the service is asked for the first level, or for what stands below a node. */
  ask: (above?: OrgNode) => [operation: ReadingKey, fields: RequestData];
  list: ReturnType<typeof makePickList<OrgNode>>;
  /** What happens instead of showing an empty level; `isNew` after a tap on a row, not on the way back up. */
  onLeaf?: (node: OrgNode, isNew: boolean) => void;
}

/** The organisation as the OA service tells it, level by level. What comes late or not at all changes nothing. */
export function makeOrgLevels({ root, ask, list, onLeaf }: LevelSettings) {
  const open = (path: OrgNode[]) => {
    const above = path.at(-1);
    const fail = (code?: string) => {
      const words = unreached.includes(String(code)) ? "连接oa服务超时" : "加载失败";
      if (list.isEmpty()) list.say(withRetry(words), () => open(path));
      // Without a code the person has been told already.
      else if (code) diyAlert(words);
    };
    const show = (answer: unknown) => {
      // No answer at all is how the service says that there is nothing below.
      if (!Array.isArray(answer) && answer !== "") return fail("-1");
      const nodes = recordsOf(answer).map(readNode);
      if (nodes.length > 0 || !above || !onLeaf) levels.show(path, nodes);
      else onLeaf(above, path.length > levels.getPath().length);
    };
    askOa(...ask(above), show, fail);
  };
  const levels = makeLevels<OrgNode, OrgNode>(root, open, list);
  return {
    parts: levels.parts,
    start: () => open([]),
    /** Shows what stands below a row. */
    enter: (node: OrgNode) => open([...levels.getPath(), node]),
  };
}
