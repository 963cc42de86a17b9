/*
 * Decides which form errors may stop a submit and describes an attempt for the analytics. What the
 * CPF rate limit offers is passed on to the caller, except withoutSpentRateLimit, which serves as
 * the first step of withoutNonBlockingSubmitErrors.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import { getRegistrationMethod } from '@/auth/registration/analytics/registrationLabels'
import type { RegistrationAttempt } from '@/auth/registration/analytics/useRegistrationAnalytics'
import { RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { removeCustomFieldError } from '@/forms/server/customErrors'
import { getErrorsMapForOutput } from '@/forms/validation/groupErrorsByField'
import { omitKeys } from '@/kernel/values/reshapeRecord'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { useCpfCheckRateLimit } from './useCpfCheckRateLimit'
import type { CurrentRegistrationForm } from './useCurrentRegistrationForm'
import type { SubmissionState } from './useSubmissionState'

export type SubmitAttempts = ReturnType<typeof useSubmitAttempts>

const { CPF, EMAIL, PHONE_INPUT } = CustomerFieldType

/** What bars a submit before anything is sent, and how an attempt is described in reports. */
export function useSubmitAttempts(current: CurrentRegistrationForm, state: SubmissionState) {
  const siteConfig = useSiteConfigStore()
  // The callback takes the limit's message off the CPF field and leaves the other errors. The map
  // is assigned as a whole, since the ref is shallow and would not notice a change inside it.
  const { withoutSpentRateLimit, ...cooldown } = useCpfCheckRateLimit((message) =>
    state.setRegFormCustomErrors(removeCustomFieldError(state.regFormCustomErrors.value, CPF, message)),
  )

  // Reads the current form at the time of the call, so it has to run before the form is switched.
  // An empty SMS code does not count as a phone check.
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
    // With custom errors on EMAIL and CPF, only the one on CPF is left and still bars the submit.
    // onSubmitHandler uses the result for that check alone and sends the unfiltered output.
    return { ...output, customErrors: getErrorsMapForOutput(omitKeys(output.customErrors ?? {}, [EMAIL, PHONE_INPUT])) }
  }

  return { ...cooldown, describeAttempt, withoutNonBlockingSubmitErrors }
}
