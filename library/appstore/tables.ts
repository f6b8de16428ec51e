import { Orv } from "#framework";

type Database = NonNullable<ReturnType<typeof Orv.Database.openDatabase>>;

/** Works with the store's local tables; without the database the answer is the given one. */
export function withTables<Answer>(work: (database: Database) => Answer, otherwise: Answer): Answer {
  const database = Orv.Database.openDatabase("dbappstore");
  if (!database) return otherwise;
  try {
    return work(database);
  } finally {
    database.close();
  }
}
