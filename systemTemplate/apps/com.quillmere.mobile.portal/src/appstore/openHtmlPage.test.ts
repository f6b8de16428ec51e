import { expect, test } from "vitest";
import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { startSignedIn } from "#tests/signedIn";

/** A web app that asks for tickets under two names, and opens a page with what it has got. */
const webApp = `<!doctype html><script>
  window.take = (reply, ...others) =>
    Orv.execute('$M.page.goTo("/taken.html",' + JSON.stringify({ code: reply.code, others }) + ")");
  Orv.execute('getToken("take(1);alert")');
  Orv.execute('getToken("take")');
</script>`;

test("a web app gets a ticket for the function that it names", async () => {
  const services = createServices();
  const fetch = (request: Request) =>
    request.url.includes("/webapp?of=us&timestamp=")
      ? Promise.resolve(new Response(webApp, { headers: { "content-type": "text/html" } }))
      : services.fetch(request);
  const showTaken = () => {
    const label = new Orv.Label();
    Orv.page.add(label);
    Orv.page.addEvent("onLoad", (params) => label.setValue(JSON.stringify(params)));
    Orv.page.render();
  };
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
