/** A page's file exports one function that builds the page; `includes` names the pages it runs inside itself. */
export interface PageModule {
  default?: () => void;
  includes?: string[];
}

type Load = () => Promise<PageModule>;
type Start = () => void;

const files = import.meta.glob<PageModule>([
  "../../systemTemplate/apps/*/src/**/*.ts",
  "!../../systemTemplate/apps/*/src/**/*.{test,measure,web}.ts",
]);

/** Finds page code by its address: "/main/mainPage.html" is the file main/mainPage.ts of its app. */
export class PageModules {
  #sources = new Map<string, Load>();
  #started = new Map<string, Start>();

  constructor() {
    for (const [file, load] of Object.entries(files)) {
      const [, appId, page] = /apps\/([^/]+)\/src(\/.*)\.ts$/.exec(file)!;
      this.add(appId, `${page}.html`, load);
    }
  }

  add(appId: string, path: string, load: Load) {
    this.#sources.set(appId + path, load);
    this.#started.delete(appId + path);
  }

  /** Forgets all pages of an app; those that are open live on. */
  removeApp(appId: string) {
    for (const known of [this.#sources, this.#started]) {
      for (const address of known.keys()) if (address.startsWith(`${appId}/`)) known.delete(address);
    }
  }

  has(appId: string, path: string) {
    return this.#sources.has(appId + path);
  }

  /** Gets a page's code on its way; who needs it hears of a failure. */
  fetch(appId: string, path: string) {
    this.#sources
      .get(appId + path)?.()
      .catch(() => {});
  }

  /** The function that builds the page; nothing when the app has no such page. */
  async load(appId: string, path: string): Promise<Start | undefined> {
    const known = this.#started.get(appId + path);
    if (known) return known;
    const module = await this.#sources.get(appId + path)?.();
    if (!module?.default) return undefined;
    await Promise.all((module.includes ?? []).map((included) => this.load(appId, included)));
    this.#started.set(appId + path, module.default);
    return module.default;
  }

  /** As `load`, for code that can't wait. */
  loaded(appId: string, path: string): Start | undefined {
    return this.#started.get(appId + path);
  }
}
