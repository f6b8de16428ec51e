/** The utilities namespace `util` (alias `Utils`). */
export { toast, uuid } from "./core/basics.ts";
export { isJson, jsonToString, stringToJson } from "./core/json.ts";
export * from "./services/util.ts";
