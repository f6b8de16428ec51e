import { picture, row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";

const ICON = 20;

interface RedButton {
  icon?: string;
  /** For what some do instead. */
  isQuiet?: boolean;
}

/** What most people have come to a page of the intranet for. */
export const makeRedButton = (value: string, onClick: () => void, { icon, isQuiet }: RedButton = {}) =>
  row(
    {
      height: rowHeight.tap,
      hAlign: "center",
      cornerRadius: rowHeight.tap / 2,
      borderWidth: 1,
      borderColor: color.red,
      backgroundColor: isQuiet ? color.paper : color.red,
      onClick,
    },
    icon && picture(icon, ICON, { marginRight: 8 }),
    text(value, { ...font.body, color: isQuiet ? color.red : color.onColor, singleLine: true }),
  );

/** The picture of whatever writes to the guest book. */
export const WRITING = "/images/intranet/leavemessage.png";
