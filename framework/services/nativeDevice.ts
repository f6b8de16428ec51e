import { NativeService } from "../core/nativeService.ts";
import { ResultUtil } from "../core/results.ts";

/** A device or store with a native twin of its own, whose replies come in the usual envelope. */
export class NativeDevice extends NativeService {
  protected isTrue(method: string, value?: unknown) {
    return ResultUtil.processBoolean(this.send(method, value));
  }
  protected ask(method: string, value?: unknown) {
    return ResultUtil.processResult(this.send(method, value));
  }
}
