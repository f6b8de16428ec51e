/*
 * Plays several tabs inside one page: whoever requests the same lock name counts as a tab of its
 * own, with its own element and its own callback for losing the lock. A random name per test keeps
 * locks that earlier tests still hold out of the way.
 */
import { expect, test, vi } from "vitest";
import { becomeOnlyTab } from "./onlyTab.ts";

test("a second tab asks before it takes over, and the first one starts afresh", async () => {
  const name = `test-${crypto.randomUUID()}`;
  const [first, second] = [document.createElement("div"), document.createElement("div")];
  const lostByFirst = vi.fn();
  await becomeOnlyTab(first, name, lostByFirst);
  expect(first.textContent).toBe("");
  const taking = becomeOnlyTab(second, name, () => {});
  await vi.waitFor(() => expect(second.textContent).toContain("已在另一个标签页中打开"));
  // Asking takes nothing yet: the lock is stolen only after the click below, so the first tab must
  // still be undisturbed here.
  expect(lostByFirst).not.toHaveBeenCalled();
  second.querySelector("button")!.click();
  await taking;
  expect(second.textContent).toBe("");
  await vi.waitFor(() => expect(lostByFirst).toHaveBeenCalledOnce());
});

test("a tab that is just closing is waited for without a question", async () => {
  const name = `test-${crypto.randomUUID()}`;
  const root = document.createElement("div");
  // Held for 100 ms, less than the 400 ms that the first request waits, so the lock comes free
  // before a question is due.
  void navigator.locks.request(name, () => new Promise((done) => setTimeout(done, 100)));
  await becomeOnlyTab(root, name, () => {});
  expect(root.textContent).toBe("");
});

test("a tab that asked starts by itself once the other one is closed", async () => {
  const name = `test-${crypto.randomUUID()}`;
  const root = document.createElement("div");
  const other = new AbortController();
  const closed = new Promise<void>((done) => other.signal.addEventListener("abort", () => done()));
  void navigator.locks.request(name, () => closed);
  const becoming = becomeOnlyTab(root, name, () => {});
  await vi.waitFor(() => expect(root.textContent).toContain("已在另一个标签页中打开"));
  // Nobody clicks: the abort resolves `closed`, which frees the lock for one of the tries that
  // follow every 400 ms.
  other.abort();
  await becoming;
  expect(root.textContent).toBe("");
});
