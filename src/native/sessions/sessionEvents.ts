import { isNumber } from '@/kernel/guards/guards'
import { MINUTE_MS } from '@/kernel/time/durations'
import { hashString } from '@/kernel/values/hashString'
import { getMarkedOrigin, isSessionReplaced, markSession } from './sessionMark'
import { changeSessions, readSessions, type SessionRecord } from './sessionRecord'

type Origins = SessionRecord['origins']

/** What a customer may log in by. */
export interface CustomerNames {
  /** Known once the server has told whose session it is. */
  account?: string | null
  others?: readonly (string | null | undefined)[]
}

export const leaveAll = (origins: Origins): Origins =>
  Object.fromEntries(Object.keys(origins).map((origin) => [origin, 'left']))

const without = (origins: Origins, closed: string): Origins =>
  Object.fromEntries(Object.entries(origins).filter(([origin]) => origin !== closed))

/** The server hides a part of some names, which then fit many customers, and writes "N/A" for none. */
const isWhole = (name?: string | null): name is string => !!name && /^(?!N\/A$)[\x20-\x7e]+$/.test(name)

/** The same for all ways of writing a name. */
function toHash(name: string): string {
  return hashString(name.includes('@') ? name.trim().toLowerCase() : name.replace(/[\s()+-]/g, ''))
}

const toHashes = ({ account, others = [] }: CustomerNames) => [account, ...others].filter(isWhole).map(toHash)

export function isOwner({ owner, names }: SessionRecord, customer: CustomerNames): boolean {
  if (owner && customer.account) return owner === toHash(customer.account)
  return toHashes(customer).some((hash) => hash === owner || names.includes(hash))
}

/** A login leaves for the origin. If its answer gets lost, nobody may find the session open. */
export function noteLoginSent(origin: string): void {
  changeSessions(({ origins }) => ({ loginSentAt: Date.now(), origins: { [origin]: 'left', ...origins } }))
}

/**
 * This tab or another waits for the answer of a login: what the server says of sessions may be out of date. No login
 * takes longer than a minute; after that, a restart has broken it off.
 */
export function isLoginAwaited(): boolean {
  const { loginSentAt } = readSessions()
  return isNumber(loginSentAt) && Math.abs(Date.now() - loginSentAt) < MINUTE_MS
}

/** The session in use is another customer's than the phone knows. Until their things have gone, nobody is the owner. */
export function noteNewcomer(origin: string): void {
  changeSessions(({ origins }) => {
    const isOpen = origins[origin] === 'open'
    return {
      owner: '',
      names: [],
      isOwnerIn: false,
      origins: { ...leaveAll(origins), ...(isOpen && { [origin]: 'open' }) },
    }
  })
}

/** What the phone keeps is this customer's, and the session in use, if there is one. */
export function noteOwner(origin: string, customer: CustomerNames): void {
  changeSessions((record) => {
    const known = isOwner(record, customer) ? record : { owner: '', names: [] }
    return {
      owner: customer.account ? toHash(customer.account) : known.owner,
      names: [...new Set([...known.names, ...toHashes(customer)])],
      isOwnerIn: record.origins[origin] === 'open',
      seenIn: markSession(origin),
    }
  })
}

/** The customer has logged out: of every origin, also of those that cannot be reached now. */
export function noteLogout(origin: string): void {
  changeSessions(({ origins }) => ({
    isOwnerIn: false,
    loginSentAt: undefined,
    replacedAt: Date.now(),
    origins: leaveAll({ ...origins, [origin]: 'open' }),
  }))
}

/** The server knows of a session on this origin that no login of the app has opened. */
export function noteOpenSession(origin: string): void {
  changeSessions(({ origins }) => ({ origins: { [origin]: 'open', ...origins } }))
}

/**
 * The server refuses the session on this origin. If the owner was in it, it is over: no other origin may renew it, and it
 * must be ended if the server still reports it as open. One that ran out while the app was elsewhere has ended nothing.
 */
export function noteRefusedSession(origin: string): void {
  changeSessions(({ isOwnerIn, origins, seenIn }) => {
    const hasEnded = origins[origin] === 'open' && (getMarkedOrigin(seenIn) ?? origin) === origin
    return hasEnded
      ? { isOwnerIn: false, origins: leaveAll(origins) }
      : { isOwnerIn, origins: without(origins, origin) }
  })
}

/** The server knows of no session on this origin. */
export function noteNoSession(origin: string): void {
  noteRefusedSession(origin)
  noteLeftSessionEnded(origin)
}

/** A logout was confirmed, unless somebody has logged in there since. */
export function noteLeftSessionEnded(origin: string): void {
  changeSessions(({ origins }) => ({ origins: origins[origin] === 'left' ? without(origins, origin) : origins }))
}

/** Whoever may be in on this origin is to go. The owner, whom the phone cannot log in, keeps their sessions elsewhere. */
export function noteStranger(origin: string): void {
  changeSessions(({ origins }) => ({ isOwnerIn: false, origins: { ...origins, [origin]: 'left' } }))
}

/** The owner could not be given a session on another origin, and must log in by hand. */
export function noteRenewalRefused(): void {
  changeSessions(() => ({ isOwnerIn: false }))
}

export const isSessionLeft = (origin: string) => readSessions().origins[origin] === 'left'

export function getLeftOrigins(): string[] {
  const { origins } = readSessions()
  return Object.keys(origins).filter((origin) => origins[origin] === 'left')
}

export function isRenewalDue(origin: string): boolean {
  const { isOwnerIn, origins } = readSessions()
  return isOwnerIn && origins[origin] !== 'open'
}

export const mayRenewSession = () => readSessions().isOwnerIn

/** Somebody else's session has taken the place of the owner's, and the server has not told yet whose. */
export const isOwnerReplaced = () => isSessionReplaced(readSessions().seenIn)

export const getOwner = () => readSessions().owner

/** Changes with every login, logout and renewal, whichever tab they happen in. */
export function describeVisitor(): string {
  const { owner, isOwnerIn, loginSentAt, origins } = readSessions()
  return JSON.stringify([owner, isOwnerIn, loginSentAt, origins])
}

export const isNameOf = (customer: CustomerNames, name: string) =>
  toHashes(customer).some((hash) => hash === toHash(name))

export const isOwnerOf = ({ owner }: SessionRecord, account: string) => owner === toHash(account)

export const isOwnerOfPhone = (customer: CustomerNames) => isOwner(readSessions(), customer)
