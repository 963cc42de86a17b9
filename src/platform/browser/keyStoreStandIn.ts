/*
 * Keeps small text values encrypted in an indexed database, or in memory if that cannot be opened.
 * The first call opens the store and loads or creates the one cipher key; later calls share both.
 * All calls pass through a single queue, so they take effect in the order in which they were made.
 */
import { requestResult, runInStore } from '@/platform/indexedDb'
import type { KeyStorePlugin } from '@/platform/plugins/devicePlugins'

const DATABASE = 'browser-key-store'
const KEYS = 'keys'
const ENTRIES = 'entries'
const CIPHER = 'AES-GCM'

/**
 * Decrypting needs the very `iv` of the encryption, so the two are stored and replaced together.
 */
interface SealedValue {
  iv: Uint8Array<ArrayBuffer>
  data: ArrayBuffer
}

const missingKey = (key: string) => new Error(`The key store has no "${key}"`)

async function loadCipherKey(database: IDBDatabase): Promise<CryptoKey> {
  const read = () => runInStore<CryptoKey | undefined>(database, KEYS, 'readonly', (store) => store.get(CIPHER))
  const stored = await read()
  if (stored) return stored

  // Made between two transactions, not inside one: an indexed database ends a transaction that has
  // no request pending.
  const created = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, ['encrypt', 'decrypt'])
  try {
    // `add` fails if a key is already there. `put` would replace the key of a faster tab, and what
    // that tab had encrypted could no longer be read.
    await runInStore(database, KEYS, 'readwrite', (store) => store.add(created, CIPHER))
    return created
  } catch (error) {
    // Another tab may have been faster.
    return (await read()) ?? Promise.reject(error)
  }
}

async function openEncryptedStore(): Promise<KeyStorePlugin> {
  const opening = indexedDB.open(DATABASE, 1)
  // Runs only when the database is new. Neither store has a key path, so each write names its key.
  opening.onupgradeneeded = () => {
    opening.result.createObjectStore(KEYS)
    opening.result.createObjectStore(ENTRIES)
  }
  const database = await requestResult(opening)
  const cipherKey = await loadCipherKey(database)

  return {
    async get(key) {
      const sealed = await runInStore<SealedValue | undefined>(database, ENTRIES, 'readonly', (store) => store.get(key))
      if (!sealed) throw missingKey(key)
      const plain = await crypto.subtle.decrypt({ name: CIPHER, iv: sealed.iv }, cipherKey, sealed.data)
      return new TextDecoder().decode(plain)
    },
    async set(key, value) {
      // AES-GCM must not use an `iv` twice with the same key, so every write draws a new one.
      const iv = crypto.getRandomValues(new Uint8Array(12))
      const data = await crypto.subtle.encrypt({ name: CIPHER, iv }, cipherKey, new TextEncoder().encode(value))
      await runInStore(database, ENTRIES, 'readwrite', (store) => store.put({ iv, data } satisfies SealedValue, key))
    },
    remove: (key) => runInStore(database, ENTRIES, 'readwrite', (store) => store.delete(key)),
  }
}

function createMemoryStore(): KeyStorePlugin {
  const entries = new Map<string, string>()
  return {
    // `??` lets a stored empty string through; only a missing key rejects, as in the encrypted
    // store.
    get: async (key) => entries.get(key) ?? Promise.reject(missingKey(key)),
    set: async (key, value) => void entries.set(key, value),
    remove: async (key) => void entries.delete(key),
  }
}

/** Encrypts with a key that scripts cannot export. Where the browser cannot do that, nothing is written to disk. */
export function createKeyStoreStandIn(): KeyStorePlugin {
  let store: Promise<KeyStorePlugin> | undefined
  let lastCall: Promise<unknown> = Promise.resolve()

  // Encrypting takes a while, so a removal could otherwise overtake the write before it.
  function inTurn<Result>(call: (store: KeyStorePlugin) => Promise<Result>): Promise<Result> {
    // The outcome of opening is kept, so after a failure the memory store serves until the page is
    // left.
    const result = lastCall.then(() => (store ??= openEncryptedStore().catch(createMemoryStore))).then(call)
    // The queue swallows the error, or one missing key would fail every later call. The caller
    // still gets it through `result`.
    lastCall = result.catch(() => undefined)
    return result
  }

  return {
    get: (key) => inTurn((opened) => opened.get(key)),
    set: (key, value) => inTurn((opened) => opened.set(key, value)),
    remove: (key) => inTurn((opened) => opened.remove(key)),
  }
}
