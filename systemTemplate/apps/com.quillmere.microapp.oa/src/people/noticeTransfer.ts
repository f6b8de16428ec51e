/*
 * Describes the passing on of a work notice as a `Sending`, with its pages, its kinds of receivers
 * and the fields of its request. The sender's opinion goes along as `feedbackInfo`, and success is
 * left to `finishWork`.
 */
import { finishWork } from "../documents/ending.ts";
import type { Sending } from "./sendingOn.ts";

/** 转批: passes a work notice on with an opinion, which ends the sender's own part in it. */
export const noticeTransfer: Sending = {
  pickerPage: "/workNoticeTransfer/transfer.html",
  confirmPage: "/workNoticeTransfer/checkPerson.html",
  kinds: {
    user: {
      option: "选择送交人员",
      title: "选择转批人",
      listTitle: "转批人列表",
      tree: "TARNOA_POST__PERSON_TRANSFER",
    },
    group: {
      option: "选择送交群组",
      title: "选择转批群组",
      listTitle: "转批群组列表",
      tree: "TARNOA_POST_GROUP_TRANSFER",
    },
    dept: {
      option: "选择送交部门",
      title: "选择转批部门",
      listTitle: "转批部门列表",
      tree: "TARNOA_POST_ORG_TRANSFER",
    },
  },
  deed: "提交转批",
  operation: "TARNOA_POST_TRANSFER_SEND",
  fieldsOf({ type, toTargets, gwId, userId, idea }) {
    const ids = toTargets.map(({ id }) => id).join(",");
    // Each kind names all three lists and leaves two empty: departments 3 and 5 give `deptIds` as
    // `3,5`, with nothing in `groups` and `userIds`.
    const targets = {
      user: { userIds: ids, deptIds: "", groups: "" },
      dept: { deptIds: ids, groups: "", userIds: "" },
      group: { groups: ids, userIds: "", deptIds: "" },
    };
    return { type, ...targets[type], myId: gwId, currUserId: userId, feedbackInfo: idea };
  },
  refusal: "转批失败,没有配置工作通知人员接收角色",
  onSent: () => finishWork("提交成功"),
};
