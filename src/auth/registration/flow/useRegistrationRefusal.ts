/*
 * Settles an error that a registration request ended with. handleRefusal reports it, updates the
 * shared form and submission state, and then takes one of four ways: an error on a field, an
 * alert, a hand-over to the login pages, or a rethrow to the caller. The hand-over needs the
 * site's automatic login and leads to the two-factor page or the PIN page.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import { RemoteApiErrorExceptionCode, InvalidPhoneExceptionCode } from '@/api/enums/errorCodes'
import type { SimpleRegistrationInput } from '@/api/types/auth/registration'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import { isRegistrationStateError } from '@/auth/registration/forms/registrationFormErrors'
import type { FormDataObject } from '@/forms/schema/formValues'
import { addCustomFieldError } from '@/forms/server/customErrors'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { isPinNeeded, isTwoFactorNeeded } from '@/stores/user/loginErrors'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { createPinCodeLoginData, getRegistrationLogin, saveNativeRegData } from './registrationLogin'
import { showRefusalAlert } from './showRefusalAlert'
import { getReportedErrorCode } from './useCpfCheckRateLimit'
import type { CurrentRegistrationForm } from './useCurrentRegistrationForm'
import type { SubmissionState } from './useSubmissionState'
import type { SubmitAttempts } from './useSubmitAttempts'

const { CPF, EMAIL, PASSWORD, PHONE_INPUT } = CustomerFieldType

/**
 * Names the field that a refusal code blames; several codes may share one, as the last three do
 * with CPF. A code that is absent here can only end in an alert, a login or a rethrow.
 */
const FIELD_BY_CODE: Partial<Record<string, CustomerFieldType>> = {
  [InvalidPhoneExceptionCode.INVALID_PHONE]: PHONE_INPUT,
  [RegistrationApiErrorCode.EMAIL_VALIDATION_FAILED]: EMAIL,
  [RegistrationApiErrorCode.PASSWORD_VALIDATION_FAILED]: PASSWORD,
  [RegistrationApiErrorCode.UNDERAGE_USER]: CPF,
  [RemoteApiErrorExceptionCode.INVALID_CPF]: CPF,
  [RemoteApiErrorExceptionCode.CPF_CHECK_RATE_LIMIT]: CPF,
}

/** Turns the server's refusals into errors on the fields, a dialog, or a further step of a login. */
export function useRegistrationRefusal(
  current: CurrentRegistrationForm,
  state: SubmissionState,
  { describeAttempt, noteRateLimit }: SubmitAttempts,
) {
  const siteConfig = useSiteConfigStore()
  const analytics = useRegistrationAnalytics()

  async function handOverToLogin(error: unknown, formData: FormDataObject, input?: SimpleRegistrationInput) {
    // The form may be closed by the time this wait ends. Then nothing is stored and no navigation
    // follows, and the refusal still counts as settled.
    await waitForPageChange()
    if (!current.isRegistrationFormOpened()) return undefined
    const login = getRegistrationLogin(formData, current.registrationType.value)
    useUserStore().setWaitingUsername(login)
    // Checked before the PIN, so an error that asks for both leads to the two-factor page and
    // skips the PIN data below.
    if (isTwoFactorNeeded(error)) return useAppRouter().push({ name: RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN })

    const { usePinCodeStore } = await import('@/auth/pin-code/usePinCodeStore')
    // The login data is stored before the route changes, so that it is in place when the PIN page
    // opens.
    await saveNativeRegData({ login, formData })
    useUserStore().setPinCodeData(createPinCodeLoginData(input))
    usePinCodeStore().beginPinLogin(login)
    return useAppRouter().replace({ name: RouteName.PIN_CODE })
  }

  /** Throws what it cannot settle. */
  async function handleRefusal(thrown: unknown, formData: FormDataObject, input?: SimpleRegistrationInput) {
    const error = toAbstractError(thrown)
    const code = error.code.toString()
    // Reported before the state changes below, because describeAttempt reads the current form and
    // registration type, which a switch to the initial form could alter.
    analytics.registrationError(error, describeAttempt(formData), getReportedErrorCode(error))

    // Neither this reset nor the rate limit note ends the handling: the error still goes through
    // the branches below.
    if (isRegistrationStateError(error)) current.setInitialAvailableForm()
    noteRateLimit(error)

    const field = FIELD_BY_CODE[code]
    // An error on a field that the form lacks would be seen by nobody.
    if (field && current.currentFormProperties.value?.uiSchema.fields?.[field]) {
      // Starts from an empty map, so errors left from an earlier submit disappear, those on other
      // fields too.
      state.setRegFormCustomErrors(addCustomFieldError({}, field, error.message, formData[field]))
    } else if (field || code === RegistrationApiErrorCode.TOO_MANY_ATTEMPTS) {
      // Also reached by a field code whose field is not in this form: INVALID_CPF on a form
      // without a CPF field opens the alert.
      showRefusalAlert(error.message)
    } else if (siteConfig.isRegistrationAutologinEnabled && (isPinNeeded(error) || isTwoFactorNeeded(error))) {
      await handOverToLogin(error, formData, input)
    } else {
      // The original value is thrown, not the converted one, so the caller can still test its
      // class.
      throw thrown
    }
  }

  return { handleRefusal }
}
