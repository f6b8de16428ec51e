import { indoors } from "./indoors.ts";
import { nature } from "./nature.ts";
import { randomOf } from "./parts.ts";
import { roads } from "./roads.ts";

const scenes = { ...indoors, ...nature, ...roads };
export type Scene = keyof typeof scenes;

/** A photograph's stand-in: the scene, with people, weather and colours that follow from the seed. */
export function drawScene(scene: Scene, seed: number): string {
  const mirror = seed % 2 ? ' transform="translate(660) scale(-1 1)"' : "";
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 660 440" width="660" height="440">' +
    `<g${mirror}>${scenes[scene](randomOf(seed))}</g></svg>`
  );
}
