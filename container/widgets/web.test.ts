/*
 * Checks how a web view loads pages, passes calls between them and the phone, and keeps foreign
 * content from acting on the phone. Tests start from openView, which boots a phone, registers the
 * local pages and opens a page holding the view. What a page tells and how each load ends go into
 * one array, heard, which hears compares and then empties, so each wait covers only what came
 * since the last one. Tests steer the view by its methods or replace the phone's fetch, then look
 * at heard, the screen, the log or the page stack.
 */
import { expect, test, vi } from "vitest";
import { Orv } from "#framework";
import { runClockFast } from "#tests/fastClock";
import { startPhone } from "#tests/phone";
import roomsCode from "../../tests/webPages/rooms.web.ts?bundled";
import { inScript, LocalPages } from "../web/localPages.ts";

type WebView = InstanceType<typeof Orv.WebView>;
type Settings = ConstructorParameters<typeof Orv.WebView>[0];

const APP = "com.quillmere.mobile.portal";

/** Web pages tell their host what they see by the name "tell". */
const say = (code: string) => `<script>Orv.execute("tell(" + JSON.stringify(String(${code})) + ")")</script>`;

/**
 * In the chart, draw builds its call by hand and adds whether the page had a width at that moment,
 * while ask hands its text on unchanged, so a test can try any call.
 */
const local = {
  "local://chart.htm": `<script>
    function draw(text) { Orv.execute('tell("' + JSON.parse(text).name + " " + (innerWidth > 0) + '")'); }
    function ask(text) { Orv.execute(text); }
  </script>`,
  "local://rooms.htm": `<script>${inScript(roomsCode)}</script>`,
  "local://secret.htm": say("(() => { try { return parent.document.title } catch { return 'kept out' } })()"),
};

/** A page with a web view and all that it has heard of it. */
async function openView(settings: Settings, prepare?: (view: WebView) => void) {
  const heard: unknown[] = [];
  // Set by build, which runs only once the stack opens /web.html; it is returned after the phone
  // settles, when it has its value.
  let view!: WebView;
  const build = () => {
    view = new Orv.WebView({ width: "100%", height: 300, ...(settings as object) });
    view.answer("tell", (...values) => heard.push(...values));
    view.onFinished(() => heard.push("finished"));
    view.onFailure(() => heard.push("failed"));
    prepare?.(view);
    Orv.page.add(view);
    Orv.page.render();
  };
  const pages = { "/start.html": () => Orv.page.render(), "/web.html": build, "/next.html": nextPage };
  const phone = await startPhone({ page: "/start.html", pages });
  const localPages = phone.phone.part(LocalPages);
  // The pages must be known before /web.html opens, since a view may ask for one as soon as it is
  // rendered.
  for (const [address, html] of Object.entries(local)) localPages.add(APP, address, async () => html);
  phone.phone.stack.open(APP, { url: "/web.html" });
  await phone.settles();
  const hears = async (...values: unknown[]) => {
    // Messages are compared in sorted order, so the expected values must be given sorted too, as
    // in "finished", "kept out". Which came first is not checked.
    await vi.waitFor(() => expect(heard.toSorted()).toEqual(values));
    heard.length = 0;
  };
  return { phone, view, heard, hears };
}

/**
 * Prints its parameters, so that the screen shows both that the page was opened and what it was
 * given.
 */
function nextPage() {
  const label = new Orv.Label();
  Orv.page.add(label);
  Orv.page.addEvent("onLoad", (params) => label.setValue(`opened ${JSON.stringify(params)}`));
  Orv.page.render();
}

test("a local page gets calls once it has loaded and can be seen, and can open a page", async () => {
  const { phone, view, heard, hears } = await openView({ url: "local://chart.htm", display: "none" });
  await hears("finished");
  // Stringified twice: the inner call makes the JSON text that draw parses, the outer one turns
  // that text into a string literal within the script.
  view.execute(`draw(${JSON.stringify(JSON.stringify({ name: "O'Neil" }))})`);
  // An empty list proves something only after a premature call has had time to arrive.
  await new Promise((done) => setTimeout(done, 60));
  expect(heard).toEqual([]);
  view.setDisplay(true);
  await hears("O'Neil true");
  // The first differs from the accepted call further down only in its quotes: single ones around
  // the address and none around the key id.
  for (const refused of ["$M.page.goTo('/next.html',{id:1})", "unknown(1)", "eval('1')"]) {
    view.execute(`ask(${JSON.stringify(refused)})`);
  }
  // The view shows another address than this one, so the script must not run; otherwise "for
  // others true" would turn up in heard.
  view.executeAt("https://elsewhere.example/", `draw(${JSON.stringify('{"name":"for others"}')})`);
  view.execute(`ask(${JSON.stringify('$M.page.goTo("/next.html",{"id":1})')})`);
  await phone.sees('opened {"id":1}');
  expect(heard).toEqual([]);
});

