import { refuse } from "../../requests.ts";

/** The ends of the two lists of sub-flow people and of ordinary ones. */
export const subflowTag = "zlc";
const ending = "#[01]#20";

const person = String.raw`\w*\*\w+\|\$\|`;
const department = String.raw`\|\$\|dept-\w+\|\$\|`;
const subflow = String.raw`\w+=\|\$\|(${person})+${subflowTag}`;
const subflowDepartments = String.raw`\w+=${department}(:${department})*`;

/** How each list of chosen people or departments is written. */
const forms = {
  selectuserlist: String.raw`\w+=(\|\$\|${person})+${ending}`,
  selectdeptlist: String.raw`\w+=${department}(:${department})*${ending}`,
  subflowlist: `${subflow}(,${subflow})*`,
  subflowdeptlist: `${subflowDepartments}(,${subflowDepartments})*`,
};

export const listNames = Object.keys(forms) as (keyof typeof forms)[];

/** Who was chosen, by user id, and which departments as a whole. */
export function readSelection(sent: Record<keyof typeof forms, string>) {
  for (const name of listNames) {
    if (sent[name] && !new RegExp(`^${forms[name]}$`).test(sent[name])) refuse(`wrongly written: ${name}`);
  }
  const all = listNames.map((name) => sent[name]).join(" ");
  return {
    userIds: [...all.matchAll(/\*(\w+)/g)].map(([, id]) => id!),
    departmentIds: [...all.matchAll(/dept-(\w+)/g)].map(([, id]) => id!),
  };
}
