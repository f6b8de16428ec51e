import { type Context, Hono } from "hono";
import { html } from "hono/html";
import type { OaServer } from "./data/departments.ts";
import { requireClientHeaders, requireServiceToken, type SenderEnv } from "./gateway.ts";
import { type Memory, nextId } from "./memory.ts";
import { readFields, requireFields } from "./requests.ts";
import { requireOaUser } from "./sessions.ts";
import { sitePage } from "./website.ts";

const addressOf = (c: Context) => `${new URL(c.req.url).origin}/services/secret`;

/** Their rows in the to-do list of those who handle them. */
export const secretRows = (c: Context<SenderEnv>, { secrets }: Memory) =>
  secrets
    .filter(({ isDone }) => c.var.sender.handlesSecrets && !isDone)
    .map(({ id, title, urgency }) => ({
      beanId: id,
      beanWriteId: `w${id}`,
      beanState: "fw",
      beanType: "发文",
      beanTitle: title,
      hj: urgency,
      sysType: "SM",
      url: `${addressOf(c)}/document?id=${id}`,
    }));

/** How the OA lets people into that system: with a token that it has made for them. */
export function secretAccess(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  const path = "/waitdo!getSecretTokenAndAddress.action";
  service.get(path, requireClientHeaders, requireServiceToken(memory), async (c) => {
    const { token } = await requireFields(c, "token", "encryption", "userName", "userDeptId");
    requireOaUser(memory, token, server);
    if (!c.var.sender.handlesSecrets) return c.json({});
    const secretToken = nextId(memory, "secret");
    memory.secretTokens.set(secretToken, c.var.sender);
    return c.json({ secretToken, address: addressOf(c) });
  });
  return service;
}

const SITE = "商密公文";
/** What its pages tell the phone: to show the to-do list, to go back, to have the person sign in again. */
const tell = { todoList: 1, back: 2, signIn: 5 };

const telling = (message: number) =>
  html`<script>
    window.Orv.execute("MobileBusinessSecretRefresh(${message})");
  </script>`;

/** The system's own pages. */
export function secretSite(memory: Memory) {
  const site = new Hono();
  const isKnown = (token: string) => memory.secretTokens.has(token);
  const refuse = (c: Context) => c.html(sitePage(SITE, SITE, telling(tell.signIn)));
  // The token stands behind the "#", where only the page itself can read it.
  site.get("/", (c) =>
    c.html(
      sitePage(
        SITE,
        SITE,
        html`<a id="list">进入</a>
          <script>
            const list = document.getElementById("list");
            list.href = "list?token=" + document.baseURI.split("token=")[1];
            list.click();
          </script>`,
      ),
    ),
  );
  site.get("/list", async (c) => {
    const { token } = await readFields(c, "token");
    if (!isKnown(token)) return refuse(c);
    const waiting = memory.secrets.filter(({ isDone }) => !isDone);
    const links = waiting.map(
      ({ id, title }) => html`<a href="document?id=${id}&token=${token}">${title}</a>`,
    );
    return c.html(
      sitePage(SITE, SITE, [...links, waiting.length ? "" : html`<p>暂无商密公文</p>`, backButton]),
    );
  });
  site.get("/document", async (c) => {
    const { id, token } = await readFields(c, "id", "token");
    if (!isKnown(token)) return refuse(c);
    const document = memory.secrets.find((known) => known.id === id);
    if (!document) return c.notFound();
    const form = html`<form method="post" action="handle">
      <input type="hidden" name="id" value="${id}" />
      <input type="hidden" name="token" value="${token}" />
      <button>同意</button>
    </form>`;
    const body = html`<h1>${document.title}</h1><p>${document.text}</p>${form}${backButton}`;
    return c.html(sitePage(SITE, document.title, body));
  });
  site.post("/handle", async (c) => {
    const { id, token } = await readFields(c, "id", "token");
    if (!isKnown(token)) return refuse(c);
    for (const document of memory.secrets) if (document.id === id) document.isDone = true;
    return c.html(sitePage(SITE, SITE, telling(tell.todoList)));
  });
  return site;
}

const backButton = html`<p><button id="back">返回</button></p>
  <script>
    document.getElementById("back").onclick = () => window.Orv.execute("MobileBusinessSecretRefresh(${tell.back})");
  </script>`;
