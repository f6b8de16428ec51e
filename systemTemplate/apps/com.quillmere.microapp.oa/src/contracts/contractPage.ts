/*
 * Loads a contract and draws it for the view in which it was opened. makeContractPage builds the
 * scrolling content and the action bar once and returns load, which fetches the permissions before
 * the contract because a field of the second request depends on them. show then replaces the
 * content and gives one and the same work object to the bar and to the title button. If either
 * request fails, the content shows a note from which loading can start again.
 */
import { type Orv, toast, util } from "#framework";
import type { DocBean } from "#library/documents/documents";
import { makeAttachmentRows } from "#library/files/attachments";
import { makeActionBar } from "#library/looks/actionBar";
import { drawForm } from "#library/looks/documentForm";
import { showFailure } from "#library/looks/emptyNote";
import { column, fill, type Part } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { setRightNavButton } from "#library/looks/titleBar";
import { isWaiting } from "#library/looks/waiting";
import { readOaUser } from "#library/people/user";
import { askOa } from "#library/services/askOa";
import { failureWords, type OnFailure } from "#library/services/requests";
import { makeHeading } from "../documents/documentView.ts";
import { type Permissions, readPermissions } from "../documents/permissions.ts";
import { type ContractWork, contractCommands, handOn } from "./commands.ts";
import { type Contract, type ContractView, readContract, toDocument } from "./contract.ts";
import { contractForm } from "./form.ts";
import { makeNumbers } from "./numbers.ts";

interface ContractPage {
  view: ContractView;
  bean: DocBean;
  /** The service has answered with nothing that is a contract. */
  onNoContract?: () => void;
}

/** The page of a contract, whoever looks at it. It shows its contract once and keeps it. */
export function makeContractPage(page: typeof Orv.page) {
  const content = column({ isScrolling: true, backgroundColor: color.ground });
  const bar = makeActionBar(contractCommands);
  content.addEvent("onClick", bar.close);
  fill(page, [content, bar.panel]);

  const show = ({ view, bean }: ContractPage, contract: Contract, permissions: Permissions) => {
    const detail = toDocument(contract, bean.beanWriteId);
    const numbers = makeNumbers(contract, view !== "leader");
    const work: ContractWork = { view, bean, contract, detail, permissions, numbers, handling: [] };
    const form = column({ marginTop: 8 });
    drawForm(form, contractForm, contract, view);
    // Clears what an earlier load left behind, such as the note of a failed first try, which would
    // otherwise stay above the contract.
    content.removeAll();
    fill(content, [
      makeHeading("合同审批流程", true),
      numbers.panel,
      form,
      ...makeFileLists(contract, view),
      column({ height: 8 }),
    ]);
    bar.show(work);
    // In the other views nothing is handed on, whatever the permissions say.
    if (view === "todo")
      setRightNavButton("提交办理", () => {
        // While something is still under way a tap does nothing, so an impatient second one
        // doesn't save the number or open the next step again.
        if (!isWaiting()) handOn(work, () => toast("存号成功，提交办理。"));
      });
  };

  return function load(opened: ContractPage) {
    // Starts over with the permissions, even if only the contract failed to come.
    const retry = () => load(opened);
    const fail: OnFailure = (code) => showFailure(content, failureWords(code, "数据获取失败...."), retry);
    const read = (permissions: Permissions) => (answer: unknown) => {
      // An answer without a contract is not a failed request. Whoever opened the page may deal
      // with it through onNoContract; otherwise the page shows its own note.
      const contract = readContract(answer);
      if (contract) show(opened, contract, permissions);
      else if (opened.onNoContract) opened.onNoContract();
      else showFailure(content, "OA数据异常！", retry);
    };
    fetchPermissions(
      opened,
      (permissions) =>
        askOa("TARNOA_POST_GETCONTRACTDATA", detailFields(opened, permissions), read(permissions), fail),
      fail,
    );
  };
}

/** Who has scanned a contract's code can only read it, so there is nothing to ask for. */
function fetchPermissions(
  { view, bean }: ContractPage,
  onPermissions: (permissions: Permissions) => void,
  onFailure: OnFailure,
) {
  // With an empty set, may turns down each command that needs a code, while reading the text and
  // the opinions stays possible.
  if (view === "QRcode") return onPermissions(new Set());
  const user = readOaUser();
  // A secretary asks with the leader's id, since the contract waits for the leader.
  const fields = {
    writeId: bean.beanId,
    userId: view === "leader" ? user?.SecretaryLeaderId : user?.userID,
    filetypeid: bean.beanRemark,
  };
  const read = (answer: unknown) =>
    util.isJson(answer) ? onPermissions(readPermissions(answer)) : onFailure();
  askOa("TARNOA_POST_GETFLOWBTN", fields, read, onFailure);
}

function detailFields({ view, bean: { beanId: id } }: ContractPage, permissions: Permissions) {
  const user = readOaUser();
  const deptId = user?.deptId;
  if (view === "done") return { id };
  if (view === "QRcode") return { writeId: "", userId: user?.userID, filetypeid: "", deptId, isWrite: 0, id };
  // isWrite is 1 only for a waiting contract with code 98. A leader's contract gets 0 even if the
  // leader's own permissions include that code.
  return { id, deptId, isWrite: view === "todo" && permissions.has("98") ? 1 : 0 };
}

/**
 * The keys are the contract's field names, and their order here is the order of the lists on the
 * page.
 */
const fileLists = {
  affixshtzw: "合同附件:",
  affixs: "关联文件:",
  affixshtlx: "提前履行情况说明附件:",
  affixshtzx: "执行性合同说明附件:",
  affixshtgz: "合同签署盖章文本:",
};

/** What secretaries see of them. */
const leadersFiles = ["affixshtzw", "affixs"];

function makeFileLists(contract: Contract, view: ContractView): Part[] {
  const leaderId = view === "leader" ? readOaUser()?.SecretaryLeaderId : undefined;
  const table = { tableName: "affix", affixFlag: "T", leaderId, isAlwaysShown: true } as const;
  return Object.entries(fileLists)
    .filter(([list]) => view !== "leader" || leadersFiles.includes(list))
    .map(([list, caption]) => {
      // Each list is an object from attachment id to file name. JavaScript lists whole-number keys
      // in ascending order, so ids 20 and 3 are shown as 3, 20 whatever order the service sent. A
      // missing list becomes an empty one.
      const files = Object.entries(contract[list] ?? {}).map(([affixId, name]) => {
        const fileName = String(name);
        // The extension is what follows the last dot: "a.b.pdf" gives "pdf", and a name without a
        // dot gives the whole name.
        return { affixId, fileName, fileExt: fileName.split(".").at(-1) };
      });
      return makeAttachmentRows(files, { ...table, caption });
    });
}
