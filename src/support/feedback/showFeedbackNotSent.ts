import { useI18n } from '@/stores/i18n/useI18n'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'

export const FEEDBACK_NOT_SENT_ID = 'feedback-is-not-sent'

export function showFeedbackNotSent(): void {
  const { $t } = useI18n()
  useDialogs().showDialog({
    id: FEEDBACK_NOT_SENT_ID,
    presetName: PresetName.ALERT_WARNING,
    options: {
      title: $t('JS_CAPTION_ATTENTION'),
      confirmMessage: $t('TOVU_USER_FEEDBACK_IS_NOT_SENT'),
      width: ModalWidth.DEFAULT,
      dataTestId: FEEDBACK_NOT_SENT_ID,
    },
  })
}
