import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerFieldType, type PhoneCodeMethod } from '@/api/enums/auth'
import { doRegistration } from '@/api/operations/auth/registration'
import type { SimpleRegistrationInput } from '@/api/types/registration'
import { hasAnyFormErrors } from '@/auth/forms/customErrors'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import type { RegistrationInputOptions } from '@/auth/registration/forms/CoreRegistrationFormService'
import { RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import { useRegistrationFormService } from '@/auth/registration/forms/SimpleRegistrationFormService'
import type { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { clearPersistedRegistrationFormState } from './persistedFormState'
import { useCurrentRegistrationForm } from './useCurrentRegistrationForm'
import { useRegistrationAnswer } from './useRegistrationAnswer'
import { useRegistrationCaptcha } from './useRegistrationCaptcha'
import { useRegistrationGeneratedPassword } from './useRegistrationGeneratedPassword'
import { useRegistrationRefusal } from './useRegistrationRefusal'
import { useSubmissionState } from './useSubmissionState'

export interface SubmitOptions extends RegistrationInputOptions {
  stage?: RegistrationStage
}

/** A registration from the captcha to the server's answer. Only the registration store creates it. */
export function useRegistrationForms() {
  const service = useRegistrationFormService()
  const siteConfig = useSiteConfigStore()
  const analytics = useRegistrationAnalytics()
  const generatedPassword = useRegistrationGeneratedPassword()
  const current = useCurrentRegistrationForm()
  const state = useSubmissionState()
  const { passCaptcha, passDemandedCaptcha, resetCaptchaData } = useRegistrationCaptcha()
  const { logInAutomatically, readAnswer, reportRegistrationSuccess } = useRegistrationAnswer(current, state)
  const { handleRefusal, ...refusal } = useRegistrationRefusal(current, state)

  /** Gives true when the server has accepted the step. */
  async function send(formData: FormDataObject, options: SubmitOptions): Promise<boolean> {
    let input: SimpleRegistrationInput | undefined
    try {
      input = await service.prepareRegistrationInput(formData, options)
      const answer = await doRegistration(useGraphqlClient(), { options: { simpleRegistration: input } })
      if (!siteConfig.isRegistrationAutologinEnabled || !answer?.autoLoginPerformed) {
        return await readAnswer(answer ?? {}, formData)
      }
      await logInAutomatically(formData)
    } catch (error) {
      if (await passDemandedCaptcha(formData, error)) return send(formData, options)
      await handleRefusal(error, formData, input)
    }
    return false
  }

  function noteSubmit({ [CustomerFieldType.BONUS_CODE]: code }: FormDataObject, { registrationType }: SubmitOptions) {
    if (code) {
      current.bonusCode.value = String(code)
      analytics.setMetrikaBonusCode({ registrationType, bonusCode: String(code) })
    }
    analytics.registrationSubmit()
  }

  function keepProgress({ [CustomerFieldType.PHONE_INPUT]: phone, ...formData }: FormDataObject) {
    if (formData[RegistrationFieldName.SMS_CODE] || useRegistrationComplete().value) {
      clearPersistedRegistrationFormState()
    } else if (phone) {
      state.setSubmittedPhone(phone)
      state.persistPhoneCheck()
    }
  }

  /** Gives true when the server has accepted the step. Throws the refusals that no field or dialog shows. */
  async function onSubmitHandler(output: FormOutput, options: SubmitOptions): Promise<boolean> {
    try {
      if (hasAnyFormErrors(refusal.withoutNonBlockingSubmitErrors(output)) || refusal.isCpfCheckBlocked.value)
        return false
      state.setFormPendingStatus(true)
      current.isPasswordFocused.value = false

      const formData = { ...output.formData }
      if (!(await passCaptcha(formData, options.stage))) return false
      noteSubmit(formData, options)
      state.setRegFormCustomErrors({})

      const isAccepted = await send(formData, options)
      if (isAccepted) keepProgress(formData)
      return isAccepted
    } finally {
      state.setFormPendingStatus(false)
    }
  }

  async function onResendSmsCode(output: FormOutput, options: SubmitOptions, verificationType: PhoneCodeMethod) {
    if (hasAnyFormErrors(output)) return
    state.setFormPendingStatus(true)
    try {
      const formData = { ...output.formData }
      const extraFormParams = [{ key: 'phoneVerificationType', value: verificationType }]
      if (await passCaptcha(formData, options.stage, true)) {
        await send(formData, { ...options, addFingerprint: true, extraFormParams })
      }
    } finally {
      state.setFormPendingStatus(false)
    }
  }

  /** The submitted phone, its form and its data are left alone. */
  async function resetRegistrationState() {
    clearPersistedRegistrationFormState()
    resetCaptchaData()
    current.forgetEntries()
    generatedPassword.set('')
    state.setRegFormCustomErrors({})
    state.submitResult.value = ''
    state.isAdditionalRegistrationNeeded.value = false
    state.setFormPendingStatus(false)
    await current.fetchForms()
  }

  return {
    ...current,
    ...state,
    ...refusal,
    generatedPassword: computed(() => generatedPassword.value),
    onSubmitHandler,
    onResendSmsCode,
    prepareResendPasswordReentryIfNeeded: (formData = state.prevFormData.value) =>
      current.askForMissingPassword(formData),
    resetRegistrationState,
    resetCaptchaData,
    clearPersistedRegistrationFormState,
    reportRegistrationSuccess,
  }
}
