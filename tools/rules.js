import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join, posix, sep } from "node:path";
import { parseSync, Visitor } from "vite";
import { projectFolder } from "./packages.js";

/**
 * What each room may import besides its own files; "packages" stands for those of package.json.
 * Tests and tools may import everything, so they are not listed.
 * @type {Record<string, string[]>}
 */
const doors = {
  framework: [],
  library: ["#framework", "#library/*"],
  systemTemplate: ["#framework", "#library/*", "#plugins/*"],
  plugins: ["#framework"],
  container: ["#framework/door", "#framework/messages", "packages"],
  demo: ["packages"],
};

/** Page code runs in callbacks of the container, one at a time, and its modules are shared by all open pages. */
const pageRooms = ["library", "systemTemplate", "plugins"];

/** Their pages name what they mean instead of writing colours and sizes of type. */
const plainRooms = ["systemTemplate", "plugins"];

const rooms = Object.keys(doors).filter((room) => existsSync(join(projectFolder, room)));
const faults = rooms.flatMap((room) => sourcesOf(room).flatMap((file) => checkFile(room, file)));
for (const fault of faults) console.log(fault);
process.exitCode = faults.length > 0 ? 1 : 0;

/** @param {string} room */
function sourcesOf(room) {
  const files = readdirSync(join(projectFolder, room), { recursive: true, encoding: "utf8" });
  const sources = files.filter((file) => file.endsWith(".ts") && !/\.(test|measure)\.ts$/.test(file));
  return sources.map((file) => posix.join(room, file.split(sep).join("/")));
}

/** @param {string} room @param {string} file @returns {string[]} */
function checkFile(room, file) {
  const text = readFileSync(join(projectFolder, file), "utf8");
  const { program } = parseSync(file, text);
  /** @type {string[]} */
  const found = [];
  const report = (/** @type {{ start: number }} */ node, /** @type {string | undefined} */ message) => {
    if (message) found.push(`${file}:${text.slice(0, node.start).split("\n").length} ${message}`);
  };
  new Visitor(importVisitor(room, file, report)).visit(program);
  if (pageRooms.includes(room) && !file.endsWith(".web.ts")) {
    new Visitor(promiseVisitor(report)).visit(program);
    for (const statement of program.body) report(statement, sharedStateFault(statement));
    if (plainRooms.includes(room)) new Visitor(lookVisitor(report)).visit(program);
  }
  return found;
}

function importVisitor(room, file, report) {
  const check = (node) => {
    if (typeof node.source?.value === "string") report(node, importFault(room, file, node.source.value));
  };
  return {
    ImportDeclaration: check,
    ExportAllDeclaration: check,
    ExportNamedDeclaration: check,
    ImportExpression: check,
    TSImportType: check,
  };
}

/** @param {string} room @param {string} file @param {string} target what the import names */
function importFault(room, file, target) {
  if (target.startsWith(".")) return pathFault(file, posix.join(posix.dirname(file), target));
  // Code of web pages runs in the browser.
  if (file.endsWith(".web.ts") && !target.startsWith("#")) return undefined;
  const isAllowed = doors[room].some((door) => {
    if (door === "packages") return !target.startsWith("#");
    return door.endsWith("*") ? target.startsWith(door.slice(0, -1)) : target === door;
  });
  if (isAllowed) return undefined;
  const allowed = ["its own files", ...doors[room]].join(", ");
  return `${room} may not import "${target}", only ${allowed}.`;
}

/** @param {string} file @param {string} target both from the project's folder */
function pathFault(file, target) {
  const isData = /\?(raw|url)$/.test(target);
  if (isData || target.startsWith(`${homeOf(file)}/`)) return undefined;
  return `"${target}" lies outside ${homeOf(file)}: import other rooms by name ("#framework", "#library/…"); apps share code through the library.`;
}

/** Each app is a room of its own. @param {string} file */
function homeOf(file) {
  const depth = /^systemTemplate\/(apps|microapps)\//.test(file) ? 3 : 1;
  return file.split("/").slice(0, depth).join("/");
}

function promiseVisitor(report) {
  const message = "Page code never waits: use a callback instead of Promise, async and await.";
  const checkFunction = (node) => report(node, node.async ? message : undefined);
  return {
    Identifier: (node) => report(node, node.name === "Promise" ? message : undefined),
    AwaitExpression: (node) => report(node, message),
    FunctionDeclaration: checkFunction,
    FunctionExpression: checkFunction,
    ArrowFunctionExpression: checkFunction,
  };
}

function lookVisitor(report) {
  const message =
    "Colours and sizes of type stand in library/looks/look.ts: name one of them, or add what is missing.";
  return {
    Literal: (node) => report(node, /^#[0-9a-f]{3,8}$/i.test(node.value) ? message : undefined),
    Property: ({ key, value }) =>
      report(key, key.name === "fontSize" && value.type === "Literal" ? message : undefined),
  };
}

function sharedStateFault(statement) {
  const declaration = statement.declaration ?? statement;
  if (declaration.type !== "VariableDeclaration" || declaration.declare || declaration.kind === "const")
    return undefined;
  return `All open pages share this "${declaration.kind}": move it into the page's function or into perPage().`;
}
