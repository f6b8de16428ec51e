/*
 * Draws one answer to a guest book message, with the organisation, stars, text and date. A rating
 * goes to the service together with the numbers of the answer and of the message, and the stars
 * are told the new score only once the service has accepted it.
 */
import { toast } from "#framework";
import type { GuestBookAnswer } from "#library/intranetPages";
import { diyAlert } from "#library/looks/dialogs";
import { column, row, text } from "#library/looks/layout";
import { color, corner, font, rowHeight } from "#library/looks/look";
import { failureWords } from "#library/services/requests";
import { submitToIntranet } from "../service/requests.ts";
import { withSite } from "../service/session.ts";
import { makeStars } from "./stars.ts";

/** An answer of an organisation. Whoever wrote the message says with stars how it helped them. */
export function makeAnswer(answer: GuestBookAnswer, guestBookId: string | number) {
  const { replyId, replyOrgName, replyContent, replyDateTime, replyScore } = answer;
  // Refers to `stars`, which is created below with this very function, so it can only run after
  // that.
  const rate = (score: number) => {
    const show = () => {
      stars.show(score);
      toast("评价成功");
    };
    // Without a code nothing is said. Code "-1" with a reason gives both the short toast and a
    // dialog with the service's own words; other codes give the toast alone.
    const fail = (code?: string, reason?: string) => {
      if (code) toast(failureWords(code, "评价失败"));
      if (reason && code === "-1") diyAlert(reason);
    };
    submitToIntranet(
      "GUESTBOOKREPLYSCOREURL",
      withSite({ replyScore: score, replyId, guestBookId }),
      show,
      fail,
    );
  };
  // A score that is missing or not a number becomes 0, and one that comes as text, such as "4",
  // becomes the number 4.
  const stars = makeStars(Number(replyScore) || 0, rate);
  return column(
    { marginTop: 12, padding: [4, 12], cornerRadius: corner.card, backgroundColor: color.ground },
    row(
      { minHeight: rowHeight.tap },
      text(`${replyOrgName ?? ""}回复：`, { ...font.body, color: color.red, width: "-1" }),
      stars.panel,
    ),
    text(replyContent, { width: "100%", textlineSpacing: 3 }),
    text(`回复日期：${replyDateTime ?? ""}`, { ...font.note, width: "100%", marginTop: 8, marginBottom: 8 }),
  );
}
