/*
 * Turns the record that the address book passed in bean into a request for the shared card, and
 * maps the reply's field names to the card's lines.
 */
import { readJson } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { definePersonCard } from "./personCard.ts";

/** A colleague of the OA address book. */
export default definePersonCard("/contact/ctcDetailPage.html", ({ bean }) => {
  // Without a record in bean the name is empty and the ids are undefined, but the request is still
  // made.
  const { userName = "", userId, deptId, deptName } = readJson(bean) ?? {};
  return {
    operation: "TARNOA_POST_GETPERSONADETAILS",
    fields: { userId, deptId, deptName, orgId: readOaUser()?.orgId },
    name: userName,
    failure: "获取数据失败",
    read: (reply) => ({
      name: reply.userName,
      post: reply.zhiwu,
      office: reply.workAddress,
      department: reply.deptName,
      chat: reply.qq,
      workPhone: reply.workTel,
      mobile: reply.mobilePhone,
      mail: reply.cmailName,
    }),
  };
});
