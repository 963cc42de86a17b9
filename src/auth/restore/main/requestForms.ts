/*
 * Describes the two forms that request a restore, one by email and one by phone. Each takes its
 * validation schema from the forms store, and lays over it the labels, the widgets and a default
 * taken from the login, so that a visitor need not type the same address or number twice.
 * Everything is computed and follows the stores.
 */
import { computed } from 'vue'
import { LoginType } from '@/api/enums/auth'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { EMPTY_SCHEMA, RestorePasswordFieldName as Field } from '@/auth/restore/restoreFields'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useI18n } from '@/stores/i18n/useI18n'

/**
 * Spread into each form that requests or repeats a restore. The field is not shown; it gives the
 * captcha's token a place in the data under the name the sending code writes to.
 */
export const hiddenCaptchaField = { [Field.CAPTCHA_TOKEN]: { widget: FormControlType.Hidden } }

export function useRestorePasswordByEmailForm() {
  const forms = useFormsStore()
  const login = useLoginStore()
  const { $t } = useI18n()

  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { id: 'restorePasswordByEmailButton', label: $t('TOVU_RESTORE_PASSWORD_NEXT') },
    fields: {
      [Field.EMAIL]: {
        widget: FormControlType.Email,
        title: $t('RESTORE_PASSWORD_INPUT_EMAIL'),
        default: login.defaultFieldLogin[LoginType.EMAIL],
        autofocus: true,
        options: { placeholder: $t('TOVU_EMAIL_INPUT_PLACEHOLDER') },
      },
      ...hiddenCaptchaField,
    },
  }))

  // Until the forms store holds the server's schema, EMPTY_SCHEMA takes its place, so the form
  // gets a schema in any case.
  return {
    hint: computed(() => $t('TOVU_RESTORE_PASSWORD_HINT')),
    schema: computed(() => forms.restoreBySendLinkToEmail ?? EMPTY_SCHEMA),
    uiSchema,
  }
}

export function useRestorePasswordByPhoneForm() {
  const forms = useFormsStore()
  const login = useLoginStore()
  const { $t } = useI18n()
  const { getDefaultPhoneValueForForm } = useFormDefaultPhoneValue()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()

  // Differs from the email form in its error patterns, which are set for widgets rather than for
  // single fields. With no remembered phone number, an empty object goes to the function that
  // builds the default.
  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { id: 'restorePasswordByPhoneButton', label: $t('TOVU_RESTORE_PASSWORD_NEXT') },
    validatorErrorPatterns: { byWidget: phoneErrorPatterns.value },
    fields: {
      [Field.PHONE]: {
        widget: FormControlType.Phone,
        title: $t('RESTORE_PASSWORD_INPUT_PHONE_NUMBER'),
        default: getDefaultPhoneValueForForm(login.phoneNumber ?? {}),
        autofocus: true,
        options: { placeholder: $t('TOVU_PHONE_INPUT_PLACEHOLDER') },
      },
      ...hiddenCaptchaField,
    },
  }))

  // As with the email, EMPTY_SCHEMA fills in while the schema for sending an SMS is not there.
  return {
    hint: computed(() => $t('TOVU_RESTORE_PASSWORD_BYPHONE_HINT')),
    schema: computed(() => forms.restoreBySendSms ?? EMPTY_SCHEMA),
    uiSchema,
  }
}
