import { toast } from "#framework";
import { ask, diyAlert } from "#library/looks/dialogs";
import type { IntranetChangingKey } from "#library/services/endpoints";
import { NO_REPLY } from "#library/services/requests";
import { type Fields, type OnReply, submitToIntranet } from "../service/requests.ts";

/** What a form needs before it can be sent, and the words for who hasn't given it. */
export type Check = readonly [isThere: unknown, words: string];

/** Tells the person the first thing that is missing. */
export function isComplete(checks: readonly Check[], tell: (words: string) => void = diyAlert): boolean {
  const missing = checks.find(([isThere]) => !isThere);
  if (missing) tell(missing[1]);
  return !missing;
}

interface Publishing {
  operation: IntranetChangingKey;
  onDone: OnReply;
  /** The service takes it not; its own reason may be empty. */
  onRefused: (reason: string) => void;
  /** Tells that the service couldn't be asked. */
  onSilent?: () => void;
}

/**
 * Sends what somebody has written, once: a second tap does nothing, and after a try without an answer, which may have
 * arrived, the person is asked first. The form stays as it is until the service has taken it.
 */
export function makePublisher({ operation, onDone, onRefused, onSilent = tellSilence }: Publishing) {
  const state = { isDoubtful: false };
  return (fields: Fields) => {
    const send = () =>
      submitToIntranet(
        operation,
        fields,
        (reply) => {
          state.isDoubtful = false;
          onDone(reply);
        },
        (code, reason) => {
          if (code === NO_REPLY) state.isDoubtful = true;
          if (code === "-1") onRefused(reason ?? "");
          else if (code) onSilent();
        },
      );
    if (state.isDoubtful)
      ask({
        content: "上次提交没有收到答复，可能已经送达。要再提交一次吗？",
        sure: "再次提交",
        onSure: send,
      });
    else send();
  };
}

const tellSilence = () => toast("连接内网服务超时");
