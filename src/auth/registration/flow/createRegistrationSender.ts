import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerFieldType, type PhoneCodeMethod } from '@/api/enums/auth'
import { doRegistration } from '@/api/operations/auth/registration'
import type { SimpleRegistrationInput } from '@/api/types/auth/registration'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import type { RegistrationInputOptions } from '@/auth/registration/forms/CoreRegistrationFormService'
import { RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import { useRegistrationFormService } from '@/auth/registration/forms/SimpleRegistrationFormService'
import type { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { whileLoggingIn } from '@/stores/auth/unconfirmedLogout'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { clearPersistedRegistrationFormState } from './persistedFormState'
import type { CurrentRegistrationForm } from './useCurrentRegistrationForm'
import { useRegistrationAnswer } from './useRegistrationAnswer'
import { useRegistrationCaptcha } from './useRegistrationCaptcha'
import { useRegistrationRefusal } from './useRegistrationRefusal'
import type { SubmissionState } from './useSubmissionState'
import type { SubmitAttempts } from './useSubmitAttempts'

export interface SubmitOptions extends RegistrationInputOptions {
  stage?: RegistrationStage
}

export type RegistrationSender = ReturnType<typeof createRegistrationSender>

/** Takes a form's data through the captcha to the server, and acts on the answer. */
export function createRegistrationSender(
  current: CurrentRegistrationForm,
  state: SubmissionState,
  attempts: SubmitAttempts,
) {
  const service = useRegistrationFormService()
  const siteConfig = useSiteConfigStore()
  const analytics = useRegistrationAnalytics()
  const { passCaptcha, passDemandedCaptcha, resetCaptchaData } = useRegistrationCaptcha()
  const { logInAutomatically, readAnswer, reportRegistrationSuccess } = useRegistrationAnswer(current, state)
  const { handleRefusal } = useRegistrationRefusal(current, state, attempts)

  /** Gives true when the server has accepted the step. */
  async function send(formData: FormDataObject, options: SubmitOptions): Promise<boolean> {
    let input: SimpleRegistrationInput | undefined
    try {
      input = await service.prepareRegistrationInput(formData, options)
      const request = doRegistration(useGraphqlClient(), { options: { simpleRegistration: input } })
      const answer = await whileLoggingIn(request)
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

  async function submit(output: FormOutput, options: SubmitOptions): Promise<boolean> {
    const formData = { ...output.formData }
    if (!(await passCaptcha(formData, options.stage))) return false
    noteSubmit(formData, options)
    state.setRegFormCustomErrors({})

    const isAccepted = await send(formData, options)
    if (isAccepted) keepProgress(formData)
    return isAccepted
  }

  async function resendCode(output: FormOutput, options: SubmitOptions, verificationType: PhoneCodeMethod) {
    const formData = { ...output.formData }
    const extraFormParams = [{ key: 'phoneVerificationType', value: verificationType }]
    if (await passCaptcha(formData, options.stage, true)) {
      await send(formData, { ...options, addFingerprint: true, extraFormParams })
    }
  }

  return { submit, resendCode, resetCaptchaData, reportRegistrationSuccess }
}
