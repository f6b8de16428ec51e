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

const drawRow = ([what, value]: Row, index: number) => {
  const top = 50 + index * 48;
  return (
    `<rect y="${top}" width="360" height="47" fill="#fff"/><text x="16" y="${top + 30}" fill="#333">${what}</text>` +
    `<text x="344" y="${top + 30}" fill="#666" font-size="14" text-anchor="end">${value}</text>`
  );
};

/** The app's screens as pictures; nothing beyond the last one. */
export function drawScreen(appId: string, index: number): string | undefined {
  const app = apps.find((known) => known.appId === appId);
  const rows = app && screensOf(appId)[index];
  if (!rows) return undefined;
  return (
    `${open} viewBox="0 0 360 640" width="360" height="640" font-family="Noto Sans SC, Noto Sans CJK SC, sans-serif" ` +
    'font-size="16"><rect width="360" height="640" fill="#F2F3F5"/><rect width="360" height="50" fill="#0C8760"/>' +
    `<text x="180" y="33" fill="#fff" font-size="20" text-anchor="middle">${app.name}</text>` +
    `${rows.slice(0, 12).map(drawRow).join("")}</svg>`
  );
}

export const countScreens = (appId: string) => screensOf(appId).length;
