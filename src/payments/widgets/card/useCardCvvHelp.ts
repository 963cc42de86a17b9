import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export function useCardCvvHelp() {
  const { showDialog } = useDialogs()
  const { $translate } = useI18n()
  // Asked for now, so that it has arrived by the time the dialog copies it.
  const description = $translate('TOVU_CVV_CVC_DESCRIPTION')
  const helpTitle = $translate('TOVU_WHAT_IS_CVV_CVC')

  function showHelp() {
    showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: {
        title: helpTitle.value,
        confirmMessage: description.value,
        iconName: CommonIconName.QUESTION_OUTLINE,
        // An explanation is no warning to report.
        analyticsModalType: undefined,
      },
    })
  }

  return { helpTitle, showHelp }
}
