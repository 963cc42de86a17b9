/*
 * Reports the absent box on mount, and the press on its button before asking to close. The code is
 * a constant, because the store sets no errorCode when it goes to ABSENT.
 */
import { onMounted } from 'vue'
import { LOOTBOX_NOT_FOUND } from '@/gamification/lootboxes/store/useLootboxesStore'
import { useLootboxReports } from '@/gamification/lootboxes/useLootboxReports'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function useLootboxesAbsent(emit: (event: 'close') => void) {
  const { $t } = useI18n()
  const { reportError, reportErrorClick } = useLootboxReports()

  onMounted(() => reportError(LOOTBOX_NOT_FOUND, $t('TOVU_LOOTBOX_ABSENT_DESCRIPTION')))

  return {
    close() {
      reportErrorClick(CommonEvent.CTA_BUTTON, $t('TOVU_LOOTBOX_ABSENT_BUTTON'))
      emit('close')
    },
  }
}
