import { CustomerFieldType } from '@/api/enums/auth'
import {
  RemoteApiErrorExceptionCode,
  InvalidPhoneExceptionCode,
  RegistrationStateExceptionCode,
} from '@/api/enums/errorCodes'
import type { SimpleRegistrationInput } from '@/api/types/registration'
import { addCustomFieldError, removeCustomFieldError } from '@/auth/forms/customErrors'
import { getRegistrationMethod } from '@/auth/registration/analytics/registrationLabels'
import {
  type RegistrationAttempt,
  useRegistrationAnalytics,
} from '@/auth/registration/analytics/useRegistrationAnalytics'
import { RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { getErrorsMapForOutput } from '@/forms/validation/groupErrorsByField'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { omitKeys } from '@/kernel/values/reshapeRecord'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { isPinNeeded, isTwoFactorNeeded } from '@/stores/user/loginErrors'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { createPinCodeLoginData, getRegistrationLogin, saveNativeRegData } from './registrationLogin'
import { showRefusalAlert } from './showRefusalAlert'
import { getReportedErrorCode, useCpfCheckRateLimit } from './useCpfCheckRateLimit'
import type { CurrentRegistrationForm } from './useCurrentRegistrationForm'
import type { SubmissionState } from './useSubmissionState'

const { CPF, EMAIL, PASSWORD, PHONE_INPUT } = CustomerFieldType

const FIELD_BY_CODE: Partial<Record<string, CustomerFieldType>> = {
  [InvalidPhoneExceptionCode.INVALID_PHONE]: PHONE_INPUT,
  [RegistrationApiErrorCode.EMAIL_VALIDATION_FAILED]: EMAIL,
  [RegistrationApiErrorCode.PASSWORD_VALIDATION_FAILED]: PASSWORD,
  [RegistrationApiErrorCode.UNDERAGE_USER]: CPF,
  [RemoteApiErrorExceptionCode.INVALID_CPF]: CPF,
  [RemoteApiErrorExceptionCode.CPF_CHECK_RATE_LIMIT]: CPF,
}

/** The server no longer knows the registration that was under way. */
export function isRegistrationStateError(error: unknown): boolean {
  return isAbstractError(error) && error.code.equals(RegistrationStateExceptionCode.REGISTRATION_STATE_ERROR)
}

/** Turns the server's refusals into errors on the fields, a dialog, or a further step of a login. */
export function useRegistrationRefusal(current: CurrentRegistrationForm, state: SubmissionState) {
  const siteConfig = useSiteConfigStore()
  const analytics = useRegistrationAnalytics()
  const { noteRateLimit, withoutSpentRateLimit, ...cooldown } = useCpfCheckRateLimit((message) =>
    state.setRegFormCustomErrors(removeCustomFieldError(state.regFormCustomErrors.value, CPF, message)),
  )

  function describeAttempt(formData: FormDataObject): RegistrationAttempt {
    return {
      bonusCode: current.bonusCode.value,
      firstTheme: useThemeStore().firstTheme,
      isPhoneCheck: Boolean(formData[RegistrationFieldName.SMS_CODE]),
      method: getRegistrationMethod(current.registrationType.value),
      formName: current.currentFormName.value,
    }
  }

  /** With automatic login a known contact is no obstacle: its owner may now have typed the right password. */
  function withoutNonBlockingSubmitErrors(given: FormOutput): FormOutput {
    const output = withoutSpentRateLimit(given)
    if (!siteConfig.isRegistrationAutologinEnabled) return output
    return { ...output, customErrors: getErrorsMapForOutput(omitKeys(output.customErrors ?? {}, [EMAIL, PHONE_INPUT])) }
  }

  async function handOverToLogin(error: unknown, formData: FormDataObject, input?: SimpleRegistrationInput) {
    const login = getRegistrationLogin(formData, current.registrationType.value)
    useUserStore().setWaitingUsername(login)
    if (isTwoFactorNeeded(error)) return useAppRouter().push({ name: RouteName.TWO_FACTOR_AUTHENTICATION_LOGIN })

    const { usePinCodeStore } = await import('@/auth/pin-code/usePinCodeStore')
    await saveNativeRegData({ login, formData })
    useUserStore().setPinCodeData(createPinCodeLoginData(input))
    usePinCodeStore().beginPinLogin(login)
    return useAppRouter().replace({ name: RouteName.PIN_CODE })
  }

  /** Throws what it cannot settle. */
  async function handleRefusal(thrown: unknown, formData: FormDataObject, input?: SimpleRegistrationInput) {
    const error = toAbstractError(thrown)
    const code = error.code.toString()
    analytics.registrationError(error, describeAttempt(formData), getReportedErrorCode(error))

    if (isRegistrationStateError(error)) current.setInitialAvailableForm()
    noteRateLimit(error)

    const field = FIELD_BY_CODE[code]
    // An error on a field that the form lacks would be seen by nobody.
    if (field && current.currentFormProperties.value?.uiSchema.fields?.[field]) {
      state.setRegFormCustomErrors(addCustomFieldError({}, field, error.message, formData[field]))
    } else if (field || code === RegistrationApiErrorCode.TOO_MANY_ATTEMPTS) {
      showRefusalAlert(error.message)
    } else if (siteConfig.isRegistrationAutologinEnabled && (isPinNeeded(error) || isTwoFactorNeeded(error))) {
      await handOverToLogin(error, formData, input)
    } else {
      throw thrown
    }
  }

  return { ...cooldown, describeAttempt, withoutNonBlockingSubmitErrors, handleRefusal }
}
