import { useGraphqlClient } from '@/api/connection/apiClients'
import { type RequestOptions, RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { logout } from '@/api/operations/auth/logout'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { UNCONFIRMED_LOGOUT_KEY } from '@/stores/storage/storageKeys'

const loginsKey = defineScoped('auth/logins-under-way', () => ({ count: 0 }))

export function clearUnconfirmedLogout(): void {
  useLocalStorageManager().removeItem(UNCONFIRMED_LOGOUT_KEY)
}

/** Until the server has confirmed it, a mark on the device keeps the customer logged out. */
export async function sendLogout(options?: RequestOptions): Promise<void> {
  useLocalStorageManager().setItem(UNCONFIRMED_LOGOUT_KEY, 'true')
  // Ahead of all else: a refresh that went first would still find the session open.
  await logout(useGraphqlClient(), {}, { ...options, priority: RequestOptionsPriority.HIGH })
  clearUnconfirmedLogout()
}

/** Waits for a request that may open a session, which a repeated logout must not end. */
export function whileLoggingIn<Answer>(request: Promise<Answer>): Promise<Answer> {
  const logins = useScoped(loginsKey)
  logins.count += 1
  return request.finally(() => (logins.count -= 1))
}

/** The same for a request that opens one when it succeeds. Nothing is left of the session before, so nothing of its logout. */
export async function openSession<Answer>(request: Promise<Answer>): Promise<Answer> {
  const answer = await whileLoggingIn(request)
  clearUnconfirmedLogout()
  return answer
}

/** Whether the session that the server reports may be used. One that should have ended is logged out again. */
export function judgeSession(isOpenOnServer: boolean): boolean {
  if (useLocalStorageManager().getItem(UNCONFIRMED_LOGOUT_KEY) !== 'true') return isOpenOnServer
  if (!isOpenOnServer) clearUnconfirmedLogout()
  else if (useScoped(loginsKey).count === 0) {
    sendLogout({ silent: true }).catch((error: unknown) => logger.warn('Unable to repeat the logout', error))
  }
  return false
}
