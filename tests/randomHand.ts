/*
 * Touches a phone at random, in a way that a seed can repeat. One number chooses the action by its
 * share, and further numbers from the same source choose the element, text or direction. Some
 * actions go through the person, others change the network, the clock, the replies or the sessions
 * behind the phone. An action that finds nothing to work on falls back to a tap, and a tap without
 * a target waits.
 */
import { firstPassword, smsCode } from "#demo/data/accounts";
import { type Way, waysToMisbehave } from "#demo/misbehaviour";
import type { Person } from "./phone.ts";

/** Numbers from 0 to below 1, the same ones for the same seed. */
export function randomFrom(seed: number) {
  let state = seed;
  return () => {
    // "| 0" keeps the state a 32-bit integer, so it wraps around instead of losing precision as it
    // grows.
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // ">>> 0" makes the number unsigned; dividing by 2 ** 32 then keeps it below 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

const ways = Object.keys(waysToMisbehave) as Way[];
const oddTexts = ["公文", "", "0", "' OR 1=1 --", "<img src=x onerror=alert(1)>", "长".repeat(300)];
const FIVE_HOURS = 5 * 3600 * 1000;
/** For somebody who finds nothing to tap, in milliseconds. */
const PATIENCE = 1000;

/** What belongs into the fields of the sign-in pages, by their hints. */
const signInTexts: [RegExp, string][] = [
  [/用户名/, "oa01"],
  [/人力工号/, "uam01"],
  [/密码/, firstPassword],
  [/手机号码/, "13800000001"],
  [/验证码/, smsCode],
];

const nameOf = (element: HTMLElement) => {
  const { placeholder } = element as HTMLInputElement;
  return `"${(element.ariaLabel || element.textContent || placeholder || "").trim().slice(0, 20)}"`;
};

/**
 * Setting a value from a script fires no event, so the page is told by one sent here.
 */
function write(field: HTMLInputElement, text: string) {
  field.focus();
  field.value = text;
  field.dispatchEvent(new InputEvent("input", { bubbles: true, data: text }));
}

interface Chance {
  random: () => number;
  /** Leaves out some of the phone's time. */
  skip: (milliseconds: number) => void;
}

/** Somebody who touches whatever there is, in bad surroundings. Each call does one thing and says what. */
export function randomHand(person: Person, { random, skip }: Chance): () => Promise<string> {
  const { phone, screen, services } = person;
  // Gives undefined for an empty list, though a number is drawn all the same.
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)];
  // Searches anew at each call, as the page may have changed; what lies inside an inert part is
  // left out, since nobody could touch it.
  const find = <T extends HTMLElement>(selector: string) =>
    [...screen.querySelectorAll<T>(selector)].filter(
      (element) => element.checkVisibility({ visibilityProperty: true }) && !element.closest("[inert]"),
    );
  const findFields = () => find<HTMLInputElement>("input, textarea").filter(({ readOnly }) => !readOnly);

  async function tap() {
    const element = pick(find("button, input, textarea, [tabindex='0']"));
    if (!element) {
      await new Promise((done) => setTimeout(done, PATIENCE));
      return "waits";
    }
    // Read before the tap, which may change or remove the element.
    const name = nameOf(element);
    person.tapsElement(element);
    return `taps ${name}`;
  }
  async function type() {
    const field = pick(findFields());
    if (!field) return tap();
    // Password fields get the valid password; odd texts go into the other fields only.
    const text = field.type === "password" ? firstPassword : pick(oddTexts)!;
    write(field, text);
    return `types "${text.slice(0, 30)}" into ${nameOf(field)}`;
  }
  async function pull() {
    // Without a list, pulling would throw.
    if (find(".page:not(.covered) .list").length === 0) return tap();
    const direction = pick(["up", "down"] as const)!;
    await person.pulls(direction);
    return `pulls ${direction}`;
  }
  /** In a quiet moment, or the road would stay on the sign-in pages. */
  async function signIn() {
    // Without one of these buttons there is nothing to sign in with.
    const [button] = person.find(/^(OA|统一认证)账号登录$/);
    if (!button) return tap();
    phone.conditions.set("isOnline", true);
    services.memory.misbehaviour = [];
    for (const field of findFields()) {
      // The first pattern found in the hint decides: "手机号/身份证号/人力工号" lacks 手机号码 but has 人力工号, so
      // it gets "uam01". A field with no match is emptied, which also clears odd texts typed
      // earlier.
      write(field, signInTexts.find(([hint]) => hint.test(field.placeholder))?.[1] ?? "");
    }
    person.tapsElement(button);
    return "signs in";
  }
  async function press(key: "back" | "home") {
    await person.presses(key);
    return `presses ${key}`;
  }
  async function stayAway() {
    await person.presses("home");
    // The time passes between leaving and returning, so the app meets it on its way back.
    skip(FIVE_HOURS);
    await person.presses("return");
    return "is away for five hours";
  }
  async function changeNetwork() {
    const isOnline = !phone.conditions.get("isOnline");
    phone.conditions.set("isOnline", isOnline);
    return isOnline ? "has a network again" : "loses the network";
  }
  async function disturb() {
    const how = pick(ways)!;
    services.misbehave({ how, times: 3 });
    return `gets three ${how} replies`;
  }
  async function loseSession() {
    const { memory } = services;
    // Half of the time the service sessions vanish, otherwise all OA sessions are marked as
    // replaced.
    if (random() < 0.5) {
      memory.serviceSessions.clear();
      return "has an outdated service token";
    }
    for (const session of memory.oaSessions.values()) session.replaced = true;
    return "signs in on another phone";
  }

  // The shares add up to 1. A new action must take its share from the others.
  const actions: [share: number, act: () => Promise<string>][] = [
    [0.51, tap],
    [0.1, type],
    [0.05, pull],
    [0.14, signIn],
    [0.08, () => press("back")],
    [0.02, () => press("home")],
    [0.01, stayAway],
    [0.03, changeNetwork],
    [0.04, disturb],
    [0.02, loseSession],
  ];
  return () => {
    let place = random();
    // Subtracts share after share until the number falls below zero. 0.63 less 0.51 leaves 0.12,
    // less 0.1 leaves 0.02, less 0.05 is negative: it pulls.
    return actions.find(([share]) => {
      place -= share;
      return place < 0;
    })![1]();
  };
}
