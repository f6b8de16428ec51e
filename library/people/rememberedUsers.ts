import { Orv } from "#framework";

/** What someone typed to sign in with an OA account. */
export interface RememberedUser {
  username: string;
  password: string;
  phone: string;
  checkcode: string;
}

type Secrets = Pick<RememberedUser, "password" | "checkcode">;

/** The table's password and code columns stay empty: both are credentials and kept under the sign-in name. */
const secrets = () => Orv.Credentials.open("dbuserinfo");

const CREATE =
  "CREATE TABLE IF NOT EXISTS t_user_info " +
  "(username varchar(32), password varchar(32), phone varchar(20), checkcode varchar(5))";
const INSERT = "INSERT INTO t_user_info (phone, username, password, checkcode) VALUES (?, ?, '', '')";
const UPDATE = "UPDATE t_user_info SET phone = ?, password = '', checkcode = '' WHERE username = ?";

type Database = NonNullable<ReturnType<typeof Orv.Database.openDatabase>>;

function withUsers<Answer>(work: (database: Database) => Answer): Answer | undefined {
  const database = Orv.Database.openDatabase("dbuserinfo");
  if (!database) return undefined;
  try {
    database.execute(CREATE);
    return work(database);
  } finally {
    database.close();
  }
}

const findPhone = (database: Database, username: string): string | undefined =>
  database.query("SELECT phone FROM t_user_info WHERE username = ?", [username])?.[0]?.phone;

/** Remembers a successful sign-in, in place of what was remembered under that name. */
export function refreshUserInfo({ username, password, phone, checkcode }: RememberedUser) {
  withUsers((database) => {
    const isKnown = findPhone(database, username) !== undefined;
    database.execute(isKnown ? UPDATE : INSERT, [phone, username]);
  });
  secrets().put(username, { password, checkcode } satisfies Secrets);
}

/** What was typed at the last sign-in under exactly this name. */
export function readRememberedUser(username: string): RememberedUser | undefined {
  const phone = withUsers((database) => findPhone(database, username));
  if (phone === undefined) return undefined;
  const { password = "", checkcode = "" }: Partial<Secrets> = secrets().get(username) ?? {};
  return { username, password, phone, checkcode };
}
