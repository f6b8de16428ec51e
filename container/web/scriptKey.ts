/**
 * Marks the scripts that the container itself puts into pages; nobody outside can guess it. Not by `randomUUID`,
 * which browsers have only on pages from https or this machine.
 */
export const scriptKey = crypto
  .getRandomValues(new Uint8Array(16))
  .reduce((text, byte) => text + byte.toString(16).padStart(2, "0"), "");
