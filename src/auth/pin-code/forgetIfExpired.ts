import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { useAuthStore } from '@/stores/auth/useAuthStore'

/**
 * True for an expired session, which it drops: the login page does not open for one who counts as logged in. The customer
 * is told why they are to log in.
 */
export function forgetIfExpired(error: unknown): error is GqlApiSessionExpiredError {
  if (!(error instanceof GqlApiSessionExpiredError)) return false
  const auth = useAuthStore()
  if (auth.isTemporarySession) {
    auth.setLoggedIn(false)
    auth.setIsTemporarySession(false)
  } else {
    useErrorHandler().handleError(error)
  }
  return true
}
