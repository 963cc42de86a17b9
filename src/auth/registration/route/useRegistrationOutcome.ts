/*
 * Watches the store's overall registration state and acts on it: a finished registration leads
 * away from the page, an error is shown, and the two resting states do nothing. Wrong codes go
 * back to the code screen through the store, while other errors open a dialog and reset the
 * registration once it is closed.
 */
import { watch } from 'vue'
import { showAccountOpened } from '@/auth/registration/flow/showAccountOpened'
import { isPhoneCheckStage, type RegistrationStage } from '@/auth/registration/RegistrationStage'
import { SimpleRegistrationState } from '@/auth/registration/store/SimpleRegistrationState'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { logger } from '@/kernel/logging/logger'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLanguage } from '@/stores/i18n/useI18nLanguage'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { showRegistrationWarning } from './showRegistrationWarning'

const WRONG_CODE_ERRORS = ['WRONG_CODE', 'INVALID_CODE']

/** The code screen shows such an error under its field. */
function isRegErrorForPhoneCheck(code: string, stage: RegistrationStage): boolean {
  return isPhoneCheckStage(stage) && WRONG_CODE_ERRORS.includes(code)
}

/** Leaves the registration once it is done, and shows the errors of its overall state. */
export function useRegistrationOutcome(): void {
  const store = useSimplifiedRegistrationStore()
  const customer = useCustomerDataStore()
  const router = useAppRouter()
  const { $t } = useI18n()
  const { isLanguageChangeable, setLanguageTag } = useI18nLanguage()

  async function showError(message: string, code = '') {
    if (!message) return
    if (isRegErrorForPhoneCheck(code, store.stage)) {
      // Going back to the resting state lets the watcher fire again if the next code is wrong too,
      // since it reacts to changes of state only.
      store.setRegState(SimpleRegistrationState.FORM_READY)
      store.setRegistrationError()
      return store.setRegistrationErrorCode()
    }
    try {
      await showRegistrationWarning(message)
    } catch (error) {
      // Returns before the reset, so a dialog that could not be shown leaves the state as it is.
      return logger.error('cannot show modal', error)
    }
    await store.resetRegistrationState()
  }

  async function leaveToTarget() {
    // Where the visitor came from wins, then the deposits page if the app has that route, and the
    // home page otherwise.
    const name = store.redirectFrom || (isRouteRegistered(RouteName.DEPOSITS) ? RouteName.DEPOSITS : RouteName.HOME)
    const languageTag = customer.userLanguageTag
    if (isLanguageChangeable(languageTag)) {
      try {
        // The path is handed over because the page reloads, and the steps below are then skipped.
        // The await keeps a failure inside this try, so it is logged and the visitor still leaves
        // in the old language.
        return await setLanguageTag({ languageTag, reload: true, reloadPath: router.resolve({ name }).fullPath })
      } catch (error) {
        logger.error('Unable to apply the customer language after registration', error)
      }
    }
    showAccountOpened()
    if (name === RouteName.DEPOSITS) useAuthHooks().skipDepositsPrefetch?.()
    await store.goToRouteName(name)
  }

  function react(state: SimpleRegistrationState) {
    switch (state) {
      case SimpleRegistrationState.ANONYM:
      case SimpleRegistrationState.FORM_READY:
        return undefined
      case SimpleRegistrationState.AUTHORIZED:
      case SimpleRegistrationState.EMAIL_REGISTRATION_DONE:
        return leaveToTarget()
      case SimpleRegistrationState.ERROR_SERVER:
      case SimpleRegistrationState.FORM_ERROR:
        return showError(store.registrationError, store.registrationErrorCode)
      default:
        logger.error('Unexpected registration state', { state })
        // Passes no code, so the message cannot be taken for a wrong code and goes to the dialog.
        return showError($t('TOVU_ERROR_GENERAL_ALERT'))
    }
  }

  // Runs at once as well, because the state may already be final or failed when the page is set
  // up.
  watch(() => store.regState, react, { immediate: true })
}
