import { computed } from 'vue'
import { BetType } from '@/api/enums/bets'
import { AccountHistoryStatus } from '@/api/enums/history'
import { BetLine } from '@/api/enums/sportline'
import { getBetEventDescription, getOddsText, isBetCalculated } from '@/history/items/betItems'
import { useHistoryMoney } from '@/history/items/historyFormats'
import { useI18n } from '@/stores/i18n/useI18n'
import type { BetRowProps } from './rowProps'

export function useCustomerHistoryListItemBet(props: BetRowProps) {
  const { $t } = useI18n()
  const money = useHistoryMoney()

  function getMarket() {
    const { betType, countItems, combiStatusText, betMarket } = props.item
    if (betType === BetType.EXPRESS) return $t('TOVU_BET_EXPRESS_MULTIPLICITY', { COUNT: String(countItems ?? '') })
    return betType === BetType.SYSTEM ? combiStatusText : betMarket
  }

  return computed(() => {
    const { item } = props
    const { betType, betEventParts, credit, debit } = item
    const isInGame = item.status === AccountHistoryStatus.BET_WAITING
    const isSplitOutright = item.betLine === BetLine.OUTRIGHT && !!props.isOutrightNameSplittingEnabled
    const [firstLine, secondLine] = betEventParts ? getBetEventDescription(betType, $t, betEventParts) : []
    const isWon = (credit ?? 0) > 0

    return {
      isInGame,
      status: isInGame && !props.isStatusTranslateV2Enabled ? $t('TOVU_CUSTOMER_HISTORY_IN_GAME') : item.statusName,
      isCombination: betType === BetType.EXPRESS || betType === BetType.SYSTEM,
      isSplitOutright,
      firstLine,
      secondLine: isSplitOutright ? undefined : secondLine,
      prediction: (isSplitOutright && secondLine) || getMarket(),
      odds: getOddsText(item.betClientPriceStr, item.betClientPrice),
      stake: money(debit),
      isWon,
      result: isBetCalculated(item) ? (isWon ? `+${money(credit)}` : `-${money(debit)}`) : undefined,
    }
  })
}
