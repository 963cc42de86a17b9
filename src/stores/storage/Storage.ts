import { isBoolean, isObject } from '@/kernel/guards/guards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

export type StoredItem<Value> = { exists: true; value: Value } | { exists: false; value?: undefined }

export interface StorageOptions<Value> {
  /** The local-storage key. */
  id: string
  guard: (value: unknown) => value is Value
}

const debug = /* @__PURE__ */ getDebugLogger('@core/storage')

/** One typed value in local storage. An entry that is corrupt or fails the guard counts as absent. */
export class Storage<Value> {
  private held?: Value

  constructor(private readonly options: StorageOptions<Value>) {
    this.held = this.getItem().value
  }

  getItem(): StoredItem<Value> {
    if (this.held) return { exists: true, value: this.held }

    const { id, guard } = this.options
    let text: string | null = null
    try {
      text = useLocalStorageManager().getItem(id)
      if (text === null) return { exists: false }
      const record: unknown = JSON.parse(text)
      if (!isObject(record)) throw new TypeError('Not a record')
      const value: unknown = Reflect.get(record, 'v')
      return guard(value) ? { exists: true, value } : { exists: false }
    } catch (error) {
      console.warn(`Unable to parse "${id}" storage value: ${text}`, error)
      return { exists: false }
    }
  }

  async get(): Promise<StoredItem<Value>> {
    return this.getItem()
  }

  /** `expires` is only noted in the record: a value is returned however old it is. */
  async set(value: Value, options?: { expires?: number }): Promise<void> {
    const { id } = this.options
    debug(`writing "${id}" storage value: %o using options: %o`, value, options)
    useLocalStorageManager().setItem(id, JSON.stringify({ v: value, c: Date.now(), e: options?.expires }))
    this.held = value
  }

  async clear(): Promise<void> {
    this.held = undefined
    useLocalStorageManager().removeItem(this.options.id)
  }
}

/** Notes, for one customer login, that the device is to be registered after the next start. */
export function getDeferredDeviceIDStorage(name: string): Storage<boolean> {
  return new Storage({ id: `deferred-device-id-effect:${name}`, guard: isBoolean })
}
