import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { startPhone } from "#tests/phone";
import { startSignedIn } from "#tests/signedIn";

/** A web app that asks for tickets under two names, and opens a page with what it has got. */
const webApp = `<!doctype html><script>
  window.take = (reply, ...others) =>
    Orv.execute('$M.page.goTo("/taken.html",' + JSON.stringify({ code: reply.code, others }) + ")");
  Orv.execute('getToken("take(1);alert")');
  Orv.execute('getToken("take")');
</script>`;

const showTaken = () => {
  const label = new Orv.Label();
  Orv.page.add(label);
  Orv.page.addEvent("onLoad", (params) => label.setValue(JSON.stringify(params)));
  Orv.page.render();
};

test("a web app that asks before it has loaded gets its answer", async () => {
  const early = `<!doctype html><script>
    window.take = (word) => Orv.execute('$M.page.goTo("/taken.html",' + JSON.stringify({ word }) + ")");
    Orv.execute("ask()");
  </script>`;
  const services = createServices();
  const fetch = (request: Request) =>
    request.url.includes("/early")
      ? Promise.resolve(new Response(early, { headers: { "content-type": "text/html" } }))
      : services.fetch(request);
  const url = `${location.origin}/early`;
  const showApp = () => {
    const view = new Orv.WebView({ width: "100%", height: "-1", url });
    view.answer("ask", () => view.executeAt(url, 'take("answer")'));
    Orv.page.add(view);
    Orv.page.render();
  };
  const phone = await startPhone({
    page: "/app.html",
    pages: { "/app.html": showApp, "/taken.html": showTaken },
    services: { ...services, fetch },
  });
  await phone.sees('{"word":"answer"}');
});

test("a web app gets a ticket for the function that it names", async () => {
  const services = createServices();
  const fetch = (request: Request) =>
    request.url.includes("/webapp?of=us&timestamp=")
      ? Promise.resolve(new Response(webApp, { headers: { "content-type": "text/html" } }))
      : services.fetch(request);
  const params = JSON.stringify({ name: "报销", entryUrl: `${location.origin}/webapp?of=us` });
  const person = await startSignedIn({
    as: "uam01",
    page: "/appstore/openHtmlPage.html",
    params,
    services: { ...services, fetch },
    pages: { "/taken.html": showTaken },
  });
  await person.sees('{"code":"0000","others":[]}');
  expect(person.phone.stack.pages).toHaveLength(2);
});
