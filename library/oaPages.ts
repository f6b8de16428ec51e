import type { DocBean, DocDetail, LegalReview } from "./documents/documents.ts";
import type { JsonText } from "./pages.ts";

/** "2": its type is to be chosen first; "3": it is to be handled, but by no unit yet. */
export type FileTypeState = "1" | "2" | "3";

/** A document that is to be handed on. */
export interface RouteOrder {
  bean: JsonText<DocDetail>;
  hj?: string;
  /** "送至银行" or "送至集团" when it may also go to the other company's OA. */
  routeName?: string;
  fromPage?: "todo" | "contract" | "todoSeal";
}

/** Documents that go on together: their ids, their work items' ids and their kinds, each joined in one order. */
export interface BatchSelection {
  ids: string;
  writeIds: string;
  beanStates: string;
}

/** Whose opinion is written down for them: anybody's, a group leader's or a department leader's. */
export type OnBehalfType = "1" | "2" | "3";

/** Whether a document goes to people, to groups or to whole departments. */
export type TargetKind = "user" | "group" | "dept";

/** One of those to whom it goes; a person with their department. */
export interface Target {
  id: string;
  username: string;
  deptId: string;
}

/** A document that somebody shows to others, or a work notice that they pass on with an opinion. */
export interface SendingOrder {
  id: string;
  type: string;
  /** The page from which the document is sent. */
  from: "todo" | "done" | "read";
  idea?: string;
}

/** The same once it's known to whom it goes. */
export interface TargetedOrder extends Pick<SendingOrder, "from" | "idea"> {
  gwId: string;
  gwType: string;
  userId?: string;
  type: TargetKind;
  toTargets: Target[];
}

/** A unit that handles an incoming document, or helps with it. */
export interface Unit {
  deptId: string;
  deptName: string;
}

/** "ZB": the one unit that handles an incoming document; "XB": those that help. */
export type UnitKind = "ZB" | "XB";

/** What has been chosen so far, on its way between the pages on which units are chosen. */
interface UnitChoice<From> {
  dataSource: Unit[];
  fromPage: From;
  beanDetail: DocDetail;
}

/** A document whose text is to be shown as a web page. */
export interface TextOrder {
  /** Its row, with what the detail says of its text; the sign-in page hands over a record. */
  bean: JsonText<TextBean> | TextBean;
  /** "Y" when the text lies on the other company's back end, which knows the document by the other id. */
  tbType?: string;
  masterBusinessId?: string;
}

export interface TextBean extends Pick<DocBean, "beanId" | "beanState"> {
  fileListId?: string | null;
  uploadFileList?: unknown;
  recordid?: string;
  /** The person may change it. */
  showEdit?: boolean;
}

/** A file that a service shows as a web page. */
export interface FileOrder {
  title?: string;
  url: string;
  /** Mail shows its files as they come. */
  from?: "emailPage";
}

/** Both apps have these pages. */
export interface FilePages {
  "/common/commonBrowser.html": FileOrder;
  "/common/commonBrowserImg.html": FileOrder;
}

/** When which part of a contract's sum is due. */
export interface PaymentPlan {
  contractName: string;
  /** Stands behind every sum. */
  moneyUnit: string;
  draftMoneyList: Record<string, unknown>[];
}

/** Done, underway, overdue and close to the deadline. */
export type SupervisionStatus = "yiban" | "zaiban" | "yuqi" | "linqi";

/** A task of a supervised item, as the service sends it; days are written yyyy-MM-dd. */
export interface SupervisedTask {
  taskTitle?: string;
  creDeptName?: string;
  planBeginDate?: string;
  planEndDate?: string;
  taskBeginDate?: string;
  /** When it was finished. */
  taskBeginEnd?: string;
  secondDept?: string;
  supervisor?: string;
}

