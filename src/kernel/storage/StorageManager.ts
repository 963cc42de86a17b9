/** The platform's storage interface, with writes that never throw. */
export interface StorageManager {
  readonly length: number
  key(index: number): string | null
  getItem(key: string): string | null
  setItem(key: string, value: string): void
  removeItem(key: string): void
  clear(keysToKeep?: readonly string[]): void
}

/** What the local and the session manager share; they differ in how they meet a failed write. */
export abstract class PlatformStorageManager implements StorageManager {
  constructor(protected readonly storage: Storage) {}

  get length(): number {
    return this.storage.length
  }

  key(index: number): string | null {
    return this.storage.key(index)
  }

  getItem(key: string): string | null {
    return this.storage.getItem(key)
  }

  abstract setItem(key: string, value: string): void

  removeItem(key: string): void {
    this.storage.removeItem(key)
  }

  clear(keysToKeep: readonly string[] = []): void {
    const kept = keysToKeep.map((key) => ({ key, value: this.getItem(key) }))
    this.storage.clear()
    for (const { key, value } of kept) {
      if (value !== null) this.setItem(key, value)
    }
  }
}
