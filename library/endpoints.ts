import type { Server } from "./servers.ts";

/** Which app's pages use a family of operations. */
type Users = "oa" | "portal" | "both";

const family = <Operations extends Record<string, string>>(
  users: Users,
  server: Server,
  path: string,
  suffix: string,
  operations: Operations,
) => ({ users, server, path, suffix, operations });

/** Every operation of the services: its address is the server's, then the path, the operation and the suffix. */
export const families = [
  family("both", "SERVER", "/login/login!", ".action", {
    TARNOA_POST_CHECKLOGIN: "checkLogin", // OA sign-in
    TARNOA_POST_CHECKLOGINCODE: "checkLoginCode", // QR-code sign-in
    TARNOA_POST_GETUSERINFO: "getUserMessage", // user record for a chosen department
    TARNOA_POST_VERIFYCODE: "getMessageCode", // SMS code
    TARNOA_POST_CHECKLOGOUT: "logout", // sign-out
    TARNOA_POST_GETUSERMSGBYUSERID: "getUserMessageByUserId", // user record by user and department id
  }),
  family("both", "SERVER", "/waitdo/waitdo!", ".action", {
    TARNOA_POST_GETWAITDOLIST: "getNewWaitdoList", // to-do list
  }),
  family("oa", "SERVER", "/waitdo/waitdo!", ".action", {
    TARNOA_POST_GETWAITDOLISTFORBATCH: "getWaitdoListForBatch", // to-do items open to batch sign-off
    TARNOA_POST_SENDWAITDOLISTFORBATCH: "sendWaitdoListForBatch", // batch sign-off
    TARNOA_POST_GETWAITDODETAIL: "getDetail", // to-do document detail
    TARNOA_POST_GETWNDETAIL: "getWorknoticeInfoDetail", // work-notice detail
    TARNOA_POST_GETRAVELDETAIL: "getTravelDetail", // travel approval detail
    TARNOA_POST_GETRAVELDLEVELETAIL: "getKaoqinLeaveDetail", // leave approval detail
    TARNOA_POST_BANKLEADERTRAVEL: "getLeaderTravelDetail", // leader travel detail
    TARNOA_POST_BANKLEADERLEAVE: "getKaoqinLeaveDetail", // leader leave detail
    TARNOA_GET_GETMAIL: "getMailDetail", // mail address
    TARNOA_POST_FW_GETCODE_ARCHIVECODELIST: "getArchivesCodeList", // agency codes for an outgoing number
    TARNOA_POST_FW_GETCODE_OUTWORDSERIALNUM: "getOutWordSerialNum", // next serial number
    TARNOA_POST_FW_GETCODE_UPDATECODE: "updateCode", // save a document number
    TARNOA_POST_GETFORIGNDETAIL: "getForeIgnDetail", // foreign-visit approval detail
    TARNOA_POST_GETFORIGNPEOPLELIST: "getPeopleList", // persons of a foreign visit
    TARNOA_POST_GETSIGNINDETAIL: "getSignInDetail", // incoming document to sign in
    TARNOA_POST_GETFLOWTYPE: "getFlowType", // the user's incoming flows
    TARNOA_POST_GETFLOWTYPEBYFILETYPEID: "getFlowTypeByFileTypeId", // flow names of a file type
    TARNOA_POST_SIGNINAPP: "signInApp", // sign in an incoming document
    TARNOA_POST_GETCREFILETYPEIDANDNAME: "getCreFileTypeIdAndName", // file types that the user may start
    TARNOA_POST_UPDATEFLOWTYPE: "updateFlowType", // correct the incoming flow
    TARNOA_POST_XIAOJIA: "kaoqinLeaveCancel", // end a leave
    TARNOA_POST_XIAOJIAANDKILL: "kaoqinLeaveCancelAndKill", // end a leave and finish the item
    TARNOA_POST_TUIHUI_METHOD: "signSwBack", // return an incoming document
    TARNOA_POST_SHANGMI: "getSecretTokenAndAddress", // address and token of the commercial-secret system
  }),
  family("both", "SERVER", "/waitread/waitread!", ".action", {
    TARNOA_POST_GETWAITREADLIST: "getWaitReadList", // to-read list
  }),
  family("oa", "SERVER", "/waitread/waitread!", ".action", {
    TARNOA_POST_GETWAITREADDETAIL: "getWaitReadDetail", // to-read detail
    TARNOA_POST_UPDATEYB: "updateYb", // mark as read
  }),
  family("oa", "SERVER", "/yb/yb!", ".action", {
    TARNOA_POST_GETYBLIST: "getNewYbList", // done list
    TARNOA_POST_GETYBDETAIL: "getYbDetail", // done detail
  }),
  family("oa", "SERVER", "/notice/notice!", ".action", {
    TARNOA_POST_GETNOTICELIST: "getNoticeList", // notice list
    TARNOA_POST_GETNTDETAIL: "getNoticeDetail", // notice detail
  }),
  family("oa", "SERVER", "/flow/flow!", ".action", {
    TARNOA_POST_findSwPrimaryDept: "findSwPrimaryDept", // flat unit list for the unit search
    TARNOA_POST_GETEDITAUTH: "getEditAuth", // whether the user may set the main and assisting units
    TARNOA_POST_SAVEDEPT: "saveDept", // save the main or assisting units
    TARNOA_POST_DIQVTYPETREE: "diqvDeptTree", // first level of the unit tree of an incoming document
    TARNOA_POST_WORDTYPESAVE: "saveDealHandle", // save an incoming document's file type and host office
    TARNOA_POST_HOSTDWTREE: "swPrimaryDept", // child units in the unit tree
    TARNOA_POST_HOSTTYPETREE: "hostDeptTree", // host-office tree
    TARNOA_POST_CLEANUPDEAL: "cleanUpWaitdoByGwSwDeal", // finish an incoming document with a status
    TARNOA_POST_GETDEALHANDLE: "getDealHandle", // the saved handling record
    TARNOA_POST_GETDEALWITHSELECT: "getDealWithSelect", // handling-status choices
    TARNOA_POST_GETDEALHANDLELIST: "viewDealHandleList", // handling records of a document
    TARNOA_POST_GETCONTRACTFLOWBTN: "getContractFlowButtons", // flow buttons of a contract
    TARNOA_POST_GETCONTRACTIDEA: "getContractFlowIdea", // opinions of a contract
    TARNOA_POST_GETFLOWBTN: "getFlowButtons", // the user's flow buttons of a work item
    TARNOA_POST_GETFLOWIDEA: "getFlowIdea", // opinion list
    TARNOA_POST_GETFLOWMSG: "getFlowMessage", // flow record
    TARNOA_POST_GETFLOWIDEANEW: "getFlowIdeaNew", // sorted opinion list
    TARNOA_POST_GETFLOWIDEAFORDEPT: "getFlowIdeaForDept", // department opinions
    TARNOA_POST_GETTEMPIDEA: "getTempIdea", // read the temporary opinion
    TARNOA_POST_SAVETEMPIDEA: "saveTempIdea", // store the temporary opinion
    TARNOA_POST_DELETEIDEA_METHOD: "deleteIdea", // delete an own opinion
    TARNOA_POST_GETCOMIDEA: "getCommonIdea", // common phrases
    TARNOA_GET_SELECTROUTE: "getSelectRoute", // next-step choices
    TARNOA_GET_SELECTPEOPLE: "getSelectPeople", // people of a chosen step
    TARNOA_GET_CREATEWRITE: "createWrite", // send the work item on
    TARNOA_POST_ADDOPINION_OPINIONTYPE: "getIdeaType", // opinion types of a supplementary opinion
    TARNOA_POST_ADDOPINION_SAVECOMMONIDEA: "saveCommonIdea", // add a common phrase
    TARNOA_POST_ADDOPINION_COMMONOPINION: "getCommonIdea", // common phrases
    TARNOA_POST_ADDOPINION_SUBMIT: "savebuDengIdea", // save a supplementary opinion
    TARNOA_POST_TAKEBACK_METHOD: "takeBack", // take back a handled item
    TARNOA_POST_UNIONKILLFLOWREVERT: "unionKillflowrevert", // return a split document to the group or the bank
    TARNOA_POST_SAVEFLOWMESSAGESPLIT: "saveFlowMessageSplit", // save the flow record of a split send
    TARNOA_POST_SPLITSUBMITWORKFLOW: "JtSendBankforData", // send a document to the other company's OA
    TARNOA_POST_newOaCommit: "newOaCommit", // commit of a split document
  }),
  family("oa", "SERVER", "/flow/flow!", "", {
    TARNOA_POST_CLEANUP: "cleanUpWaitdo", // finish a work item
  }),
  family("oa", "SERVER", "/worknotice/worknotice!", ".action", {
    TARNOA_POST_GETWNFLOWMSG: "getWorknoticeInfoFlowMessage", // work-notice flow record
    TARNOA_POST_WORKNOTICE_TEMPIDEA: "getTempIdea", // temporary opinion of a work-notice step
    TARNOA_POST_WORKNOTICE_SAVE_TEMPIDEA: "saveIdea", // save that opinion
    TARNOA_POST_WORKNOTICE_CLEANUP: "banJie", // finish a work notice
    TARNOA_POST_WORKNOTICE_SENDBACK: "sendBack", // return a work notice
    TARNOA_POST_WORKNOTICE_APPROVE: "approveOperate", // approve a work notice
    TARNOA_POST_WORKNOTICE_YUEBI: "yueBi", // mark a work notice read
    TARNOA_POST_WORKNOTICE_UPDATEYB: "yueBi", // the same operation
    TARNOA_POST_TRANSFER_SEND: "getNoticeTransfer", // transfer a work notice
  }),
  family("oa", "SERVER", "/contract/contract!", ".action", {
    TARNOA_POST_GETCONTRACTDATA: "getContractDetail", // contract detail
    TARNOA_POST_GETCONTRACTCODE: "getContractCode", // take a contract number
    TARNOA_POST_SAVECONTRACTCODE: "saveContractCode", // save the contract number
  }),
  family("oa", "SERVER", "/stamp/stampUse!", "", {
    TARNOA_POST_STAMPUSEEDITVIEW: "editView", // request detail
    TARNOA_POST_STAMPUSECUWDONOSENDOUT: "cleanUpWaitdoNoSendOut", // finish without sending out
    TARNOA_POST_STAMPUSECUWDOSENDOUT: "cleanUpWaitdoSendOut", // finish and send out
    TARNOA_POST_STAMPUSECANCEL: "cancel", // cancel the request
    TARNOA_POST_STAMPUSECONTRACTLIST: "contractList", // contracts of the request
  }),
  family("oa", "SERVER", "/stamp/stampMake!", "", {
    TARNOA_POST_STAMPMAKEEDITVIEW: "editView", // request detail
    TARNOA_POST_STAMPMAKECUWDONOSENDOUT: "cleanUpWaitdoNoSendOut", // finish without sending out
    TARNOA_POST_STAMPMAKECUWDOSENDOUT: "cleanUpWaitdoSendOut", // finish and send out
    TARNOA_POST_STAMPMAKECANCEL: "cancel", // cancel the request
  }),
  family("oa", "SERVER", "/stamp/stampDestroy!", "", {
    TARNOA_POST_STAMPDESTROYEDITVIEW: "editView", // request detail
    TARNOA_POST_STAMPDESTROYCUWDONOSENDOUT: "cleanUpWaitdoNoSendOut", // finish without sending out
    TARNOA_POST_STAMPDESTROYCUWDOSENDOUT: "cleanUpWaitdoSendOut", // finish and send out
    TARNOA_POST_STAMPDESTROYCANCEL: "cancel", // cancel the request
  }),
  family("oa", "SERVER", "/grass/grassRoots!", ".action", {
    TARNOA_POST_QUHAO: "queryNumber", // take the number of a survey request
    TARNOA_POST_IFHADQUHAO: "isNumber", // whether it has its number
  }),
  family("oa", "SERVER", "/supervision/supervision!", ".action", {
    TARNOA_POST_GETPIECOUNTDATA: "getPieCountData", // pie-chart counts
    TARNOA_POST_CAREFLOWLIST: "careFlowList", // tasks the leader follows
    TARNOA_POST_GETSUPERVISIONDETAIL: "getSupervisionDetail", // task detail
    TARNOA_POST_SUP_FOCUS: "guanzhu", // follow or stop following
    TARNOA_POST_GETQUERYCONDITION: "searchSumByType", // query conditions
    TARNOA_POST_CARESTATUSLIST: "careStatusList", // task list by condition
    TARNOA_POST_SUPURGE: "sendSelfMessage", // urge
    TARNOA_POST_SUP_GET_FEEDBACK: "getFeedbackDetail", // feedback detail
  }),
  family("oa", "SERVER", "/tree/treeAction!", ".action", {
    TARNOA_POST_PERSON_CIRCULARIZE: "getUserTree", // person tree for circulation
    TARNOA_POST_GROUP_CIRCULARIZE: "getGroupTree", // group tree for circulation
    TARNOA_POST_ORG_CIRCULARIZE: "getDeptTree", // department tree for circulation
    TARNOA_POST_CIRCULARIZE_SEND: "getSelectedAndCy", // circulate a document
    TARNOA_POST__PERSON_TRANSFER: "getWorkNoticeUserTree", // person tree for a work-notice transfer
    TARNOA_POST_GROUP_TRANSFER: "getGroupTree", // group tree for a transfer
    TARNOA_POST_ORG_TRANSFER: "getDeptTree", // department tree for a transfer
    TARNOA_POST_ADDOPINION_ORGTREE: "getBudengIdeaTree", // organisation tree of a supplementary opinion
    TARNOA_POST_ADDOPINION_GETLEADER: "getLeaderByUserId", // the user's leader
  }),
  family("both", "SERVER", "/address/address!", ".action", {
    TARNOA_POST_GETADDRESSDEPLIST: "getAddressDepList", // address-book departments
    TARNOA_POST_GETPERSONADDRESS: "getPersonAddress", // a person's address-book entry
    TARNOA_POST_GETPERSONLIST: "getPersonList", // persons of a department
    TARNOA_POST_GETSEARCHLIST: "getSearchList", // address-book search
    TARNOA_POST_GETADDRESSORGLIST: "getAddressOrgList", // the user's organisation in the address book
    TARNOA_POST_GETPERSONADETAILS: "getPersonDetails", // person details
    TARNOA_POST_GETADDRESSDEPTLIST: "getAddressDeptList", // members and sub-departments of a department
  }),
  family("both", "SERVER", "/phonebook/phonebook!", ".action", {
    TARNOA_POST_GETPBDEPTLIST: "getPhoneBookDeptList", // phone-book departments
    TARNOA_POST_GETPBPERSONLIST: "getPhoneBookPersonList", // phone-book persons
    TARNOA_POST_GETPBPERSONADDR: "getPhoneBookPersonAddress", // a phone-book entry
    TARNOA_POST_GETPBSEARCHLIST: "getSearchList", // phone-book search
  }),
  family("oa", "SERVER", "/index/index!", ".action", {
    TARNOA_POST_HTMLVIEW: "htmlView", // document body as a web page
    TARNOA_GET_FILEDOWNLOAD: "FileDownLoad", // file download
    TARNOA_POST_FILELISTDOWN: "fileListDown", // document body
    TARNOA_POST_WEBOFFICESAVE: "uploadFile", // upload an edited body
  }),
  family("both", "PUSH_SERVER", "/", "", {
    ON_CLICK_DELETE: "updateApprovedStatus", // an approval message was handled
  }),
  family("portal", "PUSH_SERVER", "/", "", {
    PUSH_HISTORICAL_MSG: "getInfo",
    PUSH_READ_MSG: "readMsg",
    PUSH_CLEAR_ALL_MSG: "clearMsg",
    GET_MSG_COUNT: "getMsgCount",
    PUSH_READ_ALL_MSG: "readAll",
  }),
  family("both", "STATISTIC_ANALYSIS", "/", "", {
    INSERTOALOG: "oalog/insertOalog", // usage trace of an OA user
    INSERTUAMLOG: "uamlog/insertUamlog", // usage trace of a unified user
    INSERTOAMICAPP: "oaMicapp/insertOaMicapp", // micro-app event of an OA user
    INSERTUAMMICAPP: "uamMicapp/insertUamMicapp", // micro-app event of a unified user
  }),
  family("portal", "portalApiUrl", "/micro/microapp/", "", {
    APPMGR_POST_FEEDBACK: "inner-portal/addFeedback",
    APPMGR_GET_GETAVATAR: "inner-portal/getAvatar",
    APPMGR_POST_SETAVATAR: "inner-portal/setAvatar",
    getHelp: "inner-portal/checkQandA", // help questions and answers
    APPMGR_POST_CHECKNOTICE: "inner-portal/latestAnnouncement",
    APPMGR_GET_WMSSAUTH: "inner-portal/getWaterMaskAndScreenShotAuth", // watermark and screenshot rights
    APPMGR_POST_SENDMSG: "inner-portal/sendMsg", // SMS code for a phone that isn't known yet
    APPMGR_POST_VERIFYCODE: "inner-portal/verifyCode", // confirm that phone
    APPVERSIONRECORD: "versionRecord", // version history
    WHETHERREGISTER: "fr/whether.register", // whether a face is registered
    REGISTERFACE: "fr/register",
    REGISTERCANCEL: "fr/register.cancel",
  }),
  family("portal", "fileServiceAddress", "/file-service/file/", "/", {
    APPMGR_POST_CHECKNOTICE_IMG: "preview", // an announcement's picture; its address is appended
  }),
  family("portal", "updateServerAddress", "/appstore/store/app/", ".do", {
    APPSOTRE_POST_GETUPDATE: "getUserUpdateAppList",
  }),
  family("portal", "AUTHCENTER", "/staff/", "", {
    INSERTOAINFO: "oa", // synchronise an OA account's staff record
    INSERTUAMINFO: "uam", // the same for a unified account
    GETOANODISTURB: "oa/v2/getNoDisturb",
    GETUAMNODISTURB: "uam/v2/getNoDisturb",
    CLOSEOANODISTURB: "oa/v2/closeNoDisturb",
    CLOSEUAMNODISTURB: "uam/v2/closeNoDisturb",
    SETOANODISTURB: "oa/v2/setNoDisturb",
    SETUAMNODISTURB: "uam/v2/setNoDisturb",
  }),
  family("portal", "PUSHMESSAGEURL", "/", "", {
    REGUSER: "regUser", // push registration
    GETNODISTURB: "getNoDisturb",
    SETNODISTURB: "setNoDisturb",
    CLOSENODISTURB: "closeNoDisturb",
  }),
  family("portal", "INTRANETURL", "/app/auth/", ".do", {
    QRCODELOGIN: "postAppUserInfo", // QR sign-in to the intranet
  }),
  // The sign-in functions ask the group's back end, wherever the account lives.
  family("both", "SERVERGROUP", "/login/login!", ".action", {
    OAGETADDTESSURL: "getAddress", // on which back ends an account lives
  }),
  family("portal", "SERVERGROUP", "/login/login!", ".action", {
    OALOGINBYARTIFACTURL: "checkLoginByArtifactNew", // a unified user's OA accounts, by ticket
    checkLoginByArtifactByUserIdUrl: "checkLoginByArtifactByUserId", // confirm one of them
    OAGETSMMESSAGEURL: "getSmMessage", // whether the user handles commercial secrets
    OAXCGETADDTESSURL: "isTryYong",
  }),
  family("portal", "SERVER", "/phonebook/phonebook!", ".action", {
    getPhoneBookJurisdictionUrl: "getPhoneBookJurisdiction", // phone-book rights
  }),
  family("portal", "safetyURL", "/", "", {
    SAFETOKENURL: "getUserToken", // the service token
    getOaByPracctURL: "getOaByPracct", // the unified account of an OA user
  }),
  family("oa", "LAWSERVER", "external-sys/api/moa/", "", {
    LAWTODOLIST: "lasTodoList",
    LAWDONELIST: "lasDoneList",
  }),
  family("portal", "LAWSERVER", "external-sys/api/moa/", "", {
    LAWUSERAUTH: "userAuth", // whether the user takes part in legal reviews
  }),
];

/** The operations of unified authentication, by the keys under which `uam` keeps their addresses. */
export const unifiedOperations = {
  LOGIN: "primaryLogin",
  GETRANDOMCODE: "sendVerificationCode",
  ACTIVATE: "firstLogin",
  GETBINDINFO: "byUidAndAppIdQueryBindInfo",
  GETPHONE: "byIdcardQueryMobile",
  BINDOA: "bangdingOA",
  BINDSLVSYS: "bangding",
  GETTOKEN: "lanQiTongGetArtifact",
  GETASSERYION: "lanQiTongAsseryionQry",
  LOGOUT: "lanQiTongLoginOut",
  BIOAUTH: "biometricAuthentication",
  FACERECOGNITION: "intelligentRecognition",
  QUERYOAUAM: "apiQueryOaByPracct",
} as const;

type KeysOf<Operations> = Operations extends unknown ? keyof Operations & string : never;

export type EndpointKey = KeysOf<(typeof families)[number]["operations"]>;
