/** A page's file exports one function that builds the page; `includes` names the pages it runs inside itself. */
export interface PageModule {
  default?: () => void;
  includes?: string[];
}

type Load = () => Promise<PageModule>;
type Start = () => void;

/** With these the apps begin. */
const firstPages = import.meta.glob<PageModule>("../../systemTemplate/apps/*/src/index.ts");

/** Finds page code by its address: "/main/mainPage.html" is the file main/mainPage.ts of its app. */
export class PageModules {
  /** Pages of installed packages. They go before those of the same address that came with the client. */
  #added = new Map<string, Load>();
  #started = new Map<string, Start>();
  #files: Record<string, Load> = firstPages;

  add(appId: string, path: string, load: Load) {
    this.#added.set(appId + path, load);
    this.#started.delete(appId + path);
  }

  /** Forgets all added pages of an app; those that are open live on. */
  removeApp(appId: string) {
    for (const known of [this.#added, this.#started]) {
      for (const address of known.keys()) if (address.startsWith(`${appId}/`)) known.delete(address);
    }
  }

  /** Gets the list of all pages; who needs it hears of a failure. */
  async prepare() {
    await this.#prepareFiles().catch(() => {});
  }

  /** Asked for once: the browser draws the old page again before it answers, even when it has the list. */
  async #prepareFiles() {
    if (this.#files === firstPages) this.#files = (await import("./pageFiles.ts")).pageFiles;
  }

  /** Gets the code of all pages, one at a time while the phone rests, so that the first tap on each finds it there. */
  async loadAtRest(isWanted: () => boolean) {
    for (const file of Object.keys(this.#files)) {
      await new Promise<unknown>((rests) => requestIdleCallback(rests));
      if (!isWanted()) return;
      const [, appId, path] = /\/apps\/([^/]+)\/src(.+)\.ts$/.exec(file)!;
      await this.load(appId!, `${path}.html`).catch(() => {});
    }
  }

  /** Gets a page's code on its way; who needs it hears of a failure. */
  fetch(appId: string, path: string) {
    this.#find(appId, path)
      .then((load) => load?.())
      .catch(() => {});
  }

  async #find(appId: string, path: string): Promise<Load | undefined> {
    const file = `../../systemTemplate/apps/${appId}/src${path.replace(/\.html$/, ".ts")}`;
    const known = this.#added.get(appId + path) ?? this.#files[file];
    if (known) return known;
    await this.#prepareFiles();
    return this.#files[file];
  }

  /** The function that builds the page; nothing when the app has no such page, and an error when it can't be had. */
  async load(appId: string, path: string): Promise<Start | undefined> {
    const known = this.#started.get(appId + path);
    if (known) return known;
    const added = this.#added.get(appId + path);
    const load = await this.#find(appId, path);
    const module = await load?.();
    if (!module?.default) return undefined;
    await Promise.all((module.includes ?? []).map((included) => this.load(appId, included)));
    // A package that was installed meanwhile has brought its own.
    if (this.#added.get(appId + path) === added) this.#started.set(appId + path, module.default);
    return module.default;
  }

  /** As `load`, for code that can't wait. */
  loaded(appId: string, path: string): Start | undefined {
    return this.#started.get(appId + path);
  }
}
