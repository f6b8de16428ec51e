import type { OpenPage } from "./openPage.ts";

/** Stands in for a page that no app of this phone has yet. */
export function showMissingPage(page: OpenPage) {
  const back = document.createElement("button");
  back.className = "missing-back";
  back.textContent = "返回";
  back.onclick = () => page.phone.stack.goBack(page, {});
  const text = document.createElement("p");
  text.textContent = "敬请期待";
  const box = document.createElement("div");
  box.className = "missing-page";
  box.append(text, back);
  page.element.append(box);
}
