/*
 * Runs the check of a code sent by phone, for a password restore and, with isPin, for a PIN. A
 * submitted code goes to the matching store; success opens the next page, a refusal is counted and
 * shown through the view's showRefusal. One isPending flag keeps submits and the hint's resend
 * from overlapping. Wrong codes are counted locally, while the password store is told whether the
 * limit is reached.
 */
import { computed, onBeforeUnmount, ref } from 'vue'
import { LoginType, PhoneCodeMethod } from '@/api/enums/auth'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { readText, RestorePasswordFieldName as Field } from '@/auth/restore/restoreFields'
import { useRestorePasswordAnalytics } from '@/auth/restore/useRestorePasswordAnalytics'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCodeCheckView } from './useCodeCheckView'

// The actions that the links of the hint report.
const RESEND_BY_SMS = 'restore-password-phone-check-go-to-phone-check-by-sms'
const GO_TO_EMAIL = 'restore-password-phone-check-go-to-email'

export function useRestorePasswordCheckPhoneForm(props: { isPin?: boolean }, close: () => void) {
  const router = useAppRouter()
  const store = useRestorePasswordStore()
  const pin = usePinCodeStore()
  const siteConfig = useSiteConfigStore()
  // Left undefined for a PIN, so each optional call below reports the password restore only.
  const analytics = props.isPin ? undefined : useRestorePasswordAnalytics()
  const { handleError } = useErrorHandler()
  const isStillHere = useStillHere()
  const { showRefusal, ...view } = useCodeCheckView(props)

  const wrongCodes = ref(0)
  const isPending = ref(false)
  // Without a configured limit the count is compared with Infinity and is never reached.
  const limit = computed(() => siteConfig.phoneWrongAttemptsLimit ?? Infinity)
  const isLimitReached = computed(() => wrongCodes.value >= limit.value)

  function countWrongCode(error: unknown) {
    // A lost connection says nothing about the code, and must not use up the attempts.
    if (isAnswerLost(error)) return handleError(error)
    // Raised before isLimitReached is read below. With a limit of 3, the third wrong code makes it
    // 3 >= 3, and the store and the analytics already get true.
    wrongCodes.value += 1
    showRefusal(true)
    if (props.isPin) return
    store.setPhoneVerificationMaxAttempts(isLimitReached.value)
    const code = error instanceof ApiError ? error.code.toString() : ''
    analytics?.phoneVerificationError(code, isLimitReached.value, limit.value)
  }

  async function openNextPage(): Promise<unknown> {
    // The visitor may have left while the code was being checked, and must not be pulled to
    // another page.
    if (!(await isStillHere())) return undefined
    if (!props.isPin) return router.replace({ name: RouteName.RESTORE_PASSWORD_ENTER_NEW_ONE })
    close()
    pin.setStepWithLS(PinCodeStep.CREATE)
    // From the profile's restore page the PIN page takes its place in the history; from elsewhere
    // it is added on top.
    return router.getName() === RouteName.RESTORE_PIN_PROFILE
      ? router.replace({ name: RouteName.PIN_CODE_PROFILE })
      : router.push({ name: RouteName.PIN_CODE })
  }

  async function onSubmit(output: FormOutput) {
    analytics?.phoneNextClick()
    if (output.errors || isPending.value) return
    isPending.value = true
    const check = props.isPin
      ? pin.resetPinCodeByPhone(readText(output.formData, Field.CODE) ?? '')
      : store.checkRestorePasswordSmsStore(output)
    // Both handlers go into one then, so a failure inside openNextPage is not counted as a wrong
    // code. The flag is released in either case.
    await check.then(openNextPage, countWrongCode).finally(() => (isPending.value = false))
  }

  function sendAgain(method?: PhoneCodeMethod) {
    // A PIN is sent again by SMS whatever the method; for a password an undefined method leaves
    // the choice to the store.
    return props.isPin
      ? pin.handleSendRestorePinTokenPhone(PhoneCodeMethod.SMS)
      : store.resendRestorePasswordSms({ method })
  }

  function onResend() {
    analytics?.phoneResendClick(store.isNewTel)
    // The field is emptied for the new code.
    showRefusal(false)
    return sendAgain()
  }

  async function onHintAction(name: string) {
    if (name === RESEND_BY_SMS) {
      if (isPending.value) return
      analytics?.phoneViaSmsClick()
      isPending.value = true
      // If sending fails, the await throws and the two resets below are skipped, so the visitor
      // gets fresh attempts only along with a new code.
      await sendAgain(PhoneCodeMethod.SMS).finally(() => (isPending.value = false))
      wrongCodes.value = 0
      store.setPhoneVerificationMaxAttempts(false)
    } else if (name === GO_TO_EMAIL) {
      analytics?.phoneViaEmailClick()
      if (props.isPin) close()
      // Dropping the phone data ends the code check; the email tab is then chosen for the new
      // request.
      store.clearCurrentRestoreData()
      store.setActiveTab(LoginType.EMAIL)
    }
  }

  function startOver() {
    if (props.isPin) return close()
    analytics?.phonePasswordRecoveryClick()
    store.clearCurrentRestoreData()
  }

  // The store outlives this form, so a reached limit would otherwise still stand at the next
  // visit.
  onBeforeUnmount(() => store.setPhoneVerificationMaxAttempts(false))

  return { ...view, store, isPending, limit, isLimitReached, onSubmit, onResend, onHintAction, startOver }
}
