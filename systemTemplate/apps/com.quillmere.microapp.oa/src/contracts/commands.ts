/*
 * Holds what a person can do with an opened contract. The view and the permission codes decide
 * which commands are offered, and a number still being filled in is read from the work at the
 * moment a command needs it. Handing on stands apart from the list: it saves such a number first
 * and only then opens the next step.
 */
import { withTempIdea } from "#library/documents/tempIdeas";
import { bodyAddress } from "#library/files/fileAddresses";
import { showFile } from "#library/files/openAttachment";
import type { Command } from "#library/looks/actionBar";
import { ask, diyAlert } from "#library/looks/dialogs";
import { openOaPage, writeJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { sendEnd } from "../actions/finishing.ts";
import { openRoutes } from "../actions/handingOn.ts";
import { showFlow } from "../documents/commands.ts";
import type { Work } from "../documents/work.ts";
import type { Contract, ContractView } from "./contract.ts";
import { type ContractNumbers, isComplete } from "./numbers.ts";
import { saveNumber, tellIncomplete } from "./savingNumber.ts";

/** A contract that somebody has opened. */
export interface ContractWork extends Work {
  view: ContractView;
  contract: Contract;
  numbers: ContractNumbers;
}

/**
 * The view is checked besides the codes because in the leader's view the permissions were fetched
 * with the leader's id, so they say nothing about what the secretary may do.
 */
const may =
  (code: string) =>
  ({ view, permissions }: ContractWork) =>
    view !== "leader" && permissions.has(code);

/** What can be done with a contract; secretaries can only read what their leader has to handle. */
export const contractCommands: Command<ContractWork>[] = [
  { label: "阅读正文", isOffered: () => true, run: readBody },
  { label: "填写意见", isOffered: may("05"), run: writeOpinion },
  { label: "办结", isOffered: may("01"), run: finish },
  {
    label: "显示意见",
    isOffered: () => true,
    run: ({ detail, view }) =>
      openOaPage("/todo/opInfoPage.html", {
        bean: writeJson(detail),
        fromPage: view === "leader" ? "contract" : `contract${view}`,
      }),
  },
  showFlow,
];

function readBody({ bean, contract: { affixId } }: ContractWork) {
  if (!affixId) return diyAlert("该文件没有正文");
  const body = { baseId: bean.beanId, type: bean.beanState, fileListId: affixId };
  showFile("正文.docx", bodyAddress(body));
}

/** The editor can hand the contract on, too, and then saves its number. */
function writeOpinion({ detail, numbers }: ContractWork) {
  // Without a number to give, contractType is "1", just as for a complete one; only an incomplete
  // number makes it "2". hasWriteCode tells the first two cases apart.
  const number = numbers.read?.();
  openOaPage("/todo/fillOPPage.html", {
    bean: writeJson(detail),
    contractType: !number || isComplete(number) ? "1" : "2",
    ContractData: number ?? {},
    hasWriteCode: Boolean(number),
    fromPage: "contract",
  });
}

function finish({ bean, detail, contract }: ContractWork) {
  const send = (idea: string) =>
    sendEnd(detail, {
      workitemid: detail.docId,
      idea,
      subflag: detail.subflag,
      state: bean.beanState,
      recordId: detail.recordid,
      fileTypeId: detail.filetypeid,
      userId: readOaUser()?.userID,
    });
  // The files come as an object from id to name, so an empty object and a missing field both mean
  // that there is no sealed text yet.
  const hasSealedText = Object.keys(contract.affixshtgz ?? {}).length > 0;
  ask({
    content: "您确定要办结吗？",
    sure: "办结",
    onSure: () =>
      hasSealedText ? withTempIdea(detail, send) : diyAlert("请先前往PC端上传‘合同签署盖章文件’再进行办结！"),
  });
}

/** Hands the contract on, once the number that the person gives to it is saved. */
export function handOn(work: ContractWork, tellSaved: () => void) {
  const openNext = () => openRoutes(work, { fromPage: "contract" });
  // Read at the tap, so it holds what the person has typed by then. The next step opens only from
  // the callback of saveNumber, which keeps the contract in place while its number isn't saved.
  const number = work.numbers.read?.();
  if (!number) return openNext();
  if (!isComplete(number)) return tellIncomplete();
  saveNumber(number, () => {
    tellSaved();
    openNext();
  });
}
