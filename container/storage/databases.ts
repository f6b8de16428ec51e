import type { Database, SqlJsStatic, SqlValue } from "sql.js";
import sqliteFile from "sql.js/dist/sql-wasm-browser.wasm?url";
import type { Phone } from "../phone/phone.ts";
import { type Area, Disk } from "./disk.ts";

/** SQLite is large and comes in a file of its own, once for all phones of a page. */
let engine: Promise<SqlJsStatic> | undefined;
async function loadEngine() {
  const { default: start } = await import("sql.js");
  return start({ locateFile: () => sqliteFile });
}

/** The phone's SQL databases. Whoever opens one by its name works with the same one. */
export class Databases {
  #files: Area<Uint8Array>;
  #open = new Map<string, Database>();
  #changed = new Set<string>();
  #sqlite?: SqlJsStatic;

  constructor(private readonly phone: Phone) {
    this.#files = phone.part(Disk).area("databases");
  }

  /** The phone starts without SQLite, too; its databases can't be opened then. */
  async prepare() {
    engine ??= loadEngine();
    try {
      this.#sqlite = await engine;
    } catch (error) {
      engine = undefined;
      this.phone.log.error("database", error);
    }
  }

  /** Runs a statement and gives its rows; an error of the statement is thrown. */
  run(name: string, sql: string, params: SqlValue[] = []): Record<string, SqlValue>[] {
    const database = this.#get(name);
    const statement = database.prepare(sql, params);
    try {
      const rows = [];
      while (statement.step()) rows.push(statement.getAsObject());
      return rows;
    } finally {
      statement.free();
      if (!/^\s*select\b/i.test(sql)) this.#save(name);
    }
  }

  /** All statements take effect, or none does. */
  runTogether(name: string, statements: [sql: string, params?: SqlValue[]][]) {
    this.run(name, "BEGIN");
    try {
      for (const [sql, params] of statements) this.run(name, sql, params);
      this.run(name, "COMMIT");
    } catch (error) {
      this.run(name, "ROLLBACK");
      throw error;
    }
  }

  #get(name: string): Database {
    let database = this.#open.get(name);
    if (!database) {
      if (!this.#sqlite) throw new Error("SQLite couldn't be loaded");
      database = new this.#sqlite.Database(this.#files.get(name));
      this.#open.set(name, database);
    }
    return database;
  }

  /** Once for all changes of a callback, before anything else can happen. */
  #save(name: string) {
    if (this.#changed.size === 0) {
      queueMicrotask(() => {
        for (const changed of this.#changed) this.#write(changed);
        this.#changed.clear();
      });
    }
    this.#changed.add(name);
  }

  #write(name: string) {
    const database = this.#get(name);
    if (!isInTransaction(database)) this.#files.set(name, database.export());
  }
}

/** An export would undo an open transaction; the statement that ends it saves what it did. */
function isInTransaction(database: Database) {
  try {
    database.run("BEGIN");
    database.run("ROLLBACK");
    return false;
  } catch {
    return true;
  }
}
