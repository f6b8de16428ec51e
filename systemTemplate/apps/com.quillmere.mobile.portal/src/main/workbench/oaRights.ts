import { Orv, util } from "#framework";
import { readOaUser, readUamUser, userPreference } from "#library/people/user";
import { AjaxUtil } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import type { OaTile } from "../mainShell.ts";
import { makeTile } from "./oaTileList.ts";

/** A tile that only those see to whom a service grants it. */
export interface GrantedTile {
  /** The main page's note that the tile came while another app was open. */
  flag: "isSMFlag" | "isLawFlag";
  tile: OaTile;
  findPlace(tiles: OaTile[]): number;
  /** Asks the service; the answer may never come. */
  ask(onGranted: () => void): void;
}

export const secretTile: GrantedTile = {
  flag: "isSMFlag",
  tile: makeTile(
    "OABusinessSecret",
    "商密公文",
    "shangmi_icon",
    "/BusinessSecret/BusinessSecretMainPage.html",
  ),
  findPlace: (tiles) => tiles.findIndex(({ name }) => name === "邮件") + 1,
  ask(onGranted) {
    const user = readOaUser();
    if (!user) return;
    // The OA app's lists read the answer, too.
    const settle = (isGranted: boolean) => {
      userPreference().put(`${user.userId}_SMflag`, String(isGranted));
      if (isGranted) onGranted();
    };
    const request = { token: userPreference().get("_secret"), encryption: "1", deptId: user.deptId };
    AjaxUtil.submit(
      methodUrl("OAGETSMMESSAGEURL"),
      request,
      AjaxUtil.TYPE_GET,
      (reply) => settle(String(util.stringToJson(reply)?.isSM) === "true"),
      () => settle(false),
    );
  },
};

export const legalTile: GrantedTile = {
  flag: "isLawFlag",
  tile: makeTile("OAlaw", "法律合规", "LawsNew", "/law/lawMainPage.html"),
  findPlace: (tiles) => Math.max(0, tiles.length - 1),
  ask(onGranted) {
    if (!readUamUser()) return;
    Orv.uam.getTokenQuietly((ticket) => {
      const { artifact } = util.stringToJson(ticket);
      const judge = (reply: string) => {
        const data = util.stringToJson(util.stringToJson(reply)?.data);
        if (String(data?.isPass) === "true") onGranted();
      };
      AjaxUtil.submit(methodUrl("LAWUSERAUTH"), { postData: { artifact } }, AjaxUtil.TYPE_POST, judge);
    });
  },
};
