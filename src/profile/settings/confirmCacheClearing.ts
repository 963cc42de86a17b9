/*
 * Asks before clearing the cache and reports the views and presses to analytics. The question is
 * shown first, and the work hangs on its answer: a confirmation clears and shows the success
 * notice, while cancelling or closing is just reported.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { showCacheCleared, showClearCacheQuestion } from './clearCacheDialogs'

/** Unlike the side menu's row, it keeps the cookies and reports each step. */
export function confirmCacheClearing(): void {
  const { $t } = useI18n()
  const { pushDL } = useAnalyticsService()
  const reportButton = (event: CommonEvent, text: string) =>
    pushDL(event, { click_text: text, event_action: 'Profile clear cache popup button click' })

  // The press is reported before the clearing, and success is shown and reported after it, so an
  // exception thrown by the clearing would leave no false success behind.
  function clear() {
    reportButton(CommonEvent.CTA_BUTTON, $t('TOVU_CLEAR'))
    useStorageManagerStore().clearCache()
    showCacheCleared()
    pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Profile clear cache success popup view', status: 'Success' })
  }

  pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Profile clear cache popup view' })
  showClearCacheQuestion().subscribe({
    [DialogAction.CONFIRM]: clear,
    [DialogAction.SECONDARY_CLICK]: () => reportButton(CommonEvent.ACTION_BUTTON, $t('TOVU_MOBILE_CANCEL')),
    [DialogAction.MODAL_CLOSE]: () => reportButton(CommonEvent.ACTION_BUTTON, 'close'),
  })
}
