import { Orv, perPage, util } from "#framework";
import { withTables } from "#library/appstore/tables";
import { EDITPATH, safeName } from "#library/files/files";

/** A text that somebody is changing, as the phone keeps it until the service has it back. */
export interface EditedCopy {
  /** That of the text on the service. */
  id: string;
  name: string;
  path: string;
  /** The digest of the file as it came. */
  md5: string;
}

const CREATE =
  "create table if not exists t_waitdo_file (id varchar primary key, name varchar, path varchar, md5 varchar)";

/**
 * The viewer shows a file's name, so each copy has a folder instead of a name of its own. Whatever its format, it has
 * the same ending: viewers know a file by its content.
 */
export const pathOfCopy = (id: string) => `${EDITPATH}${safeName(id)}/正文.doc`;

export const readCopy = (id: string): EditedCopy | undefined =>
  withTables((database) => {
    database.execute(CREATE);
    return database.query("select * from t_waitdo_file where id = ?", [id])?.[0] as EditedCopy | undefined;
  }, undefined);

/** Notes a file that has just come; false when that isn't possible. */
export const addCopy = (id: string): boolean =>
  withTables((database) => {
    const path = pathOfCopy(id);
    const values = [id, `${id}.doc`, path, util.getFileMD5(path)];
    database.execute(CREATE);
    return database.execute(
      "insert or replace into t_waitdo_file (id, name, path, md5) values (?, ?, ?, ?)",
      values,
    );
  }, false);

/** How many pages each has: only the viewer knows, and the service asks for it. */
export const pageCounts = perPage(() => {
  const store = new Orv.Preferences();
  store.open("editedBodies");
  return store;
});

export function forgetCopy({ id, path }: EditedCopy) {
  pageCounts().put(id, "");
  Orv.FileUtil.deleteFile(path);
  withTables((database) => database.execute("delete from t_waitdo_file where id = ?", [id]), false);
}

export const isChanged = ({ path, md5 }: EditedCopy) =>
  new Orv.File(path).exists() && util.getFileMD5(path) !== md5;
