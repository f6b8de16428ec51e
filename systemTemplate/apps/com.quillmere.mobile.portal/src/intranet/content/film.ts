import { Orv, perPage } from "#framework";
import { ARTICLE_WIDTH } from "./measures.ts";

/** Between the addresses of the picture and the film in what the player is told. */
const MARK = "quillmereIntranet:";

/** Films from phones that were held upright don't fill the whole screen. */
const STEEPEST = 1.25;

const heightFor = (steepness: number) => Math.round(ARTICLE_WIDTH * Math.min(steepness, STEEPEST));

const films = perPage(() => new Set<InstanceType<typeof Orv.WebView>>());

/** For what opens over the page: nobody wants to hear a film there that they can't see. */
export function pauseFilms() {
  for (const film of films()) film.execute("pauseFilm()");
}

/** A film with a player; `poster` is what it shows before it plays. */
export function makeFilm(address: string, poster: string) {
  const view = new Orv.WebView({
    url: "local://intranet/html/video.htm",
    width: ARTICLE_WIDTH,
    height: heightFor(9 / 16),
    marginTop: 24,
    canOpenPages: false,
    description: "视频",
  });
  view.onFinished(() => view.execute(`setVideoUrl(${JSON.stringify(poster + MARK + address)})`));
  view.answer("fitFilm", (steepness) => view.setHeight(heightFor(steepness)));
  films().add(view);
  return view;
}
