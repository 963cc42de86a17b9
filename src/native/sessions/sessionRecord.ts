import { resolveOrigin } from '@/api/http/apiUrls'
import { isArray, isBoolean, isRecord, isString } from '@/kernel/guards/guards'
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
  /** Where a session may be open: "open" while it is in use, "left" when it must be ended before the origin is used. */
  origins: Readonly<Record<string, unknown>>
}

export function parseSessionRecord(text: string | null): SessionRecord | undefined {
  try {
    const value: unknown = JSON.parse(text ?? '')
    if (!isRecord(value)) return undefined
    const { owner, names, isOwnerIn, seenIn, loginSentAt, origins } = value
    const isWhole = isString(owner) && isArray(names) && isBoolean(isOwnerIn) && isRecord(origins)
    return isWhole ? { owner, names, isOwnerIn, seenIn, loginSentAt, origins } : undefined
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

export function readSessions(): SessionRecord {
  const stored = parseSessionRecord(useLocalStorageManager().getItem(SESSION_RECORD_KEY))
  return stored ?? readSpare() ?? readEarlierRecord()
}

export function changeSessions(getChanges: (record: SessionRecord) => Partial<SessionRecord>): void {
  const storage = useLocalStorageManager()
  const record = readSessions()
  const text = JSON.stringify({ ...record, ...getChanges(record) })
  if (storage.getItem(SESSION_RECORD_KEY) === text) return
  storage.setItem(SESSION_RECORD_KEY, text)
  // In a full storage the former record would stay, and might renew a session that has been logged out.
  if (storage.getItem(SESSION_RECORD_KEY) !== text) {
    storage.removeItem(SESSION_RECORD_KEY)
    storage.setItem(SESSION_RECORD_KEY, text)
  }
  const isStored = isLocalStorageAvailable() && storage.getItem(SESSION_RECORD_KEY) === text
  if (!isStored) writeSpare(text)
  else if (readSpareText()) writeSpare('')
  for (const key of Object.values(EARLIER_KEYS)) storage.removeItem(key)
}
