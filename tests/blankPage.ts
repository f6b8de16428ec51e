import { createServices } from "#demo/index";
import { Orv } from "#framework";
import { type StartOptions, startPhone } from "./phone.ts";

/** A phone on an empty page, whose code a test runs piece by piece. */
export async function openBlankPage(options: StartOptions = {}) {
  const pages = { "/blank.html": () => Orv.page.render(), ...options.pages };
  const person = await startPhone({ page: "/blank.html", ...options, pages });
  const { world } = person.phone.stack.top!;
  return {
    person,
    phone: person.phone,
    services: person.services,
    run: world.run,
    /** Runs page code that answers later through one of the given handlers; resolves with its name and values. */
    answers: (ask: (answer: (name: string) => (...values: unknown[]) => void) => void) =>
      new Promise<unknown[]>((resolve) => {
        world.run(() =>
          ask(
            (name) =>
              (...values) =>
                resolve([name, ...values]),
          ),
        );
      }),
  };
}

/** Services of which a test answers everything but the stand-in's controls, which the phone asks by itself. */
export function answering(
  answer: (request: Request) => Response | Promise<Response>,
  services = createServices(),
) {
  const fetch = async (request: Request) =>
    request.url.includes("/services/control") ? services.fetch(request) : answer(request);
  return { ...services, fetch };
}
