import type { PageModule } from "../pages/pageModules.ts";

/** A built file of page code, which asks for the modules that it imports. */
interface CodeFile {
  run(exports: object, require: (name: string) => unknown): void;
}

type Sources = Map<string, Uint8Array<ArrayBuffer>>;
type FindModule = (file: string) => object;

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
  const reading = [...sources].map(
    async ([name, source]) => [name, await readCode(appId, name, source)] as const,
  );
  const files = new Map(await Promise.all(reading));
  const { findShared } = await import("./sharedModules.ts");
  const modules = new Map<string, object>();
  const find = (name: string): object => {
    const known = modules.get(name);
    if (known) return known;
    const file = files.get(name);
    if (!file) throw new Error(`${appId} has no module ${name}`);
    const exports = {};
    // Before it runs, so that files which import each other find what there is so far.
    modules.set(name, exports);
    file.run(exports, (wanted) =>
      wanted.startsWith("#") ? findShared(wanted) : find(resolve(wanted, name)),
    );
    return exports;
  };
  return find;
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

const resolve = (wanted: string, from: string) => new URL(wanted, `package:///${from}`).pathname.slice(1);
