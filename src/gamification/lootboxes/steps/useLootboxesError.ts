/*
 * Reports the failure on mount, and each press before it is passed on as a retry or a close.
 */
import { onMounted } from 'vue'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { useLootboxReports } from '@/gamification/lootboxes/useLootboxReports'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

type Emit = ((event: 'refresh') => void) & ((event: 'close') => void)

export function useLootboxesError(emit: Emit) {
  const { $t } = useI18n()
  const store = useLootboxesStore()
  const { reportError, reportErrorClick } = useLootboxReports()

  // The code is read at mounting time, so a step that is mounted again after a retry reports the
  // code of the latest failure.
  onMounted(() => reportError(store.errorCode, $t('TOVU_LOOTBOX_ERROR_DESCRIPTION')))

  return {
    refresh() {
      reportErrorClick(CommonEvent.CTA_BUTTON, $t('TOVU_LOOTBOX_ERROR_BUTTON_RETRY'))
      emit('refresh')
    },
    close() {
      reportErrorClick(CommonEvent.ACTION_BUTTON, $t('TOVU_LOOTBOX_ERROR_BUTTON_BACK'))
      emit('close')
    },
  }
}