test("a chart loads when it's nearly in sight, and draws as soon as the font for its words is there", async () => {
  const { view, heard, hears } = await openView({ url: "local://rooms.htm", marginTop: 2000 });
  await new Promise((done) => setTimeout(done, 60));
  expect(heard).toEqual([]);
  view.setMarginTop(0);
  await hears("finished");
  // Broken JSON goes first, to show that it doesn't keep the valid text after it from being drawn.
  view.execute('drawRooms("{")');
  view.execute(`drawRooms(${JSON.stringify(JSON.stringify({ 第一会议室: 5, 报告厅: 9 }))})`);
  await hears("drawn with its font");
});

test("web pages are kept out of the phone, and HTML text runs no scripts", async () => {
  const { phone, view, heard, hears } = await openView({ url: "local://secret.htm" });
  await hears("finished", "kept out");
  const leave = `<meta http-equiv="refresh" content="0;url=${otherSite()}">`;
  view.setLoadData(
    `${leave}<p onclick="1">通知</p>${say("1")}<img src="data:," onerror="Orv.execute('tell(2)')">`,
  );
  // Exactly one "finished" is expected: following the refresh would load a second page. The script
  // and the onerror handler would each add a value to heard.
  await hears("finished");
  await phone.sees("通知");
  await new Promise((done) => setTimeout(done, 60));
  expect(heard).toEqual([]);
});

/** The address of a page that isn't the phone's, and says these things to it. */
const otherSite = (...messages: object[]) => {
  // Another host name on the same port makes this a different origin from the phone's. The
  // messages travel in the fragment as encoded JSON.
  const { port } = location;
  return `http://other.localhost:${port}/tests/otherSite.html#${encodeURIComponent(JSON.stringify(messages))}`;
};

test("another site opens one page at most, and none through a page that led there", async () => {
  const { phone, view, hears } = await openView({});
  const goTo = { execute: '$M.page.goTo("/next.html",{"id":1})' };
  const post = { open: `${location.origin}/services/none`, form: "a=1" };
  const refresh = `<meta http-equiv="refresh" content="0;url=${otherSite(goTo, post)}">`;
  phone.services.fetch = async () => new Response(refresh, { headers: { "content-type": "text/html" } });
  view.setUrl("/services/website/");
  // One load is the service's page, the other the site that its refresh leads to. The refresh
  // leaves no step to go back to.
  await hears("finished", "finished");
  expect(view.canGoBack()).toBe(false);
  await new Promise((done) => setTimeout(done, 60));
  expect(phone.services.memory.refusals).toEqual([]);
  view.setUrl(otherSite(...Array(300).fill(goTo)));
  await phone.sees('opened {"id":1}');
  await new Promise((done) => setTimeout(done, 60));
  // The start page, the page with the view and a single /next.html, although the site asked for it
  // 300 times.
  expect(phone.phone.stack.pages).toHaveLength(3);
});

test.each(["a link", "a redirection"])(
  "%s leads to another site, which is shown but has no say",
  async (way) => {
    const { phone, view, heard } = await openView({});
    const led = otherSite({ execute: '$M.page.goTo("/next.html",{"id":1})' }, { execute: "tell(1)" });
    phone.services.fetch = async () => {
      const body = `<a href="${led}">more</a><script>function follow() { document.links[0].click() }</script>`;
      const answer = new Response(body, { headers: { "content-type": "text/html" } });
      // A constructed response has an empty, read-only url, so an own property covers it to make
      // the answer seem to come from the other site.
      return way === "a link" ? answer : Object.defineProperty(answer, "url", { value: led });
    };
    view.setUrl("/services/website/");
    view.execute("follow()");
    const refused = () =>
      phone.phone.log.lines.filter(({ text }) => /no call: (\$M.page.goTo|tell)/.test(text));
    // Waiting for both refusals in the log shows that the calls were really attempted before the
    // checks below find no effect.
    await vi.waitFor(() => expect(refused()).toHaveLength(2));
    expect(heard).not.toContain(1);
    expect(phone.phone.stack.pages).toHaveLength(2);
  },
);

