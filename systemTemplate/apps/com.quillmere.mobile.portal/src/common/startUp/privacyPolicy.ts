import { Orv } from "#framework";
import { fill, makeBox, makeButton, makeButtonRow } from "#library/dialogParts";

/** The policy's own page, with a sign of life until it is there and a way on when it can't be had. */
function makePolicyView() {
  const view = new Orv.WebView({
    url: Orv.getClientConfig().privacyPolicyAddress,
    width: "100%",
    height: "100%",
  });
  const wait = new Orv.Progress({ width: 30, height: 30 });
  const failure = new Orv.Label({
    value: "隐私政策加载失败，点击重试",
    color: "#0C8760",
    fontSize: 16,
    display: "none",
  });
  const cover = new Orv.Panel({
    width: "100%",
    height: "100%",
    position: "relative",
    top: 0,
    left: 0,
    hAlign: "center",
    vAlign: "middle",
    backgroundColor: "#FFFFFF",
  });
  const show = (state: "waiting" | "failed" | "ready") => {
    wait.setDisplay(state === "waiting");
    failure.setDisplay(state === "failed");
    cover.setDisplay(state !== "ready");
  };
  view.onFinished(() => {
    view.execute("forbidCopying()");
    show("ready");
  });
  view.onFailure(() => show("failed"));
  failure.addEvent("onClick", () => {
    show("waiting");
    view.refresh();
  });
  return fill(new Orv.Panel({ width: "100%", height: "-1" }), [view, fill(cover, [wait, failure])]);
}

/** Asks the user to accept the privacy policy; only the two buttons answer. */
export function askForConsent(agreeAction: () => void, cancelAction: () => void) {
  const privacyPolicyDialog = new Orv.CustomDialog({ canceledOnBackkeyPress: "false" });
  const cancel = makeButton("不同意并退出APP", "grey");
  const agree = makeButton("同意");
  for (const [{ panel }, act] of [
    [cancel, cancelAction],
    [agree, agreeAction],
  ] as const) {
    panel.addEvent("onClick", () => {
      privacyPolicyDialog.close();
      act();
    });
  }
  privacyPolicyDialog.setView(
    makeBox({ width: 320, height: 480 }, makePolicyView(), makeButtonRow(320, cancel, agree)),
  );
  privacyPolicyDialog.show();
}
