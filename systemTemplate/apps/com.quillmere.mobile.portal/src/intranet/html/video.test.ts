/*
 * Runs the player script against a stubbed host bridge, first with a film that fails and then with
 * a playable one.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { createServices } from "#demo/index";

test("the player shows a film, tells its shape, and offers another try when it can't be had", async () => {
  const execute = vi.fn();
  window.Orv = { execute } as unknown as typeof window.Orv;
  // The script looks for this button as it loads, so it has to be in the document before the
  // import.
  const retry = document.createElement("button");
  document.body.append(retry);
  const { setVideoUrl } = await import("./video.web.ts");
  const player = document.querySelector("video")!;
  onTestFinished(() => {
    retry.remove();
    player.remove();
  });
  setVideoUrl("http://intranet.example/a.jpgquillmereIntranet:data:video/webm,none");
  await vi.waitFor(() => expect(retry.hidden).toBe(false));
  expect(player.poster).toBe("http://intranet.example/a.jpg");

  const film = await createServices().fetch(
    new Request("http://phone.test/services/intranet/upload/101.webm"),
  );
  setVideoUrl(`quillmereIntranet:${URL.createObjectURL(await film.blob())}`);
  // The ratio is height divided by width, so a film of 16 to 9 gives 9 / 16 = 0.5625.
  await vi.waitFor(() => expect(execute).toHaveBeenCalledWith("fitFilm(0.5625)"));
});
