import { isTrue, units } from "./layout.ts";
import { NativeListView } from "./nativeListView.ts";
import type { Item } from "./rowTemplate.ts";
import { swallowClick } from "./touch.ts";

const SLOP = 6;

/** Cells in columns, which the user can drag into another order while the page allows it. */
export class NativeDragGridView extends NativeListView {
  get #canDrag() {
    return isTrue(this.content.isEnableDragGrid);
  }

  override look() {
    const { classes, style } = super.look();
    const { column, itemHeight, itemWidth } = this.content;
    const width = units(itemWidth) ? `${units(itemWidth)}px` : "1fr";
    const columns = units(column) || "auto-fill";
    const height = units(itemHeight) ? `${units(itemHeight)}px` : "auto";
    return {
      classes: `${classes} drag-grid`,
      style: `${style}--columns:repeat(${columns},${width});--cell-height:${height};`,
    };
  }

  override fill() {
    super.fill();
    const { element } = this.rows;
    element.addEventListener("pointerdown", (event) => this.#press(event));
    // Or the browser would take the finger for scrolling; dragging may be allowed only after it has come down.
    element.addEventListener(
      "touchmove",
      (event) => this.#canDrag && event.cancelable && event.preventDefault(),
      {
        passive: false,
      },
    );
  }

  #press({ target, clientX, clientY }: PointerEvent) {
    const cell = (target as Element).closest<HTMLElement>(".slab > *");
    if (!cell) return;
    let from = { x: clientX, y: clientY };
    let isDragging = false;
    const move = (event: PointerEvent) => {
      isDragging ||= this.#canDrag && Math.hypot(event.clientX - from.x, event.clientY - from.y) > SLOP;
      if (!isDragging) return;
      cell.classList.add("moving");
      const before = cell.getBoundingClientRect();
      // On a real phone a unit is more than a pixel.
      const scale = before.width / cell.offsetWidth;
      this.#moveTo(cell, document.elementFromPoint(event.clientX, event.clientY));
      const after = cell.getBoundingClientRect();
      from = { x: from.x + after.left - before.left, y: from.y + after.top - before.top };
      cell.style.translate = `${(event.clientX - from.x) / scale}px ${(event.clientY - from.y) / scale}px`;
    };
    const end = () => {
      window.removeEventListener("pointermove", move);
      for (const name of ["pointerup", "pointercancel"]) window.removeEventListener(name, end);
      cell.classList.remove("moving");
      cell.style.translate = "";
      if (isDragging) swallowClick();
    };
    window.addEventListener("pointermove", move);
    for (const name of ["pointerup", "pointercancel"]) window.addEventListener(name, end);
  }

  /** Puts a cell in the place of the one that it's held over. */
  #moveTo(cell: HTMLElement, over: Element | null) {
    const [from, to] = [
      this.rows.indexOf(cell),
      this.rows.indexOf(this.element.contains(over) ? over : null),
    ];
    if (to >= 0 && from !== to) this.rows.move(from, to);
  }

  setEnableDragGrid(isEnabled: unknown) {
    this.content.isEnableDragGrid = isEnabled;
  }
  addItem(item: Item) {
    this.rows.append([item]);
  }
  removeItem(index: number | string) {
    this.setItems(this.rows.items.filter((_item, place) => place !== Number(index)));
  }
}
