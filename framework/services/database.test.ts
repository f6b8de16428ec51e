import { expect, test } from "vitest";
import { Orv } from "#framework";
import { openBlankPage } from "#tests/blankPage";

const open = () => Orv.Database.openDatabase("dbuserinfo")!;

test("tables keep their rows when the phone starts again", async () => {
  const storageName = `test-${crypto.randomUUID()}`;
  const { run } = await openBlankPage({ storageName });
  const name = "O'Hara\"; DROP TABLE t_user_info; --";
  run(() => {
    const database = open();
    expect(database.execute("CREATE TABLE t_user_info (username varchar(32), age integer)")).toBe(true);
    expect(database.execute("INSERT INTO t_user_info VALUES (?, ?)", [name, 7])).toBe(true);
    expect(database.close()).toBe(true);
    expect(database.query("SELECT * FROM t_user_info")).toBeNull();
  });
  const again = await openBlankPage({ storageName });
  again.run(() => {
    const database = open();
    expect(database.query("SELECT * FROM t_user_info WHERE username = ?", [name])).toEqual([
      { username: name, age: 7 },
    ]);
    expect(database.query("SELECT * FROM t_user_info WHERE age = ?", [8])).toEqual([]);
    expect(Orv.Database.openDatabase("dbappstore")!.query("SELECT * FROM t_user_info")).toBeNull();
  });
});

test("a batch takes effect as a whole or not at all", async () => {
  const { run, answers } = await openBlankPage();
  const insert = (id: number) => ({ sql: "INSERT INTO t VALUES (?)", params: [id] });
  const database = run(open);
  run(() => {
    expect(database.executeBatch([{ sql: "CREATE TABLE t (id integer primary key)" }, insert(1)])).toBe(true);
    expect(database.executeBatch([insert(2), insert(1)])).toBe(false);
    expect(database.query("SELECT id FROM t")).toEqual([{ id: 1 }]);
  });
  const ask = (sql: string) => answers((on) => database.asynExecQuery(sql, [], on("rows"), on("failure")));
  expect(await ask("SELECT id FROM t")).toEqual(["rows", [{ id: 1 }]]);
  expect((await ask("SELECT nothing FROM t"))[0]).toBe("failure");
});

test("a transaction may last longer than a callback", async () => {
  const storageName = `test-${crypto.randomUUID()}`;
  const { run } = await openBlankPage({ storageName });
  const database = run(open);
  for (const sql of ["CREATE TABLE t (id integer)", "BEGIN", "INSERT INTO t VALUES (1)", "COMMIT"]) {
    expect(run(() => database.execute(sql))).toBe(true);
    await Promise.resolve();
  }
  const again = await openBlankPage({ storageName });
  again.run(() => expect(open().query("SELECT id FROM t")).toEqual([{ id: 1 }]));
});
