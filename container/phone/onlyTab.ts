/** A former page that is just closing isn't asked about: it may hold its lock for so many milliseconds more. */
const MOMENT = 400;

/**
 * Two tabs would each keep the stored data in memory and write over the other's, so only one may run. Resolves
 * once this tab is that one, which may be as soon as the other is closed; until then it offers to take over. A
 * tab that is taken over from starts afresh and so arrives at the same question.
 */
export async function becomeOnlyTab(root: HTMLElement, name: string, startAfresh = () => location.reload()) {
  // Browsers have locks only on pages from https or this machine.
  if (!navigator.locks) return;
  const waiting = new AbortController();
  const isFree = hold(name, { signal: waiting.signal }, startAfresh);
  const moment = new Promise<false>((pass) => setTimeout(() => pass(false), MOMENT));
  if (await Promise.race([isFree, moment])) return;
  const question = askToTakeOver(root);
  await Promise.race([isFree, question.isAnswered]);
  question.notice.remove();
  waiting.abort();
  if (!(await isFree)) await hold(name, { steal: true }, startAfresh);
}

/** Takes the lock for as long as the tab lives; answers whether it was to be had in time. */
function hold(name: string, options: LockOptions, onLost: () => void): Promise<boolean> {
  return new Promise((resolve) => {
    const state = { isHeld: false };
    const holding = navigator.locks.request(name, options, () => {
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
  root.replaceChildren(notice);
  const isAnswered = new Promise<unknown>((resolve) => {
    button.onclick = resolve;
  });
  return { notice, isAnswered };
}
