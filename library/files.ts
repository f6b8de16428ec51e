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
export const AVTIMGPATH = `${STORAGE}/avtimg/`;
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
