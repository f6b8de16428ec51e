/*
 * Serves attachments and document bodies to phones and takes back a body that was edited there.
 * The files are not kept anywhere: a request finds the record by its id in the shared memory, and
 * the content is made from the record on the spot. The exception is an uploaded body, which is
 * stored on its document and from then on replaces the generated one. Lookups that fail end in a
 * refusal, so the routes carry on with a found record only.
 */
import { md5 } from "@noble/hashes/legacy.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { strFromU8, unzipSync } from "fflate";
import { Hono } from "hono";
import { noticeBoard } from "../../data/notices.ts";
import type { Memory } from "../../memory.ts";
import { refuse, requireFields } from "../../requests.ts";
import { findSupervisedFile } from "../../supervision/store.ts";
import { rulesOf } from "../kinds.ts";
import { contractFileLists } from "../seeds/contracts.ts";
import { sealFileLists } from "../seeds/seals.ts";
import type { OaDocument } from "../store.ts";
import { answerFile, makeFile } from "./making.ts";
import { makeWord } from "./office.ts";
import { bodyOf } from "./papers.ts";

/** Bodies, delivered texts and attachments. Phones fetch them without headers. */
export function documentFiles(memory: Memory) {
  const service = new Hono();
  service.get("/index/index!FileDownLoad.action", async (c) => {
    const names = [
      "fileNameField",
      "blobField",
      "fName",
      "userId",
      "userName",
      "deptId",
      "deptName",
    ] as const;
    // All ten fields are demanded, but only three of them decide the answer. The name of the
    // download comes from the record, not from fName.
    const sent = await requireFields(c, "tableName", "idField", "fileId", ...names);
    const { document, name, table, idField } = findFile(memory, sent.fileId, sent.tableName);
    // The table must match exactly, the column in any case: fileList_id is accepted for
    // FILELIST_ID.
    if (sent.tableName !== table || sent.idField.toUpperCase() !== idField) {
      refuse(`the file stands in ${table} by ${idField}`);
    }
    return answerFile(c, makeFile(name, document), name);
  });
  service.get("/index/index!fileListDown.action", async (c) => {
    const { fileListId, converHtml } = await requireFields(c, "baseId", "type", "fileListId", "converHtml");
    const body = readBody(findByBody(memory, fileListId));
    // The value 1 gives the Word file itself, named after its id, such as f1.docx. Any other value
    // gives the text as a web page.
    return converHtml === "1" ? answerFile(c, body, `${fileListId}.docx`) : c.html(pageOf(body));
  });
  service.post("/index/index!uploadFile.action", async (c) => {
    const sent = await requireFields(c, "md5", "fileListId", "type", "pageNum", "fileSize", "recordid");
    const { file } = await c.req.parseBody();
    // An ordinary form field arrives as a string, so the part has to be checked before its bytes
    // can be read.
    if (!(file instanceof File)) return refuse("missing: the document in the part file");
    const body = new Uint8Array(await file.arrayBuffer());
    // The digest is written in lower-case hex, so the sent one is lowered too. Both digest and
    // length must fit.
    const isWhole = bytesToHex(md5(body)) === sent.md5.toLowerCase() && body.length === Number(sent.fileSize);
    // An incomplete upload is answered with a text and an ordinary status. It returns before the
    // assignment below, so the earlier body stays.
    if (!isWhole) return c.text("文件不完整");
    findByBody(memory, sent.fileListId).body = body;
    return c.text("SUCCESS");
  });
  return service;
}

/**
 * Several work items can point to the same document. The set keeps each document once, in the
 * order of the work.
 */
const documentsOf = (memory: Memory) => new Set(memory.work.map(({ document }) => document));

function findByBody(memory: Memory, fileListId: string): OaDocument {
  const found = [...documentsOf(memory)].find(({ id, kind, form }) => {
    // A contract has no field for its body. The id is derived from its own: d12 has the body f12.
    if (kind === "ht") return fileListId === `f${id.slice(1)}`;
    const delivered = form.zw as { filelistId?: string } | undefined;
    // A document can be asked for by any of three ids, all leading to the same body. Absent ones
    // are undefined and match no text.
    return [form.fileListId, form.tbFileListId, delivered?.filelistId].includes(fileListId);
  });
  return found ?? refuse(`no such body: ${fileListId}`, 404);
}

type FileRecord = Record<string, string>;

/**
 * A list that the form lacks counts as empty, so callers can name lists of every kind of document.
 */
const listIn = (form: OaDocument["form"], ...names: string[]) =>
  names.flatMap((name) => (form[name] ?? []) as FileRecord[]);

/** A contract's files by their ids, of all its lists. */
const contractFiles = (form: OaDocument["form"]): Record<string, string> =>
  Object.assign({}, ...contractFileLists.map((list) => form[list]));

/**
 * Looks through supervised files first, then documents, then notices, and the first hit wins. The
 * result names the table and column where the file stands, which the download route compares with
 * the request.
 */
function findFile(memory: Memory, id: string, tableName: string) {
  const supervised = findSupervisedFile(memory.supervised, id, tableName);
  if (supervised) {
    const { title, name } = supervised;
    // Things that are not documents get a title and an empty form, which is enough to make a file
    // about them.
    return { document: { title, form: {} }, name, table: tableName, idField: "AFFIX_ID" };
  }
  for (const document of documentsOf(memory)) {
    const { form, kind } = document;
    const attachment = listIn(form, "affixList", "tbAffList", ...sealFileLists).find(
      ({ affixId }) => affixId === id,
    );
    // A document that was signed in keeps the files of the outgoing one that it was.
    const table = rulesOf(form.fType === "01" ? "fw" : kind).affixTable;
    // A contract's lists map ids straight to names, while attachments are records, so the name is
    // sought in both ways.
    const name = attachment?.fileName ?? contractFiles(form)[id];
    if (name) return { document, name, table, idField: "AFFIX_ID" };
    const text = listIn(form, "uploadFileList", "tbUploadFileList").find(
      ({ filelistId }) => filelistId === id,
    );
    if (text) return { document, name: text.fileName!, table: "GW_SW_FILELIST_INFO", idField: "FILELIST_ID" };
  }
  for (const { title, attachments } of noticeBoard) {
    const file = attachments.find((attachment) => attachment.id === id);
    if (file) return { document: { title, form: {} }, name: file.name, table: "affix", idField: "AFFIX_ID" };
  }
  return refuse(`no such file: ${id}`, 404);
}

/**
 * The uploaded body goes first. Without one the text is made anew from the document at each call.
 */
const readBody = (document: OaDocument) => document.body ?? makeWord(bodyOf(document));

/** The paragraphs of a text document as a web page. */
function pageOf(body: Uint8Array): string {
  const text = strFromU8(unzipSync(body)["word/document.xml"]!);
  // The space or > after w:p keeps w:pPr from counting as a paragraph. The text of all runs is
  // joined, and its XML escapes stay, so &amp; goes into the page as it is.
  const paragraphs = [...text.matchAll(/<w:p[ >].*?<\/w:p>/gs)].map(([paragraph]) =>
    [...paragraph.matchAll(/<w:t[^>]*>([^<]*)/g)].map(([, part]) => part).join(""),
  );
  // The first paragraph becomes the heading. Table cells hold paragraphs as well and therefore
  // turn into lines of their own.
  const [title = "", ...rest] = paragraphs;
  return `<!doctype html><html lang="zh"><meta charset="utf-8"><title>${title}</title><h1>${title}</h1>${rest
    .map((paragraph) => `<p>${paragraph}</p>`)
    .join("")}</html>`;
}
