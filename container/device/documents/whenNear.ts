/** Runs when what stands in a document comes near the screen, once. */
export function whenNear(target: Element, act: () => void) {
  const watcher = new IntersectionObserver(
    ([entry]) => {
      if (!entry?.isIntersecting) return;
      watcher.disconnect();
      act();
    },
    { root: target.closest(".document-scroller"), rootMargin: "1000px" },
  );
  watcher.observe(target);
}
