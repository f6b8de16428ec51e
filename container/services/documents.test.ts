/*
 * Tests of the document viewer and editor, run through the same util.openWPS call that pages make.
 * Each test builds or unpacks a file, and open() stores it on a fresh phone, behind a button that
 * opens it. What the viewer reports back appears as a toast, so tests read results from the screen
 * as a user would. The cases cover recognising formats, keeping out foreign servers, huge files,
 * zooming, refusals and editing.
 */
import { strFromU8, strToU8, unzipSync, zipSync } from "fflate";
import { expect, test, vi } from "vitest";
import { Orv, toast, util } from "#framework";
import officeFiles from "../../tests/officeFiles.zip?url";
import { startPhone } from "../../tests/phone.ts";
import { exchangeWords } from "../../tests/textEditing.ts";
// Loaded here already, so that no test waits for them.
import "../device/documents/documentScreen.ts";
import "../device/documents/oldFormats.ts";
import "../device/documents/pdf.ts";
import "../device/documents/slides.ts";
import "../device/documents/spreadsheet.ts";
import "../device/documents/word.ts";
import "../device/documents/wordEditor.ts";
import { FileStore } from "../storage/fileStore.ts";

/**
 * Every file is stored under this .doc name, whatever it holds, so a spreadsheet or PDF that opens
 * properly was recognised by its content.
 */
const PATH = "sd://com.quillmere.mobile.portal/affix/文件.doc";

const pack = (parts: Record<string, string>) =>
  zipSync(Object.fromEntries(Object.entries(parts).map(([name, text]) => [name, strToU8(text)])));

const relations = (type: string, target: string) =>
  `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="rId1" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/${type}" Target="${target}"/></Relationships>`;

const main = "http://schemas.openxmlformats.org/spreadsheetml/2006/main";
/**
 * The default rows try one conversion per cell. A1 points to shared string 0, whose two runs join
 * to 差旅费. A2 is 45292 in a date style and shows 2024-01-01, C2 is 0.25 as a percentage and shows
 * 25%, and D2 loses its rounding noise and shows 0.3. The last row has a style but no value, at
 * the far corner of the sheet.
 */
const spreadsheet = (
  rows = `<row r="1"><c r="A1" t="s"><v>0</v></c></row><row r="2"><c r="A2" s="1"><v>45292</v></c><c r="C2" s="2"><v>0.25</v></c><c r="D2"><v>0.30000000000000004</v></c></row><row r="1048576"><c r="XFD1048576" s="1"/></row>`,
) =>
  pack({
    "[Content_Types].xml": `<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types"><Override PartName="/xl/workbook.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.sheet.main+xml"/><Override PartName="/xl/worksheets/sheet1.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.worksheet+xml"/><Override PartName="/xl/sharedStrings.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.sharedStrings+xml"/><Override PartName="/xl/styles.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.styles+xml"/></Types>`,
    "xl/workbook.xml": `<workbook xmlns="${main}" xmlns:r="r"><sheets><sheet name="报销" r:id="rId1"/></sheets></workbook>`,
    "xl/_rels/workbook.xml.rels": relations("worksheet", "worksheets/sheet1.xml"),
    "xl/sharedStrings.xml": `<sst xmlns="${main}"><si><r><t>差旅</t></r><r><t>费</t></r></si></sst>`,
    "xl/styles.xml": `<styleSheet xmlns="${main}"><cellXfs><xf numFmtId="0"/><xf numFmtId="14"/><xf numFmtId="9"/></cellXfs></styleSheet>`,
    "xl/worksheets/sheet1.xml": `<worksheet xmlns="${main}"><sheetData>${rows}</sheetData><mergeCells><mergeCell ref="B1:C1"/></mergeCells></worksheet>`,
  });

/**
 * The smallest package that opens as a Word file. Its default paragraph begins with a Wingdings
 * symbol, which has to come out as the ordinary character ☑.
 */
const word = (
  body = '<w:p><w:r><w:sym w:font="Wingdings" w:char="F0FE"/><w:t>关于召开会议的通知</w:t></w:r></w:p>',
) =>
  pack({
    "_rels/.rels": relations("officeDocument", "word/document.xml"),
    "[Content_Types].xml": `<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types"/>`,
    "word/document.xml": `<w:document xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"><w:body>${body}</w:body></w:document>`,
  });

/**
 * Two pages of 200 by 300 points: the first is filled with pure red, the second has no contents.
 * There is no cross-reference table, so the reader has to find the objects by itself.
 */
