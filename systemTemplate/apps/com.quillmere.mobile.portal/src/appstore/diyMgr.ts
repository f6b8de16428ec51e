import { withTables } from "#library/appstore/tables";
import { readSignedInUser } from "#library/people/user";

/** An app's place among the tiles of the workbench (`HOME`) or off it. */
interface DiyAppInfo {
  appid: string;
  classify: number;
  /** Its position within its part. */
  rank: number;
}

export const HOME = 1;
export const OTHER = 2;

/** A newly installed app comes to the workbench only while that has room. */
const HOME_LIMIT = 7;

const CREATE =
  "create table if not exists t_diy_info (id integer primary key autoincrement, appid text, userid text, " +
  "classify integer, rank integer)";

/** Read at each call: a page that stays open sees a new sign-in. */
const userId = () => readSignedInUser()?.userName ?? "";

const insertion = ({ appid, classify, rank }: DiyAppInfo) => ({
  sql: "insert into t_diy_info (appid, userid, classify, rank) values (?, ?, ?, ?)",
  params: [appid, userId(), classify, rank],
});

/** Each user's arrangement of the installed apps; nobody's changes touch the rows of another. */
export const DiyManager = {
  /** Creates the table where it is missing, and fills it when asked to. */
  initTable: (isFilled: boolean, rows: DiyAppInfo[]): boolean =>
    withTables((database) => {
      const isCreated = database.execute(CREATE, []);
      return isCreated && isFilled && rows.length > 0
        ? database.executeBatch(rows.map(insertion))
        : isCreated;
    }, false),

  /** Puts a whole new arrangement in place of the user's former one. */
  insertTableBatch: (rows: DiyAppInfo[]): boolean =>
    withTables((database) => {
      const removal = { sql: "delete from t_diy_info where userid = ?", params: [userId()] };
      return database.executeBatch([removal, ...rows.map(insertion)]);
    }, false),

  /** Gives a newly installed app the last place on the workbench, unless it has a place or there is no room. */
  insertTable(appid: string): boolean {
    const rows = readRows();
    const home = rows.filter(({ classify }) => classify === HOME);
    if (rows.some((row) => row.appid === appid) || home.length >= HOME_LIMIT) return true;
    const rank = home.length > 0 ? Math.max(...home.map((row) => row.rank)) + 1 : 0;
    const { sql, params } = insertion({ appid, classify: HOME, rank });
    return withTables((database) => database.execute(sql, params), false);
  },

  searchTableByClassify: (classify: number) => readRows().filter((row) => row.classify === classify),

  /** Takes an app out of the user's arrangement. */
  deleteTable: (appid: string): boolean =>
    withTables(
      (database) =>
        database.execute("delete from t_diy_info where appid = ? and userid = ?", [appid, userId()]),
      false,
    ),

  searchTableClassify: (appid: string) =>
    readRows().find((row) => row.appid === appid)?.classify === HOME ? HOME : OTHER,
};

const readRows = () =>
  withTables((database) => {
    const rows = database.query("select * from t_diy_info where userid = ? order by rank, id", [userId()]);
    return (rows ?? []) as DiyAppInfo[];
  }, []);
