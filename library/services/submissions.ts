import { perPage, toast } from "#framework";

/** What the page has submitted and not heard of yet. */
export const underWay = perPage(() => new Set<string>());

/** Who left the page now would never hear what has become of it, and might do it again. */
export function staysForAnswer(): boolean {
  const isStaying = underWay().size > 0;
  if (isStaying) toast("正在提交，请稍候...");
  return isStaying;
}

const unanswered = perPage(() => new Set<string>());

/**
 * Tells whether an earlier try of the same got no answer, so that a refusal now may only mean that it's done. The
 * next try may come without its opinion, which the service has no more once it's handed in.
 */
export function endSubmission(submission: string, isAnswered: boolean, withoutIdea = submission): boolean {
  underWay().delete(submission);
  const wasUnanswered = unanswered().delete(submission);
  if (!isAnswered) unanswered().add(submission).add(withoutIdea);
  return wasUnanswered && isAnswered;
}
