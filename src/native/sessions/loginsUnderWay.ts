import { useGraphqlClient } from '@/api/connection/apiClients'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { isSessionLeft, noteLoginSent } from './sessionEvents'

/** The logins of this tab. */
export const loginsKey = defineScoped('native/logins-under-way', () => ({
  count: 0,
  /** Where they have gone, and whether another session may have been open there before. */
  origins: new Map<string, boolean>(),
  /** What the record said when the latest one began. */
  replacedAt: undefined as unknown,
}))

/** The origin that the API client talks to. */
export const getSessionOrigin = () => useGraphqlClient()?.getOrigin() ?? ''

export const isLoginUnderWay = () => useScoped(loginsKey).count > 0

export const isLoginSentTo = (origin: string) => useScoped(loginsKey).origins.has(origin)

/** A login goes to the origin in use, or follows the client to the next one. */
export function trackLogin(): void {
  const logins = useScoped(loginsKey)
  const origin = getSessionOrigin()
  if (!logins.origins.has(origin)) logins.origins.set(origin, isSessionLeft(origin))
  noteLoginSent(origin)
}
