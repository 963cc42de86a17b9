/*
 * Drives the login step that asks for a two-factor code: it describes the form, runs the countdown
 * and sends the code through the user store. A submit passes through `logIn`; a failure leads
 * either to the PIN step or to an error dialog that counts towards the limit of failures.
 * `isPending` ties request and countdown together, since a time-out does not leave the page while
 * a code is on its way. A login begun with an outside provider alters the payload, the storage
 * used during the request and the way out.
 */
import { computed, ref, shallowRef } from 'vue'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import type { LoginG2svInput } from '@/api/types/auth/login'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { OAuthStorage } from '@/auth/oauth/OAuthStorage'
import { getTypedCode, tfaCodeSchema } from '@/auth/two-factor/shared/tfaCodeForm'
import { useTfaDialogs } from '@/auth/two-factor/shared/useTfaDialogs'
import type { VFormRef } from '@/forms/engine/formContract'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { setLocationHref } from '@/kernel/dom/pageNavigation'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useI18n } from '@/stores/i18n/useI18n'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { isPinNeeded } from '@/stores/user/loginErrors'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useTfaCountdown } from './useTfaCountdown'

/**
 * `onFailure` counts first and compares after, so the fifth failure ends the attempt and the
 * fourth still leaves the form open.
 */
const MAX_FAILURES = 5

/**
 * One stored value is enough to count as a trip; null and empty texts do not count.
 */
function isOAuthTripUnderWay(): boolean {
  return Boolean(OAuthStorage.getReturnUrl() || OAuthStorage.getFormName() || OAuthStorage.getOriginRoute())
}

export function useTfaLoginRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const user = useUserStore()
  const loginStore = useLoginStore()
  const { showTfaErrorDialog } = useTfaDialogs()

  // Kept for the life of the page, so a second try after a wrong code still has the provider and
  // the return address.
  const pendingOAuth = loginStore.consumePendingOAuthTfa()
  const form = shallowRef<VFormRef>()
  const isStillHere = useStillHere()
  const isPending = ref(false)
  let failCount = 0

  const returnToLogin = () => void router.replace({ name: RouteName.LOGIN })
  // The countdown calls this again every second, so skipping it during a request only puts the
  // return off until the request has failed.
  const { remainingSeconds, percentage } = useTfaCountdown(() => {
    // A code that was sent in time may still pass.
    if (!isPending.value) returnToLogin()
  })

  // Computed again on every change of the percentage or of `isPending`, which is what moves the
  // pie and the button's loading state.
  const uiSchema = computed((): FormUiSchema => ({
    validatorErrorPatterns: {
      byWidget: { [FormControlType.PieTimerInput]: { [FormErrorKeyword.Pattern]: $t('TOVU_INVALID_CODE') } },
    },
    order: ['code'],
    submitButton: { label: $t('TOVU_TFA_ENTER'), isLoading: isPending.value },
    fields: {
      code: {
        widget: FormControlType.PieTimerInput,
        title: $t('TOVU_ENTER_CODE'),
        autofocus: true,
        options: {
          timerPercentage: percentage.value,
          placeholder: $t('JSPACC_SETT_G2SV_ENTER_CODE'),
        },
      },
    },
  }))

  /** The hand-over storage names the provider for the time of the request, unless another trip is using it. */
  async function logIn(payload: LoginG2svInput) {
    // Another trip's values must not be overwritten, so the request then goes out without touching
    // the storage.
    if (!pendingOAuth?.provider || isOAuthTripUnderWay()) return user.authG2sv(payload)
    OAuthStorage.setProvider(pendingOAuth.provider)
    try {
      await user.authG2sv(payload)
    } finally {
      // Asked again, because a trip may have begun during the request, and clearing would wipe its
      // values.
      if (!isOAuthTripUnderWay()) OAuthStorage.clearTemporary()
    }
  }

  /** The code has passed, and the PIN completes the login. */
  async function askForPin() {
    const { openPinStep } = await import('@/auth/pin-code/handOverToPinLogin')
    const username = DeviceCustomerLoginStorage.getLogin() ?? ''
    await openPinStep({ username, password: '', loginType: loginStore.loginType })
  }

  // The count goes up before the dialog, so the next submit carries the failures so far: 0 with
  // the first code, 1 after one refusal.
  async function onFailure(error: unknown) {
    failCount += 1
    form.value?.reset()
    await showTfaErrorDialog(error, $t('TOVU_MODALTITLE_ATTENTION'))?.promise
    // No code passes once the login that asked for it is over: the app may have moved to another origin.
    const isOver = failCount >= MAX_FAILURES || error instanceof GqlApiSessionExpiredError
    // The page may have gone while the dialog was open.
    if (isOver && form.value) returnToLogin()
  }

  // After a success `isPending` stays true, so a late time-out cannot send a customer who has just
  // logged in back to the login page.
  async function onSubmit(output: FormOutput) {
    if (output.errors) return form.value?.focusByName('code')
    isPending.value = true
    try {
      await logIn({
        tfaCode: getTypedCode(output),
        tfaFailCount: failCount,
        tfaLoginDuration: remainingSeconds.value,
        loginType: pendingOAuth ? null : loginStore.loginType,
      })
      // Without a return address, the router's answer to the new login state leads on.
      if (pendingOAuth?.returnUrl) setLocationHref(pendingOAuth.returnUrl)
    } catch (error) {
      // The page may have been left during the request, and then neither the PIN step nor a dialog
      // may appear.
      if (!(await isStillHere())) return
      // A wanted PIN is not a failure and is not counted. The form stays pending until the PIN
      // step has opened or failed to, which holds the time-out back.
      if (isPinNeeded(error)) return await askForPin().finally(() => (isPending.value = false))
      isPending.value = false
      await onFailure(error)
    }
  }

  return { form, schema: tfaCodeSchema, uiSchema, isPending, onSubmit }
}
