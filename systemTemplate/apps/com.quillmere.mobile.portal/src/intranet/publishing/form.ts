import { toast } from "#framework";
import type { IntranetPages } from "#library/intranetPages";
import { diyAlert } from "#library/looks/dialogs";
import { column, line, picture } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { askToLeave } from "#library/looks/textArea";
import { onLeave, setRightNavButton, titleBar } from "#library/looks/titleBar";
import { isWaiting } from "#library/looks/waiting";
import { leavePage, tellPages } from "#library/pages";
import type { IntranetChangingKey } from "#library/services/endpoints";
import { defineIntranetPage } from "../page.ts";
import type { Fields } from "../service/requests.ts";
import { withSite } from "../service/session.ts";
import type { FormPart } from "./fields.ts";
import { isComplete, makePublisher } from "./publisher.ts";

interface PublishingForm<Name extends string> {
  title: string;
  /** What sends it, at the right of the title bar. */
  button?: "发布" | "提交";
  /** Of what the person hears whether it was done. */
  deed?: "发布" | "提交";
  operation: IntranetChangingKey;
  /** By the names under which they are sent, from top to bottom. */
  makeParts: () => Record<Name, FormPart>;
  /** What can't be missing, in the order in which it's asked for, with the words for it. */
  required: Partial<Record<NoInfer<Name>, string>>;
  /** What is always sent along. */
  fields?: Fields;
  tellMissing?: (words: string) => void;
  /** Tells that the service couldn't be asked. */
  onSilent?: () => void;
  /** It has a cross in place of the way back. */
  hasCross?: boolean;
  /** Somebody may go on with it after it has been sent. */
  staysOpen?: boolean;
  /** False where the service knows the site by itself. */
  hasSite?: boolean;
}

/** A form with which staff show their work to the community. It keeps what it holds until the service has taken it. */
export const definePublishingForm = <Name extends string>(
  url: keyof IntranetPages,
  form: PublishingForm<Name>,
) =>
  defineIntranetPage(url, { title: form.title }, (page) => {
    const { button = "发布", deed = "发布", operation, required, fields, tellMissing, onSilent } = form;
    const named = form.makeParts();
    const parts = Object.entries<FormPart>(named);
    const readGiven = () => JSON.stringify(parts.map(([, { read }]) => read?.()));
    const state = { atFirst: readGiven() };

    const publish = makePublisher({
      operation,
      onDone() {
        toast(`${deed}成功！`);
        tellPages("workPublished", null);
        if (!form.staysOpen) return leavePage();
        state.atFirst = readGiven();
      },
      onRefused: () => toast(`${deed}失败！`),
      onSilent,
    });
    const send = () => {
      const read = ([name, { read, readFields }]: [string, FormPart]) =>
        readFields?.() ?? (read && { [name]: read() });
      const record: Fields = Object.assign({}, fields, ...parts.map(read));
      publish(form.hasSite === false ? record : withSite(record));
    };
    const submit = () => {
      if (isWaiting()) return toast("正在上传，请稍候...");
      const checks = Object.entries<string | undefined>(required).map(
        ([name, words]) => [named[name as Name].read?.(), words ?? ""] as const,
      );
      if (!isComplete(checks, tellMissing)) return;
      const prepare = parts.find(([, part]) => part.prepare)?.[1].prepare;
      if (prepare) prepare(send);
      else send();
    };

    const rows = parts.flatMap(([, { panel }], index) => [index > 0 && line(), panel]);
    page.add(
      column(
        { isScrolling: true, backgroundColor: color.ground },
        column({ backgroundColor: color.paper }, ...rows),
      ),
    );
    setRightNavButton(button, submit);
    // A film that is still on its way would be lost, too.
    const isUntouched = () => readGiven() === state.atFirst && !isWaiting();
    onLeave(() => (isUntouched() ? leavePage() : askToLeave(leavePage)));
    if (form.hasCross) {
      const { backButton } = titleBar();
      backButton.removeAll();
      backButton.add(picture("/images/intranet/close.png", 20, { description: "关闭" }));
    }
    return () => {
      // Who has typed something before the session was there is asked about it, too.
      const isUntouched = readGiven() === state.atFirst;
      for (const [, { open }] of parts) open?.();
      if (isUntouched) state.atFirst = readGiven();
    };
  });

/** How some forms tell that the service couldn't be asked. */
export const alertFailure = () => diyAlert("发布失败！");
