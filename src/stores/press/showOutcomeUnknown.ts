import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

const DIALOG_ID = 'outcome-unknown'

/** Says that a request may or may not have gone through. `message` tells how to find out. */
export function showOutcomeUnknown(message?: string): void {
  const { $t } = useI18n()
  const { promise: closed } = useDialogs().showDialog({
    id: DIALOG_ID,
    presetName: PresetName.ALERT_WARNING,
    options: {
      title: $t('TOVU_OUTCOME_UNKNOWN_TITLE'),
      confirmMessage: message ?? $t('TOVU_OUTCOME_UNKNOWN'),
      isNotice: false,
    },
  })
  useSnackbarsStore().keepPageUntil(closed)
}

/** For a caller that goes on asking, once it knows. */
export function hideOutcomeUnknown(): void {
  useDialogs().closeDialog(DIALOG_ID)
}
