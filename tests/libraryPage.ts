import { Orv } from "#framework";
import { type PageParts, usePage } from "#library/page";
import { userPreference } from "#library/people/user";
import { OA_APP } from "#library/profile";
import { openBlankPage } from "./blankPage.ts";
import type { StartOptions } from "./phone.ts";

interface LibraryPageOptions extends StartOptions {
  app?: "oa" | "portal";
  /** What "userpre" holds when the page opens. */
  stored?: Record<string, unknown>;
  parts?: PageParts;
}

const named = (name: string) => () => {
  Orv.page.add(new Orv.Label({ value: name }));
  Orv.page.render();
};

/** An empty page of either app that uses the page library; the sign-in pages behind it only say their names. */
export function openLibraryPage({ app, stored = {}, parts, pages, ...options }: LibraryPageOptions = {}) {
  const build = () => {
    if (app === "oa") Orv.setCurrentAppId(OA_APP);
    for (const [key, value] of Object.entries(stored)) userPreference().put(key, value);
    usePage(parts);
    Orv.page.render();
  };
  const signIn = { "/login.html": named("OA sign-in"), "/loginSSO.html": named("unified sign-in") };
  return openBlankPage({ ...options, pages: { "/blank.html": build, ...signIn, ...pages } });
}
