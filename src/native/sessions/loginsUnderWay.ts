import { useGraphqlClient } from '@/api/connection/apiClients'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { isSessionLeft, noteLeftSessionEnded, noteLoginOver, noteLoginSent } from './sessionEvents'
import { readSessions } from './sessionRecord'

const loginsKey = defineScoped('native/logins-under-way', () => ({
  count: 0,
  /** Where they have gone, and whether a logout was owed there before. */
  origins: new Map<string, boolean>(),
  /** The record's time of the latest one. */
  sentAt: undefined as unknown,
}))

/** The origin that the API client talks to. */
export const getSessionOrigin = () => useGraphqlClient()?.getOrigin() ?? ''

export const isLoginUnderWay = () => useScoped(loginsKey).count > 0

export const isLoginSentTo = (origin: string) => useScoped(loginsKey).origins.has(origin)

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
      noteLoginOver()
    }
  }
}

/** A login goes to the origin in use, or follows the client to the next one. */
export function trackLogin(): void {
  const logins = useScoped(loginsKey)
  const origin = getSessionOrigin()
  if (!logins.origins.has(origin)) logins.origins.set(origin, isSessionLeft(origin))
  noteLoginSent(origin)
  logins.sentAt = readSessions().loginSentAt
}

/** Since this tab's login was sent, another has sent one too, or a logout: the session may be anybody's. */
export const isLoginOvertaken = () => readSessions().loginSentAt !== useScoped(loginsKey).sentAt

/** Another session may still have been open when the login went to the origin in use. */
export const wasLogoutOwed = () => useScoped(loginsKey).origins.get(getSessionOrigin()) !== false

/** The server has refused the login, and so has opened no session. */
export function trackRefusal(): void {
  if (!wasLogoutOwed()) noteLeftSessionEnded(getSessionOrigin())
}
