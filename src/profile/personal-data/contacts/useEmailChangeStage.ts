/*
 * Takes a new email address, has a code sent to it and moves on to the verification step.
 * `useFieldRequest` keeps the pending flag and the error under the field, and lets the step
 * advance only while it is still shown.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { isString } from '@/kernel/guards/guards'
import { usePersonalDataStageStore } from '@/profile/personal-data/usePersonalDataStageStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendCodeToNewEmail } from './emailCodes'
import { useFieldRequest } from './useFieldRequest'

export function useEmailChangeStage() {
  const { $t } = useI18n()
  const stage = usePersonalDataStageStore()
  const { isFormPending, customErrors, clearErrors, showError, isSendable, send } = useFieldRequest(
    CustomerFieldType.EMAIL,
  )

  async function onSubmit(output: FormOutput) {
    if (!isSendable(output)) return
    const email = output.formData[CustomerFieldType.EMAIL]
    if (!isString(email) || !email) return showError($t('TOVU_EMAIL_INVALID'))
    // Both callbacks use the same `email`, so the next step names the address that the code went
    // to, even if the field has changed meanwhile.
    await send(email, () => sendCodeToNewEmail(email), { onDone: () => stage.startEmailVerification(email) })
  }

  return { isFormPending, customErrors, onSubmit, onInput: clearErrors }
}
