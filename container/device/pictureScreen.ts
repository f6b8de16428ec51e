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
  const state = { timer: 0, isTouched: false };
  row.onclick = ({ detail }) => {
    window.clearTimeout(state.timer);
    // Of two quick taps on a small picture the first opened this viewer, and the second means nothing here.
    state.isTouched ||= detail < 2;
    if (state.isTouched) state.timer = window.setTimeout(() => prompt.close(), SECOND_TAP);
  };
  row.ondblclick = (event) => {
    window.clearTimeout(state.timer);
    if (state.isTouched) bringNearer(event);
  };
}

/** The tapped place moves to the middle of the screen. */
function bringNearer({ target, clientX, clientY }: MouseEvent) {
  const figure = (target as HTMLElement).closest("figure");
  const picture = figure?.querySelector("img");
  if (!figure || !picture) return;
  const { left, top, width, height } = picture.getBoundingClientRect();
  const [across, down] = [(clientX - left) / width, (clientY - top) / height];
  figure.classList.toggle("near");
  figure.scrollTo(
    across * picture.offsetWidth - figure.clientWidth / 2,
    down * picture.offsetHeight - figure.clientHeight / 2,
  );
}
