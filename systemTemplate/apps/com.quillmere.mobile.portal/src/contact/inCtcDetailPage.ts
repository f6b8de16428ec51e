import { readOaUser } from "#library/people/user";
import { definePersonCard } from "./personCard.ts";

/** A colleague of the internal phone book, which knows neither offices nor mail addresses. */
export default definePersonCard("/contact/inCtcDetailPage.html", ({ bean: { id, name, deptId } }) => ({
  operation: "TARNOA_POST_GETPBPERSONADDR",
  fields: { id, deptId, userId: readOaUser()?.userID },
  name,
  failure: "加载失败",
  read: (reply) => ({
    name: reply.userName,
    post: reply.duties,
    department: reply.deptName,
    workPhone: reply.tel,
    mobile: reply.mobile,
  }),
}));
