import { recordsOf } from "#library/services/askOa";
import type { Fetched } from "../looks/fetchedPanel.ts";
import { isGranted, signAjaxRequest } from "../service/requests.ts";
import { withSite } from "../service/session.ts";

/** What an institution has new every day, by its type. A refusal is how the service says that there is nothing. */
export const fetchDaily =
  <Entry>(readType: () => string): Fetched<Entry[]>["fetch"] =>
  (onAnswer, onFailure) =>
    signAjaxRequest(
      "DYNAMICDETAIL",
      withSite({ type: readType() }),
      (reply) => onAnswer(isGranted(reply) ? recordsOf<Entry>(reply.data) : []),
      onFailure,
    );
