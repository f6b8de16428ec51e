export { picturePage as default } from "#library/files/filePages";
