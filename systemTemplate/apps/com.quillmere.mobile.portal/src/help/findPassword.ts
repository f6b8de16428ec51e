import { Orv } from "#framework";
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";

/** The page on which the unified authentication lets people choose a new password. */
export default definePage("/help/findPassword.html", { title: "忘记密码", isGuarded: false }, (page) => {
  const url = Orv.getClientConfig().passwordResetAddress;
  const look = { width: "100%", height: "-1", enableScale: "true", description: "重置密码" } as const;
  fill(page, [new Orv.WebView({ ...look, canOpenPages: "false", url })]);
});
