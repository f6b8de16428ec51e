const retry = document.querySelector("button")!;
const player = document.createElement("video");
player.controls = true;
player.playsInline = true;
player.preload = "auto";
retry.before(player);

const showPlayer = (isShown: boolean) => {
  player.hidden = !isShown;
  retry.hidden = isShown;
};

// What stands for the film fills its place; the film itself is never cut.
player.onplay = () => {
  player.style.objectFit = "contain";
};
player.onerror = () => showPlayer(false);
retry.onclick = () => {
  showPlayer(true);
  player.load();
};

/** The host gives a film the place that it needs. Sound alone has no shape. */
player.onloadedmetadata = () => {
  const { videoWidth, videoHeight } = player;
  if (videoWidth) window.Orv.execute(`fitFilm(${videoHeight / videoWidth})`);
};

/** The address of the picture that shows before the film plays, and after the mark that of the film. */
export const setVideoUrl = (text: string) => {
  const [poster = "", address = ""] = text.split("quillmereIntranet:");
  player.poster = poster;
  if (address) player.src = address;
};

Object.assign(window, { setVideoUrl, pauseFilm: () => player.pause() });
