/** Compiled but never run: the check fails as soon as one of these mistakes is no longer noticed. */
import { Orv } from "#framework";

export function misspell() {
  const look = { width: "100%" };
  // @ts-expect-error: the setting is `value`
  const label = new Orv.Label({ ...look, vlaue: "x" });
  // @ts-expect-error: the event is "onClick"
  label.addEvent("onClik", () => {});
  // @ts-expect-error: only pages load
  label.addEvent("onLoad", () => {});
}
