import { CustomerFieldType, CustomerRegistrationType, RegistrationFormStep } from '@/api/enums/auth'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { getFormLabel, RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import type { RegistrationInputOptions } from '@/auth/registration/forms/CoreRegistrationFormService'
import {
  CustomCustomerFieldType,
  PHONE_FIELDS,
  RegistrationFieldName,
} from '@/auth/registration/forms/registrationFieldNames'
import {
  EmptyRegistrationTypeError,
  RegistrationFormCorruptedError,
} from '@/auth/registration/forms/registrationFormErrors'
import { isPhoneCheckStage, RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isFormPhoneValue, isSameFormPhoneValue } from '@/forms/schema/phoneValue'
import { addCustomFieldError, hasAnyFormErrors } from '@/forms/server/customErrors'
import { AuthEvent } from '@/vocabulary/analytics/dataLayerEvents'

const { PASSWORD, PHONE_INPUT } = CustomerFieldType
const { SMS_CODE, STEP } = RegistrationFieldName

/** The phone is compared on its own, and the rest is not the visitor's. */
const NOT_COMPARED: readonly string[] = [PHONE_INPUT, SMS_CODE, STEP, ...Object.values(CustomCustomerFieldType)]

/** The three submits of the screens: the main form, another phone number, and the code. */
export function useRegistrationSubmits() {
  const store = useSimplifiedRegistrationStore()
  const complete = useRegistrationComplete()
  const analytics = useRegistrationAnalytics()

  function getSubmitOptions(): RegistrationInputOptions {
    const { registrationType } = store
    const { schemaId, formName } = store.currentFormProperties ?? {}
    if (!registrationType) throw new EmptyRegistrationTypeError()
    if (!schemaId) throw new RegistrationFormCorruptedError('schemaId is not found during full registration')
    return { registrationType, schemaId, formName, addFingerprint: true }
  }

  const getServerParams = (...except: string[]) => store.lastRegFormParams.filter(({ key }) => !except.includes(key))

  /**
   * The server opens the account with what it was sent, so another currency or password has to reach it. After a reload
   * the password that was sent is no longer known, and one that is typed counts as another.
   */
  function hasChangedEntries(formData: FormDataObject): boolean {
    const toText = (data: FormDataObject, key: string) => JSON.stringify(data[key] ?? '')
    return [PASSWORD, ...Object.keys(store.prevFormData)]
      .filter((key) => key in formData && !NOT_COMPARED.includes(key))
      .some((key) => toText(formData, key) !== toText(store.prevFormData, key))
  }

  /** While the wait for a new code runs, the same entries lead back to the code, and others begin the wait anew. */
  function resumeRunningCheck({ formData: { [PHONE_INPUT]: phone } }: FormOutput, isChanged: boolean): boolean {
    if (!isFormPhoneValue(phone) || !isFormPhoneValue(store.submittedPhone) || !store.hasTimerRemaining()) return false
    const isSame = !isChanged && isSameFormPhoneValue(phone, store.submittedPhone)
    if (isSame && store.restorePhoneCheckStage()) return true
    store.restartResendSmsTimeout()
    return false
  }

  /** The step is reported once it has passed; the last one just before the guest becomes a customer. */
  async function submitStep(output: FormOutput, options: RegistrationInputOptions, step: string, label: string) {
    store.setPendingRegistrationProcessCallback(() =>
      reportRegistrationEvent(AuthEvent.CUSTOMER_REGISTRATION_PROCESS, {
        event_action: RegistrationLabel.REGISTRATION_PROCESS,
        event_label: label,
        step,
        method: store.registrationMethod,
      }),
    )
    try {
      if (await store.onSubmitHandler(output, options)) store.firePendingRegistrationProcessCallback()
    } finally {
      store.clearPendingRegistrationProcessCallback()
    }
    store.reportRegistrationSuccess()
  }

  async function submitMainForm(output: FormOutput) {
    if (hasAnyFormErrors(store.withoutNonBlockingSubmitErrors(output))) {
      return analytics.registrationValidationError(store.describeAttempt(output.formData))
    }
    const isMain = store.stage === RegistrationStage.Main
    if (isMain && resumeRunningCheck(output, hasChangedEntries(output.formData))) return

    const options = getSubmitOptions()
    if (isMain) store.resetCaptchaData()
    await submitStep(output, options, '1', getFormLabel(options.registrationType))
    if (complete.value) store.setMetrikaRegistrationSuccess(options)
  }

  async function onChangePhone(output: FormOutput) {
    if (resumeRunningCheck(output, hasChangedEntries(output.formData))) return
    const options = getSubmitOptions()
    store.resetCaptchaData()
    await store.onSubmitHandler(
      { ...output, formData: { ...output.formData, [STEP]: RegistrationFormStep.Initial, [SMS_CODE]: '' } },
      { ...options, extraFormParams: getServerParams(...PHONE_FIELDS, STEP, CustomCustomerFieldType.CAPTCHA_TOKEN) },
    )
  }

  async function onCheckSmsCode(output: FormOutput) {
    const options = { ...getSubmitOptions(), extraFormParams: getServerParams(STEP) }
    const phone = store.prevFormData[PHONE_INPUT]
    // The server takes a code that came by a call under the step "SMS" too.
    const formData = { ...output.formData, [STEP]: RegistrationFormStep.Sms, ...(phone && { [PHONE_INPUT]: phone }) }

    try {
      await submitStep({ ...output, formData }, options, '2', 'SMS form')
    } catch (error) {
      // An error on the field bars that code from being sent again, so a lost connection must not end there.
      if (!(error instanceof GqlApiBatchedSubRequestError) || !isPhoneCheckStage(store.stage)) throw error
      return store.setRegFormCustomErrors(addCustomFieldError({}, SMS_CODE, error.message, output.formData[SMS_CODE]))
    }
    if (!complete.value) return
    store.setMetrikaPhoneCheck('phoneCheck')
    store.setMetrikaRegistrationSuccess({ registrationType: CustomerRegistrationType.SIMPLE_PHONE })
  }

  return {
    onSubmitWrapped: (output: FormOutput) => submitMainForm(output).finally(() => store.setFormPendingStatus(false)),
    onChangePhone,
    onCheckSmsCode,
  }
}
