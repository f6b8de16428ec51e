import type { Phone } from "../phone/phone.ts";
import type { OpenPage } from "./openPage.ts";

/** Stands in for what isn't written yet, in the apps' own words, or for what couldn't be fetched: then with a way to try again. */
export function makeMissingNote({ resources, apps }: Phone, retry?: () => void) {
  const box = document.createElement("div");
  box.className = "missing-page fill-width fill-height";
  if (retry) {
    const button = document.createElement("button");
    button.textContent = "页面加载失败，点击重试";
    button.onclick = retry;
    box.append(button);
    return box;
  }
  const picture = document.createElement("img");
  picture.src = resources.url(apps.entryAppId, "/images/main/develop.png");
  picture.alt = "";
  const text = document.createElement("p");
  text.textContent = "敬请期待";
  box.append(picture, text);
  return box;
}

/** The same for a whole page, below a title bar like those of the apps. */
export function showMissingPage(page: OpenPage, retry?: () => void) {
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
  page.element.append(bar, makeMissingNote(page.phone, retry));
}
