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
    // Or the browser would take the finger for scrolling. Dragging may be allowed only after it has come down, and
    // its moves go to what it has touched even when that is no longer there.
    const keepFinger = (event: Event) => this.#canDrag && event.cancelable && event.preventDefault();
    element.addEventListener(
      "touchstart",
      ({ target }) => target?.addEventListener("touchmove", keepFinger, { passive: false }),
      { passive: true },
    );
  }

  #press({ target, clientX, clientY }: PointerEvent) {
    let cell = (target as Element).closest<HTMLElement>(".slab > *");
    let index = this.rows.indexOf(cell);
    if (index < 0) return;
    let from = { x: clientX, y: clientY };
    let isDragging = false;
    const move = (event: PointerEvent) => {
      isDragging ||= this.#canDrag && Math.hypot(event.clientX - from.x, event.clientY - from.y) > SLOP;
      // A long press may have drawn the cells anew, with the marks of an edit.
      if (!cell?.isConnected) cell = this.rows.rowAt({ row: index }) ?? null;
      if (!isDragging || !cell) return;
      event.preventDefault();
      cell.classList.add("moving");
      const before = cell.getBoundingClientRect();
      // On a real phone a unit is more than a pixel.
      const scale = before.width / cell.offsetWidth;
      index = this.#moveTo(index, document.elementFromPoint(event.clientX, event.clientY));
      const after = cell.getBoundingClientRect();
      from = { x: from.x + after.left - before.left, y: from.y + after.top - before.top };
      cell.style.translate = `${(event.clientX - from.x) / scale}px ${(event.clientY - from.y) / scale}px`;
    };
    const end = () => {
      window.removeEventListener("pointermove", move);
      for (const name of ["pointerup", "pointercancel"]) window.removeEventListener(name, end);
      cell?.classList.remove("moving");
      if (cell) cell.style.translate = "";
      if (isDragging) swallowClick();
    };
    window.addEventListener("pointermove", move);
    for (const name of ["pointerup", "pointercancel"]) window.addEventListener(name, end);
  }

  /** Puts a cell in the place of the one that it's held over, and tells where it lies then. */
  #moveTo(from: number, over: Element | null) {
    const to = this.rows.indexOf(this.element.contains(over) ? over : null);
    if (to < 0 || from === to) return from;
    this.rows.move(from, to);
    return to;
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
