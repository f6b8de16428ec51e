import { Orv } from "#framework";
import { userPreference } from "#library/people/user";
import { uamconf } from "#library/services/servers";
import { type StartOptions, startPhone } from "./phone.ts";

interface UsedPhoneOptions extends StartOptions {
  /** What "userpre" holds. */
  stored?: Record<string, unknown>;
  /** Stores more, as page code does. */
  prepare?: () => void;
}

/**
 * A phone on which the portal has run before: the unified-authentication addresses are known, which only the
 * entry page writes, and what a former sign-in stored. It opens the page that a test is about.
 */
export async function startUsedPhone({ page, params, stored = {}, prepare, ...options }: UsedPhoneOptions) {
  const pages = { "/before.html": () => Orv.page.render(), ...options.pages };
  const person = await startPhone({ ...options, pages, page: "/before.html" });
  const { stack, apps } = person.phone;
  const before = stack.top!;
  before.world.run(() => {
    Orv.uam.setIfUrl(uamconf());
    for (const [key, value] of Object.entries(stored)) userPreference().put(key, value);
    prepare?.();
  });
  stack.open(options.appId ?? apps.entryAppId, { url: page ?? "/index.html", params }, [before]);
  await person.settles();
  return person;
}
