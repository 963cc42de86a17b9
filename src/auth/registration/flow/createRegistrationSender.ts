/*
 * Sends a filled registration form, or a request for another phone code, and reduces the outcome
 * to one boolean. Both paths copy the form's data, pass the captcha and clear the old field errors
 * before send runs; send leaves answers to readAnswer and failures to handleRefusal. Those
 * handlers share current and state with the code here, so the errors they set can be read as soon
 * as send resolves. False covers more than a refusal: a captcha that was not passed and an
 * automatic login give it too.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerFieldType, type PhoneCodeMethod } from '@/api/enums/auth'
import { doRegistration } from '@/api/operations/auth/registration'
import type { RegistrationResult, SimpleRegistrationInput } from '@/api/types/auth/registration'
import { useRegistrationAnalytics } from '@/auth/registration/analytics/useRegistrationAnalytics'
import type { RegistrationInputOptions } from '@/auth/registration/forms/CoreRegistrationFormService'
import { PHONE_FIELDS, RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import { useRegistrationFormService } from '@/auth/registration/forms/SimpleRegistrationFormService'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useRegistrationComplete } from '@/auth/registration/useRegistrationComplete'
import { offerPasswordRestore } from '@/auth/restore/offerPasswordRestore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormDataObject } from '@/forms/schema/formValues'
import { getCustomFieldErrorKey } from '@/forms/server/customErrors'
import { omitKeys } from '@/kernel/values/reshapeRecord'
import { openNewAccount } from '@/stores/auth/openSession'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { clearPersistedRegistrationFormState } from './persistedFormState'
import { showAccountOpened } from './showAccountOpened'
import { showRefusalAlert } from './showRefusalAlert'
import type { CurrentRegistrationForm } from './useCurrentRegistrationForm'
import { useRegistrationAnswer } from './useRegistrationAnswer'
import { useRegistrationCaptcha } from './useRegistrationCaptcha'
import { useRegistrationRefusal } from './useRegistrationRefusal'
import type { SubmissionState } from './useSubmissionState'
import type { SubmitAttempts } from './useSubmitAttempts'

export interface SubmitOptions extends RegistrationInputOptions {
  stage?: RegistrationStage
}

/** The later screens show few fields each. */
const SHOWN_FIELDS: Partial<Record<RegistrationStage, readonly string[]>> = {
  [RegistrationStage.PhoneCheck]: [RegistrationFieldName.SMS_CODE],
  [RegistrationStage.ChangePhone]: PHONE_FIELDS,
}

export type RegistrationSender = ReturnType<typeof createRegistrationSender>

/**
 * Tells openNewAccount whether an answer opens a session. An answer with nothing but a next form
 * gives false; one with autoLoginPerformed set gives true even without customerData.
 */
