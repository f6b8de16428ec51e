export { webFilePage as default } from "#library/files/filePages";
