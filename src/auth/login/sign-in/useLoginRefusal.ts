import type { LoginInput } from '@/api/types/auth/login'
import type { LoginForm } from '@/auth/login/form/useLoginForm'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { logger } from '@/kernel/logging/logger'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { updateAuthPasswordOf } from '@/stores/storage/authData'
import {
  isPasswordUnjudged,
  isPinNeeded,
  isTicketRefused,
  isTwoFactorNeeded,
  isWrongLogin,
} from '@/stores/user/loginErrors'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Takes a refused login on to its next step, or says why it was refused. */
export function useLoginRefusal({ incorrectLoginMessage, dropRefusedPassword }: LoginForm) {
  const router = useAppRouter()
  const { showDialog } = useDialogs()
  const { $t } = useI18n()

  async function showLoginErrorModal(error: AbstractError) {
    const title = isTicketRefused(error) ? $t('JAVA_SSO_INVALID_TOKEN_ERROR_TITLE') : $t('TOVU_MODALTITLE_ATTENTION')
    const options = { title, confirmMessage: error.message, dataTestId: 'login-error' }
    await showDialog({ presetName: PresetName.ALERT_WARNING, options }).promise
    if (!isPasswordUnjudged(error)) dropRefusedPassword()
  }

  async function routeRefusal(error: AbstractError, login: LoginInput) {
    if (isPinNeeded(error)) {
      const { openPinStep } = await import('@/auth/pin-code/handOverToPinLogin')
      await openPinStep(login)
    } else if (isTwoFactorNeeded(error)) {
      // The password has passed, and the code's request does not carry it: an older one would stay in the key store.
      if (login.password) await updateAuthPasswordOf(login.username, login.password)
      // The code completes the login on that page, which then leads to what the customer wanted.
      const toRoute = useRouterStore().getLoginGatedRoute()
      await router.push({ name: RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN, state: { toRoute } })
    } else if (isWrongLogin(error)) {
      incorrectLoginMessage.value = error.message
      dropRefusedPassword()
    } else if (!error.silent) {
      showLoginErrorModal(error).catch((failure) => logger.error('cannot show showLoginErrorModal', failure))
    }
  }

  return { routeRefusal }
}
