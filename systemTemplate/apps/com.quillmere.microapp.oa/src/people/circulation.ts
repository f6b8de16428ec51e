/*
 * Describes the circulation of a document as a `Sending`: the two pages it uses, the three kinds
 * of receivers with the tree for each, the fields of the request, and what follows when it has
 * been sent.
 */
import { toast } from "#framework";
import { closePage } from "#library/pages";
import type { Sending } from "./sendingOn.ts";

/**
 * `onSent` looks up the page by `from`, so each value that `from` can have needs its entry here.
 */
const documentPages = {
  todo: "/todo/todoPage.html",
  done: "/todo/donePage.html",
  read: "/read/readPage.html",
} as const;

/** 传阅: shows a document to others, who find it among what they have to read. */
export const circulation: Sending = {
  pickerPage: "/circularize/circularize.html",
  confirmPage: "/circularize/checkPerson.html",
  kinds: {
    user: {
      option: "按人员",
      title: "选择传阅人",
      listTitle: "传阅人列表",
      tree: "TARNOA_POST_PERSON_CIRCULARIZE",
    },
    group: {
      option: "按群组",
      title: "选择传阅群组",
      listTitle: "传阅群组列表",
      tree: "TARNOA_POST_GROUP_CIRCULARIZE",
    },
    dept: {
      option: "按部门",
      title: "选择传阅部门",
      listTitle: "传阅部门列表",
      tree: "TARNOA_POST_ORG_CIRCULARIZE",
    },
  },
  deed: "传阅",
  operation: "TARNOA_POST_CIRCULARIZE_SEND",
  fieldsOf({ type, toTargets, gwType, gwId, userId }) {
    const ids = toTargets.map(({ id }) => id).join(",");
    // Only the fields of the chosen `type` go out. For persons the two lists run in parallel: the
    // second of `deptIds` is the department of the second of `userIds`.
    const targets = {
      user: { userIds: ids, deptIds: toTargets.map(({ deptId }) => deptId).join(",") },
      group: { groups: ids },
      dept: { deptIds: ids },
    };
    return { type, ...targets[type], gwType, gwId, currUserId: userId };
  },
  refusal: "传阅失败，该传阅对象无效...",
  onSent({ from }) {
    toast("传阅成功");
    closePage<"/circularize/checkPerson.html">({ from: "circularize" }, documentPages[from]);
  },
};
