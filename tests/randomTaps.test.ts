import { expect, test, vi } from "vitest";
import { firstPassword, smsCode } from "#demo/data/accounts";
import { runClockFast } from "./fastClock.ts";
import type { Person } from "./phone.ts";
import { randomFrom, randomHand } from "./randomHand.ts";
import { startSignedIn } from "./signedIn.ts";
import { readStorage } from "./storedTexts.ts";

/*
 * The test's name tells the seed. "VITE_SEED=7 npm test -- tests/randomTaps.test.ts" takes the road of that one,
 * and with VITE_ROADS=20 those of the next 19, too.
 */
const { VITE_SEED = 1, VITE_ROADS = 1 } = import.meta.env;
const seeds = Array.from({ length: Number(VITE_ROADS) }, (_, index) => Number(VITE_SEED) + index);
const roads = seeds.flatMap((seed) => ["oa01", "uam01"].map((name) => ({ name, seed })));
const STEPS = 150;
/** How many times as fast the phone's time runs: a request that nobody answers takes 12 seconds of it, or 24. */
const HASTE = 10;
const LONGEST_WAIT = 60_000 / HASTE;
const LONGEST_BLANK = 20_000 / HASTE;

/** Answers how to wait for the requests under way, though not long for those that get no reply. */
function watchRequests({ services }: Person) {
  const { fetch } = services;
  const running = new Set<Request>();
  services.fetch = async (request) => {
    running.add(request);
    return fetch(request).finally(() => running.delete(request));
  };
  return () => vi.waitUntil(() => running.size === 0, { timeout: 60, interval: 5 }).catch(() => {});
}

function watchLog({ phone: { log } }: Person) {
  const lines: string[] = [];
  const write = log.write.bind(log);
  log.write = (level, tag, text) => {
    lines.push(`${level} ${tag}: ${text}`);
    write(level, tag, text);
  };
  return lines;
}

const isSeen = (element: Element) => element.checkVisibility({ visibilityProperty: true });
const WAITS = "[role=progressbar]";
/** The height of a title bar and of a row of tabs. */
const BAR = 55;

/** Whether the screen shows nothing but bars. */
function isBlank(screen: Element) {
  const { left, right, top, bottom } = screen.getBoundingClientRect();
  return ![...screen.querySelectorAll("*")].some((element) => {
    const isPicture = element.matches(`img, canvas, iframe, input, textarea, ${WAITS}`);
    if (!isPicture && (element.children.length > 0 || !element.textContent?.trim())) return false;
    const place = element.getBoundingClientRect();
    const [x, y] = [place.left + place.width / 2, place.top + place.height / 2];
    return x > left && x < right && y > top + BAR && y < bottom - BAR && isSeen(element);
  });
}

/** What only the phone's secure store may hold. */
function credentialsOf({ services: { memory } }: Person) {
  const tokens = [...memory.oaSessions.keys(), ...memory.serviceSessions.keys(), smsCode];
  return [firstPassword, ...tokens.map((token) => new RegExp(`(?<!\\w)${token}(?!\\w)`))];
}

test.each(roads)(
  `$name touches the phone ${STEPS} times, from seed $seed`,
  async ({ name, seed }) => {
    const { skip } = runClockFast(HASTE);
    const storageName = `test-${crypto.randomUUID()}`;
    const person = await startSignedIn({ as: name, storageName });
    const { phone, services, screen } = person;
    const lines = watchLog(person);
    const requestsEnd = watchRequests(person);
    const act = randomHand(person, { random: randomFrom(seed), skip });
    const done: string[] = [];
    const findWaits = () => [...screen.querySelectorAll(WAITS)].filter(isSeen);
    const waitsEnd = () =>
      vi.waitFor(() => expect(findWaits(), "a wait that stays").toEqual([]), LONGEST_WAIT);
    const findErrors = () => lines.filter((line) => line.startsWith("error"));
    try {
      for (let step = 1; step <= STEPS; step++) {
        const place = phone.stack.top?.path ?? "home screen";
        done.push(`${place}: ${await act()}`);
        await person.settles();
        await requestsEnd();
        expect(findErrors()).toEqual([]);
        await vi.waitFor(() => expect(isBlank(screen), "a blank page").toBe(false), LONGEST_BLANK);
        if (step % 15 === 0) await waitsEnd();
      }
      services.memory.misbehaviour = [];
      phone.conditions.set("isOnline", true);
      await waitsEnd();
      await person.presses("home");
      await person.taps("澜启通");
      await vi.waitFor(() => expect(isBlank(screen), "a blank page").toBe(false), LONGEST_BLANK);

      const texts = [...lines, JSON.stringify(services.memory.usage), await readStorage(storageName)].join(
        "\n",
      );
      for (const credential of credentialsOf(person)) expect(texts).not.toMatch(credential);
    } catch (error) {
      console.log(`${name} did:\n${done.join("\n")}\nThe screen says:\n${person.reads()}`);
      throw error;
    }
  },
  60_000,
);
