import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { logout } from '@/api/operations/auth/logout'
import { endLeftSession, endLeftSessions } from '@/native/sessions/endLeftSession'
import { getSessionOrigin, isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import {
  isSessionLeft,
  noteLeftSessionEnded,
  noteLogin,
  noteLogout,
  noteNoSession,
  noteOpenSession,
} from '@/native/sessions/sessionEvents'
import { useIsLoggedIn } from './useIsLoggedIn'

/** Ends the customer's sessions, on whichever origins. The phone keeps a note of each until the server has confirmed it. */
export async function sendLogout(options?: RequestOptions): Promise<void> {
  const origin = getSessionOrigin()
  noteLogout(origin)
  try {
    // Ahead of all else: a refresh that went first would still find the session open. On another origin it would be lost.
    await logout(useGraphqlClient(), {}, { ...options, priority: RequestOptionsPriority.HIGH, retry: 0 })
    if (getSessionOrigin() === origin) noteLeftSessionEnded(origin)
  } finally {
    void endLeftSessions()
  }
}

/** For a registration that has opened one. */
export function noteNewSession(): void {
  noteLogin(getSessionOrigin())
}

/** Whether the session that the server reports may be used. One that was left is ended. */
export function judgeSession(isOpenOnServer: boolean): boolean {
  // The login will tell.
  if (isLoginUnderWay()) return useIsLoggedIn().isLoggedIn.value
  const origin = getSessionOrigin()
  if (!isOpenOnServer) noteNoSession(origin)
  else if (!isSessionLeft(origin)) noteOpenSession(origin)
  else void endLeftSession(origin)
  return isOpenOnServer && !isSessionLeft(origin)
}
