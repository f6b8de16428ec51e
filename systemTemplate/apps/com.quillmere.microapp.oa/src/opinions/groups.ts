import { recordsOf } from "#library/services/askOa";

/** An opinion as the service tells it, with its author's department and the one above that. */
export interface Opinion {
  id?: string;
  /** The person is still writing it. */
  isDraft?: boolean;
  /** The field of the document into which it was written. */
  ideafieldname?: string;
  idea?: string;
  ideaTime?: string;
  userId?: string;
  userName?: string;
  deptId?: string;
  deptName?: string;
  deptSuperId?: string;
  deptSuperName?: string;
}

/** Opinions that belong together; only the first block of a department bears its name. */
export interface Block {
  heading?: string;
  opinions: Opinion[];
}

export interface Group {
  name: string;
  blocks: Block[];
}

/** Sorts the answer's opinions by their fields, and within each by departments. */
export function groupOpinions(answer: Record<string, unknown>): Group[] {
  const opinions: Opinion[] = recordsOf(answer.ideaList);
  const groups = new Map<string, Opinion[]>();
  for (const { ideaName, ideaNote } of fieldsOf(answer)) {
    const written = opinions.filter(({ ideafieldname }) => ideafieldname === ideaName);
    if (written.length > 0) groups.set(ideaNote, [...(groups.get(ideaNote) ?? []), ...written]);
  }
  return [...groups].map(([name, members]) => ({ name, blocks: blocksOf(members) }));
}

/** The document's fields, each once, in the order of the form if the service wants it so. */
function fieldsOf({ showPage, ideaShowPageFlag }: Record<string, unknown>) {
  const fields = recordsOf(showPage);
  const first = fields.filter(
    ({ ideaName }, index) => fields.findIndex((field) => field.ideaName === ideaName) === index,
  );
  const placeOf = ({ pagePosition }: Record<string, unknown>) =>
    ["1", "2"].includes(String(pagePosition)) ? Number(pagePosition) : 3;
  return ideaShowPageFlag === "yes" ? first.sort((one, other) => placeOf(one) - placeOf(other)) : first;
}

function blocksOf(opinions: Opinion[]): Block[] {
  const blocks: Block[] = [];
  for (const [index, opinion] of opinions.entries()) {
    const earlier = opinions.slice(0, index);
    if (earlier.some(({ deptId }) => deptId === opinion.deptId)) blocks.at(-1)!.opinions.push(opinion);
    else blocks.push({ heading: headingOf(opinion, earlier, opinions), opinions: [opinion] });
  }
  return blocks;
}

/** Offices stand below the name of their department, unless that has been written there already. */
function headingOf(
  { deptId, deptName, deptSuperId, deptSuperName }: Opinion,
  earlier: Opinion[],
  all: Opinion[],
) {
  if (!deptSuperId || deptSuperId === deptId) return deptName;
  const isNamed =
    all.some((other) => other.deptId === deptSuperId) ||
    earlier.some((other) => other.deptSuperId === deptSuperId);
  return isNamed ? undefined : deptSuperName || deptName;
}