test("HTML that gets into the phone itself runs nothing", async () => {
  const { phone } = await openView({});
  // The listener has to be in place before the HTML is inserted, or the event could be missed.
  // "data:," is no picture, so the handler would otherwise run.
  const refused = new Promise((resolve) => {
    document.addEventListener("securitypolicyviolation", resolve, { once: true });
  });
  phone.screen.insertAdjacentHTML("beforeend", `<img src="data:," onerror="document.title = 'taken'">`);
  await refused;
  expect(document.title).not.toBe("taken");
});

test("what can't be loaded is reported, and the view goes back to what it showed", async () => {
  const { phone, view, hears } = await openView({ url: "local://secret.htm" });
  await hears("finished", "kept out");
  for (const address of ["local://none.htm", "/services/none?token=t0p", "javascript:alert(1)"]) {
    view.setUrl(address);
    await hears("failed");
  }
  view.execute("no call('t0p')");
  const logged = phone.phone.log.lines.map(({ text }) => text).join("\n");
  expect(logged).toContain("/services/none answers 404");
  // Neither the query of the failed address nor the text of the faulty script may end up in the
  // log.
  expect(logged).not.toContain("t0p");
  phone.phone.conditions.set("isOnline", false);
  view.setUrl("https://news.example/");
  await hears("failed");
  for (const _step of [1, 2, 3]) {
    view.goback();
    await hears("failed");
  }
  expect(view.canGoBack()).toBe(true);
  view.goback();
  await hears("finished", "kept out");
  expect(view.canGoBack()).toBe(false);
});

test("a page that doesn't come is waited for, given up and asked for again by a tap", async () => {
  runClockFast(100);
  const { phone, view, hears } = await openView({});
  const waits = () => phone.screen.querySelectorAll("[role=progressbar]").length;
  // Only the first request stays unanswered, so the one that the tap sends can succeed.
  phone.services.misbehave({ how: "silent", times: 1 });
  view.setUrl("/services/website/");
  expect(waits()).toBe(1);
  await hears("failed");
  expect(waits()).toBe(0);
  await phone.taps("网页加载失败，点击重试");
  await hears("finished");
  await phone.misses("网页加载失败，点击重试");
  expect(waits()).toBe(0);
});

test("a service's page is loaded by the phone, and so is what follows from it", async () => {
  const { phone, view, hears } = await openView({});
  // The service echoes method, path and body, so the text on the screen tells which request the
  // phone made. The relative "next" becomes /services/mail/next.
  phone.services.fetch = async (request: Request) => {
    const body = `${request.method} ${new URL(request.url).pathname} ${await request.text()}`;
    const html = `${body}<a href="next">more</a><form method="post" action="send"><input name="a" value="ü"></form>
      <script>function follow() { document.links[0].click() } function send() { document.forms[0].requestSubmit() }</script>`;
    return new Response(html, { headers: { "content-type": "text/html" } });
  };
  view.setUrl("/services/mail/");
  await hears("finished");
  view.execute("follow()");
  await phone.sees(/^GET .services.mail.next/);
  await hears("finished");
  view.execute("send()");
  // The dots in the pattern stand for slashes, and %C3%BC is the "ü" of the form in UTF-8.
  await phone.sees(/^POST .services.mail.send a=%C3%BC/);
  view.goback();
  await phone.sees(/^GET .services.mail.next/);
});

test("a form posts the page's named values", async () => {
  const { phone } = await openView({});
  const posted: string[] = [];
  const build = () => {
    for (const [name, value] of Object.entries({ a: 1, b: 2 })) Orv.page.add(new Orv.Text({ name, value }));
    // A second field named "a": the posted text must contain its value 3 along with b=2, in either
    // order.
    Orv.page.add(new Orv.Text({ name: "a", value: 3 }));
    const form = new Orv.Form();
    form.setAction("https://form.example/");
    Orv.page.addEvent("onLoad", () => form.submit());
    Orv.page.render();
  };
  // Replaced before the page opens, because the form is submitted as soon as that page loads.
  phone.services.fetch = async (request: Request) => {
    posted.push(await request.text());
    return new Response("ok");
  };
  phone.phone.modules.add(APP, "/form.html", async () => ({ default: build }));
  phone.phone.stack.open(APP, { url: "/form.html" });
  await vi.waitFor(() => expect(posted.join()).toMatch(/a=3.*b=2|b=2.*a=3/));
});
