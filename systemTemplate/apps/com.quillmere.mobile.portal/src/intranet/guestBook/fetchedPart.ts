import { makeEmptyNote } from "#library/looks/emptyNote";
import { column, type Widget } from "#library/looks/layout";
import type { IntranetReadingKey } from "#library/services/endpoints";
import type { Channel } from "../channel.ts";
import { type Fields, type IntranetReply, isGranted, signAjaxRequest } from "../service/requests.ts";
import { withSite } from "../service/session.ts";

interface FetchedPart {
  operation: IntranetReadingKey;
  fields?: Fields;
  /** What stands there once the answer is known. */
  draw: (data: IntranetReply["data"]) => Widget;
}

/** A part of a page that asks for its own content. What couldn't be loaded says so, and a tap asks again. */
export function makeFetchedPart({ operation, fields, draw }: FetchedPart): Channel {
  const state = { requests: 0, isMissing: false };
  const panel = column({});
  const load = () => {
    state.requests += 1;
    const { requests } = state;
    const show = (part: Widget, isMissing = false) => {
      if (requests !== state.requests) return;
      state.isMissing = isMissing;
      panel.removeAll();
      panel.add(part);
    };
    const fail = () =>
      show(makeEmptyNote({ value: "获取数据失败，点击重试" }, { padding: 16, onClick: load }), true);
    const read = (reply: IntranetReply) => (isGranted(reply) ? show(draw(reply.data)) : fail());
    signAjaxRequest(operation, withSite(fields), read, fail);
  };
  return { panel, load, comeBack: () => state.isMissing && load() };
}
