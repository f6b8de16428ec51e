import { type Context, Hono, type Next } from "hono";
import { HTTPException } from "hono/http-exception";
import { addressBook } from "./addressBook.ts";
import { type AppPackages, appStore, downloadPage } from "./appStore.ts";
import { authCentre } from "./authCentre.ts";
import { control, reset } from "./control.ts";
import { versions } from "./data/help.ts";
import { privacyPolicy } from "./data/privacyPolicy.ts";
import { documents } from "./documents/index.ts";
import { faceService } from "./faceService.ts";
import { files } from "./files.ts";
import { innerPortal } from "./innerPortal.ts";
import { demoIntranetKey, intranet } from "./intranet/index.ts";
import { legalReview, reviewPages } from "./legalReview.ts";
import { mail } from "./mail/index.ts";
import { createMemory, type Memory } from "./memory.ts";
import { messageCentre } from "./messageCentre.ts";
import { microApps } from "./microApps.ts";
import { faultOf, GivenUp, type Misbehaviour, misbehaving, operationOf } from "./misbehaviour.ts";
import { newDevices } from "./newDevices.ts";
import { oaSignIn } from "./oaSignIn.ts";
import { passwordPage } from "./passwordPage.ts";
import { phoneBook } from "./phoneBook.ts";
import { pushRegistration } from "./pushRegistration.ts";
import { secretAccess, secretSite } from "./secretSystem.ts";
import { statistics } from "./statistics.ts";
import { supervision } from "./supervision/index.ts";
import { tokenService } from "./tokenService.ts";
import { unifiedAuthentication } from "./unifiedAuthentication.ts";
import { website } from "./website.ts";

export interface ServiceOptions {
  /** The package files of the store's apps; without them nothing can be installed. */
  packages?: AppPackages;
  intranetKey?: string;
}

/** The stand-in for the group's services; each call makes a fresh one with its own memory. */
export function createServices({
  packages = () => undefined,
  intranetKey = demoIntranetKey,
}: ServiceOptions = {}) {
  const memory = createMemory();
  const app = new Hono({ strict: false }).basePath("/services");
  app.onError((error, c) => answerError(error, c, memory));
  app.notFound((c) => {
    memory.refusals.push({ operation: c.req.path, reason: `no such operation for ${c.req.method}` });
    return c.text("404 Not Found", 404);
  });
  app.use(keepApart);
  // The controls come first, so they go on working while all else misbehaves.
  app.route(
    "/control",
    control(memory, () => operationsOf(app)),
  );
  app.use(misbehaving(() => memory.misbehaviour));
  addGateways(app, memory);
  addPortal(app, memory, packages);
  app.route("/files", files());
  app.route("/intranet", intranet(memory, intranetKey));
  app.route("/law/external-sys/api/moa", legalReview(memory));
  app.route("/law", reviewPages(memory));
  app.route("/mail", mail(memory));
  app.route("/website", website());
  app.route("/uam/pwd", passwordPage(memory));
  app.route("/secret", secretSite(memory));
  return {
    fetch: async (request: Request): Promise<Response> => {
      const response = await app.fetch(request);
      // Without a network between, a request that was given up must fail here as it would there.
      request.signal.throwIfAborted();
      return response;
    },
    /** For arranging a test; requests see a change at once. */
    memory,
    reset: () => reset(memory),
    /** The latest order that fits a request holds. */
    misbehave: (order: Misbehaviour) => {
      const fault = faultOf(order, operationsOf(app));
      if (fault) throw new Error(fault);
      memory.misbehaviour.unshift({ ...order });
    },
  };
}

/** They share the client's address here, so nothing they deliver may be a page or a script of it. */
async function keepApart(c: Context, next: Next) {
  await next();
  c.header("X-Content-Type-Options", "nosniff");
  c.header("Content-Security-Policy", "sandbox");
}

function addGateways(app: Hono, memory: Memory) {
  for (const [base, server] of [
    ["/gateway/oa/api", "jt"],
    ["/gateway/oa-xc/api", "bank"],
  ] as const) {
    app.route(`${base}/login`, oaSignIn(memory, server));
    app.route(`${base}/address`, addressBook(memory));
    app.route(`${base}/phonebook`, phoneBook(memory, server));
    app.route(`${base}/waitdo`, secretAccess(memory, server));
    app.route(`${base}/supervision`, supervision(memory, server));
    app.route(base, documents(memory, server));
  }
  app.route("/gateway/krvt/oauth/api", tokenService(memory));
  app.route("/gateway/uam/api/api", unifiedAuthentication(memory));
  app.route("/authcenter-gateway/authcenter/api", authCentre(memory));
}

function addPortal(app: Hono, memory: Memory, packages: AppPackages) {
  app.route("/portal/micro/microapp/inner-portal", innerPortal(memory));
  app.route("/portal/micro/microapp/inner-portal", newDevices(memory));
  app.route("/portal/micro/microapp/fr", faceService(memory));
  app.get("/portal/micro/microapp/versionRecord", (c) => c.json({ result: { records: versions } }));
  app.route("/portal/micro/microapp", microApps());
  app.route("/portal/msg", messageCentre(memory));
  app.route("/portal/message/api", pushRegistration(memory));
  app.route("/portal/app/statistics", statistics(memory));
  app.route("/portal/app/appstore", appStore(memory, packages));
  app.get("/inner/QuillmerePortalPrivacyPolicy.html", (c) => c.html(privacyPolicy));
  app.get("/appstore/appstore-page/down.html", (c) => c.html(downloadPage));
}

/** The names by which operations can be called; a path that ends in a parameter has none. */
function operationsOf(app: Hono) {
  const names = app.routes
    .filter(({ path, method }) => method !== "ALL" && !path.includes("/control"))
    .map(({ path }) => operationOf(path));
  return [...new Set(names)].filter((name) => /^\w/.test(name)).toSorted();
}

function answerError(error: Error, c: Context, memory: Memory): Response {
  if (error instanceof GivenUp) return c.body(null, 408);
  if (!(error instanceof HTTPException)) {
    console.error(error);
    return c.text("500 Internal Server Error", 500);
  }
  if (error.message) memory.refusals.push({ operation: c.req.path, reason: error.message });
  return error.getResponse();
}
