import type { PageModule } from "./pageModules.ts";

/** Every page of the built-in apps, by its file. The list is long, so the phone shows its first page without it. */
export const pageFiles = import.meta.glob<PageModule>([
  "../../systemTemplate/apps/*/src/**/*.ts",
  "!../../systemTemplate/apps/*/src/**/*.{test,measure,web}.ts",
]);
