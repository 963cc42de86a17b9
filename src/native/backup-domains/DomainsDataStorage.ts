import { isObject } from '@/kernel/guards/guards'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { answerInTime, LateAnswerError } from '@/platform/answerInTime'
import { runInStore } from '@/platform/indexedDb'
import { backupDebug, domainData } from './backupDebug'
import type { StoreScheme } from './configureDataStorage'
import { DomainScheme, isSecureUrl, type DomainRecord } from './domainRecords'

export const COMMON_STORE = 'common'
export const DOMAINS_STORE = 'domains'

const ACTIVE_DOMAIN_KEY = 'activeDomain'

function isUsableRecord(record: unknown): record is DomainRecord {
  if (!isObject(record) || typeof record.value !== 'string' || typeof record.priority !== 'number') return false
  // The default origin is the build's own choice; the others came from outside.
  if (record.id === DomainScheme.DEFAULT) return true
  return Object.values<unknown>(DomainScheme).includes(record.id) && isSecureUrl(record.value)
}

const storageKey = /* @__PURE__ */ defineScoped('native/domains-data-storage', () => new DomainsDataStorage())

/** The active domain and one known backup domain per source. Without a working database every call gives null. */
export class DomainsDataStorage {
  private setup?: { storage: IDBDatabase; scheme: StoreScheme }

  static getInstance(): DomainsDataStorage {
    return useScoped(storageKey)
  }

  get initialized(): boolean {
    return this.setup !== undefined
  }

  configure(setup: { storage: IDBDatabase; scheme: StoreScheme }): void {
    this.setup = setup
  }

  async getActiveDomain(): Promise<DomainRecord | null> {
    const record = await this.run<unknown>(COMMON_STORE, 'readonly', (store) => store.get(ACTIVE_DOMAIN_KEY))
    return isUsableRecord(record) ? record : null
  }

  /**
   * Stores what `change` makes of the active domain, if anything. All in one transaction, or a change that was made between
   * reading and writing would be lost.
   */
  async changeActiveDomain(change: (active: DomainRecord | null) => DomainRecord | null): Promise<void> {
    await this.run<unknown>(COMMON_STORE, 'readwrite', (store) => {
      const reading = store.get(ACTIVE_DOMAIN_KEY)
      reading.onsuccess = () => {
        const changed = change(isUsableRecord(reading.result) ? reading.result : null)
        if (!changed) return
        backupDebug(`update active domain storage: ${domainData(changed)}`)
        const { value, id, priority, doUpdateSession } = changed
        try {
          store.put({ key: ACTIVE_DOMAIN_KEY, value, id, priority, doUpdateSession })
        } catch (error) {
          // Nobody waits for what is thrown in here.
          backupDebug('data-storage: error occurred', error)
        }
      }
      return reading
    })
  }

  async getDomains(): Promise<DomainRecord[] | null> {
    const records = await this.run<unknown[]>(DOMAINS_STORE, 'readonly', (store) => store.getAll())
    return records && records.filter(isUsableRecord)
  }

  /** Replaces the domain of the same source. */
  addDomain({ id, priority, value }: DomainRecord): Promise<IDBValidKey | null> {
    return this.run(DOMAINS_STORE, 'readwrite', (store) => store.put({ id, priority, value }))
  }

  /** Empties the store. */
  deleteStorage(name: string): Promise<undefined | null> {
    return this.run(name, 'readwrite', (store) => store.clear())
  }

  private async run<Result>(
    storeName: string,
    mode: IDBTransactionMode,
    makeRequest: (store: IDBObjectStore) => IDBRequest<Result>,
  ): Promise<Result | null> {
    if (!this.setup) return null
    try {
      return await answerInTime('database', runInStore(this.setup.storage, storeName, mode, makeRequest))
    } catch (error) {
      // A damaged database opens and then never answers. The start asks it several things, and would wait anew for each.
      if (error instanceof LateAnswerError) this.setup = undefined
      backupDebug('data-storage: error occurred', error)
      return null
    }
  }
}
