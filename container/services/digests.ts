import { md5, sha1 } from "@noble/hashes/legacy.js";
import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { NativeObject } from "../bridge/native.ts";

interface Input {
  data: unknown;
}

const bytesOf = ({ data }: Input) => utf8ToBytes(String(data ?? ""));

export class MD5Encrypt extends NativeObject {
  MD5(input: Input) {
    return bytesToHex(md5(bytesOf(input)));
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
  /** A text that isn't Base64 has no decoded form. */
  decodeBase64String({ data }: Input) {
    try {
      return new TextDecoder().decode(fromBase64(String(data ?? "")));
    } catch {
      return "";
    }
  }
}

export const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

export function toBase64(bytes: Uint8Array) {
  const CHUNK = 0x8000;
  let text = "";
  for (let start = 0; start < bytes.length; start += CHUNK) {
    text += String.fromCharCode(...bytes.subarray(start, start + CHUNK));
  }
  return btoa(text);
}