const pdf = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R 4 0 R]/Count 2>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 200 300]/Contents 5 0 R>>endobj
4 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 200 300]>>endobj
5 0 obj<</Length 29>>stream
1 0 0 rg 0 0 200 300 re f    
endstream endobj
trailer<</Root 1 0 R>>
%%EOF`;

/**
 * The file is written once the phone runs and before the button is tapped. The two callbacks
 * become toasts: "1 pages of …" when the viewer is left, "refused: …" when it can't show the file.
 * The button stays on the page, so a test can open the same path again.
 */
async function open(content: Uint8Array | string, openMode = "ReadOnly") {
  const build = () => {
    const params = { openMode, waterMarkText: "张伟", copyEnable: false, openFileType: "YozoOffice" };
    const button = new Orv.Button({ value: "open", height: 40 });
    button.addEvent("onClick", () =>
      util.openWPS(
        params,
        PATH,
        PATH,
        (path, pages) => toast(`${pages} pages of ${path}`),
        (reason) => toast(`refused: ${reason}`),
      ),
    );
    Orv.page.add(button);
    Orv.page.render();
  };
  const phone = await startPhone({ page: "/t.html", pages: { "/t.html": build } });
  phone.phone.part(FileStore).write(PATH, content as Uint8Array<ArrayBuffer>);
  await phone.taps("open");
  return phone;
}

/**
 * Looked up anew at each use, since every opening of the viewer makes its own element.
 */
const paper = () => document.querySelector(".document")!;

test.each([
  ["a Word file", word, () => paper().shadowRoot?.textContent?.includes("☑关于召开会议的通知")],
  [
    "a web page that calls itself a text",
    () =>
      '<html><body onload="alert(1)"><table><tr><td>值班<img src=x onerror="alert(1)"></td></tr></table></body></html>',
    () => paper().shadowRoot?.querySelector("td")?.innerHTML === "值班<img>",
  ],
  ["a plain text", () => "第一行\n第二行", () => paper().textContent === "第一行\n第二行"],
  [
    "a web archive that calls itself a text",
    () =>
      'MIME-Version: 1.0\nContent-Type: multipart/related; boundary="b"\n\n--b\nContent-Transfer-Encoding: quoted-printable\nContent-Type: text/html; charset="gb2312"\n\n<html><p class=3D=\na>=D6=B5=B0=E0</p></html>\n--b--',
    () => paper().shadowRoot?.querySelector("p.a")?.textContent === "值班",
  ],
  [
    "a spreadsheet of a single page of XML",
    () =>
      '<?xml version="1.0"?><Workbook xmlns="urn:schemas-microsoft-com:office:spreadsheet" xmlns:ss="urn:schemas-microsoft-com:office:spreadsheet"><Worksheet ss:Name="表"><Table><Row><Cell><Data ss:Type="String">值班</Data></Cell></Row></Table></Worksheet></Workbook>',
    () => paper().querySelector("td")?.textContent === "值班",
  ],
  [
    "a text of older Windows programs",
    () => new Uint8Array([0xff, 0xfe, 0x3c, 0x50, 0xed, 0x73]),
    () => paper().textContent === "值班",
  ],
  [
    "a spreadsheet with a coloured cell in its last corner",
    spreadsheet,
    () => {
      // Six cells, three to a row. Column B has no value anywhere, so nothing stands between the
      // date and 25%, and the coloured corner cell adds no rows or columns.
      const cells = [...paper().querySelectorAll("td")].map((cell) => cell.textContent);
      return cells.join("|") === "差旅费|||2024-01-01|25%|0.3";
    },
  ],
])("%s is known by its content and shown", async (_name, make, isShown) => {
  const phone = await open(make());
  await phone.sees("共 1 页");
  expect(isShown()).toBe(true);
  await phone.taps("返回");
  await phone.sees(`1 pages of ${PATH}`);
});

/**
 * Without a scheme, this address would be fetched with the scheme of the page itself. The cases
 * below hide it in an import, an escaped spelling of url (\72 is "r"), an image-set, a style
 * attribute, a video's poster and a Word shape.
 */
const picture = "//outside.example/a.png";

test.each([
  [
    "web page",
    () =>
      `<html><style>@import url(${picture}); p { background: u\\72l(${picture}) } b { background: image-set("${picture}" 1x) }</style><p>值班<b>表</b><i style="background: url(${picture})">A</i><video poster="${picture}">`,
  ],
  [
    "Word file",
    () =>
      word(
        `<w:p><w:r><w:t>值班表A</w:t><w:pict><v:shape xmlns:v="urn:schemas-microsoft-com:vml" style="width: 9pt; height: 9pt; background: url(${picture})"/></w:pict></w:r></w:p>`,
      ),
  ],
])("a %s asks no other server for anything", async (_name, make) => {
  const phone = await open(make());
  await phone.sees("共 1 页");
  const parts = [...paper().shadowRoot!.querySelectorAll("article *, section *")];
  // Shows that the content was really drawn; with no elements found, the loop below would pass
  // without checking anything.
  expect(parts.map(({ textContent }) => textContent)).toContain("值班表A");
  for (const part of parts) {
    expect(getComputedStyle(part).backgroundImage).toBe("none");
    expect(part.getAttribute("poster")).toBeNull();
  }
});

/**
 * Counts as spreadsheets do, where no letter stands for zero, hence the - 1. Index 25 is Z and 26
 * is AA. For 16383 the last letter is D (remainder 3) and the rest is index 629, which gives XF,
 * so the name is XFD.
 */
const columnName = (index: number): string =>
  (index < 26 ? "" : columnName(Math.floor(index / 26) - 1)) + String.fromCharCode(65 + (index % 26));
/**
 * One cell per row, each a column further right: A1, B2, C3 and on to XFD16384. The file stays
 * small, but a full table of that range would have some 268 million cells.
 */
const cellsAcross = () =>
  Array.from(
    { length: 16_384 },
    (_, index) => `<row r="${index + 1}"><c r="${columnName(index)}${index + 1}"><v>7</v></c></row>`,
  ).join("");

// Small input that would grow into an enormous page if drawn whole. The text alone has three
// million characters, so the limits of 20,000 elements and 200,000 characters hold only if a part
// of it is drawn.
test.each([
  ["text of a million lines", () => "值班\n".repeat(1e6)],
  [
    "Word file of a few KB with a million paragraphs",
    () => word(`<w:p><w:t>值班</w:t></w:p>${"<w:p/>".repeat(1e6)}`),
  ],
  ["spreadsheet with a cell in each column", () => spreadsheet(cellsAcross())],
])(
  "a %s is drawn in parts",
  async (_name, make) => {
    const phone = await open(make());
    await phone.sees("共 1 页", 10_000);
    expect(paper().textContent).toMatch(/值班|7/);
    expect(paper().querySelectorAll("*").length).toBeLessThan(20_000);
    expect(paper().textContent!.length).toBeLessThan(200_000);
  },
  15_000,
);

test("who doesn't wait for a large document can leave it", async () => {
  const phone = await open(spreadsheet(cellsAcross()));
  // Waiting for this notice makes sure that back is pressed while the document is still being
  // read. Leaving then still reports to the page, with a count of 0.
  await phone.sees("正在打开…");
  await phone.presses("back");
  await phone.sees(`0 pages of ${PATH}`);
});

/**
 * Unpacks one sample from the zip of office files. The name must exist there, as the result is
 * taken to be defined.
 */
async function officeFile(name: string) {
  const response = await fetch(officeFiles);
  return unzipSync(new Uint8Array(await response.arrayBuffer()))[name]!;
}

test.each([
  ["text.doc", 1, "请落实值班安排。重点见附件 A&B。\n部门\t负责人\n办公室\t王芳\n办公室\n2026年6月1日"],
  ["text.docx", 1, "重点见附件 A&B。"],
  ["text.rtf", 1, "请落实值班安排。重点见附件 A&B。"],
  ["table.xls", 1, "张伟138000000012026-06-01"],
  ["slides.ppt", 2, "第2页：重点工作 A&B\n一、落实值班制度"],
  ["slides.pptx", 2, "第2页：重点工作 A&B"],
])("an office program's %s shows its %s pages with their words", async (name, pages, words) => {
  const phone = await open(await officeFile(name));
  await phone.sees(`共 ${pages} 页`);
  // Some formats are drawn inside a shadow root and others straight into the element, so both are
  // tried. The words may follow later than the page count, hence the waiting.
  const shown = () => (paper().shadowRoot ?? paper()).textContent;
  await vi.waitFor(() => expect(shown()).toContain(words));
});

test("the pages of a PDF are drawn below the reader's name", async () => {
  const phone = await open(pdf);
  // The reader of this kind of file is large and comes unpacked in tests.
  await phone.sees("共 2 页", 25_000);
  const canvas = paper().querySelector("canvas")!;
  // A point inside the first page must have the red of its fill, which proves that the page was
  // painted and not merely given its size.
  await vi.waitFor(() =>
    expect([...canvas.getContext("2d")!.getImageData(9, 9, 1, 1).data]).toEqual([255, 0, 0, 255]),
  );
  expect(getComputedStyle(document.querySelector(".watermark")!).backgroundImage).toContain("data:image");
  await phone.presses("back");
  await phone.sees(`2 pages of ${PATH}`);
  // A second opening in the same phone must work as well, after the first viewer was closed.
  await phone.taps("open");
  await phone.sees("共 2 页");
}, 30_000);

test("the points of a text's list are counted", async () => {
  const phone = await open(await officeFile("text.docx"));
  await phone.sees("共 1 页");
  // The initial value is "none", so anything else means that counters for the list's numbers are
  // set up on the document's element.
  expect(getComputedStyle(paper()).counterReset).not.toBe("none");
});

// The fingers start 100 pixels apart and end 200 apart, so the zoom doubles. Their middle stays at
// 150; the content that lay there moves to 300, and scrolling by 300 - 150 = 150 brings it back
// under the fingers. The last arguments allow an error of 0.05 for the zoom and 5 pixels for the
// scrolling.
test("two fingers make a document larger, around the place between them", async () => {
  const phone = await open("第一行\n第二行");
  await phone.sees("共 1 页");
  const scroller = document.querySelector(".document-scroller")!;
  const { left, top } = scroller.getBoundingClientRect();
  const touch = (name: string, ...places: number[]) => {
    const touches = places.map(
      (place, identifier) =>
        new Touch({ identifier, target: scroller, clientX: left + place, clientY: top + 100 }),
    );
    scroller.dispatchEvent(new TouchEvent(name, { touches, cancelable: true }));
  };
  touch("touchstart", 100, 200);
  touch("touchmove", 50, 250);
  touch("touchend");
  expect(Number((paper() as HTMLElement).style.zoom)).toBeCloseTo(2, 1);
  expect(scroller.scrollLeft).toBeCloseTo(150, -1);
});

test("what can't be shown is refused", async () => {
  // Any reason will do for a file that can't be read, while an empty one has a message of its own.
  // Each is opened on its own phone.
  await (await open(new Uint8Array([0xd0, 0xcf, 0x11, 0xe0, 0, 1]))).sees(/^refused: /);
  await (await open("")).sees("refused: 文件是空的");
});

test("who edits a text changes its words and nothing else, and is asked before these are lost", async () => {
  const former = await officeFile("text.docx");
  const phone = await open(former, "EditMode");
  // Read afresh at each call, because the editor writes to the same path while the test runs.
  const stored = () => phone.phone.part(FileStore).read(PATH)!;
  const wordsOf = (file: Uint8Array) => strFromU8(unzipSync(file)["word/document.xml"]!);
  await phone.sees("保存");
  exchangeWords("大到暴雨", "特大暴雨");
  exchangeWords("王芳", "");
  // What is typed is kept on the phone at once, but not for good.
  await vi.waitFor(() => expect(wordsOf(stored())).toContain("特大暴雨"));
  await phone.presses("back");
  await phone.taps("不保存");
  await phone.sees(`1 pages of ${PATH}`);
  // Refusing to save brings back the file byte for byte, although the edited words had already
  // been written to its path.
  expect(stored()).toEqual(former);

  await phone.taps("open");
  await phone.sees("保存");
  // The angle brackets must reach the XML as escaped text, not as a tag; the expected text below
  // has them as &lt; and &gt;.
  exchangeWords("大到暴雨", "特大暴雨 <24小时>");
  exchangeWords("王芳", "");
  await phone.taps("保存");
  await phone.presses("back");
  // After saving, back leaves the editor without asking.
  await phone.misses("保存");
  const [before, after] = [unzipSync(former), unzipSync(stored())];
  // Compares the order too: the saved package lists the same parts in the same sequence.
  expect(Object.keys(after)).toEqual(Object.keys(before));
  // Both sides are parsed and written again, so differences of mere notation don't count. The
  // xml:space attribute is dropped because an edit may add it to keep blanks.
  const written = (xml: string) =>
    new XMLSerializer()
      .serializeToString(new DOMParser().parseFromString(xml, "text/xml"))
      .replaceAll(' xml:space="preserve"', "");
  const expected = wordsOf(former).replace("大到暴雨", "特大暴雨 &lt;24小时&gt;").replace("王芳", "");
  expect(written(wordsOf(stored()))).toBe(written(expected));
  // Apart from the edited text, each part of the package must have kept its content.
  const { "word/document.xml": _changed, ...others } = after;
  expect(before).toMatchObject(others);
});

// Asking for EditMode isn't refused for an older format: the document opens for reading, with a
// notice.
test("what can't be edited is shown, and says so", async () => {
  const phone = await open(await officeFile("text.doc"), "EditMode");
  await phone.sees("这种文档只能查看，不能在手机上编辑");
  await phone.sees("共 1 页");
});
