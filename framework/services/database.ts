import type { Handler } from "../core/events.ts";
import { NativeDevice } from "./nativeDevice.ts";

/** Goes into the place of a "?" in a statement; never into its text. */
export type SqlValue = string | number | null;
export type Row = Record<string, any>;

export interface Statement {
  sql: string;
  params?: SqlValue[];
}

const asText = (params: unknown[] = []) => params.map(String);
const toBatch = (statements: Statement[]) => ({
  sql: statements.map(({ sql }) => sql),
  params: statements.map(({ params }) => params ?? []),
});

/** A named SQL database of the phone. */
export class Database extends NativeDevice {
  static override readonly twin = "com.talvexon.orv.client.core.nativeAbility.Storage";

  /** An open database, or null when it can't be opened. */
  static openDatabase(name: string): Database | null {
    const database = new Database();
    return database.open(name) ? database : null;
  }

  open(dbName: string): boolean {
    return this.isTrue("openDatabase", { dbName });
  }
  close(): boolean {
    return this.isTrue("closeDatabase");
  }
  query(sql: string, params?: SqlValue[]): Row[] | null {
    return this.ask("executeSql", { sql, params: asText(params) });
  }
  execute(sql: string, params: SqlValue[] = []): boolean {
    return this.isTrue("executeSql", { sql, params });
  }
  /** The older name of `execute`. */
  excute(sql: string, params?: SqlValue[]): boolean {
    return this.execute(sql, params);
  }
  /** All statements or none. */
  executeBatch(statements: Statement[]): boolean {
    return this.isTrue("executeBatchSql", toBatch(statements));
  }

  asynExecQuery(sql: string, params?: SqlValue[], onSuccess?: Handler, onFailure?: Handler) {
    this.#listen({ onSuccessAsynExecute: onSuccess, onFailureAsynExecute: onFailure });
    this.fireMethod("asynExecQuery", { sql, params: asText(params) });
  }
  queryAsyn(sql: string, params?: SqlValue[], onSuccess?: Handler, onFailure?: Handler) {
    this.asynExecQuery(sql, params, onSuccess, onFailure);
  }
  asynExecUpdateBatch(statements: Statement[], onSuccess?: Handler, onFailure?: Handler) {
    this.#listen({ onSuccessAsynExecuteBatch: onSuccess, onFailureAsynExecuteBatch: onFailure });
    this.fireMethod("asynExecUpdateBatch", toBatch(statements));
  }
  executeBatchAsyn(statements: Statement[], onSuccess?: Handler, onFailure?: Handler) {
    this.asynExecUpdateBatch(statements, onSuccess, onFailure);
  }

  #listen(handlers: Record<string, Handler | undefined>) {
    for (const [name, handler] of Object.entries(handlers)) if (handler) this.addEvent(name, handler);
  }
}
