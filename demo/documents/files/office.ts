/*
 * Writes Word files and workbooks by hand, as zip archives of small XML parts. Both makers build
 * their parts as strings and hand them to pack, together with a list of content types and the
 * relations that lead from the package to the main part and from there to the others. The parts
 * refer to each other by path, by relation id and by style id, so a change to one of these must be
 * made on both sides.
 */
import { strToU8, zipSync } from "fflate";
import type { Paper } from "./papers.ts";

const declaration = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
/**
 * These addresses are names that the format prescribes, compared letter by letter. Nothing is
 * fetched from them.
 */
const formats = "http://schemas.openxmlformats.org";
const word = `${formats}/wordprocessingml/2006/main`;
const sheet = `${formats}/spreadsheetml/2006/main`;
const links = `${formats}/officeDocument/2006/relationships`;

/**
 * The ampersand has to go first. Replaced last, it would hit the escapes just made and turn &lt;
 * into &amp;lt;.
 */
const escapeXml = (text: string) =>
  text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;").replaceAll('"', "&quot;");

/** A file is the same each time somebody asks for it. */
const mtime = new Date(2026, 0, 1);

/**
 * Puts the XML declaration before every part, so callers pass bare elements. The fixed time is
 * needed because the archive would otherwise record the current one and differ from call to call.
 */
const pack = (parts: Record<string, string>) =>
  zipSync(
    Object.fromEntries(Object.entries(parts).map(([name, text]) => [name, strToU8(declaration + text)])),
    { mtime },
  );

/**
 * Relation files get their type by their ending, and every other part needs an entry by its full
 * path. The argument gives only the middle of the type, as the beginning and +xml are the same for
 * all.
 */
const contentTypes = (types: Record<string, string>) =>
  `<Types xmlns="${formats}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>${Object.entries(
    types,
  )
    .map(
      ([part, type]) =>
        `<Override PartName="/${part}" ContentType="application/vnd.openxmlformats-officedocument.${type}+xml"/>`,
    )
    .join("")}</Types>`;

/**
 * Ids follow the order of the arguments: the first is rId1, the second rId2. The parts below use
 * these ids, so the order must not change unnoticed.
 */
const relations = (...targets: [type: string, target: string][]) =>
  `<Relationships xmlns="${formats}/package/2006/relationships">${targets
    .map(
      ([type, target], index) =>
        `<Relationship Id="rId${index + 1}" Type="${links}/${type}" Target="${target}"/>`,
    )
    .join("")}</Relationships>`;

/** A text document with a letterhead, headings, paragraphs and a table. */
export function makeWord({ title, paragraphs, table, signature }: Paper): Uint8Array {
  // The title must stay first, since the web page of a body takes its heading from the first
  // paragraph.
  const lines = [
    paragraph(title, "Title"),
    ...paragraphs.map((text) => paragraph(text)),
    table ? wordTable(table) : "",
    ...signature.map((text) => paragraph(text, "Signature")),
  ];
  // Here rId2 is the header, the second relation of the document part. Sizes are in twentieths of
  // a point: 11906 by 16838 is A4, and 1440 is a margin of one inch.
  const page =
    '<w:sectPr><w:headerReference w:type="default" r:id="rId2"/><w:pgSz w:w="11906" w:h="16838"/><w:pgMar w:top="1440" w:right="1440" w:bottom="1440" w:left="1440" w:header="720" w:footer="720" w:gutter="0"/></w:sectPr>';
  return pack({
    "[Content_Types].xml": contentTypes({
      "word/document.xml": "wordprocessingml.document.main",
      "word/styles.xml": "wordprocessingml.styles",
      "word/header1.xml": "wordprocessingml.header",
    }),
    "_rels/.rels": relations(["officeDocument", "word/document.xml"]),
    "word/_rels/document.xml.rels": relations(["styles", "styles.xml"], ["header", "header1.xml"]),
    "word/styles.xml": `<w:styles xmlns:w="${word}">${styles.join("")}</w:styles>`,
    "word/header1.xml": `<w:hdr xmlns:w="${word}">${paragraph("中国澄岭集团文件", "Header")}</w:hdr>`,
    "word/document.xml": `<w:document xmlns:w="${word}" xmlns:r="${links}"><w:body>${lines.join("")}${page}</w:body></w:document>`,
  });
}

