import { computed } from 'vue'
import type { PhoneCodeMethod } from '@/api/enums/auth'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { hasAnyFormErrors } from '@/forms/server/customErrors'
import { importForAction } from '@/stores/snackbars/importForAction'
import type { RegistrationSender, SubmitOptions } from './createRegistrationSender'
import { clearPersistedRegistrationFormState } from './persistedFormState'
import { useCurrentRegistrationForm } from './useCurrentRegistrationForm'
import { useRegistrationGeneratedPassword } from './useRegistrationGeneratedPassword'
import { useSubmissionState } from './useSubmissionState'
import { useSubmitAttempts } from './useSubmitAttempts'

/** A registration from the captcha to the server's answer. Only the registration store creates it. */
export function useRegistrationForms() {
  const generatedPassword = useRegistrationGeneratedPassword()
  const current = useCurrentRegistrationForm()
  const state = useSubmissionState()
  const attempts = useSubmitAttempts(current, state)
  let sender: RegistrationSender | undefined
  current.saveSubmittedPhone(state.prevFormData.value)

  /** The form shows without the code that sends it. A failed load ends the submit before anything has gone out. */
  async function loadSender(): Promise<RegistrationSender> {
    const { createRegistrationSender } = await importForAction(() => import('./createRegistrationSender'))
    return (sender ??= createRegistrationSender(current, state, attempts))
  }

  const resetCaptchaData = () => sender?.resetCaptchaData()

  /** Gives true when the server has accepted the step. Throws the refusals that no field or dialog shows. */
  async function onSubmitHandler(output: FormOutput, options: SubmitOptions): Promise<boolean> {
    try {
      if (hasAnyFormErrors(attempts.withoutNonBlockingSubmitErrors(output)) || attempts.isCpfCheckBlocked.value)
        return false
      state.setFormPendingStatus(true)
      current.isPasswordFocused.value = false
      return await (await loadSender()).submit(output, options)
    } finally {
      state.setFormPendingStatus(false)
    }
  }

  async function onResendSmsCode(output: FormOutput, options: SubmitOptions, verificationType: PhoneCodeMethod) {
    if (hasAnyFormErrors(output)) return
    state.setFormPendingStatus(true)
    try {
      await (await loadSender()).resendCode(output, options, verificationType)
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
    ...attempts,
    generatedPassword: computed(() => generatedPassword.value),
    onSubmitHandler,
    onResendSmsCode,
    prepareResendPasswordReentryIfNeeded: (formData = state.prevFormData.value) =>
      current.askForMissingPassword(formData),
    resetRegistrationState,
    resetCaptchaData,
    clearPersistedRegistrationFormState,
    reportRegistrationSuccess: () => sender?.reportRegistrationSuccess(),
  }
}
