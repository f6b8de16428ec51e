type Load = () => Promise<string>;

const pages = import.meta.glob<string>("../../systemTemplate/apps/*/src/**/*.htm", {
  query: "?raw",
  import: "default",
});
const scripts = import.meta.glob<string>("../../systemTemplate/apps/*/src/**/*.web.ts", {
  query: "?bundled",
  import: "default",
});

const LOCAL = "local://";

/** The web pages that apps carry: "local://charts/pie.htm" is src/charts/pie.htm with the code of pie.web.ts. */
export class LocalPages {
  #added = new Map<string, Load>();

  add(appId: string, address: string, load: Load) {
    this.#added.set(appId + address, load);
  }

  /** The page's HTML; nothing when the app has no such page. */
  async read(appId: string, address: string): Promise<string | undefined> {
    const file = `../../systemTemplate/apps/${appId}/src/${address.slice(LOCAL.length).replace(/^\/+/, "")}`;
    const page = this.#added.get(appId + address) ?? pages[file];
    const script = scripts[file.replace(/\.htm$/, ".web.ts")];
    if (!page) return undefined;
    const [html, code] = await Promise.all([page(), script?.()]);
    return code ? `${html}<script>${inScript(code)}</script>` : html;
  }
}

export const isLocal = (address: string) => address.startsWith(LOCAL);

/** Code within a script element must not hold the words that end it. */
export const inScript = (code: string) => code.replace(/<(?=\/script|!--)/gi, "\\x3c");
