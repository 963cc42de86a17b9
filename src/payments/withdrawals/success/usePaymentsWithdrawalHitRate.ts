/*
 * Handles the popup with the high hit rate games that can follow a withdrawal: starting a game,
 * closing the popup, and the end of its timer. Closing is reported and passed to the parent as an
 * event, while a started game or a timer that runs out leads to another route.
 */
import { onUnmounted } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { EgsGame } from '@/api/types/casino/games'
import { useCasinoGameGoogleAnalytics } from '@/casino/lobby/analytics/useCasinoGameGoogleAnalytics'
import { GameStartMethod } from '@/casino/lobby/data/GameStartMethod'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRouter } from '@/routing/useAppRouter'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function usePaymentsWithdrawalHitRate(emit: (event: 'close') => void) {
  const router = useAppRouter()
  const withdrawal = useWithdrawalStore()
  const { navigateToGamePage } = useEgsNavigation()
  const { sendGameGoogleAnalytics } = useCasinoGameGoogleAnalytics()

  /** `index` counts from 1. */
  function play(game: EgsGame, index: number, isPlayButton = false) {
    // A click beside the play button is reported with an empty click text, which is why
    // emptyClickText is the reverse of isPlayButton. The game itself starts for real money either
    // way.
    sendGameGoogleAnalytics({ game, isDemo: false, index, isPlayButton, emptyClickText: !isPlayButton })
    return navigateToGamePage(game, GameStartMethod.REAL)
  }

  function onClose() {
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.CLOSE_CLICK,
      event_label: 'Games with high hit rate popup',
      click_text: 'Close',
    })
    emit('close')
  }

  // Going back closes the popup through the same handler as the close button, so it is reported
  // and emitted alike.
  useCloseOnBack(onClose)
  // The offer is cleared only when the popup goes away, by whichever path, so it stays available
  // while the games are showing and does not return with the next withdrawal.
  onUnmounted(() => withdrawal.handleChangeHitRateData(null))

  return { play, onClose, onTimerEnd: () => router.replace({ name: RouteName.PROMOTIONS }) }
}
