import { Orv, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { formRow } from "#library/looks/documentForm";
import { type Part, picture, row, text } from "#library/looks/layout";
import { color, font, rowHeight } from "#library/looks/look";
import { writeMail } from "#library/people/writeMail";

/** How wide the captions of a contract's forms are. */
export const CAPTIONS = 110;

export const contractRow = (caption: string, value: Part | string) =>
  formRow(CAPTIONS, caption, value, { hasSmallCaption: true });

type Group = typeof Orv.CheckBox | typeof Orv.Radio;

/** Choices that can only be looked at. Several chosen ones are joined with commas. */
const makeChoices =
  (Choices: Group) =>
  (choices: Record<string, string>, chosen: unknown): Part => {
    const group = new Choices({
      items: Object.entries(choices).map(([value, text]) => ({ value, text })),
      ...font.body,
      color: color.faint,
      width: "100%",
      height: "-2",
      disabled: "true",
    });
    group.setValue(String(chosen ?? ""));
    return group;
  };

export const makeTicks = makeChoices(Orv.CheckBox);

const makeRadio = makeChoices(Orv.Radio);

/** The words of a choice make its row higher than other rows; this takes it back. */
const inRow = (choices: Part) => row({ marginTop: -10, marginBottom: -10 }, choices);

export const tickRow = (caption: string, choices: Record<string, string>, chosen: unknown) =>
  contractRow(caption, inRow(makeTicks(choices, chosen)));

export const yesNoRow = (caption: string, isYes: boolean) =>
  contractRow(caption, inRow(makeRadio({ "1": "是", "2": "否" }, isYes ? "1" : "2")));

const ways = {
  phone: {
    icon: "/images/contact/call.png",
    description: "拨打电话",
    missing: "无手机号码",
    reach: util.tel,
  },
  mail: { icon: "/images/contact/email.png", description: "写邮件", missing: "无邮箱", reach: writeMail },
};

/** A number or an address, with a button that calls or writes there. */
export function reachRow(caption: string, value: unknown, way: keyof typeof ways) {
  const { icon, description, missing, reach } = ways[way];
  const words = String(value ?? "");
  const button = row(
    {
      width: rowHeight.tap,
      height: rowHeight.tap,
      hAlign: "center",
      marginTop: -12,
      marginBottom: -12,
      marginRight: -8,
      description,
      onClick: () => (words ? reach(words) : diyAlert(missing)),
    },
    picture(icon, 16),
  );
  return contractRow(caption, row({ vAlign: "top" }, text(words, { width: "100%" }), button));
}