/**
 * The id serves as the visible name too. Paragraphs point to it through w:pStyle.
 */
const style = (id: string, paragraphLook: string, textLook: string) =>
  `<w:style w:type="paragraph" w:styleId="${id}"><w:name w:val="${id}"/><w:pPr>${paragraphLook}</w:pPr><w:rPr>${textLook}</w:rPr></w:style>`;

/**
 * Text sizes count in half points, so 28 means 14 points. The first-line indent of 560 twentieths
 * is 28 points, the width of two Chinese characters at that size.
 */
const styles = [
  style(
    "Normal",
    '<w:spacing w:line="360" w:lineRule="auto"/><w:ind w:firstLine="560"/>',
    '<w:sz w:val="28"/>',
  ),
  style(
    "Title",
    '<w:spacing w:before="240" w:after="240"/><w:jc w:val="center"/>',
    '<w:b/><w:sz w:val="36"/>',
  ),
  style("Header", '<w:jc w:val="center"/>', '<w:b/><w:color w:val="C00000"/><w:sz w:val="36"/>'),
  style("Signature", '<w:jc w:val="right"/>', '<w:sz w:val="28"/>'),
  style("Cell", "", '<w:sz w:val="24"/>'),
];

/**
 * The look has to be one of the ids in styles. The preserve mark keeps spaces at the ends of the
 * text, which a reader may otherwise drop.
 */
const paragraph = (text: string, look = "Normal") =>
  `<w:p><w:pPr><w:pStyle w:val="${look}"/></w:pPr><w:r><w:t xml:space="preserve">${escapeXml(text)}</w:t></w:r></w:p>`;

function wordTable(rows: string[][]): string {
  // The two inside edges draw the lines between cells; the other four only frame the table.
  const edges = ["top", "left", "bottom", "right", "insideH", "insideV"].map(
    (edge) => `<w:${edge} w:val="single" w:sz="4" w:color="808080"/>`,
  );
  // A cell must contain at least one paragraph, so an empty text still gets one.
  const lines = rows.map(
    (cells) => `<w:tr>${cells.map((text) => `<w:tc>${paragraph(text, "Cell")}</w:tc>`).join("")}</w:tr>`,
  );
  // A width of type pct counts in fiftieths of a percent, so 5000 is the full width of the text.
  return `<w:tbl><w:tblPr><w:tblW w:w="5000" w:type="pct"/><w:tblBorders>${edges.join("")}</w:tblBorders></w:tblPr>${lines.join("")}</w:tbl>`;
}

/** A workbook with one sheet. */
export function makeSpreadsheet({ title, table = [] }: Paper): Uint8Array {
  // Row numbers begin with 1. Cells carry no address and fall into columns by their order. A paper
  // without a table gives an empty sheet.
  const rows = table.map((cells, index) => `<row r="${index + 1}">${cells.map(sheetCell).join("")}</row>`);
  // The workbook part has a single relation, hence rId1 for its sheet.
  return pack({
    "[Content_Types].xml": contentTypes({
      "xl/workbook.xml": "spreadsheetml.sheet.main",
      "xl/worksheets/sheet1.xml": "spreadsheetml.worksheet",
    }),
    "_rels/.rels": relations(["officeDocument", "xl/workbook.xml"]),
    "xl/_rels/workbook.xml.rels": relations(["worksheet", "worksheets/sheet1.xml"]),
    "xl/workbook.xml": `<workbook xmlns="${sheet}" xmlns:r="${links}"><sheets><sheet name="${escapeXml(title).slice(0, 30)}" sheetId="1" r:id="rId1"/></sheets></workbook>`,
    "xl/worksheets/sheet1.xml": `<worksheet xmlns="${sheet}"><sheetData>${rows.join("")}</sheetData></worksheet>`,
  });
}

/** Phone numbers and dates stay texts. */
const sheetCell = (text: string) =>
  /^\d{1,9}(\.\d+)?$/.test(text)
    ? `<c><v>${text}</v></c>`
    : `<c t="inlineStr"><is><t>${escapeXml(text)}</t></is></c>`;
