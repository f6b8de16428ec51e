export {
  Base64Encrypt,
  MD5Encrypt,
  SHA1Encrypt,
  SHA256Encrypt,
} from "./digests.ts";
export * from "./portal.ts";
export * from "./statistics.ts";
