/** Only loaded while developing, or the built client would carry it along. */
const codec = import.meta.env.DEV ? await import("@jridgewell/sourcemap-codec") : undefined;

type Lines = ReturnType<NonNullable<typeof codec>["decode"]>;

const MAP = "\n//# sourceMappingURL=data:application/json;base64,";
const PLACE = /\w+:\/\/[^/\s]+(\/[^\s()?]+\.ts)(\?[^\s()]*?)?:(\d+):(\d+)/g;

/** By address; a file without a map keeps its lines. */
const maps = new Map<string, Lines | undefined>();

/**
 * While developing, the server drops types, comments and empty lines from the code that it hands out, so the
 * browser's lines aren't those of the files. This puts the true ones into a stack.
 */
export function nameTruePlaces(stack: string): string {
  return stack.replace(PLACE, (_place, path, query = "", line, column) => {
    const lines = mapOf(path + query);
    const known = lines?.[line - 1]?.findLast(([start]) => start < column);
    const [trueLine, trueColumn] =
      known && known.length > 1 ? [known[2]! + 1, known[3]! + 1] : [line, column];
    return `${fileOf(path)}:${trueLine}:${trueColumn}`;
  });
}

/** From the project's folder, so that editors find it. The server's own root is `container`. */
function fileOf(path: string) {
  const [file] = /(systemTemplate|library|framework|plugins|container|tests|demo)\/.*/.exec(path) ?? [];
  return file ?? `container${path}`;
}

/** Asked at once, because an error is logged and shown at once, too. */
function mapOf(address: string): Lines | undefined {
  if (!maps.has(address)) {
    const request = new XMLHttpRequest();
    request.open("GET", address, false);
    request.send();
    const [, map] = request.responseText.split(MAP);
    maps.set(address, map ? codec?.decode(JSON.parse(atob(map)).mappings) : undefined);
  }
  return maps.get(address);
}
