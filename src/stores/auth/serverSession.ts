import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { logout } from '@/api/operations/auth/logout'
import { endOwedSession, endOwedSessions } from '@/native/sessions/endOwedSessions'
import { getSessionOrigin, isLogoutOwed, noteSession } from '@/native/sessions/sessions'

/** Ends the customer's sessions, on whichever origins. The phone keeps a note of each until the server has confirmed it. */
export async function sendLogout(options?: RequestOptions): Promise<void> {
  const origin = getSessionOrigin()
  noteSession('loggedOut')
  try {
    // Ahead of all else: a refresh that went first would still find the session open. On another origin it would be lost.
    await logout(useGraphqlClient(), {}, { ...options, priority: RequestOptionsPriority.HIGH, retry: 0 })
    if (getSessionOrigin() === origin) noteSession('noLogoutOwed')
  } finally {
    void endOwedSessions()
  }
}

/** Whether the session that the server reports may be used. One that is owed a logout is ended. */
export function judgeSession(isOpenOnServer: boolean): boolean {
  noteSession(isOpenOnServer ? 'found' : 'refused')
  if (!isOpenOnServer) noteSession('noLogoutOwed')
  const isUsable = isOpenOnServer && !isLogoutOwed()
  if (!isUsable) void endOwedSession()
  return isUsable
}
