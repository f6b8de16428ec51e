import type { Handler } from "../core/events.ts";
import { NativeService } from "../core/nativeService.ts";
import type { ExpectedPackage } from "../messages.ts";

/** The container's start-up service. Its operations share their event ids, so each call uses a new object. */
export class Init extends NativeService {
  static override readonly twin = "NativeInit";

  createSecurityChannel(onSuccess?: Handler, onFailure?: Handler) {
    this.#start("createSecurityChannel", { onSuccess, onFailure });
  }
  appUpdate(onSuccess?: Handler, onFailure?: Handler) {
    this.#start("appUpdate", { onSuccess, onFailure });
  }
  startMsgService(onSuccess?: Handler, onFailure?: Handler) {
    this.#start("startMsgService", { onSuccess, onFailure });
  }
  /** The success handler hears whether there are updates, and their list. */
  hasUpdatableClient(onSuccess?: Handler, onFailure?: Handler, timeout?: number) {
    const handlers = { onSuccessHasUpdateClient: onSuccess, onFailureHasUpdateClient: onFailure };
    this.#start("hasUpdatableClient", handlers, { timeout });
  }
  hasUpdatableApp(onSuccess?: Handler, onFailure?: Handler, timeout?: number) {
    const handlers = { onSuccessHasUpdate: onSuccess, onFailureHasUpdate: onFailure };
    this.#start("hasUpdatableApp", handlers, { timeout });
  }

  /** The container refuses a package of which it isn't told what the store says. */
  install(srcFile: string, expected?: ExpectedPackage) {
    return this.fireMethod("install", expected ? { srcFile, ...expected } : srcFile) === "true";
  }
  uninstall(appId: string) {
    return this.fireMethod("uninstall", appId) === "true";
  }

  #start(method: string, handlers: Record<string, Handler | undefined>, value?: object) {
    this.fireMethod(method, value);
    this.awaitAnswer(handlers);
  }
}
