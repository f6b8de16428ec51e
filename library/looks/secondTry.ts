import { NO_REPLY } from "../services/requests.ts";
import { ask } from "./dialogs.ts";

/**
 * For what must not arrive twice. A try without an answer may have arrived all the same, so the person is asked before
 * the next one.
 */
export function makeCarefulTries() {
  const state = { isDoubtful: false };
  return {
    begin(send: () => void) {
      if (!state.isDoubtful) return send();
      ask({
        content: "上次提交没有收到答复，可能已经送达。要再提交一次吗？",
        sure: "再次提交",
        onSure: send,
      });
    },
    noteFailure(code?: string) {
      if (code === NO_REPLY) state.isDoubtful = true;
    },
    noteSuccess() {
      state.isDoubtful = false;
    },
  };
}
