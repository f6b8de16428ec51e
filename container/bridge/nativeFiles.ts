import type { Preparation } from "../phone/phone.ts";
import { addNativeClasses } from "./natives.ts";

/** Only the phone reads this list: the files in it need the phone's other modules ready. */
const files = import.meta.glob<Record<string, unknown>>(
  ["../widgets/*.ts", "../services/*.ts", "!**/*.{test,measure}.ts"],
  { eager: true },
);

for (const file of Object.values(files)) addNativeClasses(file);

/** What has to be ready before the first page opens. */
export const preparations = Object.values(files).flatMap(({ prepare }) =>
  prepare ? [prepare as Preparation] : [],
);
