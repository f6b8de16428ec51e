import { hasUnifiedLogin, readOaUser, readUamUser } from "#library/people/user";
import type { OaTile } from "../mainShell.ts";

export const makeTile = (id: string, name: string, icon: string, goPage: string): OaTile => ({
  id,
  name,
  label: name,
  icon: `/images/main/${icon}.png`,
  backgroundImage: "/images/main/menu_bg_white.png",
  goPage,
  isUpdate: "NO",
});

/** The OA tiles that everybody has, with those that the signed-in person's OA record grants. */
export function makeOaTiles(): OaTile[] {
  const tiles = [
    makeTile("OAtodo", "待办事件", "todo", "/todo/todoListPage.html"),
    makeTile("OAdone", "已办事件", "done", "/todo/doneListPage.html"),
    makeTile("OAtoread", "待阅事件", "to_read", "/read/readListPage.html"),
    makeTile("OAnotice", "通知公告", "notification", "/notice/noticeListPage.html"),
    makeTile("OAmail", "邮件", "mail", "/email/emailPage.html"),
    makeTile("OAnews", "新闻", "news", "/news/newsPage.html"),
  ];
  const hasOaAccount = !hasUnifiedLogin() || readUamUser()?.onlyUam === "0";
  const user = hasOaAccount ? readOaUser() : undefined;
  if (String(user?.appViewSupervision) === "1")
    tiles.splice(4, 0, makeTile("OAsupervise", "督办", "supervise", "/supervise/supListPage.html"));
  const leaderPage = "/secretaryAndLeader/leaderTodoListPage.html";
  if (user?.SecretaryLeaderId)
    tiles.splice(5, 0, makeTile("OASecretaryLeader", "领导待办", "secretary_leader", leaderPage));
  return tiles;
}
