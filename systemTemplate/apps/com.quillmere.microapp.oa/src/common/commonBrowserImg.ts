export { picturePage as default } from "#library/filePages";
