import type { PageModule } from "../pages/pageModules.ts";

/** A built file of page code; it runs once the shared modules that it names are there. */
interface CodeFile {
  shared: string[];
  run(exports: object, require: (name: string) => unknown): void;
}

type Sources = Map<string, Uint8Array<ArrayBuffer>>;
type FindModule = (file: string) => object;

/** What page code may import by name. A package gets the very modules of the built-in apps, never copies. */
const sharedModules = import.meta.glob<object>([
  "../../framework/index.ts",
  "../../library/**/*.ts",
  "!**/*.test.ts",
]);

/** The page code of one installed package, which is read when the first of its pages opens. */
export class PackageCode {
  #ready?: Promise<FindModule>;

  constructor(
    private readonly appId: string,
    private readonly sources: Sources,
  ) {}

  async load(file: string): Promise<PageModule> {
    this.#ready ??= prepare(this.appId, this.sources);
    try {
      return (await this.#ready)(file);
    } catch (error) {
      // What was missing may be there at the next attempt.
      this.#ready = undefined;
      throw error;
    }
  }
}

async function prepare(appId: string, sources: Sources): Promise<FindModule> {
  const files = await collect([...sources.keys()], (name) => readCode(appId, name, sources.get(name)!));
  const shared = await collect(new Set([...files.values()].flatMap((file) => file.shared)), loadShared);
  const modules = new Map<string, object>();
  const find = (name: string): object => {
    const known = shared.get(name) ?? modules.get(name);
    if (known) return known;
    const file = files.get(name);
    if (!file) throw new Error(`${appId} has no module ${name}`);
    const exports = {};
    // Before it runs, so that files which import each other find what there is so far.
    modules.set(name, exports);
    file.run(exports, (wanted) => find(wanted.startsWith("#") ? wanted : resolve(wanted, name)));
    return exports;
  };
  return find;
}

async function collect<T>(names: Iterable<string>, load: (name: string) => Promise<T>) {
  return new Map(await Promise.all([...names].map(async (name) => [name, await load(name)] as const)));
}

async function readCode(appId: string, name: string, source: Uint8Array<ArrayBuffer>): Promise<CodeFile> {
  // The name stands in the stack traces of the app's errors.
  const parts = [source, `\n//# sourceURL=${appId}/${name}`];
  const url = URL.createObjectURL(new Blob(parts, { type: "text/javascript" }));
  try {
    return await import(/* @vite-ignore */ url);
  } finally {
    URL.revokeObjectURL(url);
  }
}

async function loadShared(name: string) {
  const file = name === "#framework" ? "framework/index" : name.replace("#", "");
  const load = sharedModules[`../../${file}.ts`];
  if (!load) throw new Error(`this client has no ${name}`);
  return load();
}

const resolve = (wanted: string, from: string) => new URL(wanted, `package:///${from}`).pathname.slice(1);
