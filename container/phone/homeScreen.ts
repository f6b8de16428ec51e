import type { Phone } from "./phone.ts";

/** What lies behind the app: its icon, from which it starts again. */
export function fillHomeScreen(phone: Phone) {
  const { appId, appName, icon } = phone.apps.config(phone.apps.entryAppId)!;
  const picture = document.createElement("img");
  picture.src = phone.resources.url(appId, icon);
  picture.alt = "";
  const button = document.createElement("button");
  button.className = "app-icon";
  button.append(picture, appName);
  button.onclick = () => phone.comeBack();
  phone.frame.home.append(button);
}
