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

/** Stands in for a page that no app of this phone has yet, below a title bar like theirs. */
export function showMissingPage(page: OpenPage) {
  const { resources, apps, stack } = page.phone;
  const arrow = document.createElement("img");
  arrow.src = resources.url(apps.entryAppId, "/images/widgets/nav/common_back.png");
  arrow.alt = "";
  const back = document.createElement("button");
  back.append(arrow, "返回");
  back.onclick = () => stack.goBack(page, {});
  const bar = document.createElement("header");
  bar.className = "missing-bar";
  bar.append(back);
  page.element.append(bar, makeMissingNote(page.phone));
}
