import { Orv } from "#framework";

export interface AppPicture {
  icon: string;
  /** "YES" while the store has a newer version. */
  isUpdate?: string;
}

/** An app's picture in its frame, as all grids show it: an update that waits marks the corner. */
export function makeAppIcon({ icon, isUpdate }: AppPicture, size = 45) {
  const frame = new Orv.Panel({ width: size, height: size, hAlign: "center", vAlign: "middle" });
  const pictureSize = Math.round((size * 38) / 45);
  frame.add(
    new Orv.Image({
      src: icon,
      width: pictureSize,
      height: pictureSize,
      cornerRadius: 8,
      scaleType: "fitCenter",
      loadErrorImg: "/images/app.png",
    }),
  );
  if (isUpdate === "YES") {
    const mark = { width: size, height: size, position: "relative", top: 0, left: 0 } as const;
    frame.add(new Orv.Image({ src: "/images/main/new_tip.png", ...mark }));
  }
  return frame;
}
