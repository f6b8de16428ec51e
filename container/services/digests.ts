/*
 * Hashes and Base64 for pages. Text goes through one shared step that makes UTF-8 bytes of it,
 * while a file is named by its path and read from the phone's FileStore. Results are returned
 * directly, not wrapped in a reply that tells success from failure, so failing input has to show
 * in the value itself.
 */
import { md5, sha1 } from "@noble/hashes/legacy.js";
import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { NativeObject } from "../bridge/native.ts";
import { fromBase64, toBase64 } from "../device/base64.ts";
import { FileStore } from "../storage/fileStore.ts";

interface Input {
  data: unknown;
}

/**
 * Null and undefined count as empty text, and a number is hashed as its digits: 12 gives the same
 * digest as "12".
 */
const bytesOf = ({ data }: Input) => utf8ToBytes(String(data ?? ""));

export class MD5Encrypt extends NativeObject {
  MD5(input: Input) {
    return bytesToHex(md5(bytesOf(input)));
  }
  /**
   * A file that can't be read gives "", which no real digest of 32 hex digits equals.
   */
  getFileMD5({ data }: Input) {
    const bytes = this.phone.part(FileStore).read(String(data));
    return bytes ? bytesToHex(md5(bytes)) : "";
  }
}

export class SHA256Encrypt extends NativeObject {
  SHA256(input: Input) {
    return bytesToHex(sha256(bytesOf(input)));
  }
}

export class SHA1Encrypt extends NativeObject {
  SHA1(input: Input) {
    return bytesToHex(sha1(bytesOf(input)));
  }
}

export class Base64Encrypt extends NativeObject {
  codeStringToBase64(input: Input) {
    return toBase64(bytesOf(input));
  }
  /**
   * A file that can't be read gives the same result as an empty one.
   */
  codeToBase64({ data }: Input) {
    return toBase64(this.phone.part(FileStore).read(String(data)) ?? new Uint8Array());
  }
  /** A text that isn't Base64 has no decoded form. */
  decodeBase64String({ data }: Input) {
    try {
      return new TextDecoder().decode(fromBase64(String(data ?? "")));
    } catch {
      return "";
    }
  }
}
