import { perPage } from "#framework";

/** A tile of the workbench's OA section. */
export interface OaTile {
  /** Chooses what a tap opens. */
  id: string;
  name: string;
  label: string;
  icon: string;
  backgroundImage: string;
  goPage: string;
  isUpdate: string;
}

/** What a button of the title bar can do; `homeTitleBar.ts` has their looks. */
export type TitleAction = "scan" | "appStore" | "mainSite" | "branchSite" | "searchIntranet" | "publish";

/**
 * Where the main page and its five tabs meet. They run in one world but load one by one: a tab puts its own
 * functions in place of those that do nothing, and the main page calls them without asking whether it is there.
 */
interface MainShell {
  /** The OA tiles in their order; the main page makes the list, the workbench adds what is granted later. */
  appData: OaTile[];
  /** A message was read in a page that has been opened, or came in meanwhile: the lists are loaded again on return. */
  needRefreshList: boolean;
  /** A message was deleted in the message tab: the workbench drops it when it is shown next. */
  needRefreshHomeNF: boolean;
  /** A right was granted while another page lay above: the OA section is drawn again on return. */
  isLawFlag: boolean;
  isSMFlag: boolean;

  /** Documents to handle have come in today; that may be known before the workbench stands. */
  hasNewWork: boolean;

  /** Set by the main page. */
  selectTab1(): void;
  selectTab2(): void;
  /** Offers to bind an OA account. */
  confirmBindOA(): void;
  isIntranetShown(): boolean;
  /** What the title bar offers for the channel that the intranet tab shows. It also closes the publish menu. */
  showIntranetButtons(left?: TitleAction, right?: TitleAction): void;

  /** Set by the workbench. */
  initOAAppDivAll(skipLaw?: 1, skipSM?: 1): void;
  initNotificationList(): void;
  loadNfData(): void;
  loadNFHomeData(): void;
  /** The workbench is left, so an app that was marked for removal isn't any more. */
  endAppEditing(): void;
  /** Set by the message tab. */
  loadMsgList(): void;
  /** Set by the "me" tab. */
  refreshTouchID(): void;
  /** Set by the intranet tab, which is shown again: turns its watermark and asks for what is missing. */
  rotate(): void;

  /** The device was registered before the workbench stood, so that has to load its message box by itself. */
  isNotificationListAsked: boolean;
}

const nothing = () => {};

export const mainShell = perPage<MainShell>(() => {
  const shell: MainShell = {
    appData: [],
    needRefreshList: false,
    needRefreshHomeNF: false,
    isLawFlag: false,
    isSMFlag: false,
    hasNewWork: false,
    selectTab1: nothing,
    selectTab2: nothing,
    confirmBindOA: nothing,
    isIntranetShown: () => false,
    showIntranetButtons: nothing,
    initOAAppDivAll: nothing,
    initNotificationList: () => {
      shell.isNotificationListAsked = true;
    },
    loadNfData: nothing,
    loadNFHomeData: nothing,
    endAppEditing: nothing,
    loadMsgList: nothing,
    refreshTouchID: nothing,
    rotate: nothing,
    isNotificationListAsked: false,
  };
  return shell;
});
