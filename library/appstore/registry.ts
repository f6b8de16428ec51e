import { type AppInfo, canRunHere, typeWords } from "./appInfo.ts";
import { withTables } from "./tables.ts";

const columns = [
  "id",
  "name",
  "icon",
  "type",
  "ver",
  "urlScheme",
  "bundleId",
  "packageName",
  "activityName",
  "entryUrl",
  "summary",
  "openParams",
] as const;

type Row = Partial<Record<(typeof columns)[number], string>>;

const CREATE = `create table if not exists t_app_info (${columns
  .map((column) => `${column} varchar${column === "id" ? " primary key" : ""}`)
  .join(", ")})`;

const insertion = (row: Row) => ({
  sql: `insert into t_app_info (${columns.join(", ")}) values (${columns.map(() => "?").join(", ")})`,
  params: columns.map((column) => row[column] ?? ""),
});
const deletion = (appId: string) => ({ sql: "delete from t_app_info where id = ?", params: [appId] });

/** Creates the table of installed apps where it is missing, and fills it when asked to. */
export const initTable = (isFilled: boolean, rows: Row[]): boolean =>
  withTables((database) => {
    const isCreated = database.execute(CREATE, []);
    return isCreated && isFilled && rows.length > 0 ? database.executeBatch(rows.map(insertion)) : isCreated;
  }, false);

/** Notes an installed app; a former record of it goes in the same step. */
export const insertTable = (app: AppInfo): boolean =>
  withTables(
    (database) => database.executeBatch([deletion(app.appId), insertion({ ...app, id: app.appId })]),
    false,
  );

export function deleteTable({ appId }: Partial<AppInfo>): boolean {
  if (!appId) return false;
  const { sql, params } = deletion(appId);
  return withTables((database) => database.execute(sql, params), false);
}

export const searchTable = (): AppInfo[] =>
  withTables((database) => {
    const rows = (database.query("select * from t_app_info", []) ?? []) as AppInfo[];
    return rows.map((row) => ({ ...row, appId: row.id, type: convertAppType(row.type) }));
  }, []);

/** Earlier versions stored the type as a word. */
export const convertAppType = (type: string) =>
  Object.keys(typeWords).find((code) => typeWords[code] === type) ?? type;

/** The installed apps that this phone can run, the client's own among them. */
export const getInstalledAppList = () => searchTable().filter(canRunHere);

export const getInstalledAppDetails = (appId: string): AppInfo | null =>
  getInstalledAppList().find((app) => app.appId === appId) ?? null;

export const localAppInstalled = (appId: string) => getInstalledAppDetails(appId) !== null;
