/*
 * Keeps `{ key, value }` records behind one database connection, which the first operation opens
 * and later ones reuse. Reads and writes alike go through `run`, which waits for that connection
 * and then makes a single request in a transaction of the given mode.
 */
import { answerInTime } from '@/platform/answerInTime'
import { requestResult, runInStore } from '@/platform/indexedDb'

/** Values by key in one object store of one indexed database. */
export class IndexedDbKeyValueStore {
  private readonly dbName: string
  private readonly storeName: string
  private database?: Promise<IDBDatabase>

  constructor({ dbName, storeName }: { dbName: string; storeName: string }) {
    if (!globalThis.indexedDB) throw new TypeError('Not supported')
    this.dbName = dbName
    this.storeName = storeName
  }

  init(): Promise<IDBDatabase> {
    // The promise is kept, not the database, so calls that arrive during the opening share it. A
    // failed one is cleared, or its rejection would answer every later call.
    this.database ??= this.open().catch((error: unknown) => {
      this.database = undefined
      throw error
    })
    return this.database
  }

  async setItem(key: string, value: unknown): Promise<void> {
    await this.run('readwrite', (store) => store.put({ key, value }))
  }

  async getItem(key: string): Promise<unknown> {
    const item = await this.run<unknown>('readonly', (store) => store.get(key))
    // A missing key and a stored `undefined` look the same to the caller.
    if (item === undefined) return undefined
    if (typeof item === 'object' && item !== null && 'value' in item) return item.value
    throw new Error('Invalid storage item', { cause: item })
  }

  async deleteItem(key: string): Promise<void> {
    await this.run('readwrite', (store) => store.delete(key))
  }

  async clear(): Promise<void> {
    await this.run('readwrite', (store) => store.clear())
  }

  private open(): Promise<IDBDatabase> {
    // The version is fixed, so the store is created only with a new database. Another `storeName`
    // under an existing `dbName` would not be added.
    const request = indexedDB.open(this.dbName, 1)
    request.onupgradeneeded = () => request.result.createObjectStore(this.storeName, { keyPath: 'key' })
    return answerInTime('database', requestResult(request))
  }

  private async run<Result>(mode: IDBTransactionMode, makeRequest: (store: IDBObjectStore) => IDBRequest<Result>) {
    return runInStore(await this.init(), this.storeName, mode, makeRequest)
  }
}
