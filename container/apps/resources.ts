type Resolver = (path: string, appId: string) => string | undefined;

/** Turns the picture and file paths that pages use into addresses that the browser can load. */
export class Resources {
  #resolvers: Resolver[] = [];

  /** A later resolver is asked first; it answers nothing for paths that aren't its own. */
  add(resolver: Resolver) {
    this.#resolvers.unshift(resolver);
  }

  url(appId: string, path: string): string {
    for (const resolve of this.#resolvers) {
      const url = resolve(path, appId);
      if (url !== undefined) return url;
    }
    if (/^(https?|data|blob):/.test(path)) return path;
    return `${import.meta.env.BASE_URL}apps/${appId}/${path.replace(/^\/+/, "")}`;
  }
}
