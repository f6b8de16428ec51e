/** A channel of the intranet as its service lists it. */
export interface Channel {
  channelId: number | string;
  channelName: string;
  channelCode: string;
  /** -1 for one that stands in the strip. */
  parentChannelId: number | string;
}

/** A channel of the strip with those below it. */
export interface TopChannel extends Channel {
  subChannels: Channel[];
}

/** An article, film or work as the lists of the intranet have it. */
export interface ContentItem {
  contentId?: string | number;
  /** The channel through which its page asks for it; without one, its number has to do. */
  channelCode?: string;
  title?: string;
  imgUrl?: string;
  appearStartDateTime?: string;
  issueOrgName?: string;
  [field: string]: any;
}

/** What somebody has just done with an item, or taken back. */
export interface ReactionChange {
  contentId: string;
  /** Messages of the guest book have numbers of their own. */
  isGuestBook: boolean;
  reaction: "like" | "follow" | "collect";
  isOn: boolean;
}

/** The whole list of a channel that shows only its newest items elsewhere. */
export interface SubListParams {
  channelCode: string;
  title: string;
  /** The code that the rows get in place of their list's own. */
  pChannelCode?: string;
}

/** A topic of the staff's guest book. */
export interface GuestBookTopic {
  guestBookTopic: string;
  /** Empty for all messages. */
  topicCode: string;
  /** How many of its messages have been answered, as a text: "96%". */
  reversionRate?: string;
  /** The topics that it consists of. */
  data?: GuestBookTopic[];
}

/** A message of the guest book with its answers. */
export interface GuestBookMessage {
  guestBookData: {
    guestBookId: string | number;
    guestBookTitle: string;
    guestBookTopic: string;
    guestBookContent: string;
    issueMember: string;
    issueOrgName: string;
    headPhoto?: string;
    appearStartDateTime: string;
    [field: string]: any;
  };
  replyData?: GuestBookAnswer[];
  /** "replay" for those who may answer it. */
  replayAppeal?: string;
}

export interface GuestBookAnswer {
  replyId: string | number;
  replyOrgName: string;
  replyContent: string;
  replyDateTime: string;
  /** How many of five stars its reader gave it; none yet when it's 0. */
  replyScore?: string | number;
}

/** Somebody who can be asked to answer a message. */
export interface ReplyPerson {
  userId: string;
  userName: string;
  userTrueName: string;
  orgName: string;
}

/** A leader of the group, whose items are listed. */
export interface Leader {
  creator: string;
  name: string;
  leaderId: string;
}

/** A learning class, whose texts are listed. */
export interface LearningClassParams extends SubListParams {
  classId: string;
}

/** The intranet's pages, with the parameters that "onLoad" gets. Those of its tab get none. */
export interface IntranetPages {
  "/intranet/homePage.html": undefined;
  "/intranet/newsPage.html": undefined;
  "/intranet/learningInProgressPage.html": undefined;
  "/intranet/leaderListPage.html": undefined;
  "/intranet/partyBuildPage.html": undefined;
  "/intranet/performanceRankPage.html": undefined;
  "/intranet/moments.html": undefined;
  "/intranet/staffThinkingPage.html": undefined;
  "/intranet/businessInformationPage.html": undefined;
  "/intranet/industryResearchPage.html": undefined;
  "/intranet/depDynamicPage.html": undefined;
  "/intranet/riskReportPage.html": undefined;
  "/intranet/synergyDynamicPage.html": undefined;
  "/intranet/serviceQualityPage.html": undefined;
  "/intranet/ruleRegulationsPage.html": undefined;
  "/intranet/tarnalMsgPage.html": undefined;
  "/intranet/noticePage.html": undefined;

  "/intranet/contentDetailPage.html": ContentItem;
  "/intranet/searchPage.html": undefined;
  /** One channel by itself; the shared value `myGuestBookGoToPageKey` names it. */
  "/intranet/jumpPage.html": undefined;
  "/intranet/subChannelListPage.html": SubListParams;
  "/intranet/subVideoListPage.html": SubListParams;
  "/intranet/leadershipDynamicsListPage.html": Leader;
  "/intranet/learningSub.html": LearningClassParams;
  /** What an institution tells: its news, and what is new every day. */
  "/intranet/dynamicDetailPage.html": ContentItem;
  "/intranet/dynamicMenunDetailPage.html": ContentItem;
  "/intranet/dynamicMettingDetailPage.html": ContentItem;
  "/intranet/mineIntranet.html": undefined;
  /** What the person has collected, follows, likes, has made or written. */
  "/intranet/minePersonalCollection.html": {
    type: "shoucang" | "guanzhu" | "dianzan" | "zuopin" | "xinsheng";
  };
  /** Somebody's data; without an id the person's own. */
  "/intranet/minePersonalConfig.html": { personId: string };
  /** The works of the staff of one organisation. */
  "/intranet/orgMoments.html": { orgCode: string };
  "/intranet/leaveTopicListPage.html": GuestBookTopic;
  "/intranet/leaveMessagePage.html": undefined;
  /** A message also comes with what a list knows of it; only its number counts. */
  "/intranet/leaveMessageDetailPage.html": { guestBookId?: string | number; [field: string]: unknown };
  "/intranet/leaveMessageReplyPage.html": GuestBookMessage;
  "/intranet/replyPersonSearchPage.html": undefined;
  "/intranet/sendLiteraryWorks.html": { params: "mainPage" };
  "/intranet/literaryWorks.html": undefined;
  "/intranet/sendMicroVideo.html": { params: "mainPage" };
  "/intranet/sendPhotos.html": { params: "mainPage" };
  "/intranet/sendStaffStory.html": { params: "mainPage" };
}
