/*
 * Sends the analytics events of the low balance dialog, its view, its button click and its close,
 * through one sender that adds the shared label and the fields of the active game.
 */
import { useCasinoGameStore } from '@/casino/game/state/useCasinoGameStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getGameFields } from '@/casino/game/state/gameAnalytics'

export function useLowBalancePopupAnalytics() {
  const store = useCasinoGameStore()

  // The game and demo flag are read at sending time, so they follow the store. A view has no
  // clickText, which leaves click_text undefined.
  function send(event: CommonEvent, action: string, clickText?: string): void {
    useAnalyticsService().pushDL(event, {
      event_action: `${action} | Low balance`,
      event_label: 'Bonus funds have run out',
      click_text: clickText,
      ...getGameFields(store.activeGame, store.isDemo),
    })
  }

  return {
    sendLowBalancePopupView: () => send(CommonEvent.SYSTEM_POPUP, 'Egs game popup view'),
    sendLowBalancePopupCtaButton: (text: string) =>
      send(CommonEvent.CTA_BUTTON, 'Egs notification message button click', text),
    sendLowBalancePopupCloseButton: () =>
      send(CommonEvent.ACTION_BUTTON, 'Egs notification message close click', 'Close'),
  }
}
