import { Orv, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import { openOaPage, openPortalPage, readShared } from "#library/pages";
import { hasUnifiedLogin, readUamUser } from "#library/people/user";
import { getOAInfoNewWKPage } from "../../common/signIn/unifiedOaAccount.ts";
import { mainShell, type OaTile } from "../mainShell.ts";

/** The OA pages that show what belongs to an OA account, by the tile's id. */
const accountPages = {
  OAtodo: "/todo/todoMainPage.html",
  OAdone: "/todo/doneListPage.html",
  OAtoread: "/read/readListPage.html",
  OAnotice: "/notice/noticeListPage.html",
  OAsupervise: "/supervise/supListPage.html",
  OASecretaryLeader: "/secretaryAndLeader/leaderTodoListPage.html",
  OAmail: "/email/emailPage.html",
} as const;

const openers: Record<string, () => void> = {
  ...Object.fromEntries(
    Object.entries(accountPages).map(([id, url]) => [id, () => withOaAccount(() => openOaPage(url))]),
  ),
  OAlaw: () => openOaPage("/law/lawMainPage.html"),
  OABusinessSecret: () => openOaPage("/BusinessSecret/BusinessSecretMainPage.html", { frompage: "portal" }),
  OAnews: () => openPortalPage("/news/newsPage.html"),
};

/** Opens what a tile of the OA section stands for. */
export function openOaApps({ id, name }: Pick<OaTile, "id" | "name">) {
  // A message that was opened before has nothing to do with what is handled now.
  Orv.NF.clearIds();
  Orv.NF.clearApprovedId();
  const open = Object.hasOwn(openers, id) ? openers[id] : undefined;
  if (open) open();
  else diyAlert(`打开${name}失败`);
}

/**
 * Goes on at once unless the user has a unified account alone. Then a sign-in that couldn't ask for the OA account
 * is made up for, or binding one is offered.
 */
function withOaAccount(goOn: () => void) {
  if (!hasUnifiedLogin() || readUamUser()?.onlyUam !== "1") return goOn();
  if (readShared("uamNeedGetOA") !== true) return mainShell().confirmBindOA();
  const isAwaited = showWaitDialog();
  Orv.uam.getToken(
    (reply) => {
      const { artifact } = util.stringToJson(reply);
      getOAInfoNewWKPage(
        artifact,
        () => isAwaited() && withOaAccount(goOn),
        () => {},
      );
    },
    () => {
      closeWaitDialog();
      toast("获取统一认证票据失败");
    },
  );
}
