import { toast } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { makeCarefulTries } from "#library/looks/secondTry";
import type { IntranetChangingKey } from "#library/services/endpoints";
import type { OnFailure } from "#library/services/requests";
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
  const tries = makeCarefulTries();
  return (fields: Fields) => {
    const succeed: OnReply = (reply) => {
      tries.noteSuccess();
      onDone(reply);
    };
    const fail: OnFailure = (code, reason) => {
      tries.noteFailure(code);
      if (code === "-1") onRefused(reason ?? "");
      else if (code) onSilent();
    };
    tries.begin(() => submitToIntranet(operation, fields, succeed, fail));
  };
}

const tellSilence = () => toast("连接内网服务超时");
