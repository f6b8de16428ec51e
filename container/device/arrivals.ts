import type { Phone } from "../phone/phone.ts";
import { askStandIn } from "../phone/standIn.ts";
import { Identity } from "./identity.ts";

const PERIOD = 1500;

interface Arrived {
  time: number;
}
interface Sms extends Arrived {
  text: string;
}
interface Push extends Arrived {
  message: { title: string; summary: string };
}

/** Text messages and pushed messages for this phone, which the stand-in services send. */
export class Arrivals {
  #latest = { sms: Date.now(), pushes: Date.now() };
  #isLooking = false;
  #hearsPushes = true;
  onText: (text: string) => void = () => {};

  constructor(private readonly phone: Phone) {}

  start() {
    if (this.#isLooking) return;
    this.#isLooking = true;
    this.#look();
  }

  hearPushes(isWanted: boolean) {
    this.#hearsPushes = isWanted;
  }

  async #look() {
    if (!this.phone.frame.root.isConnected) return;
    try {
      for (const { text } of await this.#fetch<Sms>("sms", "")) this.#hearText(text);
      const device = encodeURIComponent(this.phone.part(Identity).pushToken);
      const isOnline = this.phone.conditions.get("isOnline");
      const pushes = isOnline ? await this.#fetch<Push>("pushes", `&device=${device}`) : [];
      for (const { message } of this.#hearsPushes ? pushes : []) this.#hearPush(message);
    } catch (error) {
      if (/^Error: 404/.test(String(error))) return;
    }
    window.setTimeout(() => this.#look(), PERIOD);
  }

  async #fetch<T extends Arrived>(kind: "sms" | "pushes", query: string): Promise<T[]> {
    const arrived: T[] = await askStandIn(this.phone, `/${kind}?since=${this.#latest[kind]}${query}`);
    for (const { time } of arrived) this.#latest[kind] = Math.max(this.#latest[kind], time + 1);
    return arrived;
  }

  #hearText(text: string) {
    this.onText(text);
    this.phone.notices.banner("短信", text);
  }

  #hearPush(message: Push["message"]) {
    this.phone.notices.banner(message.title, message.summary);
    this.phone.stack.top?.deliver("1onMsgReceive", [message]);
  }
}
