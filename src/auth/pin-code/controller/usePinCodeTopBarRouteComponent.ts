/*
 * Gives the top bar of the PIN pages its title and its close button. The title follows the store's
 * step, except that the registration completion form takes precedence. Closing drops what was
 * waiting for the PIN, leads back to the page that asked for it, or else one step back or home,
 * and finally clears the step and the form flag in the store.
 */
import { computed, watch } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useRegistrationCompletionStore } from '@/auth/registration-completion/useRegistrationCompletionStore'
import { findWaitingWithdrawal, PIN_CHECK, reportWithdrawalCancelled } from '@/auth/waitingWithdrawal'
import { findPageHeading, focusAnew } from '@/kernel/dom/pageHeading'
import { returnToPage } from '@/routing/history/returnToPage'
import { useAppRouter } from '@/routing/useAppRouter'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * A step without an entry here, such as one shown as a dialog, gets an empty title.
 */
const TITLE_KEYS: Partial<Record<PinCodeStep, string>> = {
  [PinCodeStep.CREATE]: 'TOVU_ENTER_NEW_PIN_CODE',
  [PinCodeStep.CREATE_CONFIRM]: 'TOVU_CONFIRM_PIN_CODE',
  [PinCodeStep.UPDATE_PREV]: 'TOVU_ENTER_OLD_PIN_CODE',
  [PinCodeStep.UPDATE]: 'TOVU_ENTER_NEW_PIN_CODE',
  [PinCodeStep.UPDATE_CONFIRM]: 'TOVU_CONFIRM_PIN_CODE',
  [PinCodeStep.VERIFY]: 'TOVU_PIN_CODE_ENTER_PIN_CODE',
  [PinCodeStep.SUCCESS_VERIFY]: 'TOVU_PIN_CODE_ENTER_PIN_CODE',
  [PinCodeStep.DELETE]: 'TOVU_PIN_CODE_ENTER_PIN_CODE',
  [PinCodeStep.LOGIN]: 'TOVU_PIN_CODE_ENTER_PIN_CODE',
  [PinCodeStep.COUNTDOWN]: 'TOVU_PIN_CODE_ENTER_PIN_CODE',
}

const OFFER_STEPS: readonly (PinCodeStep | null)[] = [
  PinCodeStep.MODAL_CREATE,
  PinCodeStep.CREATE,
  PinCodeStep.CREATE_CONFIRM,
]

export function usePinCodeTopBarRouteComponent() {
  const router = useAppRouter()
  const pin = usePinCodeStore()
  const hooks = useAuthHooks()
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()

  const title = computed(() => {
    if (pin.showCompleteRegistrationFields) return $t('TOVU_PIN_CODE_REG_COMPLETION_TITLE')
    const key = pin.step && TITLE_KEYS[pin.step]
    return key ? $t(key) : ''
  })

  // The next step has the same keys, and only its title tells that it has come.
  watch(title, (next, last) => next && last && focusAnew(findPageHeading()), { flush: 'post' })

  function countDismissedOffer() {
    // The offer dialog compares this count plus one with the limit. With a limit of 3, a rise from
    // 1 to 2 makes the next offer the last.
    const value = pin.pinCodeModalCounter + 1
    pin.setPinCodeModalCounter(value)
    void useUserStore().setAdditionalPropsUser({
      config: CustomerConfig.CREATE_PIN_CODE_MODAL_COUNTER,
      value: { value },
    })
  }

  function handleClose() {
    const { routeFrom } = pin
    // Has to come before the step is cleared below, since it reads both the current and the
    // previous step. Closing while CREATE is still the current step is not counted.
    if (isLoggedIn.value && !pin.step && OFFER_STEPS.includes(pin.prevStep)) countDismissedOffer()

    if (routeFrom) {
      // The page that asked for the PIN would repeat whatever it finds waiting.
      useRegistrationCompletionStore().setFormData(null)
      hooks.dropResponsibleGamblingChanges?.()
      reportWithdrawalCancelled(PIN_CHECK, routeFrom)
      // The submit data is dropped only if a withdrawal is found waiting for this route.
      if (findWaitingWithdrawal(routeFrom)) hooks.dropWithdrawalSubmitData?.()
      returnToPage(router, routeFrom)
      pin.setRouteFrom(null)
    } else if (isLoggedIn.value) {
      // Without a known origin a customer goes one page back; a guest is sent home by replace,
      // which keeps the PIN page out of the history.
      router.back()
    } else {
      void router.replace({ name: RouteName.HOME })
    }
    // A mounted PIN page reacts to the null step by closing its dialog and forgetting the first
    // code.
    pin.setStepWithLS(null)
    // Left set, it would put the completion form in front of the next PIN check.
    pin.setShowCompleteRegistrationFields(false)
  }

  return { title, handleClose }
}
