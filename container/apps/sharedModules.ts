const files = import.meta.glob<object>(
  ["../../framework/index.ts", "../../library/**/*.ts", "!**/*.test.ts"],
  {
    eager: true,
  },
);

/**
 * What page code of a package may import by name: the very modules of the built-in apps, never copies. They
 * come all together, or the build would cut the library into a file for each of them.
 */
export function findShared(name: string): object {
  const path = name === "#framework" ? "framework/index" : name.slice(1);
  const module = files[`../../${path}.ts`] ?? findInRooms(path);
  if (!module) throw new Error(`this client has no ${name}`);
  return module;
}

/** The library had no rooms once, and packages that were built then name its modules without them. */
function findInRooms(path: string) {
  const file = Object.keys(files).find((known) => known.endsWith(`/${path.replace("library/", "")}.ts`));
  return path.startsWith("library/") && file ? files[file] : undefined;
}
