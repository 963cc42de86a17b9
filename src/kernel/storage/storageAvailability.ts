type StorageName = 'localStorage' | 'sessionStorage'

const TEST_KEY = '__TEST_KEY__'
const answers: Partial<Record<StorageName, boolean>> = {}

const QUOTA_CODES = [22, 1014]
const QUOTA_NAMES = ['QuotaExceededError', 'NS_ERROR_DOM_QUOTA_REACHED']

export function isQuotaError(error: unknown): boolean {
  return error instanceof DOMException && (QUOTA_CODES.includes(error.code) || QUOTA_NAMES.includes(error.name))
}

export function isCookiesDisabled(): boolean {
  return typeof navigator !== 'undefined' && navigator.cookieEnabled === false
}

function probe(storage: Storage | null | undefined): boolean {
  if (!storage) return false
  try {
    storage.setItem(TEST_KEY, '1')
    return storage.getItem(TEST_KEY) === '1'
  } catch (error) {
    // A full storage still holds the language and the rest, and its manager makes room.
    if (isQuotaError(error) && storage.length > 0) return true
    throw error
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
    // Not remembered: the next call may fare better.
    return false
  }
}

export function isLocalStorageAvailable(): boolean {
  return isAvailable('localStorage')
}

export function isSessionStorageAvailable(): boolean {
  return isAvailable('sessionStorage')
}
