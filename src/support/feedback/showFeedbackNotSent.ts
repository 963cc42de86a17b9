import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { useI18n } from '@/stores/i18n/useI18n'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'

export const FEEDBACK_NOT_SENT_ID = 'feedback-is-not-sent'

/** Without a failure, or for one that the server has told, the message has not been sent. */
export function showFeedbackNotSent(failure?: unknown): void {
  const { $t } = useI18n()
  useDialogs().showDialog({
    id: FEEDBACK_NOT_SENT_ID,
    presetName: PresetName.ALERT_WARNING,
    options: {
      title: $t('JS_CAPTION_ATTENTION'),
      confirmMessage: failure instanceof OutcomeUnknownError ? failure.message : $t('TOVU_USER_FEEDBACK_IS_NOT_SENT'),
      width: ModalWidth.DEFAULT,
      dataTestId: FEEDBACK_NOT_SENT_ID,
    },
  })
}
