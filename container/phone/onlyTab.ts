/** After a reload the former page may hold its lock for up to so many milliseconds. */
const MOMENT = 400;

/**
 * Two tabs would each keep the stored data in memory and write over the other's, so only one may run. Resolves
 * once this tab is that one; until then it offers to take over. A tab that is taken over from starts afresh and
 * so arrives at the same question.
 */
export async function becomeOnlyTab(root: HTMLElement, name: string, startAfresh = () => location.reload()) {
  // Browsers have locks only on pages from https or this machine.
  if (!navigator.locks) return;
  if (await hold(name, { signal: AbortSignal.timeout(MOMENT) }, startAfresh)) return;
  const question = askToTakeOver(root);
  let isOurs = false;
  while (!isOurs && !(await question.isAnsweredWithin(MOMENT))) {
    // The other tab may have been closed. One that nobody sees keeps out: the other may only be reloading.
    isOurs = !document.hidden && (await hold(name, { ifAvailable: true }, startAfresh));
  }
  question.close();
  if (!isOurs) await hold(name, { steal: true }, startAfresh);
}

/** Takes the lock for as long as the tab lives; answers whether it was to be had in time. */
function hold(name: string, options: LockOptions, onLost: () => void): Promise<boolean> {
  return new Promise((resolve) => {
    const state = { isHeld: false };
    const holding = navigator.locks.request(name, options, (lock) => {
      if (!lock) return resolve(false);
      state.isHeld = true;
      resolve(true);
      return new Promise<void>(() => {});
    });
    holding.catch(() => (state.isHeld ? onLost() : resolve(false)));
  });
}

function askToTakeOver(root: HTMLElement) {
  const notice = document.createElement("main");
  notice.className = "other-tab";
  const words = document.createElement("p");
  words.textContent = "澜启通已在另一个标签页中打开";
  const button = document.createElement("button");
  button.textContent = "在此处使用";
  notice.append(words, button);
  const former = [...root.childNodes];
  root.replaceChildren(notice);
  const answer = new Promise<true>((resolve) => {
    button.onclick = () => resolve(true);
  });
  const isAnsweredWithin = (time: number) =>
    Promise.race([answer, new Promise<false>((pass) => setTimeout(() => pass(false), time))]);
  return { close: () => root.replaceChildren(...former), isAnsweredWithin };
}
