export { webFilePage as default } from "#library/filePages";
