const root = document.documentElement;
let fitted = 1;
let pinched = 1;

const apply = () => {
  root.style.zoom = String(fitted * pinched);
};

const viewport = () => document.querySelector<HTMLMetaElement>('meta[name="viewport"]')?.content ?? "";

/** A page may ask for a layout width of its own; it's then shown as wide as the view, as a phone does. */
export function watchLayoutWidth() {
  const fit = () => {
    const width = Number(/width=([\d.]+)/.exec(viewport())?.[1]);
    fitted = width && window.innerWidth ? window.innerWidth / width : 1;
    apply();
  };
  new MutationObserver(fit).observe(root, {
    childList: true,
    subtree: true,
    attributeFilter: ["content"],
  });
  window.addEventListener("resize", fit);
}

const isZoomable = () => "zoomable" in root.dataset && !viewport().includes("user-scalable=no");

const spread = ([one, other]: TouchList) =>
  Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);

/** Two fingers, or the wheel with the control key, zoom a page in a view that allows it. */
export function watchPinches() {
  let start = { spread: 0, pinched: 1 };
  const zoomTo = (next: number) => {
    pinched = Math.min(5, Math.max(1, next));
    apply();
  };
  document.addEventListener("touchstart", ({ touches }) => {
    if (touches.length === 2) start = { spread: spread(touches), pinched };
  });
  document.addEventListener(
    "touchmove",
    (event) => {
      if (event.touches.length !== 2 || !isZoomable()) return;
      event.preventDefault();
      zoomTo((start.pinched * spread(event.touches)) / start.spread);
    },
    { passive: false },
  );
  document.addEventListener(
    "wheel",
    (event) => {
      if (!event.ctrlKey || !isZoomable()) return;
      event.preventDefault();
      zoomTo(pinched * 2 ** (-event.deltaY / 300));
    },
    { passive: false },
  );
}
