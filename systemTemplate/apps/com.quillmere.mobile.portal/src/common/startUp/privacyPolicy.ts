import { Orv, toast } from "#framework";
import { makeDialog } from "#library/looks/dialogParts";
import { row, text } from "#library/looks/layout";
import { color } from "#library/looks/look";

/** The policy's own page, with a sign of life until it is there and a way on when it can't be had. */
function makePolicyView() {
  const whole = { width: "100%", height: "100%" } as const;
  const view = new Orv.WebView({ ...whole, url: Orv.getClientConfig().privacyPolicyAddress });
  const wait = new Orv.Progress({ width: 30, height: 30 });
  const failure = text("隐私政策加载失败，点击重试", {
    color: color.green,
    display: "none",
    onClick: () => load(),
  });
  const middle = { position: "relative", top: 0, left: 0, hAlign: "center", vAlign: "middle" } as const;
  const cover = row({ ...whole, ...middle, backgroundColor: color.paper }, wait, failure);
  let isShown = false;
  const show = (state: "waiting" | "failed" | "ready") => {
    isShown = state === "ready";
    wait.setDisplay(state === "waiting");
    failure.setDisplay(state === "failed");
    cover.setDisplay(state !== "ready");
  };
  view.onFinished(() => {
    view.execute("forbidCopying()");
    show("ready");
  });
  view.onFailure(() => show("failed"));
  const load = () => {
    show("waiting");
    view.refresh();
  };
  return { part: row({ height: 430 }, view, cover), isShown: () => isShown };
}

/** Asks the user to accept the privacy policy, once it can be read; only the two buttons answer. */
export function askForConsent(agree: () => void, refuse: () => void) {
  const dialog = makeDialog({ canceledOnBackkeyPress: "false" });
  const policy = makePolicyView();
  const accept = () => {
    if (!policy.isShown()) return toast("请先阅读隐私政策");
    dialog.close();
    agree();
  };
  dialog.show({
    width: 320,
    parts: [policy.part],
    answers: [
      { words: "不同意并退出APP", kind: "quiet", act: refuse },
      { words: "同意", act: accept, staysOpen: true },
    ],
  });
}
