import { GqlApiCaptchaRequiredError } from '@/api/errors/subRequestErrors'
import type { LoginInput } from '@/api/types/auth/login'
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import { logger } from '@/kernel/logging/logger'
import { useUserStore } from '@/stores/user/useUserStore'
import { isCalledOff, isFurtherCodeNeeded } from '@/stores/user/loginErrors'

/**
 * Logs in with a ticket of the single-sign-on server, which saves a typed password and otherwise uses the saved one.
 * Where the ordinary login can still succeed, a failure falls back to it.
 */
export async function sendSingleSignOnLogin(login: LoginInput, isPasswordSaved: boolean): Promise<void> {
  const cas = useCasAuthStore()
  const user = useUserStore()
  const { password, ...withoutPassword } = login
  const { username } = login

  try {
    await cas.loginCas({ username, password: isPasswordSaved ? undefined : password })
  } catch (error) {
    // A password from the key store is known here, although the server may never have saved it.
    if (!password) throw error
    await user.auth(login)
    return
  }

  try {
    await user.authCas({ ...withoutPassword, ssoLoginTicket: cas.ticket, savePassword: null })
  } catch (error) {
    // A second login would take the place of whoever has come in meanwhile.
    if (isFurtherCodeNeeded(error) || isCalledOff(error)) throw error
    logger.warn('CAS SSO login failed, falling back to regular login', error)
    // A captcha answer is good for one request.
    const isCaptchaSpent = login.captchaAnswer && !(error instanceof GqlApiCaptchaRequiredError)
    if (isPasswordSaved || isCaptchaSpent) throw error
    await user.auth(login)
    await cas.deleteSavedLogins({ username })
  }
}
