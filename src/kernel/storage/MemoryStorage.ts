import type { StorageManager } from './StorageManager'

/** Stands in where the platform's storage cannot be used; it lasts until the page reloads. */
export class MemoryStorage implements StorageManager {
  private readonly store: Map<string, string>

  constructor(initial: Record<string, string> = {}) {
    this.store = new Map(Object.entries(initial))
  }

  get length(): number {
    return this.store.size
  }

  key(index: number): string | null {
    return [...this.store.keys()][index] ?? null
  }

  getItem(key: string): string | null {
    return this.store.get(key) ?? null
  }

  setItem(key: string, value: string): void {
    this.store.set(key, value)
  }

  removeItem(key: string): void {
    this.store.delete(key)
  }

  clear(): void {
    this.store.clear()
  }
}
