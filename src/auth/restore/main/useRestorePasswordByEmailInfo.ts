/*
 * Backs the notice that a restore letter has been sent, with its button for sending another.
 * Nothing is sent from here: the parent gets an event with an onSuccess callback, and calls it
 * once the new letter is out. That callback shows the tooltip, which in turn blocks further
 * resends while it is visible.
 */
import { computed, type EmitFn, useTemplateRef } from 'vue'
import { EMPTY_SCHEMA, RestorePasswordFieldName as Field } from '@/auth/restore/restoreFields'
import { useRestorePasswordAnalytics } from '@/auth/restore/useRestorePasswordAnalytics'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import type { VFormRef } from '@/forms/engine/formContract'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useI18n } from '@/stores/i18n/useI18n'
import { useBriefTooltip } from '@/ui-kit/tooltip/useBriefTooltip'
import { hiddenCaptchaField } from './requestForms'
import type { LetterSentEvents } from './restoreEvents'

export function useRestorePasswordByEmailInfo(props: { isPin?: boolean }, emit: EmitFn<LetterSentEvents>) {
  const store = useRestorePasswordStore()
  const forms = useFormsStore()
  const analytics = useRestorePasswordAnalytics()
  const { $t, $translate } = useI18n()
  // Filled from the template's element with the ref name form, and null until it is mounted; hence
  // the optional call in resend.
  const form = useTemplateRef<VFormRef>('form')
  const { isTooltipShown, showTooltip: onSuccess } = useBriefTooltip()

  const restoreTitle = computed(() =>
    props.isPin
      ? $t('TOVU_RESTORE_PIN_LETTER_SENT')
      : $t('RESTORE_PASSWORD_LETTER_SENT', { email: store.currentEmail ?? '' }),
  )

  // The visitor sees no email field, but the address from the first request sits in it as the
  // default, so that the resent form carries the same one.
  const uiSchema = computed((): FormUiSchema => ({
    fields: {
      [Field.EMAIL]: { widget: FormControlType.Email, hidden: true, default: store.currentEmail ?? '' },
      ...hiddenCaptchaField,
    },
  }))

  function resend() {
    // One has just left, and each further one would make the link before it useless.
    if (isTooltipShown.value) return
    // A PIN needs no form data, so its event goes out directly and the hidden form is left alone.
    if (props.isPin) return emit('success', { onSuccess })
    analytics.emailResendClick()
    form.value?.submit()
  }

  return {
    restoreTitle,
    schema: computed(() => forms.restoreBySendLinkToEmail ?? EMPTY_SCHEMA),
    uiSchema,
    isTooltipShown,
    tooltipText: $translate('TOVU_REQUEST_SUBMITTED'),
    resend,
    // The callback travels with the output, so the tooltip appears after the parent's request
    // succeeds and not at the click.
    onSubmit: (formOutput: FormOutput) => emit('form-submit', { formOutput, onSuccess }),
  }
}
