import { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { logout } from '@/api/operations/auth/logout'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { backupDebug } from '@/native/backup-domains/backupDebug'
import { isLoginUnderWay } from './loginsUnderWay'
import { getOwedOrigins, getSessionOrigin, isLogoutOwed, noteSession, readSessions } from './sessions'

/** The start and a switch of origin wait for the answer. */
const TIMEOUT = 5000

const endingsKey = defineScoped('native/session-endings', () => new Map<string, Promise<void>>())

async function sendLogoutTo(origin: string): Promise<void> {
  const client = new GqlBatchedClient({ origin })
  const answer = logout(client, {}, { timeout: TIMEOUT, retry: 0, silent: true })
  // Nothing else will join this client's batch.
  void client.flush()
  try {
    await answer
    noteSession('noLogoutOwed', origin)
  } catch (error) {
    backupDebug('a session that is owed a logout is still open: ', error)
  }
}

/**
 * Ends the session that a logout or another customer has left on an origin. It must be over before the app sends
 * anything there. Never fails: what the server does not confirm is sent again the next time.
 */
export function endOwedSession(origin = getSessionOrigin()): Promise<void> {
  const endings = useScoped(endingsKey)
  const underWay = endings.get(origin)
  // A login that has gone there replaces the session.
  const isReplaced = isLoginUnderWay() && origin === getSessionOrigin()
  if (underWay || !isLogoutOwed(origin) || isReplaced) return underWay ?? Promise.resolve()
  const ending = sendLogoutTo(origin).finally(() => endings.delete(origin))
  endings.set(origin, ending)
  return ending
}

/** For an origin to which the app is about to move. A session there that the phone may have forgotten can be anybody's. */
export async function endSessionsFromBefore(origin: string): Promise<void> {
  const { hasGaps, origins } = readSessions()
  if (hasGaps && !origins[origin]) {
    noteSession('logoutOwed', origin)
    const { isSessionOfOwner } = await import('./isSessionOfOwner')
    if (await isSessionOfOwner(origin)) noteSession('noLogoutOwed', origin)
  }
  return endOwedSession(origin)
}

export async function endOwedSessions(): Promise<void> {
  await Promise.all(getOwedOrigins().map(endOwedSession))
}
