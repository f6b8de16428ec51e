import { expect, onTestFinished, test } from "vitest";
import source from "./worker.js?raw";

const scope = `${location.origin}/kept/`;

type Answer = { status?: number; body: string };
type Listener = (event: object) => void;

const digestOf = async (text: string) => {
  const bytes = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text)));
  return `sha256-${btoa(String.fromCharCode(...bytes))}`;
};

/** A worker of its own version with the browser's real store, and a network that answers what the test says. */
async function startWorker(files: Record<string, string>, network: { answer?: (file: string) => Answer }) {
  const digests = await Promise.all(
    Object.entries(files).map(async ([name, text]) => [name, await digestOf(text)]),
  );
  const listeners = new Map<string, Listener>();
  const surroundings = {
    registration: { scope },
    caches,
    clients: { claim: async () => {} },
    skipWaiting: async () => {},
    addEventListener: (name: string, listener: Listener) => listeners.set(name, listener),
    fetch: async (asked: string | Request, { integrity }: RequestInit = {}) => {
      const url = typeof asked === "string" ? asked : asked.url;
      const answer = network.answer?.(url.slice(scope.length));
      if (!answer) throw new TypeError("no network");
      // The browser compares the digest itself.
      const found = await fetch(URL.createObjectURL(new Blob([answer.body])), { integrity });
      return new Response(await found.text(), { status: answer.status });
    },
  };
  const code = source.replace("FILES = {}", `FILES = ${JSON.stringify(Object.fromEntries(digests))}`);
  const text = `export function run({ ${Object.keys(surroundings)} }) {${code}}`;
  const module = URL.createObjectURL(new Blob([text], { type: "text/javascript" }));
  (await import(/* @vite-ignore */ module)).run(surroundings);
  const raise = async (name: string, event: object = {}) => {
    let outcome: unknown;
    const take = (promise: unknown) => {
      outcome = promise;
    };
    listeners.get(name)!({ ...event, waitUntil: take, respondWith: take });
    return outcome;
  };
  return {
    installs: () => raise("install"),
    hearsOf: (runningCode: string) => raise("message", { data: scope + runningCode }),
    /** What a page gets for a file; nothing when the worker leaves it to the browser. */
    reads: async (file: string) => {
      const answer = (await raise("fetch", { request: new Request(scope + file) })) as Response | undefined;
      return answer?.text();
    },
  };
}

const clearStore = async () => {
  for (const name of await caches.keys()) await caches.delete(name);
};

const first = { "": "<p>one", "assets/main-1.js": "one()", "a.png": "red" };
const second = { "": "<p>two", "assets/main-2.js": "two()", "a.png": "blue" };
const serve = (files: Record<string, string>) => (file: string) =>
  file in files ? { body: files[file] } : { status: 404, body: "" };

test.each<[string, Answer | undefined]>([
  ["a hotel's own page", { body: "<h1>Welcome" }],
  ["a gateway's fault", { status: 502, body: "<h1>Bad gateway" }],
  ["no answer", undefined],
])("%s is never kept as a file, and doesn't keep the phone from starting", async (_name, wrong) => {
  onTestFinished(clearStore);
  const network = { answer: (() => wrong) as ((file: string) => Answer) | undefined };
  const worker = await startWorker(first, network);
  await expect(worker.installs()).rejects.toThrow();
  await worker.reads("assets/main-1.js").catch(() => {});
  network.answer = serve(first);
  expect(await worker.reads("assets/main-1.js")).toBe("one()");
  await worker.installs();
  network.answer = (() => wrong) as typeof network.answer;
  for (const [file, text] of Object.entries(first)) expect(await worker.reads(file)).toBe(text);
  expect(await worker.reads("services/mail")).toBeUndefined();
});

test("after an update the former files stay for the open page, until the phone runs the new version", async () => {
  onTestFinished(clearStore);
  const network = { answer: serve(first) };
  await (await startWorker(first, network)).installs();
  network.answer = serve(second);
  const worker = await startWorker(second, network);
  await worker.installs();
  await worker.hearsOf("assets/main-1.js");
  expect([await worker.reads(""), await worker.reads("a.png")]).toEqual(["<p>two", "blue"]);
  expect(await worker.reads("assets/main-1.js")).toBe("one()");
  await worker.hearsOf("assets/main-2.js");
  expect(await worker.reads("assets/main-1.js")).toBe("");
  expect(await worker.reads("assets/main-2.js")).toBe("two()");
});
