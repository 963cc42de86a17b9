import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { useAuthStore } from '@/stores/auth/useAuthStore'

/** True for an expired session, which it drops: the login page does not open for one who counts as logged in. */
export function forgetIfExpired(error: unknown): boolean {
  if (!(error instanceof GqlApiSessionExpiredError)) return false
  const auth = useAuthStore()
  if (auth.isTemporarySession) auth.setLoggedIn(false)
  else if (auth.isLoggedIn) auth.forgotSession()
  return true
}
