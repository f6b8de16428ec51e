/** All that a phone of this name finds again after a restart, as text. */
export async function readStorage(storageName: string): Promise<string> {
  const database = await resultOf(indexedDB.open(storageName));
  const stores = [...database.objectStoreNames];
  const readAll = (name: string) => resultOf(database.transaction(name).objectStore(name).getAll());
  const values = (await Promise.all(stores.map(readAll))).flat();
  database.close();
  return [JSON.stringify(localStorage), ...values.map(textOf)].join("\n");
}

function resultOf<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/** Tables and files are bytes, in which their texts lie as they are. */
function textOf(value: unknown): string {
  if (ArrayBuffer.isView(value) || value instanceof ArrayBuffer) return new TextDecoder().decode(value);
  if (value && typeof value === "object") return Object.values(value).map(textOf).join("\n");
  return String(value);
}
