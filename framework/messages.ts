/** Everything that crosses the bridge between page code and the container, as both sides write and read it. */

/** The container's only entry: runs one named operation and answers at once, with a text that may be empty. */
export type CallEntry = (
  tag: string,
  method: string,
  first?: string | number,
  second?: string | number,
) => string;

export interface BridgeCall {
  method: string;
  value?: unknown;
}

/** The reply envelope of named bridges, static classes and most native objects. */
export interface BridgeResult {
  status?: boolean | "true" | "false";
  errorMsg?: string;
  data?: unknown;
}

export interface ConstructionInfo {
  type: "baseui" | "notui";
  model?: string;
  htmlType?: string;
  dialogType?: string;
  widgetType?: string;
  barType?: string;
}

export interface WidgetContent {
  modelId: number;
  constructionInfo?: ConstructionInfo;
  events: string[];
  animals: WidgetNode[];
  [key: string]: any;
}

/** The form in which a model object crosses the bridge. */
export interface WidgetNode {
  modelId: number;
  isRender: boolean;
  content: WidgetContent;
  children: WidgetNode[];
  id?: string;
  parent?: number;
  [key: string]: any;
}

export interface AddAtPosition {
  position: number;
  childJson: WidgetNode;
}

export interface GoToRequest {
  url: string;
  params?: unknown;
  isInTab?: boolean;
  isDestroySelf?: boolean;
  /** Closes every open page: what a former person was at ends with the sign-in of another one. */
  isDestroyAll?: boolean;
  paramIsObject?: boolean;
  animation?: PageAnimation;
  orientation?: "horizontal" | "vertical";
}

export interface GoBackRequest {
  params?: unknown;
  paramIsObject?: boolean;
  url?: string;
  animation?: PageAnimation;
}

export type PageAnimation = "fade" | "slideright" | "slidedown";

export interface TimeoutRequest {
  time: number;
  id: number;
}

/** An uncaught error of page code, as the container hands it over for a report. */
export interface PageError {
  currAppId: string;
  url: string;
  line: number;
  /** Whether the container runs page code for debugging. */
  jsDebugEnable: boolean;
  msg: string;
  src: string;
  /** Where reports are posted to. */
  action?: string;
}

/** How context entries and preference values are stored. */
export interface ContextValue {
  paramIsObject: boolean;
  value: unknown;
}

export interface AppConfig {
  appId: string;
  appName: string;
  description: string;
  date: string;
  homepage: string;
  icon: string;
  minClientVersion: string;
  appVersion: string;
  updateTime: string;
  patchVersion: string;
}

/** What the store says of a package. The container installs a file only when both fit it. */
export interface ExpectedPackage {
  appId: string;
  /** The SHA-256 digest of the file, in hexadecimal digits. */
  sha256: string;
}

/** The client configuration; the installation's server addresses stand in it, too. */
export interface ClientConfig {
  appServerAddress: string;
  appServerPort: number;
  appServerSecurityPort: number;
  appServerName: string;
  appServerSecurityMode: boolean;
  messageServerAddress: string;
  messageServerPort: string;
  debugServerUrl: string;
  debugMode: boolean;
  jsDebugEnable: boolean;
  logLevel: number;
  showStatusBar: boolean;
  immersiveStatusBar: boolean;
  entryPage: string;
  entryAppId: string;
  entryImage: string;
  clientversion: string;
  buildversion: string;
  theme: string;
  maxImageCache: number;
  maxImageCacheTime: number;
  notifyToken: string;
  pageEffectIn: string;
  pageEffectOut: string;
  orientation: string;
  UMSAgentServerAddress: string;
  UMSAppKey: string;
  WXSecret: string;
  verifyServer: boolean;
  clientCertificateFile: string;
  clientAuthPassword: string;
  apiGatewayAddress: string;
  authCenterGatewayAddress: string;
  portalApiUrl: string;
  fileServiceAddress: string;
  updateServerAddress: string;
  APPSTOREURL: string;
  INTRANETURL: string;
  INTRANETAPIKEY: string;
  /** How the intranet names its own server within the company, without a "/" at its end. */
  intranetInternalAddress: string;
  LAWSERVER: string;
  /** The mail site, without a "/" at its end. */
  MAILSERVER: string;
  /** The ids of notices whose text is shown without the pictures in it, separated by commas. */
  hideInlineImageNoticeIds: string;
  portalSupportPhone: string;
  oaSupportPhone: string;
  oaProjectPhone: string;
  uamSupportPhone: string;
  demoAccountName: string;
  /** "online" shows files as web pages that the service makes of them; anything else downloads them for the viewer. */
  viewType?: string;
  privacyPolicyAddress: string;
  /** Where people choose a new password for their unified account. */
  passwordResetAddress: string;
  /** The organisation's public web site. */
  publicWebSite: string;
  /** Host names, separated by commas. */
  trustedSignInHosts: string;
  /** Who may sign off several documents at once: the user ids of OA accounts. */
  batchSignOffAccounts: string;
}

/** A download as the container knows it, also long after the page that started it. */
export interface DownloadTaskRecord {
  localPath: string;
  remoteUrl: string;
  name: string;
  /** In bytes; 0 while it isn't known. */
  totalSize: number;
  /** What has arrived, in bytes and in hundredths. */
  size: number;
  progress: number;
  status: "loading" | "done" | "stopped";
}
