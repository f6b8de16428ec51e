/*
 * These tests fetch and upload files as a phone does, with bare requests to the gateway address.
 * The first checks that the leading bytes of a download fit the ending of its name. The second
 * reads a body, changes a word, uploads it with a wrong and then with the right digest, and reads
 * it again after each attempt.
 */
import { md5 } from "@noble/hashes/legacy.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import { strFromU8, strToU8, unzipSync, zipSync } from "fflate";
import { expect, test } from "vitest";
import { startWork } from "../testPerson.ts";

/**
 * The second argument reads the bytes as Latin-1, one character per byte. As UTF-8, the first byte
 * of a PNG, 89, would be invalid and could not be compared.
 */
const startOf = async (response: Response) => strFromU8((await response.bytes()).slice(0, 4), true);

test("files come without headers, each in the format that its name says", async () => {
  const { client, detail } = await startWork("oa01");
  const { affixList, uploadFileList } = await detail("关于做好汛期安全生产工作的函");
  const user = { userId: "1001", userName: "oa01", deptId: "D01", deptName: "办公室" };
  const names = { fileNameField: "FILE_NAME", blobField: "CONTENT", ...user };
  const fetchFile = (tableName: string, idField: string, fileId: string, fName: string) => {
    // URLSearchParams encodes the values, so a space or & in a file name does not cut the query
    // short.
    const query = new URLSearchParams({ tableName, idField, fileId, fName, ...names });
    const path = `/services/gateway/oa/api/index/index!FileDownLoad.action?${query}`;
    return client.services.fetch(new Request(`http://phone.test${path}`));
  };
  const starts: Record<string, string> = {};
  for (const { affixId, fileName, fileExt } of affixList) {
    starts[fileExt] = await startOf(await fetchFile("GW_SW_AFFIX_INFO", "AFFIX_ID", affixId, fileName));
  }
  // A workbook is itself a zip archive, so xlsx and zip begin alike.
  expect(starts).toMatchObject({ pdf: "%PDF", xlsx: "PK\x03\x04", png: "\x89PNG", zip: "PK\x03\x04" });
  const [{ filelistId, fileName }] = uploadFileList;
  const text = await fetchFile("GW_SW_FILELIST_INFO", "fileList_id", filelistId, fileName);
  expect(await startOf(text)).toBe("%PDF");
  // The status is 400 and not 404 because the file is found, only under another table than the one
  // asked for.
  expect((await fetchFile("GW_FW_AFFIX_INFO", "AFFIX_ID", "a2-1", "x")).status).toBe(400);
});

test("a changed body is kept whole, or not at all", async () => {
  const { client } = await startWork("oa01");
  const index = "http://phone.test/services/gateway/oa/api/index/index!";
  const query = "baseId=d1&type=fw&fileListId=f1&converHtml=";
  const read = (kind: "0" | "1") =>
    client.services.fetch(new Request(`${index}fileListDown.action?${query}${kind}`));
  const parts = unzipSync(await (await read("1")).bytes());
  // Only the main part is changed and all others are packed again as they were, so the result is
  // still a complete Word file.
  const text = strFromU8(parts["word/document.xml"]!).replace("年度计划", "全年计划");
  const changed = zipSync({ ...parts, "word/document.xml": strToU8(text) });
  const send = async (digest: string) => {
    const body = new FormData();
    const fields = { md5: digest, fileListId: "f1", type: "fw", pageNum: "2", recordid: "r1" };
    for (const [name, value] of Object.entries({ ...fields, fileSize: `${changed.length}` })) {
      body.append(name, value);
    }
    body.append("file", new File([changed], "f1.doc"));
    const sent = new Request(`${index}uploadFile.action`, { method: "POST", body });
    return (await client.services.fetch(sent)).text();
  };
  // After the refused upload the old wording must still be there, which shows that nothing was
  // stored.
  expect(await send("0000")).not.toBe("SUCCESS");
  expect(await (await read("0")).text()).toContain("年度计划");
  expect(await send(bytesToHex(md5(changed)))).toBe("SUCCESS");
  expect(await (await read("0")).text()).toContain("全年计划");
});
