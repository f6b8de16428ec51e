import type { Handler } from "../core/events.ts";
import { NativeService } from "../core/nativeService.ts";
import { ResultUtil } from "../core/results.ts";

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
export class Database extends NativeService {
  static override readonly twin = "com.talvexon.orv.client.core.nativeAbility.Storage";

  /** An open database, or null when it can't be opened. */
  static openDatabase(name: string): Database | null {
    const database = new Database();
    return database.open(name) ? database : null;
  }

  open(dbName: string): boolean {
    return this.#isDone("openDatabase", { dbName });
  }
  close(): boolean {
    return this.#isDone("closeDatabase");
  }
  query(sql: string, params?: SqlValue[]): Row[] | null {
    return ResultUtil.processResult(this.fireMethod("executeSql", { sql, params: asText(params) }));
  }
  execute(sql: string, params: SqlValue[] = []): boolean {
    return this.#isDone("executeSql", { sql, params });
  }
  /** The older name of `execute`. */
  excute(sql: string, params?: SqlValue[]): boolean {
    return this.execute(sql, params);
  }
  /** All statements or none. */
  executeBatch(statements: Statement[]): boolean {
    return this.#isDone("executeBatchSql", toBatch(statements));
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

  #isDone(method: string, value?: object) {
    return ResultUtil.processBoolean(this.fireMethod(method, value));
  }
  #listen(handlers: Record<string, Handler | undefined>) {
    for (const [name, handler] of Object.entries(handlers)) if (handler) this.addEvent(name, handler);
  }
}
