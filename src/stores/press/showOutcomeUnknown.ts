import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

/** Says that a request may or may not have gone through. */
export function showOutcomeUnknown(): void {
  const { $t } = useI18n()
  useDialogs().showDialog({
    id: 'outcome-unknown',
    presetName: PresetName.ALERT_WARNING,
    options: { title: $t('TOVU_OUTCOME_UNKNOWN_TITLE'), confirmMessage: $t('TOVU_OUTCOME_UNKNOWN') },
  })
}
