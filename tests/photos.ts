/*
 * Hands files to the phone's file input as if somebody had picked them, and draws pictures to
 * pick.
 */
import { vi } from "vitest";
import type { Person } from "./phone.ts";

/** Gives the phone the files that it waits for. */
export async function choose(person: Person, ...files: File[]) {
  const find = () => person.screen.querySelector<HTMLInputElement>("input[type=file]");
  const input = await vi.waitUntil(find, { timeout: 10_000 });
  // A FileList has no constructor; a DataTransfer yields one.
  const chosen = new DataTransfer();
  for (const file of files) chosen.items.add(file);
  input.files = chosen.files;
  // Setting files from a script fires no event.
  input.dispatchEvent(new Event("change"));
}

export async function drawPicture(width: number, height: number, type = "image/png") {
  const canvas = new OffscreenCanvas(width, height);
  const pen = canvas.getContext("2d")!;
  pen.fillStyle = "#3060a0";
  // The lower half stays unpainted.
  pen.fillRect(0, 0, width, height / 2);
  return new File([await canvas.convertToBlob({ type })], "photo.png", { type });
}
