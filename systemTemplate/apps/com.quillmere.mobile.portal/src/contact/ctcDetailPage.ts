import { util } from "#framework";
import type { AddressPerson, PortalPages } from "#library/pages";
import { readOaUser } from "#library/user";
import { buildPersonCard } from "./personCard.ts";

/** A colleague of the OA address book. */
export default function ctcDetailPage() {
  buildPersonCard(({ bean }: PortalPages["/contact/ctcDetailPage.html"]) => {
    const { userName, userId, deptId, deptName }: AddressPerson = util.stringToJson(bean);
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
}
