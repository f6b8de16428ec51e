/** Where both apps keep their files: in the portal's storage area. */
const STORAGE = "sd://com.quillmere.mobile.portal";

/** Attachments. */
export const FILEPATH = `${STORAGE}/affix/`;
/** Update packages. */
export const UPDATEPATH = `${STORAGE}/update/`;
export const CACHEPATH = `${STORAGE}/cache/`;
/** The welcome picture; the only one without a closing "/". */
export const WELIMGPATH = `${STORAGE}/adImage`;
export const BANNERIMGPATH = `${STORAGE}/banners/`;
/** Document bodies of to-do items. */
export const WAITDOPATH = `${STORAGE}/waitdo/`;
/** Document bodies that somebody has changed. The service may not have them yet, so they outlive the phone. */
export const EDITPATH = `${STORAGE}/edited/`;
/** Pictures that are about to become somebody's avatar. */
export const HEADIMGPATH = `${STORAGE}/headImages/`;
export const AVTIMGPATH = `${STORAGE}/avtimg/`;
/** Pictures that somebody is about to show the staff community, and covers of films and stories. */
export const WORKPATH = `${STORAGE}/intranet/`;
export const COVERPATH = `${STORAGE}/intranetImages/`;
/** May be deleted at any time. */
export const TEMPPATH = `${STORAGE}/temp/`;

const officeFiles = ["doc", "xls", "docx", "xlsx", "wps"];

/** Letter case counts in all of these. */
export const filterFileExt = (extensions: readonly string[], ext: string) => extensions.includes(ext);

/** Whether the OA service can show an incoming document's file as a web page. */
export const filterOtext = (ext: string) => filterFileExt(officeFiles, ext);
/** The same for an attachment. */
export const filterAffix = (ext: string) => filterFileExt(officeFiles, ext);
/** Whether the app shows the picture by itself. */
export const filterImg = (ext: string) => filterFileExt(["jpg", "jpeg", "png"], ext);

/** What office viewers open. */
const viewable =
  "docx?|dotx?|xlsx?|xltx?|pptx?|potx?|ppsx?|wps|wpt|docm|dotm|rtf|txt|log|lrc|c|cpp|h|asm|s|java|asp|bat|bas|prg|cmd|mht|mhtm|mhtml|et|ett|csv|xlsm|xltm|xlsb|xml|html?|dps|dpt|pptm|potm|ppsm|pdf";
const viewableEnding = new RegExp(`(${viewable})$`, "i");
const viewableType = new RegExp(`^(${viewable})$`, "i");
/** For documents of the OA service, where the ending decides: "docs" counts, too. */
export const isViewable = (ext: string) => viewableEnding.test(ext);
/** The same for whole extensions. */
export const isViewableType = (ext: string) => viewableType.test(ext);

const archives = ["zip", "rar", "7z", "tar", "jar", "gzip", "gz", "cab"];
export const isArchive = (ext: string) => filterFileExt(archives, ext);

/** In lower case and without the dot; empty for a name that has none. */
export const extensionOf = (name: string) => /\.([^./]*)$/.exec(name)?.[1]?.toLowerCase() ?? "";

/** A name from a service as that of a file, which keeps to its folder. */
export const innerName = (name: string) =>
  name.replace(/[\\/:*?"<>|\p{Cc}]/gu, "_").replace(/^\.+/, "_") || "_";

/** The same with its extension in lower case. */
export const safeName = (name: string) =>
  innerName(name).replace(/\.[^.]*$/, (extension) => extension.toLowerCase());
