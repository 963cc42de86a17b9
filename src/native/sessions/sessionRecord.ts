import { resolveOrigin } from '@/api/http/apiUrls'
import { isArray, isBoolean, isRecord, isString } from '@/kernel/guards/guards'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { isLocalStorageAvailable } from '@/kernel/storage/storageAvailability'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'

/** In local storage. It survives a clearing of the cache. */
export const SESSION_RECORD_KEY = 'deviceSessions'

/** Where earlier versions kept parts of the record: read once, after the update of the app. */
const EARLIER_KEYS = { owner: 'lastCustomer', isOut: 'isLoggedOutByCustomer', isLogoutOwed: 'isLogoutUnconfirmed' }
const YEAR_SECONDS = 365 * 24 * 3600

/** In local storage, while a customer is logged in. */
export const LOGGED_IN_KEY = 'userLoginKey'

/** Whose session is open on which origin. All tabs share the record, as they share the sessions. */
export interface SessionRecord {
  /**
   * A hash of the account number of the customer who was here last; empty while it is unknown. What the phone keeps for
   * a customer is theirs: the credentials, the biometric login, and the features' own entries in local storage.
   */
  owner: string
  /** Hashes of the names that the owner logs in by. */
  names: readonly unknown[]
  /** The owner is logged in, so an origin that has no session of theirs gets one. */
  isOwnerIn: boolean
  /** The session in which the owner was last seen. */
  seenIn?: unknown
  /** When a login left whose outcome is not known yet, by the device's clock. */
  loginSentAt?: unknown
  /** When the latest logout left, or the latest login that may bring somebody new. */
  replacedAt?: unknown
  /** Where a session may be open: "open" while it is in use, "left" when it must be ended before the origin is used. */
  origins: Readonly<Record<string, unknown>>
  /** These sessions lie in the web view's cookie jar, and not in that of the shell's HTTP client. */
  isInWebView?: unknown
  /** The origins on which the other of the two jars may still hold a session. */
  elsewhere?: unknown
  /** What a customer logs in with and may have changed, with the hash of whose it is. */
  inDoubt?: unknown
}

export function parseSessionRecord(text: string | null): SessionRecord | undefined {
  try {
    const value: unknown = JSON.parse(text ?? '')
    if (!isRecord(value)) return undefined
    const { owner, names, isOwnerIn, origins } = value
    const isWhole = isString(owner) && isArray(names) && isBoolean(isOwnerIn) && isRecord(origins)
    return isWhole ? { ...value, owner, names, isOwnerIn, origins } : undefined
  } catch {
    return undefined
  }
}

export const isAnySessionOpen = ({ origins }: SessionRecord) => Object.values(origins).includes('open')

function readEarlierRecord(): SessionRecord {
  const storage = useLocalStorageManager()
  const isOwnerIn = storage.getItem(LOGGED_IN_KEY) !== null && storage.getItem(EARLIER_KEYS.isOut) === null
  const isLogoutOwed = storage.getItem(EARLIER_KEYS.isLogoutOwed) !== null
  return {
    owner: storage.getItem(EARLIER_KEYS.owner) ?? '',
    names: [],
    isOwnerIn,
    origins: isLogoutOwed || isOwnerIn ? { [resolveOrigin()]: isLogoutOwed ? 'left' : 'open' } : {},
  }
}

const readSpareText = () => new RegExp(`(?:^|;\\s*)${SESSION_RECORD_KEY}=([^;]+)`).exec(document.cookie)?.[1]

/**
 * The page's own cookie holds the record while local storage takes no write. Otherwise a restart would forget a logout
 * that is still owed, and let whoever holds the phone into the account.
 */
function writeSpare(text: string): void {
  const age = text ? YEAR_SECONDS : 0
  document.cookie = `${SESSION_RECORD_KEY}=${encodeURIComponent(text)}; path=/; max-age=${age}; samesite=strict`
}

function readSpare(): SessionRecord | undefined {
  try {
    return parseSessionRecord(decodeURIComponent(readSpareText() ?? ''))
  } catch {
    return undefined
  }
}

function store(text: string): void {
  const storage = useLocalStorageManager()
  storage.setItem(SESSION_RECORD_KEY, text)
  // In a full storage the former record would stay, and might renew a session that has been logged out.
  if (storage.getItem(SESSION_RECORD_KEY) !== text) {
    storage.removeItem(SESSION_RECORD_KEY)
    storage.setItem(SESSION_RECORD_KEY, text)
  }
  const isStored = isLocalStorageAvailable() && storage.getItem(SESSION_RECORD_KEY) === text
  if (isStored && readSpareText()) writeSpare('')
  if (isStored) return
  writeSpare(text)
  // The substitute of a missing storage would hide what other tabs write into the cookie.
  if (readSpareText()) storage.removeItem(SESSION_RECORD_KEY)
}

/** A cookie that the last run has left is newer than what lies in local storage, which was out of reach then. */
const spareKey = defineScoped('native/spare-session-record', () => {
  const spare = readSpare()
  if (spare) store(JSON.stringify(spare))
})

export function readSessions(): SessionRecord {
  useScoped(spareKey)
  const stored = parseSessionRecord(useLocalStorageManager().getItem(SESSION_RECORD_KEY))
  return stored ?? readSpare() ?? readEarlierRecord()
}

export function changeSessions(getChanges: (record: SessionRecord) => Partial<SessionRecord>): void {
  const storage = useLocalStorageManager()
  const record = readSessions()
  const text = JSON.stringify({ ...record, ...getChanges(record) })
  if (storage.getItem(SESSION_RECORD_KEY) === text) return
  store(text)
  for (const key of Object.values(EARLIER_KEYS)) storage.removeItem(key)
}
