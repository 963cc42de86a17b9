import { useGraphqlClient } from '@/api/connection/apiClients'
import { isArray, isBoolean, isRecord, isString } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'

/** In local storage. It survives a clearing of the cache. */
export const SESSION_RECORD_KEY = 'deviceSessions'

/**
 * What the phone knows of its owner, the customer who was here last, and of the sessions on the server. Each origin has
 * sessions of its own.
 * - While the owner is logged in, they are also logged in where the app moves: `isSessionUpdateRequired`.
 * - When the owner has logged out, is refused, or makes way for somebody else, every origin is owed a logout:
 *   `isLogoutOwed`. Until one confirms it, it is sent there again at every start, switch of origin, login, logout and
 *   refresh of the root settings. The app goes on after five seconds without an answer.
 */
export interface SessionRecord {
  /** A hash of the account number; empty while unknown. */
  owner: string
  /** Hashes of what the owner logs in by. */
  names: readonly unknown[]
  /** The owner is logged in, so another origin than `usedOrigin` has yet to get a session of theirs. */
  isOwnerIn: boolean
  /** Where the app is in a session, or was last. */
  usedOrigin: string
  /** Where a session may be open: "open", or "owed" while it must be ended before anything else is sent there. */
  origins: Readonly<Record<string, unknown>>
  /** These sessions lie in the web view's cookie jar, and not in that of the shell's HTTP client. */
  isInWebView?: unknown
  /** The `origins` of the other of the two jars. */
  otherJar?: unknown
  /** What a customer logs in with and may have changed, with the hash of whose it is. */
  inDoubt?: unknown
  /** An earlier record was lost, and with it sessions that may still be open elsewhere. */
  hasGaps?: unknown
}

type Origins = SessionRecord['origins']

export const oweAll = (origins: Origins): Origins =>
  Object.fromEntries(Object.keys(origins).map((origin) => [origin, 'owed']))

const endAll = ({ origins }: SessionRecord, here: string) => ({
  isOwnerIn: false,
  usedOrigin: '',
  origins: oweAll({ ...origins, [here]: 'open' }),
})

/** All that can happen to a session, `here` on one origin, and what the phone then knows. */
const EVENTS = {
  /** A login leaves. If its answer never comes, the session that it may open is nobody's. One that is known stays. */
  logoutOwed: ({ origins }, here) => ({ origins: { [here]: 'owed', ...origins } }),
  /** The server reports a session. One that is owed a logout is not used. */
  found: ({ origins }, here) =>
    origins[here] === 'owed' ? {} : { usedOrigin: here, origins: { ...origins, [here]: 'open' } },
  /** It is not the owner's, so theirs end everywhere else. */
  foundOther: ({ origins }, here) => ({ isOwnerIn: false, origins: { ...oweAll(origins), [here]: origins[here] } }),
  /** The customer logs out: of every origin, also of those that cannot be reached now. */
  loggedOut: endAll,
  /** The server refuses the session. If it was in use, the customer is out everywhere; another has merely run out. */
  refused: (record, here) => (record.usedOrigin === here ? endAll(record, here) : {}),
  /** The owner cannot be given a session here, and must log in by hand. */
  loginNeeded: () => ({ isOwnerIn: false }),
  /** It was confirmed, or there is no session, or it is the customer's. */
  noLogoutOwed: ({ origins }, here) => (origins[here] === 'owed' ? { origins: { ...origins, [here]: undefined } } : {}),
} satisfies Record<string, (record: SessionRecord, here: string) => Partial<SessionRecord>>

/** The origin that the API client talks to. */
export const getSessionOrigin = () => useGraphqlClient()?.getOrigin() ?? ''

export function noteSession(event: keyof typeof EVENTS, here = getSessionOrigin()): void {
  changeSessions((record) => EVENTS[event](record, here))
}

/** `updateSession` then logs the owner in there. */
export function isSessionUpdateRequired(here = getSessionOrigin()): boolean {
  const { isOwnerIn, usedOrigin } = readSessions()
  return isOwnerIn && usedOrigin !== here
}

/** `endOwedSession` then logs out whoever is in there. */
export const isLogoutOwed = (here = getSessionOrigin()) => readSessions().origins[here] === 'owed'

export const getOwedOrigins = () => Object.keys(readSessions().origins).filter(isLogoutOwed)

function isSessionRecord(value: unknown): value is SessionRecord {
  if (!isRecord(value) || !isString(value.owner) || !isArray(value.names)) return false
  return isBoolean(value.isOwnerIn) && isString(value.usedOrigin) && isRecord(value.origins)
}

export function readSessions(): SessionRecord {
  const stored = readStored(SESSION_RECORD_KEY, isSessionRecord)
  return stored ?? { owner: '', names: [], isOwnerIn: false, usedOrigin: '', origins: {}, hasGaps: true }
}

export function changeSessions(getChanges: (record: SessionRecord) => Partial<SessionRecord>): void {
  const record = readSessions()
  writeStored(SESSION_RECORD_KEY, { ...record, ...getChanges(record) })
}
