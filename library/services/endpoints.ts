import type { Server } from "./servers.ts";

/** Which app's pages use a family of operations. */
type Users = "oa" | "portal" | "both";

const family =
  <Kind extends string>(kind: Kind) =>
  <Place extends Server, Operations extends Record<string, string>>(
    users: Users,
    server: Place,
    path: string,
    suffix: string,
    operations: Operations,
  ) => ({ kind, users, server, path, suffix, operations });

/** Asked again by itself, after a silence and after the person had to sign in again. */
const reads = family("reads");
/** Never repeated by itself: the service may have done it although its answer didn't come. */
const changes = family("changes");
/** Sent while nobody is signed in, or while somebody signs in or out: the pages read all refusals themselves. */
const signsIn = family("signsIn");

/** Every operation of the services: its address is the server's, then the path, the operation and the suffix. */
export const families = [
  signsIn("both", "SERVER", "/login/login!", ".action", {
    TARNOA_POST_CHECKLOGIN: "checkLogin", // OA sign-in
    TARNOA_POST_GETUSERINFO: "getUserMessage", // user record for a chosen department
    TARNOA_POST_VERIFYCODE: "getMessageCode", // SMS code
    TARNOA_POST_CHECKLOGOUT: "logout", // sign-out
  }),
  reads("both", "SERVER", "/login/login!", ".action", {
    TARNOA_POST_GETUSERMSGBYUSERID: "getUserMessageByUserId", // user record by user and department id
  }),
  changes("both", "SERVER", "/login/login!", ".action", {
    TARNOA_POST_CHECKLOGINCODE: "checkLoginCode", // QR-code sign-in
  }),
  reads("both", "SERVER", "/waitdo/waitdo!", ".action", {
    TARNOA_POST_GETWAITDOLIST: "getNewWaitdoList", // to-do list
  }),
  reads("oa", "SERVER", "/waitdo/waitdo!", ".action", {
    TARNOA_POST_GETWAITDOLISTFORBATCH: "getWaitdoListForBatch", // to-do items open to batch sign-off
    TARNOA_POST_GETWAITDODETAIL: "getDetail", // to-do document detail
    TARNOA_POST_GETWNDETAIL: "getWorknoticeInfoDetail", // work-notice detail
    TARNOA_POST_GETRAVELDETAIL: "getTravelDetail", // travel approval detail
    TARNOA_POST_GETRAVELDLEVELETAIL: "getKaoqinLeaveDetail", // leave approval detail
    TARNOA_POST_BANKLEADERTRAVEL: "getLeaderTravelDetail", // leader travel detail
    TARNOA_POST_BANKLEADERLEAVE: "getKaoqinLeaveDetail", // leader leave detail
    TARNOA_GET_GETMAIL: "getMailDetail", // mail address
    TARNOA_POST_FW_GETCODE_ARCHIVECODELIST: "getArchivesCodeList", // agency codes for an outgoing number
    TARNOA_POST_GETFORIGNDETAIL: "getForeIgnDetail", // foreign-visit approval detail
    TARNOA_POST_GETFORIGNPEOPLELIST: "getPeopleList", // persons of a foreign visit
    TARNOA_POST_GETSIGNINDETAIL: "getSignInDetail", // incoming document to sign in
    TARNOA_POST_GETFLOWTYPE: "getFlowType", // the user's incoming flows
    TARNOA_POST_GETFLOWTYPEBYFILETYPEID: "getFlowTypeByFileTypeId", // flow names of a file type
    TARNOA_POST_GETCREFILETYPEIDANDNAME: "getCreFileTypeIdAndName", // file types that the user may start
    TARNOA_POST_SHANGMI: "getSecretTokenAndAddress", // address and token of the commercial-secret system
  }),
  changes("oa", "SERVER", "/waitdo/waitdo!", ".action", {
    TARNOA_POST_SENDWAITDOLISTFORBATCH: "sendWaitdoListForBatch", // batch sign-off
    TARNOA_POST_FW_GETCODE_OUTWORDSERIALNUM: "getOutWordSerialNum", // next serial number
    TARNOA_POST_FW_GETCODE_UPDATECODE: "updateCode", // save a document number
    TARNOA_POST_SIGNINAPP: "signInApp", // sign in an incoming document
    TARNOA_POST_UPDATEFLOWTYPE: "updateFlowType", // correct the incoming flow
    TARNOA_POST_XIAOJIA: "kaoqinLeaveCancel", // end a leave
    TARNOA_POST_XIAOJIAANDKILL: "kaoqinLeaveCancelAndKill", // end a leave and finish the item
    TARNOA_POST_TUIHUI_METHOD: "signSwBack", // return an incoming document
  }),
  reads("both", "SERVER", "/waitread/waitread!", ".action", {
    TARNOA_POST_GETWAITREADLIST: "getWaitReadList", // to-read list
  }),
  reads("oa", "SERVER", "/waitread/waitread!", ".action", {
    TARNOA_POST_GETWAITREADDETAIL: "getWaitReadDetail", // to-read detail
  }),
  changes("oa", "SERVER", "/waitread/waitread!", ".action", {
    TARNOA_POST_UPDATEYB: "updateYb", // mark as read
  }),
  reads("oa", "SERVER", "/yb/yb!", ".action", {
    TARNOA_POST_GETYBLIST: "getNewYbList", // done list
    TARNOA_POST_GETYBDETAIL: "getYbDetail", // done detail
  }),
  reads("oa", "SERVER", "/notice/notice!", ".action", {
    TARNOA_POST_GETNOTICELIST: "getNoticeList", // notice list
    TARNOA_POST_GETNTDETAIL: "getNoticeDetail", // notice detail
  }),
  reads("oa", "SERVER", "/flow/flow!", ".action", {
    TARNOA_POST_findSwPrimaryDept: "findSwPrimaryDept", // flat unit list for the unit search
    TARNOA_POST_GETEDITAUTH: "getEditAuth", // whether the user may set the main and assisting units
    TARNOA_POST_DIQVTYPETREE: "diqvDeptTree", // first level of the unit tree of an incoming document
    TARNOA_POST_HOSTDWTREE: "swPrimaryDept", // child units in the unit tree
    TARNOA_POST_HOSTTYPETREE: "hostDeptTree", // host-office tree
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
    TARNOA_POST_GETCOMIDEA: "getCommonIdea", // common phrases
    TARNOA_POST_ADDOPINION_OPINIONTYPE: "getIdeaType", // opinion types of a supplementary opinion
    TARNOA_POST_ADDOPINION_COMMONOPINION: "getCommonIdea", // common phrases
  }),
  changes("oa", "SERVER", "/flow/flow!", ".action", {
    TARNOA_POST_SAVEDEPT: "saveDept", // save the main or assisting units
    TARNOA_POST_WORDTYPESAVE: "saveDealHandle", // save an incoming document's file type and host office
    TARNOA_POST_CLEANUPDEAL: "cleanUpWaitdoByGwSwDeal", // finish an incoming document with a status
    TARNOA_POST_SAVETEMPIDEA: "saveTempIdea", // store the temporary opinion
    TARNOA_POST_DELETEIDEA_METHOD: "deleteIdea", // delete an own opinion
    // Both may already send the item on, when there is nothing to choose.
    TARNOA_GET_SELECTROUTE: "getSelectRoute", // next-step choices
    TARNOA_GET_SELECTPEOPLE: "getSelectPeople", // people of a chosen step
    TARNOA_GET_CREATEWRITE: "createWrite", // send the work item on
    TARNOA_POST_ADDOPINION_SAVECOMMONIDEA: "saveCommonIdea", // add a common phrase
    TARNOA_POST_ADDOPINION_SUBMIT: "savebuDengIdea", // save a supplementary opinion
    TARNOA_POST_TAKEBACK_METHOD: "takeBack", // take back a handled item
    TARNOA_POST_UNIONKILLFLOWREVERT: "unionKillflowrevert", // return a split document to the group or the bank
    TARNOA_POST_SAVEFLOWMESSAGESPLIT: "saveFlowMessageSplit", // save the flow record of a split send
    TARNOA_POST_SPLITSUBMITWORKFLOW: "JtSendBankforData", // send a document to the other company's OA
    TARNOA_POST_newOaCommit: "newOaCommit", // commit of a split document
    TARNOA_POST_SAVEIDEASPLIT: "saveIdeaSpilt", // save the opinion on a split document for the other company
    TARNOA_POST_SYNCHRONISMIDEASPLIT: "synchronismIdeaSpilt", // bring both companies' opinions in line
  }),
  changes("oa", "SERVER", "/flow/flow!", "", {
    TARNOA_POST_CLEANUP: "cleanUpWaitdo", // finish a work item
  }),
  reads("oa", "SERVER", "/worknotice/worknotice!", ".action", {
    TARNOA_POST_GETWNFLOWMSG: "getWorknoticeInfoFlowMessage", // work-notice flow record
    TARNOA_POST_WORKNOTICE_TEMPIDEA: "getTempIdea", // temporary opinion of a work-notice step
  }),
  changes("oa", "SERVER", "/worknotice/worknotice!", ".action", {
    TARNOA_POST_WORKNOTICE_SAVE_TEMPIDEA: "saveIdea", // save that opinion
    TARNOA_POST_WORKNOTICE_CLEANUP: "banJie", // finish a work notice
    TARNOA_POST_WORKNOTICE_SENDBACK: "sendBack", // return a work notice
    TARNOA_POST_WORKNOTICE_APPROVE: "approveOperate", // approve a work notice
    TARNOA_POST_WORKNOTICE_YUEBI: "yueBi", // mark a work notice read
    TARNOA_POST_WORKNOTICE_UPDATEYB: "yueBi", // the same operation
    TARNOA_POST_TRANSFER_SEND: "getNoticeTransfer", // transfer a work notice
  }),
  reads("oa", "SERVER", "/contract/contract!", ".action", {
    TARNOA_POST_GETCONTRACTDATA: "getContractDetail", // contract detail
  }),
  changes("oa", "SERVER", "/contract/contract!", ".action", {
    TARNOA_POST_GETCONTRACTCODE: "getContractCode", // take a contract number
    TARNOA_POST_SAVECONTRACTCODE: "saveContractCode", // save the contract number
  }),
  reads("oa", "SERVER", "/stamp/stampUse!", "", {
    TARNOA_POST_STAMPUSEEDITVIEW: "editView", // request detail
    TARNOA_POST_STAMPUSECONTRACTLIST: "contractList", // contracts of the request
  }),
  changes("oa", "SERVER", "/stamp/stampUse!", "", {
    TARNOA_POST_STAMPUSECUWDONOSENDOUT: "cleanUpWaitdoNoSendOut", // finish without sending out
    TARNOA_POST_STAMPUSECUWDOSENDOUT: "cleanUpWaitdoSendOut", // finish and send out
    TARNOA_POST_STAMPUSECANCEL: "cancel", // cancel the request
  }),
  reads("oa", "SERVER", "/stamp/stampMake!", "", {
    TARNOA_POST_STAMPMAKEEDITVIEW: "editView", // request detail
  }),
  changes("oa", "SERVER", "/stamp/stampMake!", "", {
    TARNOA_POST_STAMPMAKECUWDONOSENDOUT: "cleanUpWaitdoNoSendOut", // finish without sending out
    TARNOA_POST_STAMPMAKECUWDOSENDOUT: "cleanUpWaitdoSendOut", // finish and send out
    TARNOA_POST_STAMPMAKECANCEL: "cancel", // cancel the request
  }),
  reads("oa", "SERVER", "/stamp/stampDestroy!", "", {
    TARNOA_POST_STAMPDESTROYEDITVIEW: "editView", // request detail
  }),
  changes("oa", "SERVER", "/stamp/stampDestroy!", "", {
    TARNOA_POST_STAMPDESTROYCUWDONOSENDOUT: "cleanUpWaitdoNoSendOut", // finish without sending out
    TARNOA_POST_STAMPDESTROYCUWDOSENDOUT: "cleanUpWaitdoSendOut", // finish and send out
    TARNOA_POST_STAMPDESTROYCANCEL: "cancel", // cancel the request
  }),
  reads("oa", "SERVER", "/grass/grassRoots!", ".action", {
    TARNOA_POST_IFHADQUHAO: "isNumber", // whether it has its number
  }),
  changes("oa", "SERVER", "/grass/grassRoots!", ".action", {
    TARNOA_POST_QUHAO: "queryNumber", // take the number of a survey request
  }),
  reads("oa", "SERVER", "/supervision/supervision!", ".action", {
    TARNOA_POST_GETPIECOUNTDATA: "getPieCountData", // pie-chart counts
    TARNOA_POST_CAREFLOWLIST: "careFlowList", // tasks the leader follows
    TARNOA_POST_GETSUPERVISIONDETAIL: "getSupervisionDetail", // task detail
    TARNOA_POST_GETQUERYCONDITION: "searchSumByType", // query conditions
    TARNOA_POST_CARESTATUSLIST: "careStatusList", // task list by condition
    TARNOA_POST_SUP_GET_FEEDBACK: "getFeedbackDetail", // feedback detail
  }),
  changes("oa", "SERVER", "/supervision/supervision!", ".action", {
    TARNOA_POST_SUP_FOCUS: "guanzhu", // follow or stop following
    TARNOA_POST_SUPURGE: "sendSelfMessage", // urge
  }),
  reads("oa", "SERVER", "/tree/treeAction!", ".action", {
    TARNOA_POST_PERSON_CIRCULARIZE: "getUserTree", // person tree for circulation
    TARNOA_POST_GROUP_CIRCULARIZE: "getGroupTree", // group tree for circulation
    TARNOA_POST_ORG_CIRCULARIZE: "getDeptTree", // department tree for circulation
    TARNOA_POST__PERSON_TRANSFER: "getWorkNoticeUserTree", // person tree for a work-notice transfer
    TARNOA_POST_GROUP_TRANSFER: "getGroupTree", // group tree for a transfer
    TARNOA_POST_ORG_TRANSFER: "getDeptTree", // department tree for a transfer
    TARNOA_POST_ADDOPINION_ORGTREE: "getBudengIdeaTree", // organisation tree of a supplementary opinion
    TARNOA_POST_ADDOPINION_GETLEADER: "getLeaderByUserId", // the user's leader
  }),
  changes("oa", "SERVER", "/tree/treeAction!", ".action", {
    TARNOA_POST_CIRCULARIZE_SEND: "getSelectedAndCy", // circulate a document
  }),
  reads("both", "SERVER", "/address/address!", ".action", {
    TARNOA_POST_GETADDRESSDEPLIST: "getAddressDepList", // address-book departments
    TARNOA_POST_GETPERSONADDRESS: "getPersonAddress", // a person's address-book entry
    TARNOA_POST_GETPERSONLIST: "getPersonList", // persons of a department
    TARNOA_POST_GETSEARCHLIST: "getSearchList", // address-book search
    TARNOA_POST_GETADDRESSORGLIST: "getAddressOrgList", // the user's organisation in the address book
    TARNOA_POST_GETPERSONADETAILS: "getPersonDetails", // person details
    TARNOA_POST_GETADDRESSDEPTLIST: "getAddressDeptList", // members and sub-departments of a department
  }),
  reads("both", "SERVER", "/phonebook/phonebook!", ".action", {
    TARNOA_POST_GETPBDEPTLIST: "getPhoneBookDeptList", // phone-book departments
    TARNOA_POST_GETPBPERSONLIST: "getPhoneBookPersonList", // phone-book persons
    TARNOA_POST_GETPBPERSONADDR: "getPhoneBookPersonAddress", // a phone-book entry
    TARNOA_POST_GETPBSEARCHLIST: "getSearchList", // phone-book search
  }),
  reads("oa", "SERVER", "/index/index!", ".action", {
    TARNOA_POST_HTMLVIEW: "htmlView", // document body as a web page
    TARNOA_GET_FILEDOWNLOAD: "FileDownLoad", // file download
    TARNOA_POST_FILELISTDOWN: "fileListDown", // document body
  }),
  changes("oa", "SERVER", "/index/index!", ".action", {
    TARNOA_POST_WEBOFFICESAVE: "uploadFile", // upload an edited body
  }),
  changes("both", "PUSH_SERVER", "/", "", {
    ON_CLICK_DELETE: "updateApprovedStatus", // an approval message was handled
  }),
  reads("portal", "PUSH_SERVER", "/", "", {
    PUSH_HISTORICAL_MSG: "getInfo",
    GET_MSG_COUNT: "getMsgCount",
  }),
  changes("portal", "PUSH_SERVER", "/", "", {
    PUSH_READ_MSG: "readMsg",
    PUSH_CLEAR_ALL_MSG: "clearMsg",
    PUSH_READ_ALL_MSG: "readAll",
  }),
  changes("both", "STATISTIC_ANALYSIS", "/", "", {
    INSERTOALOG: "oalog/insertOalog", // usage trace of an OA user
    INSERTUAMLOG: "uamlog/insertUamlog", // usage trace of a unified user
    INSERTOAMICAPP: "oaMicapp/insertOaMicapp", // micro-app event of an OA user
    INSERTUAMMICAPP: "uamMicapp/insertUamMicapp", // micro-app event of a unified user
  }),
  signsIn("portal", "portalApiUrl", "/micro/microapp/", "", {
    APPMGR_POST_CHECKNOTICE: "inner-portal/latestAnnouncement",
    APPMGR_GET_WMSSAUTH: "inner-portal/getWaterMaskAndScreenShotAuth", // watermark and screenshot rights
    APPMGR_POST_SENDMSG: "inner-portal/sendMsg", // SMS code for a phone that isn't known yet
    APPMGR_POST_VERIFYCODE: "inner-portal/verifyCode", // confirm that phone
  }),
  reads("portal", "portalApiUrl", "/micro/microapp/", "", {
    APPMGR_GET_GETAVATAR: "inner-portal/getAvatar",
    getHelp: "inner-portal/checkQandA", // help questions and answers
    APPVERSIONRECORD: "versionRecord", // version history
    WHETHERREGISTER: "fr/whether.register", // whether a face is registered
  }),
  changes("portal", "portalApiUrl", "/micro/microapp/", "", {
    APPMGR_POST_FEEDBACK: "inner-portal/addFeedback",
    APPMGR_POST_SETAVATAR: "inner-portal/setAvatar",
    REGISTERFACE: "fr/register",
    REGISTERCANCEL: "fr/register.cancel",
  }),
  reads("portal", "fileServiceAddress", "/file-service/file/", "/", {
    APPMGR_POST_CHECKNOTICE_IMG: "preview", // an announcement's picture; its address is appended
  }),
  signsIn("both", "portalApiUrl", "/app/appstore/lqt/", "", {
    APPSTORE_POST_UPDATES: "commonCheckUpdate", // newer versions of installed apps
    APPSTORE_POST_STAFFUPDATES: "empCheckUpdate", // the same for those with a unified account
  }),
  reads("portal", "updateServerAddress", "/appstore/store/app/", ".do", {
    APPSOTRE_POST_GETUPDATE: "getUserUpdateAppList",
  }),
  reads("portal", "AUTHCENTER", "/staff/", "", {
    GETOANODISTURB: "oa/v2/getNoDisturb",
    GETUAMNODISTURB: "uam/v2/getNoDisturb",
  }),
  changes("portal", "AUTHCENTER", "/staff/", "", {
    INSERTOAINFO: "oa", // synchronise an OA account's staff record
    INSERTUAMINFO: "uam", // the same for a unified account
    CLOSEOANODISTURB: "oa/v2/closeNoDisturb",
    CLOSEUAMNODISTURB: "uam/v2/closeNoDisturb",
    SETOANODISTURB: "oa/v2/setNoDisturb",
    SETUAMNODISTURB: "uam/v2/setNoDisturb",
  }),
  reads("portal", "PUSHMESSAGEURL", "/", "", {
    GETNODISTURB: "getNoDisturb",
  }),
  changes("portal", "PUSHMESSAGEURL", "/", "", {
    REGUSER: "regUser", // push registration
    SETNODISTURB: "setNoDisturb",
    CLOSENODISTURB: "closeNoDisturb",
  }),
  changes("portal", "INTRANETURL", "/app/auth/", ".do", {
    QRCODELOGIN: "postAppUserInfo", // QR sign-in to the intranet
  }),
  reads("portal", "INTRANETURL", "/app/", ".do", {
    STAFFORG: "login", // the person's organisations
    SITEINFO: "site/siteInfo",
    CHANNELLISTURL: "channelMenu/listChannelMenu",
    RECOMMENDLISTURL: "commendPush/listCommendPush", // what the front page recommends
    HOMECLASSES: "content/homeGetClassWithInfo", // its classes with their newest items
    NEWSLISTURL: "tarnNews/listNews",
    MEDIAFOCUSLISTURL: "tarnNews/listMediaFocus",
    TARNALVIDEOLISTURL: "tarnNews/listTarnalVideo",
    SYNERGYNEWSLISTURL: "synergyNews/listNews",
    COMMUNISTWORKLISTURL: "communistWork/listNews",
    INDUSTRYDYNAMICLISTURL: "industryDynamic/listNews",
    TARNINFORMATIONLISTURL: "tarnInformation/listNews",
    RISKCOMMUNICATIONLISTURL: "riskCommunication/listRisk",
    SERVICEQUALITYLISTURL: "serviceQuality/listNotifications",
    RULEREGULATIONSLISTURL: "ruleRegulations/listNews",
    INDUSTRYRESEARCHLISTURL: "industryResearch/listResearchs",
    NOTICELISTURL: "notice/notice",
    LEADERS: "content/tarnalLeaderInfoPush",
    LEADERITEMS: "content/tarnalLeaderContentPush",
    LEARNINGCLASSES: "content/tarnalStudentClassInfoPush",
    LEARNINGITEMS: "content/tarnalStudentContentPush",
    DYNAMIC: "institutions/dynamic",
    DYNAMICDETAIL: "institutions/detail",
    SEARCH: "global/search",
    CONTENTINFOURL: "content/contentInfo", // an article, by its channel
    CONTENTBYID: "content/getContentInfoById",
    CONTENTJURISDICTION: "myCenter/jurisDiction", // whether the person may read it
    STAFFPRESENCELISTURL: "tarnmanCourierStation/listStaffPresence",
    PHOTOGRAPHYWORKSLISTURL: "tarnmanCourierStation/listPhotoGraphyWorks",
    LITERATUREWORKSLISTURL: "tarnmanCourierStation/listLiteratureWorks",
    MICROVIDEOLISTURL: "tarnmanCourierStation/listMicroVideo",
    MERGE: "tarnmanCourierStation/merge", // the community's feed
    GUESTBOOKLISTURL: "guestBook/listGuestBook",
    GUESTBOOKLEADREPLYURL: "guestBook/getLeadReply",
    GUESTBOOKTOPICREVERSIONRATEURL: "guestBook/getGuestBookTopicReversionRate",
    GUESTBOOKTOPICINFOURL: "guestBook/getGuestBookTopicInfo",
    GUESTBOOKGETCONTENTURL: "guestBook/getGuestBookContent",
    GUESTBOOKREPLYPERSONURL: "guestBook/replayPerson", // who could answer
    MINEPERSONALCONFIG: "myCenter/myInfo",
    MINEPERSONALCOLLECTION: "myCenter/myCollection",
    MINEPERSONALGUANZHU: "myCenter/myAttention",
    MINEPERSONALDIANZAN: "myCenter/myThumbUp",
    MINEPERSONALZUOPIN: "myCenter/myWorks",
    MINEPERSONALXINSHENG: "myCenter/myGuestBook",
    PERFORMANCERANKINGGETINCOMEDATAURL: "performanceRanking/getIncomeData",
    PERFORMANCERANKINGGETSCALEDATAURL: "performanceRanking/getScaleData",
    PERFORMANCERANKINGGETINCOMEDATASUBURL: "performanceRanking/substationgetIncomeData",
    PERFORMANCERANKINGGETSCALEDATSUBAURL: "performanceRanking/substationgetScaleData",
  }),
  changes("portal", "INTRANETURL", "/app/", ".do", {
    LOGINLOG: "login/recordLog",
    PUSHVIEWS: "myCenter/pushViews", // an article has been read
    CONTENTTHUMBUP: "myCenter/thumbUp",
    CONTENTCANCELTHUMBUP: "myCenter/cancelThumbUp",
    CONTENTTFOLLOW: "myCenter/follow",
    CONTENTTUNFOLLOW: "myCenter/unFollow",
    CONTENTCOLLECTION: "myCenter/collection",
    CONTENTCANCELCOLLECTION: "myCenter/cancelCollection",
    GUESTBOOKLEAVEMESSAGEOURL: "guestBook/leaveMessage",
    GUESTBOOKREPLYGUESTBOOKURL: "guestBook/replyGuestBook",
    GUESTBOOKREPLYSCOREURL: "guestBook/replyScore",
    UPLOADIMAGE: "multiUploadImage",
    UPLOADVIDEO: "multiUploadMedia",
    SUBMITPHOTO: "tarnmanstation/submitPhoto",
    SUBMITVIDEO: "tarnmanstation/submitVideo",
    SUBMITLITEYRARY: "tarnmanstation/submitliterary",
    STORY: "tarnmanstation/submitStory",
  }),
  // The sign-in functions ask the group's back end, wherever the account lives.
  signsIn("both", "SERVERGROUP", "/login/login!", ".action", {
    OAGETADDTESSURL: "getAddress", // on which back ends an account lives
  }),
  signsIn("portal", "SERVERGROUP", "/login/login!", ".action", {
    OALOGINBYARTIFACTURL: "checkLoginByArtifactNew", // a unified user's OA accounts, by ticket
    checkLoginByArtifactByUserIdUrl: "checkLoginByArtifactByUserId", // confirm one of them
  }),
  reads("portal", "SERVERGROUP", "/login/login!", ".action", {
    OAGETSMMESSAGEURL: "getSmMessage", // whether the user handles commercial secrets
    OAXCGETADDTESSURL: "isTryYong",
  }),
  reads("portal", "SERVER", "/phonebook/phonebook!", ".action", {
    getPhoneBookJurisdictionUrl: "getPhoneBookJurisdiction", // phone-book rights
  }),
  signsIn("both", "safetyURL", "/", "", {
    SAFETOKENURL: "getUserToken", // the service token
    getOaByPracctURL: "getOaByPracct", // the unified account of an OA user
  }),
  // Each request brings a ticket that works once, so none of them can be sent again as it was.
  changes("oa", "LAWSERVER", "external-sys/api/moa/", "", {
    LAWTODOLIST: "lasTodoList",
    LAWDONELIST: "lasDoneList",
  }),
  changes("portal", "LAWSERVER", "external-sys/api/moa/", "", {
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

type Family = (typeof families)[number];
export type EndpointKind = Family["kind"];

type KeysOf<Operations> = Operations extends unknown ? keyof Operations & string : never;

export type EndpointKey = KeysOf<Family["operations"]>;
export type ReadingKey = KeysOf<Extract<Family, { kind: "reads" }>["operations"]>;
export type ChangingKey = KeysOf<Extract<Family, { kind: "changes" }>["operations"]>;

/** The intranet knows its requests by their signature and opens each with a ticket of its own. */
type IntranetFamily = Extract<Family, { server: "INTRANETURL" }>;
export type IntranetReadingKey = KeysOf<Extract<IntranetFamily, { kind: "reads" }>["operations"]>;
export type IntranetChangingKey = KeysOf<Extract<IntranetFamily, { kind: "changes" }>["operations"]>;

/** Operations of the OA service that take their fields from the address, not from the body. */
export const asksByAddress: ReadonlySet<ReadingKey | ChangingKey> = new Set([
  "TARNOA_POST_SHANGMI",
  "TARNOA_POST_PERSON_CIRCULARIZE",
  "TARNOA_POST_GROUP_CIRCULARIZE",
  "TARNOA_POST_ORG_CIRCULARIZE",
  "TARNOA_POST__PERSON_TRANSFER",
  "TARNOA_POST_GROUP_TRANSFER",
  "TARNOA_POST_ORG_TRANSFER",
  "TARNOA_POST_CIRCULARIZE_SEND",
  "TARNOA_POST_TRANSFER_SEND",
  "TARNOA_POST_DIQVTYPETREE",
  "TARNOA_POST_HOSTDWTREE",
  "TARNOA_POST_HOSTTYPETREE",
]);
