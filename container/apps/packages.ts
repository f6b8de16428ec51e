import type { AppConfig, ExpectedPackage } from "#framework/messages";
import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "../storage/disk.ts";
import { PackageCode } from "./packageCode.ts";
import { openPackage, type PackageContent } from "./packageFile.ts";

interface KeptPackage extends ExpectedPackage {
  bytes: Uint8Array<ArrayBuffer>;
}

/** The apps that were installed on this phone, and newer versions of those that the client brings along. */
export class Packages {
  /** Each package as it came, by app. The disk has to be open. */
  readonly #kept: Area<KeptPackage>;
  readonly #pictures = new Map<string, Map<string, string>>();

  constructor(private readonly phone: Phone) {
    this.#kept = phone.part(Disk).area("packages");
    phone.resources.add((path, appId) => this.#findPicture(path, appId));
    for (const kept of [...this.#kept.values()]) this.#restore(kept);
  }

  /** An error says why a package is refused; then all stays as it was. */
  install(bytes: Uint8Array<ArrayBuffer>, expected: ExpectedPackage) {
    const content = openPackage(bytes, expected);
    this.#requireClientFor(content.config);
    this.#takeOut(expected.appId);
    this.#add(content);
    this.#kept.set(expected.appId, { appId: expected.appId, sha256: expected.sha256, bytes });
  }

  /** The client's own apps stay. */
  uninstall(appId: string) {
    if (!this.#kept.has(appId) || this.phone.apps.builtIn.has(appId))
      throw new Error(`${appId} can't be removed`);
    this.#takeOut(appId);
    this.phone.apps.remove(appId);
    this.#kept.delete(appId);
  }

  #restore(kept: KeptPackage) {
    try {
      const content = openPackage(kept.bytes, kept);
      const builtIn = this.phone.apps.builtIn.get(kept.appId);
      // The client itself has been renewed since.
      if (builtIn && !isNewer(content.config.appVersion, builtIn.appVersion)) this.#kept.delete(kept.appId);
      else this.#add(content);
    } catch (error) {
      this.phone.log.error(`installed app ${kept.appId}`, error);
    }
  }

  #requireClientFor({ appId, minClientVersion }: AppConfig) {
    const { clientversion } = this.phone.apps.clientConfig;
    if (isNewer(minClientVersion || "0", clientversion))
      throw new Error(`${appId} needs client ${minClientVersion}`);
  }

  #add({ config, files, skins }: PackageContent) {
    const { apps, modules } = this.phone;
    const { appId } = config;
    const sources = new Map([...files].filter(([path]) => /^src\/.*\.js$/.test(path)));
    const code = new PackageCode(appId, sources);
    for (const path of sources.keys()) {
      modules.add(appId, path.replace(/^src(.*)\.js$/, "$1.html"), () => code.load(path));
    }
    if (skins.length === 0 && !apps.builtIn.has(appId)) apps.skins.borrow(appId, apps.entryAppId);
    for (const { skinId, classes } of skins) apps.skins.add(appId, skinId, classes);
    const pictures = [...files].filter(([path]) => pictureType(path));
    this.#pictures.set(appId, new Map(pictures.map(([path, bytes]) => [path, pictureUrl(path, bytes)])));
    apps.add(config);
  }

  /** The page library's pictures needn't be in each package: they are the portal's. */
  #findPicture(path: string, appId: string) {
    const pictures = this.#pictures.get(appId);
    if (!pictures || /^\w+:/.test(path)) return undefined;
    const { apps, resources } = this.phone;
    const own = pictures.get(path.replace(/^\/+/, ""));
    return own ?? (apps.builtIn.has(appId) ? undefined : resources.url(apps.entryAppId, path));
  }

  /** Removes what a former package of the app has added. */
  #takeOut(appId: string) {
    for (const url of this.#pictures.get(appId)?.values() ?? []) URL.revokeObjectURL(url);
    this.#pictures.delete(appId);
    if (this.phone.apps.builtIn.has(appId)) return;
    this.phone.modules.removeApp(appId);
    this.phone.apps.skins.removeApp(appId);
  }
}

const isNewer = (one: string, other: string) => one.localeCompare(other, "en", { numeric: true }) > 0;

const pictureTypes: Record<string, string> = {
  png: "image/png",
  jpg: "image/jpeg",
  jpeg: "image/jpeg",
  webp: "image/webp",
  gif: "image/gif",
  svg: "image/svg+xml",
};
const pictureType = (path: string) => pictureTypes[path.slice(path.lastIndexOf(".") + 1)];
const pictureUrl = (path: string, bytes: Uint8Array<ArrayBuffer>) =>
  URL.createObjectURL(new Blob([bytes], { type: pictureType(path) }));
