import { requestResult } from '@/platform/indexedDb'

export type StoreScheme = readonly { name: string; keyPath: string }[]

export interface DataStorageOptions {
  name: string
  version: number
  scheme: StoreScheme
  client: IDBFactory
}

/** Stores of an earlier version had other keys and cannot be kept. */
const FIRST_COMPATIBLE_VERSION = 2

export function createSchemeStores(database: IDBDatabase, scheme: StoreScheme): void {
  for (const { name, keyPath } of scheme) {
    if (!database.objectStoreNames.contains(name)) database.createObjectStore(name, { keyPath })
  }
}

export function deleteSchemeStores(database: IDBDatabase, scheme: StoreScheme): void {
  for (const { name } of scheme) {
    if (database.objectStoreNames.contains(name)) database.deleteObjectStore(name)
  }
}

export function configureDataStorage({ name, version, scheme, client }: DataStorageOptions): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    console.info(`[CONFIGURE-STORAGE]: opening "${name}", version ${version}`)
    const opening = client.open(name, version)
    opening.onupgradeneeded = ({ oldVersion }) => {
      console.info(`[CONFIGURE-STORAGE]: upgrading "${name}" from version ${oldVersion}`)
      if (oldVersion < FIRST_COMPATIBLE_VERSION) deleteSchemeStores(opening.result, scheme)
      createSchemeStores(opening.result, scheme)
    }
    // The start waits for this, so it must not hang on another page that holds an old version open.
    opening.onblocked = () => reject(new Error(`"${name}" is held open by another page`))
    requestResult(opening).then(resolve, reject)
  })
}
