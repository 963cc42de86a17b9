import { isOwner, leaveAll } from './sessionEvents'
import { changeSessions, readSessions, type SessionRecord } from './sessionRecord'

const takeOwnerOut = ({ origins }: SessionRecord) => ({ isOwnerIn: false, origins: leaveAll(origins) })

/**
 * Whoever logs in may take the owner's place before any answer tells so. All tabs leave the owner's sessions now: they
 * would spend the newcomer's money.
 */
export function noteLoginBy(username?: string | null): void {
  changeSessions((record) =>
    isOwner(record, { others: [username] }) ? {} : { ...takeOwnerOut(record), replacedAt: Date.now() },
  )
}

/** The login has come to an end, whichever. */
export function noteLoginOver(): void {
  changeSessions(() => ({ loginSentAt: undefined }))
}

/** A login has opened a session. Whose it is, the account will tell; until then only a known name counts as the owner's. */
export function noteLogin(origin: string, username?: string | null): void {
  const isOwnerIn = isOwner(readSessions(), { others: [username] })
  // In another tab the owner may have come back since this login was sent.
  if (!isOwnerIn) changeSessions(takeOwnerOut)
  changeSessions(({ origins }) => ({ isOwnerIn, origins: { ...origins, [origin]: 'open' } }))
}
