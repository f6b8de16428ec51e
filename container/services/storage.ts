/*
 * Lets a page run SQL on a database that it opened by name. The name is remembered here and the
 * database itself lives in the phone's Databases part, so `openDatabase` has to succeed before a
 * statement can run. Errors become failed results; the asynchronous calls run the same code and
 * fire an event instead of returning.
 */
import type { SqlValue } from "sql.js";
import { failed, NativeObject, succeeded } from "../bridge/native.ts";
import { Databases } from "../storage/databases.ts";

interface Query {
  sql: string;
  params?: SqlValue[];
}
interface Batch {
  sql: string[];
  params?: SqlValue[][];
}

/** One page's way to a SQL database. */
export class Storage extends NativeObject {
  #name?: string;

  openDatabase({ dbName }: { dbName: string }) {
    return this.#attempt(() => {
      // A harmless query makes the database open now and reads its schema, so a failure shows here
      // and the name isn't taken over.
      this.#databases.run(dbName, "SELECT count(*) FROM sqlite_master");
      this.#name = dbName;
    });
  }
  closeDatabase() {
    // Just the name is forgotten; the shared database stays open for others.
    this.#name = undefined;
    return succeeded();
  }
  executeSql({ sql, params }: Query) {
    return this.#attempt(() => this.#databases.run(this.#openName, sql, params));
  }
  executeBatchSql({ sql, params }: Batch) {
    return this.#attempt(() =>
      this.#databases.runTogether(
        this.#openName,
        sql.map((text, index) => [text, params?.[index]]),
      ),
    );
  }
  asynExecQuery(query: Query) {
    const { status, data } = this.executeSql(query);
    this.fire(status ? "onSuccessAsynExecute" : "onFailureAsynExecute", data);
  }
  asynExecUpdateBatch(batch: Batch) {
    const { status } = this.executeBatchSql(batch);
    this.fire(status ? "onSuccessAsynExecuteBatch" : "onFailureAsynExecuteBatch");
  }
  /** Answers are sent whether somebody listens or not. */
  addEvent() {}

  get #databases() {
    return this.phone.part(Databases);
  }
  get #openName() {
    if (this.#name === undefined) throw new Error("the database isn't open");
    return this.#name;
  }
  /** The statement's text goes to the log, its values don't. */
  #attempt(work: () => unknown) {
    try {
      return succeeded(work());
    } catch (error) {
      this.phone.log.write("warn", "database", `${this.#name ?? ""}: ${(error as Error).message}`);
      return failed((error as Error).message);
    }
  }
}
