/*
 * Has native classes encode text and files as Base64 or compute their digests; nothing is computed
 * in script. Each class names its native counterpart in `twin`, and its methods pass a method name
 * with one record to the inherited `send`. The functions at the end make a new object for each
 * call, so their calls share none.
 */
import { NativeService } from "../core/nativeService.ts";

const PACKAGE = "com.talvexon.orv.client.core.nativeAbility";

export class Base64Encrypt extends NativeService {
  static override readonly twin = `${PACKAGE}.Base64Encrypt`;

  codeStringToBase64(data: string) {
    return this.send("codeStringToBase64", { data });
  }
  decodeBase64String(data: string) {
    return this.send("decodeBase64String", { data });
  }
  /** The bytes of a file. */
  codeToBase64(path: string) {
    // The path travels under `data`, just as text does; only the method name tells the two apart.
    return this.send("codeToBase64", { data: path });
  }
}

export class MD5Encrypt extends NativeService {
  static override readonly twin = `${PACKAGE}.MD5Encrypt`;

  MD(data: string) {
    // The native method is called "MD5", unlike the method here, so the two names can't be derived
    // from each other.
    return this.send("MD5", { data });
  }
  getFileMD5(path: string) {
    return this.send("getFileMD5", { data: path });
  }
}

export class SHA256Encrypt extends NativeService {
  static override readonly twin = `${PACKAGE}.SHA256Encrypt`;

  SHA256(data: string) {
    return this.send("SHA256", { data });
  }
}

export class SHA1Encrypt extends NativeService {
  static override readonly twin = `${PACKAGE}.SHA1Encrypt`;

  SHA1(data: string) {
    return this.send("SHA1", { data });
  }
}

export const base64Encode = (text: string) => new Base64Encrypt().codeStringToBase64(text);
export const base64Decode = (text: string) => new Base64Encrypt().decodeBase64String(text);
export const imageToBase64 = (path: string) => new Base64Encrypt().codeToBase64(path);
export const md5 = (text: string) => new MD5Encrypt().MD(text);
export const getFileMD5 = (path: string) => new MD5Encrypt().getFileMD5(path);
export const sha256 = (text: string) => new SHA256Encrypt().SHA256(text);
