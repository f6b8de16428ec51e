import { picture, row } from "#library/looks/layout";
import { corner } from "#library/looks/look";

export interface AppPicture {
  icon: string;
  /** "YES" while the store has a newer version. */
  isUpdate?: string;
}

/** An app's picture in its frame, as all grids show it: an update that waits marks the corner. */
export function makeAppIcon({ icon, isUpdate }: AppPicture, size = 45) {
  const pictureSize = Math.round((size * 38) / 45);
  return row(
    { width: size, height: size, hAlign: "center" },
    picture(icon, pictureSize, { cornerRadius: corner.card, loadErrorImg: "/images/app.png" }),
    isUpdate === "YES" &&
      picture("/images/main/new_tip.png", size, {
        position: "relative",
        top: 0,
        left: 0,
        description: "有新版本",
      }),
  );
}
