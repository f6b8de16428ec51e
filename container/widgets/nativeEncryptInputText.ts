/*
 * Collects digits from a keypad in a prompt and shows a dot for each. The digits stay in a private
 * field; the input element, the change event and `getValue()` carry only the dots. Keys and
 * `setValue()` both go through `#enter()`, which checks the length, redraws the dots and fires the
 * change.
 */
import { element } from "../device/element.ts";
import { Prompt } from "../device/prompt.ts";
import { isReadonly, isTrue, units } from "./layout.ts";
import { NativeInputText } from "./nativeInputText.ts";
import { addSetters } from "./widgetBase.ts";

/** An input for digits that are never shown nor given to page code; it's filled with a keypad of its own. */
export class NativeEncryptInputText extends NativeInputText {
  #entered = "";

  override draw() {
    super.draw();
    // Text typed straight into the element would bypass `#entered`.
    this.element.readOnly = true;
  }

  protected override write() {
    this.element.value = "•".repeat(this.#entered.length);
  }

  override fill() {
    super.fill();
    this.element.onclick = (event) => {
      event.stopPropagation();
      if (!isReadonly(this.content)) this.#openKeypad();
    };
  }

  /** Code can only clear the input. */
  override setValue(value: unknown) {
    if (!value) this.#enter("");
  }
  override getValue() {
    return this.element.value;
  }

  /** An encrypted value needs the key of whoever reads it, and the client's configuration names none. */
  getEncryptValue() {
    this.phone.log.write("warn", "encrypted input", "no key is configured for the entered value");
    return "";
  }

  #enter(digits: string) {
    const longest = units(this.content.maxLength);
    // With a `maxLength` of 6 a seventh digit changes nothing; 0 sets no limit.
    if (longest && digits.length > longest) return;
    const former = this.element.value;
    this.#entered = digits;
    this.write();
    // Both values are dots, so equal lengths count as no change.
    if (former !== this.element.value) this.fire("onChange", former, this.element.value);
  }

  #openKeypad() {
    const digits = [..."1234567890"];
    if (isTrue(this.content.kbdRandom)) shuffle(digits);
    const prompt = new Prompt(this.page, "keypad");
    const dots = element("output", {}, this.element.value);
    const makeKey = (label: string, press: () => void) =>
      element(
        "button",
        {
          onclick: () => {
            press();
            // The prompt's dots are a copy and have to follow after each press.
            dots.value = this.element.value;
          },
        },
        label,
      );
    const keys = digits.map((digit) => makeKey(digit, () => this.#enter(this.#entered + digit)));
    const done = makeKey("完成", () => {
      // With too few digits the key does nothing and the prompt stays.
      if (this.#entered.length >= units(this.content.minLength)) prompt.close();
    });
    // Delete goes between the ninth and the tenth digit; unshuffled, the keys end in 9, delete, 0,
    // done.
    keys.splice(
      9,
      0,
      makeKey("删除", () => this.#enter(this.#entered.slice(0, -1))),
    );
    prompt.show(dots, element("div", { className: "keys-of-pad" }, ...keys, done));
  }
}

addSetters(NativeEncryptInputText, {
  setMaxLength: "maxLength",
  setMinLength: "minLength",
  setKbdRandom: "kbdRandom",
  setKbdType: "kbdType",
});

function shuffle(list: string[]) {
  // Each entry gets a random rank, and sorting by rank gives the new order, written back into the
  // same list.
  const order = crypto.getRandomValues(new Uint32Array(list.length));
  const pairs = list.map((entry, index) => ({ entry, rank: order[index] }));
  pairs.sort((one, other) => one.rank - other.rank);
  for (const [index, { entry }] of pairs.entries()) list[index] = entry;
}
