type StorageName = 'localStorage' | 'sessionStorage'

const TEST_KEY = '__TEST_KEY__'
const answers: Partial<Record<StorageName, boolean>> = {}

export function isCookiesDisabled(): boolean {
  return typeof navigator !== 'undefined' && navigator.cookieEnabled === false
}

function probe(storage: Storage | null | undefined): boolean {
  if (!storage) return false
  try {
    storage.setItem(TEST_KEY, '1')
    return storage.getItem(TEST_KEY) === '1'
  } finally {
    try {
      storage.removeItem(TEST_KEY)
    } catch {
      // The write and the read have given the answer already.
    }
  }
}

function isAvailable(name: StorageName): boolean {
  if (typeof window === 'undefined' || isCookiesDisabled()) return false
  try {
    return (answers[name] ??= probe(window[name]))
  } catch {
    // Not remembered: a storage that is full now may have room at the next call.
    return false
  }
}

export function isLocalStorageAvailable(): boolean {
  return isAvailable('localStorage')
}

export function isSessionStorageAvailable(): boolean {
  return isAvailable('sessionStorage')
}
