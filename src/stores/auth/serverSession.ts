import { onScopeDispose } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { logout } from '@/api/operations/auth/logout'
import { endLeftSession, endLeftSessions } from '@/native/sessions/endLeftSession'
import { getSessionOrigin, isLoginUnderWay } from '@/native/sessions/loginsUnderWay'
import {
  isLoginAwaited,
  isRenewalDue,
  isSessionLeft,
  noteLeftSessionEnded,
  noteLogout,
  noteNoSession,
  noteOpenSession,
} from '@/native/sessions/sessionEvents'
import { parseSessionRecord, SESSION_RECORD_KEY } from '@/native/sessions/sessionRecord'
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

/** All tabs share one session. While another logs somebody in, this one cannot judge it, and afterwards it asks anew. */
export function onLoginInOtherTab(ask: () => void): void {
  function followOtherTabs({ key, oldValue, newValue }: StorageEvent) {
    if (key !== SESSION_RECORD_KEY) return
    if (parseSessionRecord(oldValue)?.loginSentAt && !parseSessionRecord(newValue)?.loginSentAt) ask()
  }
  window.addEventListener('storage', followOtherTabs)
  onScopeDispose(() => window.removeEventListener('storage', followOtherTabs))
}

/** The login will tell who is in. */
const isLoginPending = () => isLoginUnderWay() || isLoginAwaited()

/** Whether the session that the server reports may be used. One that was left is ended. */
export function judgeSession(isOpenOnServer: boolean): boolean {
  if (isLoginPending()) return useIsLoggedIn().isLoggedIn.value
  const origin = getSessionOrigin()
  if (!isOpenOnServer) noteNoSession(origin)
  else if (!isSessionLeft(origin)) noteOpenSession(origin)
  else void endLeftSession(origin)
  return isOpenOnServer && !isSessionLeft(origin)
}

/** Nobody is in. The owner's session may only have got lost on the way to this origin, with a file or an answer. */
export function retryRenewal(): void {
  if (!isLoginPending() && isRenewalDue(getSessionOrigin())) useGraphqlClient()?.retrySessionRefresh()
}
