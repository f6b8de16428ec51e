export * from "./portal.ts";
