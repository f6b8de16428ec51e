import type { ExpectedPackage } from "#framework/messages";
import { Packages } from "../apps/packages.ts";
import { NativeObject } from "../bridge/native.ts";
import type { Phone } from "../phone/phone.ts";
import { Disk } from "../storage/disk.ts";
import { FileStore } from "../storage/fileStore.ts";

/** The installed apps have to be there before a page asks for one. */
export async function prepare(phone: Phone) {
  await phone.part(Disk).open();
  phone.part(Packages);
}

/** The start-up service: channels, the message service and the installed apps. */
export class NativeInit extends NativeObject {
  /** Connections are the browser's own here; a new one can be had whenever there is a network. */
  createSecurityChannel() {
    this.#answerIfOnline();
  }
  startMsgService() {
    this.#answerIfOnline();
  }
  appUpdate() {
    this.#answerIfOnline();
  }

  /** Updates are offered by the store, not by this service. */
  hasUpdatableClient() {
    this.fire("onSuccessHasUpdateClient", false, []);
  }
  hasUpdatableApp() {
    this.fire("onSuccessHasUpdate", false, []);
  }

  /** A package is refused unless it is the one that the store told of. */
  install(asked: string | ({ srcFile: string } & ExpectedPackage)) {
    return this.#attempt(() => {
      if (typeof asked === "string") throw new Error(`nothing tells what ${asked} has to be`);
      const bytes = this.phone.part(FileStore).read(asked.srcFile);
      if (!bytes) throw new Error(`no file ${asked.srcFile}`);
      this.phone.part(Packages).install(bytes, asked);
    });
  }
  uninstall(appId: string) {
    return this.#attempt(() => this.phone.part(Packages).uninstall(appId));
  }

  #attempt(work: () => void) {
    try {
      work();
      return true;
    } catch (error) {
      this.phone.log.write("warn", "apps", (error as Error).message);
      return false;
    }
  }

  #answerIfOnline() {
    if (this.phone.conditions.get("isOnline")) this.fire("onSuccess");
    else this.fire("onFailure", "0", "no network");
  }
}
