/*
 * Turns a successful reply into changes of the registration's state. readAnswer installs the next
 * form, then either opens the account or remembers the submitted data for the following step, and
 * shows errors last. Data from earlier steps lives in state.prevFormData, because a later step may
 * lack the contact and password that the credentials need. The success report is prepared when the
 * account opens but sent only when reportRegistrationSuccess is called.
 */
import { CustomerFieldType, PhoneCodeMethod, RegistrationFormStep } from '@/api/enums/auth'
import type { CustomerData } from '@/api/types/customer/customerData'
import type { RegistrationForm, RegistrationResult } from '@/api/types/auth/registration'
import { registrationTypeFormat } from '@/auth/registration/analytics/registrationLabels'
import {
  type RegistrationSuccessReport,
  useRegistrationAnalytics,
} from '@/auth/registration/analytics/useRegistrationAnalytics'
import { RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import type { FormDataObject } from '@/forms/schema/formValues'
import { extractCustomerFormErrors } from '@/forms/server/customErrors'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import { AppError } from '@/kernel/errors/app/AppError'
import { useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { recogniseCustomer } from '@/stores/auth/phoneOwner'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { clearPersistedRegistrationFormState } from './persistedFormState'
import { getPasswordFromFormData, getRegistrationLogin, saveNativeRegData } from './registrationLogin'
import { showRefusalAlert } from './showRefusalAlert'
import type { CurrentRegistrationForm } from './useCurrentRegistrationForm'
import { useRegistrationGeneratedPassword } from './useRegistrationGeneratedPassword'
import type { SubmissionState } from './useSubmissionState'

const { BONUS_CODE, PASSWORD, PHONE_INPUT } = CustomerFieldType

/** What follows from an answer to a submit: the next step, errors on the fields, a new account, or a login. */
export function useRegistrationAnswer(current: CurrentRegistrationForm, state: SubmissionState) {
  const analytics = useRegistrationAnalytics()
  // Set by openAccount and emptied once reported.
  let successReport: RegistrationSuccessReport | undefined

  // Stored progress is cleared first, then the credentials are saved and the login completed. The
  // visitor is taken home only if the registration form was open when this began, so someone who
  // has moved on to another page stays there.
  async function logInAutomatically(formData: FormDataObject) {
    // Asked beforehand: the login itself leads away from a page that is only for guests.
    await waitForPageChange()
    const isHere = current.isRegistrationFormOpened()
    clearPersistedRegistrationFormState()
    const login = getRegistrationLogin(formData, current.registrationType.value)
    await saveNativeRegData({ login, formData })
    await useUserStore().completeRegistrationAutoLogin(login)
    analytics.registrationAutoLoginSuccess(useThemeStore().theme)
    if (isHere) await useAppRouter().push({ name: RouteName.HOME })
  }

  async function openAccount(customerData: CustomerData, formData: FormDataObject) {
    const { firstTheme, theme } = useThemeStore()
    const login = customerData.customerLogin ?? ''

    state.firePendingRegistrationProcessCallback()
    useCustomerDataStore().setupCustomerData(customerData)
    useRegistrationComplete().set(true)
    // The values are copied now, since the form and the bonus code in current can be reset before
    // the report is sent.
    successReport = {
      userId: login,
      firstTheme,
      theme,
      registrationType: current.registrationType.value,
      bonusCode: current.bonusCode.value,
      oAuthProvider: current.registrationForm.value?.oAuthProvider ?? null,
      countryCode: customerData.country ?? '',
      regFormName: current.currentFormName.value,
    }
    if (customerData.additionalRegistrationNeeded) state.isAdditionalRegistrationNeeded.value = true
    if (customerData.currency) useCurrencyStore().setCurrency(customerData.currency)
    DeviceCustomerLoginStorage.setLogin(login)

    const type = current.registrationType.value
    // The last step may carry only a code. If a SIMPLE_EMAIL registration ends with data that has
    // no email, the address comes from prevFormData, which readAnswer leaves untouched when an
    // account opens.
    const contact = getRegistrationLogin(formData, type) ?? getRegistrationLogin(state.prevFormData.value, type)
    await recogniseCustomer(customerData, contact)
    // Without the one that the server has made, the first change of origin would log a new customer out.
    const password =
      useRegistrationGeneratedPassword().value ||
      getPasswordFromFormData(formData) ||
      getPasswordFromFormData(state.prevFormData.value)
    // The login page offers it again, and newcomers know their number or address, not their account number.
    await saveNativeRegData({ login: contact ?? login, password })
  }

  // A refused main form is not remembered, so the data of the last remembered step stands. A code
  // step changes only the phone: earlier data with an email, a password and phone A, followed by a
  // code sent with phone B, keeps the email and password and takes phone B. The code itself is not
  // kept.
  function rememberFormData(formData: FormDataObject, isRefused: boolean) {
    if (isRefused && formData[RegistrationFieldName.STEP] === RegistrationFormStep.Initial) return
    state.prevFormData.value = formData[RegistrationFieldName.SMS_CODE]
      ? { ...state.prevFormData.value, [PHONE_INPUT]: formData[PHONE_INPUT] ?? null }
      : formData
  }

  function showFormErrors({ uiFormSchema, formError }: RegistrationForm, formData: FormDataObject) {
    const errors = extractCustomerFormErrors(uiFormSchema ?? {}, formData)
    // Must come before hasCustomErrors is read below: the general message is alerted only when no
    // field shows an error of its own.
    state.setRegFormCustomErrors(errors)
    if (errors[BONUS_CODE]) current.refuseBonusCode()
    if (formError && !state.hasCustomErrors.value) showRefusalAlert(formError)

    const type = current.registrationType.value
    // Analytics gets one error per answer. The first field with an error decides the code, so an
    // email error listed before a password error is reported as REG, not as
    // PASSWORD_VALIDATION_FAILED. The text is the general error if there is one, else that
    // field's.
    const first = uiFormSchema?.fields?.find(({ error }) => error)
    const code =
      first?.id === PASSWORD ? RegistrationApiErrorCode.PASSWORD_VALIDATION_FAILED : RegistrationApiErrorCode.REG
    analytics.registrationFormError(formError || first?.error || '', code, registrationTypeFormat(type) || type)
  }

  /** Gives false when the server has sent the form back with errors. */
  async function readAnswer(answer: RegistrationResult, formData: FormDataObject): Promise<boolean> {
    const { form, customerData, result } = answer
    // Nothing on the screen would change, as if the button had not been pressed. A result alone may confirm a new code.
    if (!form && !customerData && !result) {
      // The sender catches this and treats it like any other refusal.
      throw new AppError({ log: 'The answer to a registration names no next step' })
    }
    if (form) {
      current.setCurrentForm(form)
      state.codeDeliveryMethod.value = form.codeDeliveryMethod || PhoneCodeMethod.SMS
    }
    state.lastRequestedForm.value = form ?? null
    // Set before openAccount, which prefers this password to the typed one when it saves the
    // credentials. Each answer replaces the value of the one before.
    useRegistrationGeneratedPassword().set(answer.generatedPassword ?? '')

    // Either a general error or a field error makes the answer a refusal. It is judged apart from
    // customerData: an answer with both still opens the account, then shows the errors and gives
    // false.
    const isRefused = Boolean(form?.formError || form?.hasFieldsErrors)
    if (customerData) await openAccount(customerData, formData)
    else rememberFormData(formData, isRefused)
    state.submitResult.value = result ?? ''
    if (form && isRefused) showFormErrors(form, formData)
    return !isRefused
  }

  // Sends the report at most once for each opened account. A second call, or one before an account
  // exists, does nothing.
  function reportRegistrationSuccess() {
    if (successReport) analytics.registrationSuccess(successReport)
    successReport = undefined
  }

  return { logInAutomatically, readAnswer, reportRegistrationSuccess }
}
