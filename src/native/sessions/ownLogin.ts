import { useScoped } from '@/kernel/scoped/scoped'
import { getSessionOrigin, loginsKey, trackLogin } from './loginsUnderWay'
import { noteLoginBy, noteLoginOver } from './loginEvents'
import { noteLeftSessionEnded } from './sessionEvents'
import { readSessions } from './sessionRecord'

/** Waits for a request that may open a session. Meanwhile what the server says of sessions is out of date. */
export async function whileLoggingIn<Answer>(request: Promise<Answer>): Promise<Answer> {
  const logins = useScoped(loginsKey)
  logins.count += 1
  try {
    return await request
  } finally {
    logins.count -= 1
    if (logins.count === 0 && logins.origins.size > 0) {
      logins.origins.clear()
      if (!isLoginOvertaken()) noteLoginOver()
    }
  }
}

/** A login begins, for the customer whom `username` names if they can only be the one who is in already. */
export function trackNewLogin(username?: string): void {
  const logins = useScoped(loginsKey)
  // One that is still under way may yet open a session there, whatever becomes of this one.
  const isAnotherSent = logins.origins.has(getSessionOrigin())
  trackLogin()
  if (isAnotherSent) logins.origins.set(getSessionOrigin(), true)
  noteLoginBy(username)
  logins.replacedAt = readSessions().replacedAt
}

/**
 * Gives a question about this tab's latest login: whether another has begun since, here or in another tab, or a logout.
 * The session may then be anybody's.
 */
export function followLogin(): () => boolean {
  const { replacedAt } = useScoped(loginsKey)
  return () => readSessions().replacedAt !== replacedAt
}

export const isLoginOvertaken = () => followLogin()()

/** Another session may still have been open when the login went to the origin in use. */
export const wasLogoutOwed = () => useScoped(loginsKey).origins.get(getSessionOrigin()) !== false

/** The server has refused the login, and so has opened no session. */
export function trackRefusal(): void {
  if (!wasLogoutOwed()) noteLeftSessionEnded(getSessionOrigin())
}
