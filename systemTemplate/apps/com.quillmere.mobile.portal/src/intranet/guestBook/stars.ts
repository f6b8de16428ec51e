import { picture, row } from "#library/looks/layout";
import { rowHeight } from "#library/looks/look";

const starPicture = (isLit: boolean) => `/images/intranet/${isLit ? "yellowStar" : "star"}.png`;
const STAR = 22;
/** Wide enough for a thumb, and yet the five leave room for a name beside them. */
const CELL = 33;

/** Five stars to tap. A tap only asks for another score: `show` lights the stars once it's accepted. */
export function makeStars(score: number, onRate: (score: number) => void) {
  const state = { score };
  const stars = [1, 2, 3, 4, 5].map((place) => {
    const star = picture(starPicture(place <= score), STAR);
    const onClick = () => {
      if (place !== state.score) onRate(place);
    };
    const look = { width: CELL, height: rowHeight.tap, hAlign: "center" } as const;
    return { star, cell: row({ ...look, description: `${place}星`, onClick }, star) };
  });
  return {
    panel: row({ width: "-2" }, ...stars.map(({ cell }) => cell)),
    show(accepted: number) {
      state.score = accepted;
      for (const [index, { star }] of stars.entries())
        star.setSrc(starPicture(index < accepted), "fitCenter");
    },
  };
}