/** The OA app's pages; `bean` is the JSON text of the work item's row, or of the document's detail. */
export interface OaPages extends FilePages {
  "/index.html": undefined;
  "/todo/todoMainPage.html": undefined;
  "/todo/doneListPage.html": undefined;
  "/read/readListPage.html": undefined;
  "/notice/noticeListPage.html": undefined;
  "/notice/noticePage.html": { bean: JsonText<DocBean> };
  "/supervise/supListPage.html": undefined;
  "/supervise/supAttentionList.html": undefined;
  "/supervise/supQuery.html": { type: "all" | SupervisionStatus };
  "/supervise/supDetail.html": { id: string };
  "/supervise/supFeedbackReport.html": { id: string };
  /** Its tasks are shared, since the page opens without parameters. */
  "/supervise/horizontalGantt.html": undefined;
  "/supervise/supTaskDetail.html": SupervisedTask;
  "/secretaryAndLeader/leaderTodoListPage.html": undefined;
  "/email/emailPage.html": undefined;
  "/law/lawMainPage.html": undefined;
  "/law/lawPage.html": { bean: LegalReview };
  /** The row of a secret document, or nothing for all of them. */
  "/BusinessSecret/BusinessSecretMainPage.html": { frompage: "portal" } | { frompage: "todo"; bean: DocBean };
  "/todo/todoPage.html": { bean: JsonText<DocBean> };
  "/todo/donePage.html": { bean: JsonText<DocBean> };
  "/todo/routePage.html": RouteOrder;
  "/todo/fillOPPage.html": RouteOrder & {
    /** What keeps an incoming document from being handed on; "1" for nothing. */
    wordType?: FileTypeState;
    /** A contract whose number the person still has to give: whether it's complete, and how it's saved. */
    hasWriteCode?: boolean;
    contractType?: "1" | "2";
    ContractData?: Record<string, unknown>;
  };
  "/todo/batchOPPage.html": { bean: JsonText<BatchSelection> };
  /** Why an incoming document goes back: one that was signed in, or the record of one that wasn't. */
  "/todo/tuiHuiPage.html": { bean: DocDetail; fromPage: "todo" | "receipt" };
  /** The opinion on a work notice. */
  "/todo/fillIdeaPage.html": { bean: DocDetail };
  "/todo/addOpinion/bdPage.html": { bean: DocDetail; type: OnBehalfType };
  "/todo/opInfoPageNew.html": { bean: JsonText<DocDetail>; fromPage?: "todo" | "done"; ideaFlag?: "3" };
  /** A contract or seal request; `fromPage` is "contract" with what the contract's own page was opened from. */
  "/todo/opInfoPage.html": {
    bean: JsonText<DocDetail>;
    fromPage?: "todo" | "done" | "todoSeal" | "contract" | "contracttodo" | "contractdone" | "contractQRcode";
    ideaFlag?: "3";
  };
  /** What is sent to end the document, but for what the person still has to say. */
  "/todo/CleanUp.html": Record<string, unknown>;
  "/todo/msgInfoPage.html": { bean: JsonText<DocDetail> };
  /** Who handles the document and how far they are, as a list. */
  "/todo/dealInfoPage.html": { bean: JsonText<DocDetail>; dealInfo: JsonText<object[]> };
  /** The picture's address. */
  "/todo/AttachmentPreview.html": { fileUrl: string };
  "/todo/textPage.html": TextOrder;
  "/todo/textPageOld.html": TextOrder;
  "/todo/foreign/personListPage.html": DocDetail;
  /** The travellers as the document's detail has them. */
  "/todo/travel/travelPersonListPage.html": { peoples?: unknown };
  "/circularize/circularizeMeth.html": SendingOrder;
  "/circularize/circularize.html": SendingOrder & { meth: TargetKind };
  "/circularize/checkPerson.html": TargetedOrder;
  "/workNoticeTransfer/ideaNotice.html": { id: string; type: string; from: "todo"; bean: DocBean };
  "/workNoticeTransfer/TransferMeth.html": SendingOrder;
  "/workNoticeTransfer/transfer.html": SendingOrder & { meth: TargetKind };
  "/workNoticeTransfer/checkPerson.html": TargetedOrder;
  "/todo/deptNameSWTree.html": DocDetail;
  "/todo/xbDeptNameSWTree.html": DocDetail;
  "/todo/searchPage.html": UnitChoice<UnitKind> & { searchName: string };
  /** Opened from the document itself, it has nothing to hand back. */
  "/todo/cancelPage.html": UnitChoice<UnitKind | "ZBtodo" | "XBtodo">;
  "/todo/HostOffice.html": DocDetail;
  "/todo/addOpinion/orgTree.html": { type: OnBehalfType };
  "/hvrbSeal/doneAskUseSealPage.html": { bean: JsonText<DocBean> };
  "/hvrbSeal/doneRCAndDBSealPage.html": { bean: JsonText<DocBean> };
  "/secretaryAndLeader/leaderTodoPage.html": { bean: JsonText<DocBean> };
  "/secretaryAndLeader/leaderContract.html": { bean: JsonText<DocBean>; fromPage: "done" };
  /** A work item's row, or the contract's id as a printed code holds it. */
  "/todo/contract.html":
    | { bean: JsonText<DocBean>; fromPage: "todo" | "done" }
    | { id: string; fromPage: "QRcode" };
  "/todo/contractBasicInfo.html": PaymentPlan & {
    clHtInfobasic: Record<string, unknown>;
    moneyUnitCap: string;
  };
  "/todo/contractDraftMoney.html": PaymentPlan;
  "/todo/contractSummary.html": { contractName: string; clHtSummary: Record<string, unknown> };
  "/todo/receipt.html": { bean: JsonText<DocBean>; fromPage?: "todo" };
  "/hvrbSeal/todoAskUseSealPage.html": { bean: JsonText<DocBean> };
  "/hvrbSeal/todoRCAndDBSealPage.html": { bean: JsonText<DocBean> };
  /** The request's id alone. */
  "/hvrbSeal/contractInfoPage.html": string;
  /** What the request holds of them, which may be nothing. */
  "/hvrbSeal/useSealInfoPage.html": object[] | undefined;
  "/hvrbSeal/businessAuthInfoPage.html": object[] | undefined;
  "/read/readPage.html": { bean: JsonText<DocBean> };
}
