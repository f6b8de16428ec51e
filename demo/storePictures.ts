import { apps } from "./data/apps.ts";
import { meals, rooms } from "./data/microApps.ts";
import { type WebApp, webApps } from "./data/webApps.ts";

export const findWebApp = (appId: string) =>
  webApps.find(({ name }) => appId === `com.quillmere.webapp.${name}`);

const open = '<svg xmlns="http://www.w3.org/2000/svg"';

export const drawIcon = ({ color, drawing }: WebApp) =>
  `${open} viewBox="0 0 60 60" width="60" height="60"><rect width="60" height="60" rx="12" fill="${color}"/>` +
  `<path transform="translate(12 12) scale(1.5)" d="${drawing}" fill="none" stroke="#fff" stroke-width="2" ` +
  'stroke-linecap="round" stroke-linejoin="round"/></svg>';

type Row = readonly [what: string, value: string];

/** What an app shows, sketched for its page in the store. */
const screensOf = (appId: string): Row[][] => {
  const web = findWebApp(appId);
  if (web) return [web.rows];
  if (appId.endsWith(".meeting"))
    return [rooms.map(({ name, busy }) => [name, busy.length > 0 ? `${busy.length}场会议` : "全天空闲"])];
  if (appId.endsWith(".canteen"))
    return meals.map(({ dishes }) => dishes.flat().map((dish) => dish.split(" ") as [string, string]));
  return [];
};

const drawBar = (left: number, top: number, width: number, height: number, fill: string) =>
  `<rect x="${left}" y="${top}" width="${width}" height="${height}" rx="${height / 2}" fill="${fill}"/>`;

/** Words as bars of their length: a picture has no Chinese font on every machine. */
const drawRow = ([what, value]: Row, index: number) => {
  const top = 62 + index * 52;
  const length = Math.min(150, value.length * 10);
  return (
    `<rect x="12" y="${top}" width="336" height="44" rx="8" fill="#fff"/>` +
    drawBar(24, top + 16, Math.min(150, what.length * 16), 12, "#8A9299") +
    drawBar(336 - length, top + 17, length, 10, "#C9CED2")
  );
};

/** The app's screens as pictures; nothing beyond the last one. */
export function drawScreen(appId: string, index: number): string | undefined {
  const app = apps.find((known) => known.appId === appId);
  const rows = app && screensOf(appId)[index];
  if (!rows) return undefined;
  const title = app.name.length * 18;
  return (
    `${open} viewBox="0 0 360 640" width="360" height="640"><rect width="360" height="640" fill="#F2F3F5"/>` +
    `<rect width="360" height="50" fill="#0C8760"/>${drawBar(180 - title / 2, 18, title, 14, "#FFFFFF")}` +
    `${rows.slice(0, 11).map(drawRow).join("")}</svg>`
  );
}

export const countScreens = (appId: string) => screensOf(appId).length;
