import type { OpenPage } from "../pages/openPage.ts";
import { element } from "./element.ts";
import { Prompt } from "./prompt.ts";

/** Shows pictures side by side over the whole screen. A tap closes them, two taps bring one nearer. */
export function showPictures(page: OpenPage, addresses: string[], first = 0) {
  const prompt = new Prompt(page, "full dark pictures");
  const count = element("p", { role: "status" });
  const pictures = addresses.map((address, index) => {
    const src = page.phone.resources.url(page.appId, address);
    return element("figure", {}, element("img", { src, alt: `图片 ${index + 1}`, draggable: false }));
  });
  const row = element("div", { className: "picture-row", tabIndex: 0, ariaLabel: "图片" }, ...pictures);
  const tell = () => {
    const place = Math.round(row.scrollLeft / (row.clientWidth || 1)) + 1;
    count.textContent = `${place} / ${pictures.length}`;
  };
  row.onscroll = tell;
  closeOnTap(prompt, row);
  prompt.show(row, count);
  pictures[Number(first)]?.scrollIntoView({ behavior: "instant" });
  tell();
}

const SECOND_TAP = 260;

function closeOnTap(prompt: Prompt, row: HTMLElement) {
  let timer = 0;
  row.onclick = () => {
    window.clearTimeout(timer);
    timer = window.setTimeout(() => prompt.close(), SECOND_TAP);
  };
  row.ondblclick = ({ target }) => {
    window.clearTimeout(timer);
    (target as HTMLElement).closest("figure")?.classList.toggle("near");
  };
}
