import { useI18n } from '@/stores/i18n/useI18n'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'

export function showFeedbackNotSent(): void {
  const { $t } = useI18n()
  useDialogs().showDialog({
    presetName: PresetName.ALERT_WARNING,
    options: {
      title: $t('JS_CAPTION_ATTENTION'),
      confirmMessage: $t('TOVU_USER_FEEDBACK_IS_NOT_SENT'),
      width: ModalWidth.DEFAULT,
      dataTestId: 'feedback-is-not-sent',
    },
  })
}
