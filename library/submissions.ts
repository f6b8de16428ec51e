import { perPage, toast } from "#framework";

/** What the page has submitted and not heard of yet. */
export const underWay = perPage(() => new Set<string>());

/** Who left the page now would never hear what has become of it, and might do it again. */
export function staysForAnswer(): boolean {
  const isStaying = underWay().size > 0;
  if (isStaying) toast("正在提交，请稍候...");
  return isStaying;
}
