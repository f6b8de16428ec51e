/*
 * Makes two buttons for a supervised item, one that follows it or stops that, and one that urges
 * its handlers with a message. Both send through submitSupervision and change what they remember
 * according to the answer.
 */
import { toast } from "#framework";
import { makeDialog } from "#library/looks/dialogParts";
import { diyAlert } from "#library/looks/dialogs";
import { picture, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { makeTextArea } from "#library/looks/textArea";
import { isFailure } from "#library/services/askOa";
import { readOrgId, readUserId, submitSupervision } from "./service.ts";

function makeButton(icon: string, words: string, backgroundColor: string, onClick: () => void) {
  const label = text(words, { ...font.title, color: color.onColor, marginLeft: 8 });
  const button = row(
    { height: rowHeight.tap, hAlign: "center", cornerRadius: corner.card, backgroundColor, onClick },
    picture(icon, 20),
    label,
  );
  return { button, label };
}

/** Follows the item, or stops that. */
export function makeFollowButton(id: string, isFollowedNow: boolean) {
  // Holds what the server last confirmed, not what was last tapped.
  const state = { isFollowed: isFollowedNow };
  const show = () => {
    label.setValue(state.isFollowed ? "取消关注" : "关注");
    button.setBackgroundColor(state.isFollowed ? color.unfollow : color.follow);
  };
  const change = () => {
    const isFollowed = !state.isFollowed;
    const fields = { userId: readUserId(), id, status: isFollowed ? "add" : "delete", orgId: readOrgId() };
    // The button changes only after a result of true, given as a boolean or as a string. Any other
    // answer leaves it as it was, so the next tap sends the same wish again.
    const read = ({ result }: { result?: unknown }) => {
      if (String(result) !== "true") return diyAlert("督办关注数据异常");
      state.isFollowed = isFollowed;
      show();
      toast(isFollowed ? "已关注该事项" : "已取消关注");
    };
    submitSupervision("TARNOA_POST_SUP_FOCUS", fields, read, () => diyAlert("连接至OA异常，请检查网络"));
  };
  const { button, label } = makeButton("/images/supervise/sup_attention.png", "", color.follow, change);
  show();
  return button;
}

const USUAL_WORDS = "请尽快办理！";

/** Reminds those who handle the item, in words that the person can change. */
export function makeUrgeButton(id: string) {
  const dialog = makeDialog({ canceledOnTouchOutside: "true" });
  const state = { words: USUAL_WORDS };
  const send = (msg: string) => {
    // What didn't arrive stands there again.
    state.words = msg;
    const fail = () => toast("发送失败，请检查网络！");
    const read = (answer: { msg?: string }) => {
      // A refusal is treated like a lost connection: the person's words stay in the state for the
      // next try. Only success brings the usual words back.
      if (isFailure(answer)) return fail();
      state.words = USUAL_WORDS;
      if (answer.msg) toast(answer.msg);
    };
    const fields = { id, userId: readUserId(), msg, orgId: readOrgId() };
    submitSupervision("TARNOA_POST_SUPURGE", fields, read, fail);
  };
  // The text area is made anew for each opening and filled from the state, so it shows the usual
  // words or those that failed to arrive.
  const ask = () => {
    const { input, read } = makeTextArea("", 88);
    input.setValue(state.words);
    const confirm = () => {
      const msg = read();
      // Blank words are refused while the dialog is still open. That is why its answer has
      // staysOpen and confirm closes the dialog itself.
      if (!msg.trim()) return toast("请填写催办意见");
      dialog.close();
      send(msg);
    };
    dialog.show({
      message: "请填写催办意见：",
      parts: [row({ padding: [0, 20], paddingBottom: 20 }, input)],
      answers: [
        { words: "取消", kind: "quiet" },
        { words: "确定", staysOpen: true, act: confirm },
      ],
    });
  };
  return makeButton("/images/supervise/sup_urge.png", "催办", color.urge, ask).button;
}
