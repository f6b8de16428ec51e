import type { Phone } from "./phone.ts";

/** A file of `strip/` exports one of these: a control beside the phone that sets what it would report. */
export interface StripItem {
  title: string;
  order?: number;
  /** Stays folded until somebody wants it; its element then hears "unfold". */
  isRare?: boolean;
  make(phone: Phone): HTMLElement;
}

const files = import.meta.glob<{ item: StripItem }>("../strip/*.ts", { eager: true });

export function fillStrip(phone: Phone) {
  const items = Object.values(files).map(({ item }) => item);
  items.sort((one, other) => (one.order ?? 50) - (other.order ?? 50));
  for (const item of items) {
    const group = document.createElement("details");
    group.open = !item.isRare;
    const title = document.createElement("summary");
    title.textContent = item.title;
    const controls = item.make(phone);
    group.ontoggle = () => group.open && controls.dispatchEvent(new Event("unfold"));
    group.append(title, controls);
    phone.frame.strip.append(group);
  }
}
