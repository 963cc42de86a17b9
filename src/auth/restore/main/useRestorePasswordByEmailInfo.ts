import { computed, type EmitFn, onBeforeUnmount, ref, useTemplateRef } from 'vue'
import { EMPTY_SCHEMA, RestorePasswordFieldName as Field } from '@/auth/restore/restoreFields'
import { useRestorePasswordAnalytics } from '@/auth/restore/useRestorePasswordAnalytics'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import type { VFormRef } from '@/forms/engine/formContract'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { Timer } from '@/kernel/time/Timer'
import { useI18n } from '@/stores/i18n/useI18n'
import { hiddenCaptchaField } from './requestForms'
import type { LetterSentEvents } from './restoreEvents'

const TOOLTIP_MS = 1500

export function useRestorePasswordByEmailInfo(props: { isPin?: boolean }, emit: EmitFn<LetterSentEvents>) {
  const store = useRestorePasswordStore()
  const forms = useFormsStore()
  const analytics = useRestorePasswordAnalytics()
  const { $t, $translate } = useI18n()
  const form = useTemplateRef<VFormRef>('form')
  const isTooltipShown = ref(false)
  let timer: number | undefined

  const restoreTitle = computed(() =>
    props.isPin
      ? $t('TOVU_RESTORE_PIN_LETTER_SENT')
      : $t('RESTORE_PASSWORD_LETTER_SENT', { email: store.currentEmail ?? '' }),
  )

  const uiSchema = computed((): FormUiSchema => ({
    fields: {
      [Field.EMAIL]: { widget: FormControlType.Email, hidden: true, default: store.currentEmail ?? '' },
      ...hiddenCaptchaField,
    },
  }))

  function onSuccess() {
    if (isTooltipShown.value) return
    isTooltipShown.value = true
    timer = Timer.setTimeout(() => (isTooltipShown.value = false), TOOLTIP_MS)
  }

  function resend() {
    if (props.isPin) return emit('success', { onSuccess })
    analytics.emailResendClick()
    form.value?.submit()
  }

  onBeforeUnmount(() => Timer.clearTimeout(timer))

  return {
    restoreTitle,
    schema: computed(() => forms.restoreBySendLinkToEmail ?? EMPTY_SCHEMA),
    uiSchema,
    isTooltipShown,
    tooltipText: $translate('TOVU_REQUEST_SUBMITTED'),
    resend,
    onSubmit: (formOutput: FormOutput) => emit('form-submit', { formOutput, onSuccess }),
  }
}
