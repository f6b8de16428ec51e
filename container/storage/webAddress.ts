/** Only absolute http(s) addresses may leave the phone. */
export const isWebAddress = (text: unknown): text is string =>
  typeof text === "string" && /^https?:\/\//i.test(text) && URL.canParse(text);

/** An address for the log: its query may hold a token. */
export const withoutQuery = (address: string) => address.split(/[?#]/)[0];
