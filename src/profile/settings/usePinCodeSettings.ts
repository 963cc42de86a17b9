/*
 * Decides which PIN controls the settings page shows and what a click on them does. The site
 * configuration says whether the rows exist, and the PIN store says whether a PIN is set. A click
 * changes no PIN here: it is reported, then a step is put into the store and the PIN screen opens
 * to carry it out.
 */
import { computed, watch } from 'vue'
import { PinCodePlace, PinCodeState } from '@/api/enums/auth'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportRowClick, reportSettingChange } from './settingsAnalytics'

/**
 * A status that is not known yet counts as no PIN, just like the initial and the reset one.
 */
const STATES_WITHOUT_PIN = [null, PinCodeState.INITIAL, PinCodeState.RESET]
const PIN_CLICK = 'Profile settings pin click'

export function usePinCodeSettings() {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const pin = usePinCodeStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()

  // A missing configuration gives an empty list, which hides both the PIN row and the login PIN
  // row.
  const places = computed(() => siteConfig.pinCodeRequestedPlaces ?? [])
  const hasPinCode = computed(() => !STATES_WITHOUT_PIN.includes(pin.status))

  /** The PIN screens take this page's place in the history, and lead back to it. */
  function openPinScreen(step: PinCodeStep) {
    // The step and the way back are stored before the navigation starts, so they are in place when
    // the PIN page opens.
    pin.setStepWithLS(step)
    pin.setRouteFrom({ name: RouteName.CUSTOMER_SETTINGS })
    void router.replace({ name: RouteName.PIN_CODE_PROFILE })
  }

  function switchPinCode(text?: string) {
    // While the store is loading, hasPinCode may be about to change, and the click could then open
    // the wrong step.
    if (!isLoggedIn.value || pin.loading) return
    reportRowClick(text)
    if (hasPinCode.value) openPinScreen(PinCodeStep.DELETE)
    else openPinScreen(pin.wasPinCodeSetOnce ? PinCodeStep.CREATE : PinCodeStep.MODAL_CREATE)
  }

  function changePinCode() {
    reportSettingChange(PIN_CLICK, $t('TOVU_CHANGE_PIN_CODE'))
    openPinScreen(PinCodeStep.UPDATE_PREV)
  }

  function loginPinCode() {
    if (!isLoggedIn.value) return
    // The reported status is the one asked for: with the login PIN on now, the event says "off".
    // It is sent before the PIN is verified.
    reportSettingChange(PIN_CLICK, $t('PIN_CODE_FOR_LOGIN'), pin.pinCodeRequestedAtLogin ? 'off' : 'on')
    pin.setPinCodePlace(PinCodePlace.PIN_CODE_AT_LOGIN_SETTING)
    openPinScreen(PinCodeStep.VERIFY)
  }

  // This runs on a later change of the customer's flag, not at setup, since the watch is not
  // immediate.
  watch(
    () => customer.isPinCodeRequestedOnLogin,
    () => pin.setPinCodeRequestedAtLogin(),
  )

  // An UNKNOWN place does not count: a list of only UNKNOWN hides the PIN row, and one further
  // place shows it.
  return {
    isShowPinCode: computed(() => places.value.some((place) => place !== PinCodePlace.UNKNOWN)),
    showLoginPinCode: computed(() => places.value.includes(PinCodePlace.PIN_CODE_AT_LOGIN_SETTING)),
    hasPinCode,
    hasLoginPinCode: computed(() => pin.pinCodeRequestedAtLogin),
    switchPinCode,
    changePinCode,
    loginPinCode,
  }
}
