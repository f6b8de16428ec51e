import { signInPage } from "../signedIn.ts";

/**
 * Signs a demo account in and opens a page, to look at it: "?page=signedIn&as=uam01&open=/contact/inContactPage.html".
 * Without `open` it is the main page, without `as` the account "oa01"; `app` names another app than the portal, and
 * `params` is the JSON text of the page's parameters.
 */
export default function signedIn() {
  const asked = new URLSearchParams(location.search);
  const given = (name: string) => asked.get(name) ?? undefined;
  const params = JSON.parse(given("params") ?? "{}");
  signInPage({ as: given("as"), page: given("open"), appId: given("app"), params })();
}
