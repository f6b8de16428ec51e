import { Orv, perPage } from "#framework";

export const PORTAL_APP = "com.quillmere.mobile.portal";
export const OA_APP = "com.quillmere.microapp.oa";

/** The few points in which the pages of the two apps differ. */
const profiles = {
  portal: {
    name: "portal",
    /** An OA page picks the service token that fits the login type and the service. */
    hasTokenByLoginType: false,
    hasSignInTraces: true,
    /** The switch "stay signed in" spares its user the check after a long absence. */
    canStaySignedIn: true,
    files: {
      asksFirst: true,
      opensPictures: false,
      refersTo: "请移至电脑端查看",
      isReported: false,
      failure: "附件打开失败，请稍后再试！",
    },
  },
  oa: {
    name: "oa",
    hasTokenByLoginType: true,
    hasSignInTraces: false,
    canStaySignedIn: false,
    /** How files of documents are opened. */
    files: {
      /** Asks before it looks whether the file can be shown at all. */
      asksFirst: false,
      opensPictures: true,
      refersTo: "请到电脑端下载查看",
      /** The statistics service hears of each file. */
      isReported: true,
      failure: "文件下载失败，请稍后再试！",
    },
  },
} as const;

/** The profile of the app that owns the open page. It is settled once, for a page may make the other app current. */
export const profile = perPage(() => (Orv.getCurrentAppId() === OA_APP ? profiles.oa : profiles.portal));