const opensSession = ({ customerData, autoLoginPerformed }: RegistrationResult) =>
  Boolean(customerData || autoLoginPerformed)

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

  /** The server makes the password of an account that is opened with a phone, and tells it only once. */
  function tellLostPassword() {
    // A password field in the selected form means that the visitor chose the password and knows
    // it, so a plain notice is enough. Without such a field, or without a selected form, a restore
    // is offered.
    const fields = current.selectedForm.value?.uiFormSchema?.fields ?? []
    if (fields.some(({ id }) => id === CustomerFieldType.PASSWORD)) return showAccountOpened()
    const { $t } = useI18n()
    const title = $t('TOVU_REGISTRATION_PASSWORD_LOST_TITLE')
    void offerPasswordRestore({ title, confirmMessage: $t('TOVU_REGISTRATION_PASSWORD_LOST') })
  }

  /** Gives true when the server has accepted the step. */
  async function send(formData: FormDataObject, options: SubmitOptions): Promise<boolean> {
    // Declared outside the try so that handleRefusal can get it. It is still undefined there when
    // preparing the input is what failed.
    let input: SimpleRegistrationInput | undefined
    try {
      input = await service.prepareRegistrationInput(formData, options)
      const variables = { options: { simpleRegistration: input } }
      const answer = await openNewAccount(
        async (travel) => (await doRegistration(useGraphqlClient(), variables, travel)) ?? {},
        opensSession,
      )
      // Without an answer there is no generated password to read, so the login goes by the form's
      // data alone, and the visitor is told how to get a password.
      if (!answer) {
        await logInAutomatically(formData)
        tellLostPassword()
      } else if (siteConfig.isRegistrationAutologinEnabled && answer.autoLoginPerformed) {
        // Needs both the site's setting and the server's flag. With the setting off, an answer
        // that has autoLoginPerformed set goes to readAnswer like any other.
        await logInAutomatically(formData)
        showAccountOpened()
      } else {
        // The await matters: a bare return would let a rejection from readAnswer get past the
        // catch below, and handleRefusal would not hear of it.
        return await readAnswer(answer, formData)
      }
    } catch (error) {
      // Once a demanded captcha is passed, the step starts over from formData, so the input is
      // prepared anew. Only an error that is not settled this way counts as a refusal.
      if (await passDemandedCaptcha(formData, error)) return send(formData, options)
      await handleRefusal(error, formData, input)
    }
    return false
  }

  /** An error on a field that the screen lacks would be seen by nobody. */
  function tellUnseenErrors(stage: RegistrationStage) {
    // Stages without an entry are skipped. At PhoneCheck, with errors on the code and on the
    // email, only the first message of the email's error is alerted, since the code's field is on
    // the screen.
    const shown = SHOWN_FIELDS[stage]
    if (!shown) return
    const unseen = omitKeys(state.regFormCustomErrors.value, shown.map(getCustomFieldErrorKey))
    const messages = Object.values(unseen).flatMap(([first]) => first?.message ?? [])
    if (messages.length > 0) showRefusalAlert(messages.join('\n'))
  }

  // Has to run before send: openAccount reads bonusCode for its report, and refuseBonusCode adds
  // it to the refused ones. An empty field leaves the code of an earlier submit in place.
  function noteSubmit({ [CustomerFieldType.BONUS_CODE]: code }: FormDataObject, { registrationType }: SubmitOptions) {
    if (code) {
      current.bonusCode.value = String(code)
      analytics.setMetrikaBonusCode({ registrationType, bonusCode: String(code) })
    }
    analytics.registrationSubmit()
  }

  // A submitted code or a completed registration ends the phone check, so its stored state goes.
  // Otherwise a phone in the data means that a check may follow, and it is stored. Data with
  // neither changes nothing.
  function keepProgress(formData: FormDataObject) {
    const phone = formData[CustomerFieldType.PHONE_INPUT]
    if (formData[RegistrationFieldName.SMS_CODE] || useRegistrationComplete().value) {
      clearPersistedRegistrationFormState()
    } else if (phone) {
      state.setSubmittedPhone(phone)
      current.saveSubmittedPhone(formData)
      state.persistPhoneCheck()
    }
  }

  async function submit(output: FormOutput, options: SubmitOptions): Promise<boolean> {
    const formData = { ...output.formData }
    if (!(await passCaptcha(formData, options.stage))) return false
    noteSubmit(formData, options)
    // Cleared only after the captcha, so an abandoned one leaves the earlier errors visible, and
    // before send, so tellUnseenErrors cannot repeat a message from an earlier try.
    state.setRegFormCustomErrors({})

    const isAccepted = await send(formData, options)
    if (isAccepted) keepProgress(formData)
    else if (options.stage) tellUnseenErrors(options.stage)
    return isAccepted
  }

  async function resendCode(output: FormOutput, options: SubmitOptions, verificationType: PhoneCodeMethod) {
    const formData = { ...output.formData }
    const extraFormParams = [{ key: 'phoneVerificationType', value: verificationType }]
    if (!(await passCaptcha(formData, options.stage, true))) return
    state.setRegFormCustomErrors({})
    const isAccepted = await send(formData, { ...options, addFingerprint: true, extraFormParams })
    // The progress is stored directly, as keepProgress would clear it if the data held a code
    // typed earlier.
    if (isAccepted) state.persistPhoneCheck()
    else tellUnseenErrors(RegistrationStage.PhoneCheck)
  }

  return { submit, resendCode, resetCaptchaData, reportRegistrationSuccess }
}
