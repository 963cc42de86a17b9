import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

/** Says that a request may or may not have gone through. `message` tells how to find out. */
export function showOutcomeUnknown(message?: string): void {
  const { $t } = useI18n()
  useDialogs().showDialog({
    id: 'outcome-unknown',
    presetName: PresetName.ALERT_WARNING,
    options: { title: $t('TOVU_OUTCOME_UNKNOWN_TITLE'), confirmMessage: message ?? $t('TOVU_OUTCOME_UNKNOWN') },
  })
}
