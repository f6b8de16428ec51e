/*
 * Runs the text of the offline worker as a plain function inside the test page, so that the tests
 * can play server, disk and restart. `startWorker` hands the worker its globals, `raise` gives
 * events to its listeners and waits for the promise they hand back, and `serve` makes a server out
 * of a record of files. Workers started without a store of their own share the browser's cache
 * storage, so a second `startWorker` acts like a restart. The tests empty that storage when they
 * end.
 */
import { expect, onTestFinished, test } from "vitest";
import source from "./worker.js?raw";

/**
 * Ends with a slash, so cutting its length off a URL leaves the bare file name: `a.png` for a
 * picture, and the empty name for the start page.
 */
const scope = `${location.origin}/kept/`;

type Answer = { status?: number; body: string };
type Listener = (event: object) => void;

/**
 * Gives the form that `integrity` takes: the algorithm, a dash, and the digest's bytes in base64.
 */
const digestOf = async (text: string) => {
  const bytes = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text)));
  return `sha256-${btoa(String.fromCharCode(...bytes))}`;
};

type Network = { answer?: (file: string) => Answer | undefined };

/** The worker with the browser's real store, and a network that answers what the test says. */
async function startWorker(network: Network, store: Pick<CacheStorage, "open"> = caches) {
  const listeners = new Map<string, Listener>();
  const surroundings = {
    registration: { scope },
    caches: store,
    clients: { claim: async () => {} },
    console: { warn: () => {} },
    addEventListener: (name: string, listener: Listener) => listeners.set(name, listener),
    fetch: async (asked: string | Request, { integrity }: RequestInit = {}) => {
      const url = typeof asked === "string" ? asked : asked.url;
      const answer = network.answer?.(url.slice(scope.length));
      // A browser's `fetch` rejects with a TypeError when there is no connection, whereas a bad
      // status still resolves.
      if (!answer) throw new TypeError("no network");
      // The browser compares the digest itself.
      const found = await fetch(URL.createObjectURL(new Blob([answer.body])), { integrity });
      // Without a status in the answer, the response gets the default of 200.
      return new Response(await found.text(), { status: answer.status });
    },
  };
  // The keys become destructured parameters, which hide the browser's globals of the same names
  // from the source. A global that isn't listed above would be the test page's real one.
  const text = `export function run({ ${Object.keys(surroundings)} }) {${source}}`;
  const module = URL.createObjectURL(new Blob([text], { type: "text/javascript" }));
  (await import(/* @vite-ignore */ module)).run(surroundings);
  // Returning the promise makes the caller wait until the work given to `waitUntil` or
  // `respondWith` has ended, and fail if it fails. If a listener calls neither, the outcome is
  // undefined.
  const raise = async (name: string, event: object) => {
    let outcome: unknown;
    const take = (promise: unknown) => {
      outcome = promise;
    };
    listeners.get(name)!({ ...event, waitUntil: take, respondWith: take });
    return outcome;
  };
  return {
    /** A page that runs this code has started; answers what the worker tells it. */
    async hearsOf(runningCode: string) {
      const told: unknown[] = [];
      const page = { postMessage: (news: unknown) => told.push(news) };
      await raise("message", { data: scope + runningCode, source: page });
      return told;
    },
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

/**
 * `a.png` keeps its name while its contents change, but the scripts change their names: an update
 * has to handle both.
 */
const first = { "": "<p>one", "assets/main-1.js": "one()", "a.png": "red" };
const second = { "": "<p>two", "assets/main-2.js": "two()", "a.png": "blue" };

/** A server with these files and their list. */
async function serve(files: Record<string, string>) {
  const digests = Object.entries(files).map(async ([name, text]) => [name, await digestOf(text)]);
  const list = JSON.stringify(Object.fromEntries(await Promise.all(digests)));
  const all: Record<string, string> = { ...files, "files.json": list };
  return (file: string): Answer => (file in all ? { body: all[file] } : { status: 404, body: "" });
}

test.each<[string, Answer | undefined]>([
  ["a hotel's own page", { body: "<h1>Welcome" }],
  ["a gateway's fault", { status: 502, body: '{"":"fault"}' }],
  ["no answer", undefined],
])("%s is never kept as a file, and doesn't keep the phone from starting", async (_name, wrong) => {
  onTestFinished(clearStore);
  const right = await serve(first);
  // The list arrives intact and only the files go wrong, so the worker knows the names under which
  // a wrong answer could be kept.
  const network: Network = { answer: (file) => (file === "files.json" ? right(file) : wrong) };
  const worker = await startWorker(network);
  await worker.hearsOf("assets/main-1.js");
  await worker.reads("assets/main-1.js").catch(() => {});
  network.answer = right;
  expect(await worker.reads("assets/main-1.js")).toBe("one()");
  await worker.hearsOf("assets/main-1.js");
  // Now the list is wrong too, so the right texts can only come from the store that the first
  // worker filled.
  network.answer = () => wrong;
  const next = await startWorker(network);
  await next.hearsOf("assets/main-1.js");
  for (const [file, text] of Object.entries(first)) expect(await next.reads(file)).toBe(text);
  expect(await next.reads("services/mail")).toBeUndefined();
});

test("after an update the former files stay for the open page, until the phone runs the new version", async () => {
  onTestFinished(clearStore);
  const network: Network = { answer: await serve(first) };
  const worker = await startWorker(network);
  expect(await worker.hearsOf("assets/main-1.js")).toEqual([]);
  network.answer = await serve(second);
  // The server's list no longer names the script that this page runs, so the page is told.
  expect(await worker.hearsOf("assets/main-1.js")).toEqual(["renewed"]);
  expect([await worker.reads(""), await worker.reads("a.png")]).toEqual(["<p>two", "blue"]);
  expect(await worker.reads("assets/main-1.js")).toBe("one()");
  expect(await worker.hearsOf("assets/main-2.js")).toEqual([]);
  // The empty text is the body of the server's 404: the store has let go of the file, and the
  // question reached the network.
  expect(await worker.reads("assets/main-1.js")).toBe("");
  expect(await worker.reads("assets/main-2.js")).toBe("two()");
});

test("a disk that fails leaves the phone to the network, and one that is full costs no second transfer", async () => {
  onTestFinished(clearStore);
  const right = await serve(first);
  const asked: string[] = [];
  const network: Network = {
    answer(file) {
      asked.push(file);
      return right(file);
    },
  };
  const fail = () => Promise.reject(new Error("the disk fails"));
  const failing = await startWorker(network, { open: fail });
  expect(await failing.reads("assets/main-1.js")).toBe("one()");

  await (await startWorker(network)).hearsOf("assets/main-1.js");
  const cache = await caches.open("files");
  // With its entry gone, the read below has to go to the network, and then meets a `put` that
  // fails.
  await cache.delete(`${scope}assets/main-1.js`);
  // `match` is bound because a native method needs its own cache as `this`.
  const full = { match: cache.match.bind(cache), put: fail } as unknown as Cache;
  const worker = await startWorker(network, { open: async () => full });
  asked.length = 0;
  expect(await worker.reads("assets/main-1.js")).toBe("one()");
  expect(asked).toEqual(["assets/main-1.js"]);
});
