import { readOaUser } from "../people/user.ts";
import {
  getOppositeOAFileDownloadUrl,
  getOppositeOAFileListUrl,
  getOppositeOAOfficeSaveUrl,
  methodUrl,
} from "../services/servers.ts";

/** Where the OA service keeps the files of a kind of document. */
export interface FileTable {
  tableName: string;
  /** Tells the files of some kinds from others in the same table. */
  affixFlag?: "T";
  idField?: "AFFIX_ID" | "FILELIST_ID" | "fileList_id";
  /** They lie on the other company's back end. */
  isElsewhere?: boolean;
  /** Which of the user's departments asks; the one they work in when missing. */
  department?: "deptId";
  /** The leader for whom a secretary reads them. */
  leaderId?: string;
  /** Some tables are asked in this way for the files themselves. */
  converHtml?: "0";
}

/** The texts that other offices have delivered. */
export const deliveredTexts = { tableName: "GW_SW_FILELIST_INFO", idField: "FILELIST_ID" } as const;

/** Keeps the order of the fields; those that are `undefined` are left out. */
function writeAddress(base: string, fields: Record<string, unknown>): string {
  const query = Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value ?? ""))}`);
  return `${base}?${query.join("&")}`;
}

/** The address of an attachment or a delivered text. */
export function fileAddress(
  { tableName, affixFlag, idField = "AFFIX_ID", isElsewhere, department, leaderId, converHtml }: FileTable,
  fileId = "",
  fName = "",
): string {
  const user = readOaUser();
  return writeAddress(isElsewhere ? getOppositeOAFileDownloadUrl() : methodUrl("TARNOA_GET_FILEDOWNLOAD"), {
    tableName,
    affixFlag,
    fileNameField: "FILE_NAME",
    idField,
    blobField: "CONTENT",
    fileId,
    fName,
    userId: leaderId ?? user?.userID ?? "",
    userName: user?.userName ?? "",
    deptId: user?.[department ?? "userDeptID"] ?? "",
    deptName: user?.deptName ?? "",
    converHtml,
  });
}

/** The same file as a web page, which the service makes of it. */
export const asWebPage = (address: string) =>
  address.endsWith("&converHtml=0") ? address : `${address}&converHtml=0`;

/** Names the text of a document itself. */
export interface BodyFile {
  baseId: string;
  /** The document's kind. */
  type: string;
  fileListId: string;
  isElsewhere?: boolean;
}

/** The address of a document's own text: the stored file, or a web page made of it. */
export const bodyAddress = (
  { baseId, type, fileListId, isElsewhere }: BodyFile,
  form: "file" | "web page" = "file",
) =>
  writeAddress(isElsewhere ? getOppositeOAFileListUrl() : methodUrl("TARNOA_POST_FILELISTDOWN"), {
    baseId,
    type,
    fileListId,
    converHtml: form === "file" ? 1 : 0,
  });

/** Where a changed text goes. */
export const bodyUploadAddress = ({ isElsewhere }: BodyFile) =>
  isElsewhere ? getOppositeOAOfficeSaveUrl() : methodUrl("TARNOA_POST_WEBOFFICESAVE");
