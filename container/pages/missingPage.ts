import type { Phone } from "../phone/phone.ts";
import type { OpenPage } from "./openPage.ts";

/** Says in the apps' own words that something isn't there yet. */
export function makeMissingNote({ resources, apps }: Phone) {
  const picture = document.createElement("img");
  picture.src = resources.url(apps.entryAppId, "/images/main/develop.png");
  picture.alt = "";
  const text = document.createElement("p");
  text.textContent = "敬请期待";
  const box = document.createElement("div");
  box.className = "missing-page fill-width fill-height";
  box.append(picture, text);
  return box;
}

/** Stands in for a page that no app of this phone has yet. */
export function showMissingPage(page: OpenPage) {
  const back = document.createElement("button");
  back.className = "missing-back";
  back.textContent = "返回";
  back.onclick = () => page.phone.stack.goBack(page, {});
  const box = makeMissingNote(page.phone);
  box.append(back);
  page.element.append(box);
}
