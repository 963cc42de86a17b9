/*
 * Supplies the top bar of the restore pages with its title, its back icon and what going back
 * does. The same bar serves a password and a PIN, and `isPinCode` decides which store's progress
 * counts. Title, icon and visibility are computed from the stores, so they follow each step by
 * themselves, while `onBack` undoes one step or leaves the restore.
 */
import { computed, onBeforeMount } from 'vue'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getRestorePasswordStep, RestorePasswordStep } from './RestorePasswordStep'
import { useRestorePasswordStore } from './useRestorePasswordStore'

export interface RestoreTopBarProps {
  /** The title of the steps that have none of their own. */
  caption?: string
  /** It is the PIN that is being restored. */
  isPinCode?: boolean
  /** The restore was opened from the profile. */
  isInProfile?: boolean
}

export function useRestorePasswordTopBarRoute(props: RestoreTopBarProps) {
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const auth = useAuthStore()
  const restore = useRestorePasswordStore()
  const pin = usePinCodeStore()
  const { closeAllDialogs } = useDialogs()
  const { $t } = useI18n()

  const step = computed(() => getRestorePasswordStep(restore))

  const title = computed(() => {
    if (step.value === RestorePasswordStep.ENTER_NEW_PASSWORD) return $t('TOVU_RESTORE_PASSWORD_ENTER_NEW_PASSWORD')
    if (step.value === RestorePasswordStep.CONFIRM_PHONE) return $t('RESTORE_PASSWORD_NUMBER_CHECK')
    return props.caption ?? $t('RESTORE_PASSWORD_TITLE')
  })

  // False for a PIN throughout, even if an address or phone is left in the password store.
  const isCodeOrLinkSent = computed(() => !props.isPinCode && Boolean(restore.currentEmail ?? restore.currentPhone))

  // The arrow stands for a step back within the restore, the cross for leaving it. A PIN restore
  // whose e-mail was sent shows the cross in any case.
  const backIcon = computed(() => {
    const leadsBack = isCodeOrLinkSent.value || step.value === RestorePasswordStep.SELECT_TYPE
    return leadsBack && !pin.isRestoreByEmailSent ? CommonIconName.ARROW_LEFT : CommonIconName.CROSS
  })

  const isBackShown = computed(() => {
    if (!props.isPinCode) {
      // Hidden for a customer who asked for the new password page and was redirected from it.
      return router.currentRoute.value.redirectedFrom?.name !== RouteName.RESTORE_PASSWORD_ENTER_NEW_ONE
    }
    const isUnderWay = auth.isTemporarySession || pin.prevStep || pin.isRestoreByEmailSent || pin.isRestoreByPhoneSent
    return Boolean(isUnderWay) || routerStore.previousRouteName !== RouteName.HOME
  })

  function leavePasswordStep() {
    // To the form, where a mistyped number or address can be corrected.
    if (isCodeOrLinkSent.value) return restore.clearCurrentRestoreData()
    closeAllDialogs()
    router.back()
  }

  function leavePinStep() {
    // Returns early: the first press only goes back from the sent code, and the page stays.
    if (pin.isRestoreByPhoneSent) return pin.setIsRestoreByPhoneSent(false)
    pin.setIsRestoreByEmailSent(false)
    // A temporary session ends with the restore, so the customer is logged out and the stored step
    // cleared before the login page opens.
    if (auth.isTemporarySession) {
      auth.setLoggedIn(false)
      pin.setStepWithLS(null)
      return router.replace({ name: RouteName.LOGIN })
    }
    // `LOGIN` leads to the general PIN page. `COUNTDOWN` does so only outside the profile; with
    // `isInProfile` it leads to the profile's page, as do the remaining steps.
    const { prevStep } = pin
    const isOutsideProfile =
      prevStep === PinCodeStep.LOGIN || (prevStep === PinCodeStep.COUNTDOWN && !props.isInProfile)
    pin.setStep(prevStep)
    return router.replace({ name: isOutsideProfile ? RouteName.PIN_CODE : RouteName.PIN_CODE_PROFILE })
  }

  // Tied to the condition that a code or link was sent, when going back means returning to the
  // form.
  useCloseOnBack(leavePasswordStep, isCodeOrLinkSent)
  onBeforeMount(() => pin.processInit())

  return { title, backIcon, isBackShown, onBack: () => (props.isPinCode ? leavePinStep() : leavePasswordStep()) }
}
