import type { AppConfig, ClientConfig, WidgetContent } from "#framework/messages";
import clientConfigFile from "../../systemTemplate/template/config/clientConfig.xml?raw";
import { readAppConfig, readClientConfig } from "./configFiles.ts";
import { Skins } from "./skins.ts";

const files = import.meta.glob<string>("../../systemTemplate/apps/*/config/appConfig.xml", {
  eager: true,
  query: "?raw",
  import: "default",
});

/** The installed apps, their skins and the client's configuration. */
export class Apps {
  readonly skins = new Skins();
  clientConfig: ClientConfig;
  /** The apps that came with this client, as they came. */
  readonly builtIn: ReadonlyMap<string, AppConfig>;
  #apps: Map<string, AppConfig>;

  constructor(origin: string) {
    this.clientConfig = readClientConfig(clientConfigFile, origin);
    const configs = Object.values(files).map(readAppConfig);
    this.builtIn = new Map(configs.map((config) => [config.appId, config]));
    this.#apps = new Map(this.builtIn);
  }

  get entryAppId() {
    return this.clientConfig.entryAppId;
  }

  add(config: AppConfig) {
    this.#apps.set(config.appId, config);
  }
  remove(appId: string) {
    return this.#apps.delete(appId);
  }
  all() {
    return [...this.#apps.values()];
  }
  config(appId: string) {
    return this.#apps.get(appId);
  }

  saveClientConfig(changes: Partial<ClientConfig>) {
    this.clientConfig = { ...this.clientConfig, ...changes };
  }

  /** A widget's content over the values of its skin class; what the widget says itself goes first. */
  dress(appId: string, content: WidgetContent, kindClass?: string): WidgetContent {
    const hasOwnLook = content.backgroundColor || content.backgroundImage;
    const name = content.class ?? (hasOwnLook ? undefined : kindClass);
    const style = name && this.skins.find(appId, this.clientConfig.theme, name);
    return style ? { ...style, ...content } : content;
  }
}
