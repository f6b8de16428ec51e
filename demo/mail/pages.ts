/*
 * Renders the mail site's inbox, a single mail and short messages as complete HTML documents. The
 * functions change no state: the key, the owner and the test for read mails are passed in by the
 * routes. The key is written into each link and file address, because the next request has nothing
 * else to tell whose mailbox it is. Names, texts and subjects pass through the html tag, which
 * escapes them; only the style sheet and the script are raw.
 */
import { html, raw } from "hono/html";
import { type Mail, mails } from "../data/mails.ts";
import { colleagueOf } from "../data/people.ts";
import { dayBefore } from "../dates.ts";

/**
 * Links start with this path, while the routes themselves are declared without it. Both have to
 * change together if the site is mounted elsewhere.
 */
const BASE = "/services/mail";

/**
 * Without raw, the quotes in the rules would become entities, which browsers don't decode inside a
 * style element.
 */
const style = raw(`
  body { margin: 0; color: #333; font-size: 16px; line-height: 1.6; }
  a { color: inherit; text-decoration: none; }
  header { display: flex; justify-content: space-between; align-items: baseline; padding: 12px 16px; }
  header h1 { margin: 0; font-size: 18px; }
  small { color: #666; font-size: 12px; white-space: nowrap; }
  .mail { display: flex; gap: 12px; padding: 12px 0 12px 16px; }
  .mail > div { flex: 1; min-width: 0; padding-right: 16px; }
  .mail + .mail > div { position: relative; }
  .mail + .mail > div::before { content: ""; position: absolute; inset: -12px 0 auto; border-top: 1px solid #e6e6e6; }
  .mail p, .mail h2 { margin: 0; overflow: hidden; text-overflow: ellipsis; white-space: nowrap; }
  .mail h2 { font-size: 16px; font-weight: normal; }
  .mail p { color: #666; font-size: 14px; }
  .line { display: flex; justify-content: space-between; align-items: baseline; gap: 8px; }
  .unread .name, .unread h2 { font-weight: bold; }
  .unread .name::before { content: ""; display: inline-block; width: 8px; height: 8px; margin: 0 6px 1px 0; border-radius: 4px; background: #dc2124; }
  .disc { flex: none; width: 40px; height: 40px; border-radius: 20px; color: #fff; line-height: 40px; text-align: center; }
  .back { display: block; padding: 12px 16px; color: #0c8760; }
  .open { padding: 0 16px 24px; }
  .open > h1 { margin: 4px 0 12px; font-size: 20px; line-height: 1.4; }
  .sender { display: flex; gap: 12px; align-items: center; padding-bottom: 12px; border-bottom: 1px solid #e6e6e6; }
  .sender p { margin: 0; line-height: 1.5; }
  button { display: flex; justify-content: space-between; align-items: center; gap: 8px; width: 100%; min-height: 48px; margin-top: 8px; padding: 8px 12px;
    border: 1px solid #bbb; border-radius: 8px; background: #fff; color: inherit; font: inherit; text-align: start; overflow-wrap: anywhere; }
  .message { padding: 96px 16px; color: #666; text-align: center; }`);

const page = (title: string, body: unknown) => html`<!doctype html>
  <html lang="zh-CN">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>${style}</style>
    </head>
    <body>${body}</body>
  </html>`;

export const messagePage = (words: string) => page("邮箱", html`<p class="message">${words}</p>`);

/**
 * A sender must be among the colleagues. An unknown one throws here, and as the inbox shows all
 * mails, it would fail as a whole.
 */
const nameOf = ({ from }: Mail) => colleagueOf(from)!.name;
const discColors = ["#2e74cf", "#c77700", "#cf4238", "#7a5cc4", "#717980"];
const disc = (mail: Mail) => {
  // The sender's id has to be numeric. The remainder keeps one colour per sender: an id of 1007
  // gives 1007 % 5 = 2, the third colour.
  const color = discColors[Number(mail.from) % discColors.length];
  return html`<span class="disc" style="background:${color}">${nameOf(mail).slice(0, 1)}</span>`;
};
/**
 * Today's mails show the time and yesterday's a word. For older ones the first five characters of
 * the date are cut off, which turns a date like 2031-05-09 into 05-09.
 */
const timeOf = ({ days, time }: Mail) => (days === 0 ? time : days === 1 ? "昨天" : dayBefore(days).slice(5));

export function inboxPage(key: string, isRead: (id: string) => boolean) {
  // Rows keep the order of the mails in the data; nothing is sorted here.
  const rows = mails.map(
    (
      mail,
    ) => html`<a class="mail ${isRead(mail.id) ? "" : "unread"}" href="${BASE}/mails/${mail.id}?key=${key}">
      ${disc(mail)}
      <div>
        <span class="line"><span class="name">${nameOf(mail)}</span><small>${timeOf(mail)}</small></span>
        <h2>${mail.subject}</h2>
        <p>${mail.files.length ? `[${mail.files.length} 个附件] ` : ""}${mail.text.join("")}</p>
      </div>
    </a>`,
  );
  // The count uses the same test as the rows, so the header agrees with the number of bold
  // entries.
  const unread = mails.filter(({ id }) => !isRead(id)).length;
  const count = unread ? `${unread} 封未读` : "全部已读";
  return page("收件箱", html`<header><h1>收件箱</h1><small>${count}</small></header>${rows}`);
}

/** Hands a file to the app around the page: its address as it stands, its extension and its name. */
const script = raw(`<script>
  for (const button of document.querySelectorAll("button"))
    button.addEventListener("click", () => {
      const { address, extension, name } = button.dataset;
      Orv.execute("downMailFile(" + [address, extension, name].map((text) => JSON.stringify(text)).join() + ")");
    });
</script>`);

/**
 * The page names sender and recipient, shows the text by paragraphs and ends with a button for
 * each attachment. The origin is needed because the app around the page gets the addresses and
 * can't resolve relative ones against it.
 */
export function mailPage(key: string, mail: Mail, owner: string, origin: string) {
  const files = mail.files.map(({ id, name, size }) => {
    // The first group is greedy, so the name is split at its last dot: "plan.v2.pdf" gives
    // "plan.v2" and "pdf". A name without an extension gives no match, and the destructuring
    // throws.
    const [, stem, extension] = /^(.*)\.(\w+)$/.exec(name)!;
    // The key belongs in the address, since the file route answers 401 without one.
    const address = `${origin}${BASE}/files/${id}?key=${key}`;
    // The values travel as data attributes: html escapes them here, and dataset gives the script
    // the plain text back.
    return html`<button data-address="${address}" data-extension="${extension}" data-name="${stem}">
      ${name}<small>${size}</small>
    </button>`;
  });
  // The script stands last because it looks for the buttons as soon as it runs; placed above them
  // it would find none.
  const body = html`<a class="back" href="${BASE}/inbox?key=${key}">‹ 收件箱</a>
    <div class="open">
      <h1>${mail.subject}</h1>
      <div class="sender">
        ${disc(mail)}
        <div>
          <p>${nameOf(mail)}</p>
          <small>发给 ${colleagueOf(owner)?.name}，${dayBefore(mail.days)} ${mail.time}</small>
        </div>
      </div>
      ${mail.text.map((paragraph) => html`<p>${paragraph}</p>`)} ${files}
    </div>
    ${script}`;
  return page(mail.subject, body);
}
