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
  trackLogin()
  noteLoginBy(username)
  useScoped(loginsKey).replacedAt = readSessions().replacedAt
}

/** Since this tab's login began, another tab has begun one too, or a logout: the session may be anybody's. */
export const isLoginOvertaken = () => readSessions().replacedAt !== useScoped(loginsKey).replacedAt

/** Another session may still have been open when the login went to the origin in use. */
export const wasLogoutOwed = () => useScoped(loginsKey).origins.get(getSessionOrigin()) !== false

/** The server has refused the login, and so has opened no session. */
export function trackRefusal(): void {
  if (!wasLogoutOwed()) noteLeftSessionEnded(getSessionOrigin())
}
