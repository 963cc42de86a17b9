/*
 * Derives what a bet's details show around their rows: the combination heading, the match result,
 * the selections and the win boost flag, along with sharing and the report of a statistics click.
 * The values are computed from the props and follow a change of the transaction, while the actions
 * read it at the moment of the call. The heading is a plain function that takes the translator, so
 * it also works without a component.
 */
import { computed } from 'vue'
import { BetType } from '@/api/enums/bets'
import type { HistoryDetails } from '@/api/types/finance/history'
import { hasBetBuilder, isBetCalculated, type Translate } from '@/history/items/betItems'
import { reportBetDetailsClick } from '@/history/items/historyAnalytics'
import { useAccumulatorBoostSettings } from '@/slip/core/boost/useAccumulatorBoostSettings'
import { ShareEventSource } from '@/slip/core/sharing/shareRequests'
import { useSlipShare } from '@/slip/core/sharing/useSlipShare'
import { historyClickEventDetailsLinkGTMEventLabel } from '@/sportline/presentation/analytics/pageGtmTexts'
import { useProvideEventDetailsLinkClickAnalytics } from '@/sportline/presentation/analytics/listHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import type { BetViewProps } from './betViewProps'
import { groupComboItems, mapBetItemToCombiBetProps } from './combiRows'
import { hasCardStatistics } from './useStatisticsColumns'

export function getCombinationHeading(bet: HistoryDetails, $t: Translate): string {
  const { betType, combiStatusText, betSystemM, betItems } = bet
  // Only expresses and systems get a heading, and only when the record has a status text.
  if (!combiStatusText || (betType !== BetType.EXPRESS && betType !== BetType.SYSTEM)) return ''
  // The name of a system with bankers holds a capital that must stay.
  const keepsCase = betType === BetType.SYSTEM && !!betSystemM && (betItems?.length ?? 0) > betSystemM
  // With betSystemM 3 and four selections, 4 > 3 holds and "2/3 + 1B" keeps its capital. With
  // betSystemM 4 it becomes "2/3 + 1b".
  return `${$t('TOVU_BET_DETAILS_BET')} ${keepsCase ? combiStatusText : combiStatusText.toLocaleLowerCase()}:`
}

export function useCustomerHistoryDetailsBet(props: BetViewProps) {
  const { $t } = useI18n()
  const boost = useAccumulatorBoostSettings()
  const share = useSlipShare()

  function shareBet() {
    const bet = props.transaction
    const betIsCalculated = isBetCalculated(bet)
    // The amount switcher is for a bet that is still open, and is asked for before the dialog is
    // shown.
    if (!betIsCalculated) share.showAmountSwitcher()
    share.showBetShareDialog(
      {
        betId: Number(bet.objectId),
        accountType: bet.accountType,
        showAmount: true,
        eventSource: ShareEventSource.BET_DETAILS,
        betIsCalculated,
      },
      {
        eventsCount: bet.countItems || 1,
        odds: bet.betClientPriceStr ?? '-',
        betMode: bet.betType ?? '',
        isBetBuilder: hasBetBuilder(bet),
      },
    )
  }

  useProvideEventDetailsLinkClickAnalytics(historyClickEventDetailsLinkGTMEventLabel)

  return {
    /** Only for a match whose own page, with its statistics, is gone. */
    matchResult: computed(() => {
      const { matchResult, eventUrl } = props.transaction
      // The card check wants every column filled, so a result that lacks only its corners is
      // withheld as a whole.
      return matchResult && !eventUrl && hasCardStatistics(matchResult) ? matchResult : undefined
    }),
    headingText: computed(() => getCombinationHeading(props.transaction, $t)),
    isWinBoost: computed(() => props.transaction.betType === BetType.EXPRESS && boost.isWinBoost.value),
    shareEnabled: share.isCustomerBetShareEnabled,
    comboItems: computed(() => {
      const betItems = props.transaction.betItems ?? []
      // With the bet builder disabled each selection keeps a row of its own instead of being
      // folded into a group.
      return props.isBetBuilderEnabled ? groupComboItems(betItems) : betItems.map(mapBetItemToCombiBetProps)
    }),
    shareBet,
    onStatisticsClick: () => reportBetDetailsClick(props.transaction, 'Statistics card'),
  }
}
