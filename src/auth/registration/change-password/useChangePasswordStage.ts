/*
 * Runs the registration step in which the customer swaps the generated password for one of their
 * own. The generated password travels in a hidden field, so only the new one is typed. A submit
 * calls the server and moves the store to the success stage, or sorts the refusal by whether it
 * belongs at the field, leaves the outcome open or ends in a warning.
 */
import { computed, ref, shallowRef, useTemplateRef } from 'vue'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { useChangePassword } from '@/auth/contacts/useChangePassword'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { showRegistrationWarning } from '@/auth/registration/route/showRegistrationWarning'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import type { VFormRef } from '@/forms/engine/formContract'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { addCustomFieldError } from '@/forms/server/customErrors'
import { isPasswordRuleBroken } from '@/forms/server/passwordRefusal'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'

/**
 * Asks for at least eight characters with a Latin letter and a digit among them. "abcd1234"
 * passes, "abc1234" is too short and "abcdefgh" has no digit.
 */
const SCHEMA: FormSchema = {
  type: 'object',
  required: ['oldPassword', 'newPassword'],
  properties: {
    oldPassword: { type: 'string' },
    newPassword: { type: 'string', minLength: 8, pattern: '^(?=.*[a-zA-Z])(?=.*[0-9]).*$' },
  },
}

export function useChangePasswordStage() {
  const store = useSimplifiedRegistrationStore()
  const { changePassword } = useChangePassword()
  const { $t } = useI18n()
  const passwordChangeForm = useTemplateRef<VFormRef>('passwordChangeForm')
  const isFormPending = ref(false)
  const customErrors = shallowRef<FormCustomErrors>()

  // The old password is filled from the store and never shown; an empty one is turned into no
  // default at all.
  const uiSchema = computed((): FormUiSchema => ({
    order: ['newPassword', 'oldPassword'],
    fields: {
      newPassword: {
        widget: FormControlType.Password,
        title: $t('TOVU_PASSWORD_INPUT_LABEL'),
        options: { placeholder: $t('TOVU_PASSWORD_INPUT_PLACEHOLDER') },
      },
      oldPassword: { widget: FormControlType.Hidden, default: store.generatedPassword || undefined },
    },
    submitButton: { label: $t('TOVU_REGISTRATION_CHANGE_PASSWORD') },
  }))

  async function showRefusal(error: AbstractError, newPassword: string) {
    const { code, message } = error
    // A broken rule or a technical failure is shown at the field, together with the value it
    // refers to, and the form keeps its input.
    if (isPasswordRuleBroken(error) || code.equals(ApiErrorCode.API_TECH)) {
      customErrors.value = addCustomFieldError({}, 'newPassword', message, newPassword)
      return
    }
    // What was typed stays: if the change went through, it is the only copy of the new password.
    if (isAnswerLost(error)) return showOutcomeUnknown($t('TOVU_PASSWORD_OUTCOME_UNKNOWN'))
    // Other refusals are recorded in the store and shown as a warning. The form is reset only
    // after the warning's promise has settled.
    store.setRegistrationError(message)
    await showRegistrationWarning(message)
    passwordChangeForm.value?.reset()
  }

  async function onChangePasswordSubmit({ formData, errors }: FormOutput) {
    // The server's last word does not bar another try: it may have been a technical failure.
    if (errors) return
    const newPassword = String(formData.newPassword)
    isFormPending.value = true
    // Clears the previous refusal, so that it does not stand beside the new attempt.
    customErrors.value = undefined
    try {
      await changePassword({ oldPassword: String(formData.oldPassword ?? ''), newPassword })
      store.goToStage({ stage: RegistrationStage.ChangePasswordSuccess })
    } catch (error) {
      // Not awaited, so the pending state ends at once and does not last as long as the warning.
      void showRefusal(toAbstractError(error), newPassword)
    } finally {
      isFormPending.value = false
    }
  }

  return {
    isSuccess: computed(() => store.stage === RegistrationStage.ChangePasswordSuccess),
    schema: SCHEMA,
    uiSchema,
    isFormPending,
    customErrors,
    onChangePasswordSubmit,
  }
}
