import type { PageError } from "#framework/messages";
import { nameTruePlaces } from "../phone/truePlaces.ts";
import type { OpenPage } from "./openPage.ts";

/** Where an error happened, without the address that this client was loaded from. */
function placeIn(stack = "") {
  const places = import.meta.env.DEV ? nameTruePlaces(stack) : stack;
  return /(?:\w+:\/\/[^/\s]+\/)?([^\s()?:]+)(?:\?[^\s():]*)?:(\d+):\d+/.exec(places) ?? [];
}

/** An uncaught error in the form in which page code shows and reports it. */
export function describeError(page: OpenPage, error: unknown): PageError {
  const { jsDebugEnable, debugServerUrl } = page.phone.apps.clientConfig;
  const [, file, line] = placeIn((error as Error | undefined)?.stack);
  return {
    currAppId: page.appId,
    url: page.path,
    line: Number(line ?? 0),
    jsDebugEnable,
    msg: error instanceof Error ? error.message : String(error),
    src: file ? `${file}:${line}` : "",
    action: debugServerUrl || undefined,
  };
}
