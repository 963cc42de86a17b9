/*
 * Builds what a bet's row shows as one computed object, so that lines, stake and result change
 * together with the item. `getMarket` words the prediction and `getResult` the outcome, which
 * stays undefined until the bet is calculated.
 */
import { computed } from 'vue'
import { BetType } from '@/api/enums/bets'
import { AccountHistoryStatus } from '@/api/enums/history'
import { BetLine } from '@/api/enums/sportline'
import { getBetEventDescription, getOddsText, isBetCalculated, isStakeReturned } from '@/history/items/betItems'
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

  function getResult() {
    const { credit, debit, freebetId } = props.item
    if (!isBetCalculated(props.item)) return undefined
    // Comes before the test for a win, since a returned stake has a credit above zero too. A stake
    // of 10 sold for 9 reads "$9 returned"; sold for 12 it goes on and reads "+$12".
    if (isStakeReturned(props.item)) return { text: $t('TOVU_BET_DETAILS_RETURNED', { amount: money(credit) }) }
    const isWon = (credit ?? 0) > 0
    // A lost one has cost nothing.
    if (freebetId && !isWon) return { text: $t('TOVU_FREEBET') }
    return { text: isWon ? `+${money(credit)}` : `-${money(debit)}`, isWon }
  }

  return computed(() => {
    const { item } = props
    const { betType, betEventParts } = item
    const isInGame = item.status === AccountHistoryStatus.BET_WAITING
    // The second line then moves into the prediction: 'Cup', 'Winner' shows "Cup" on top and
    // "Winner" below. If there is no second line, the market is used.
    const isSplitOutright = item.betLine === BetLine.OUTRIGHT && !!props.isOutrightNameSplittingEnabled
    const [firstLine, secondLine] = betEventParts ? getBetEventDescription(betType, $t, betEventParts) : []

    return {
      isInGame,
      status: isInGame && !props.isStatusTranslateV2Enabled ? $t('TOVU_CUSTOMER_HISTORY_IN_GAME') : item.statusName,
      isCombination: betType === BetType.EXPRESS || betType === BetType.SYSTEM,
      isSplitOutright,
      firstLine,
      secondLine: isSplitOutright ? undefined : secondLine,
      prediction: (isSplitOutright && secondLine) || getMarket(),
      odds: getOddsText(item.betClientPriceStr, item.betClientPrice),
      stake: money(item.debit),
      result: getResult(),
    }
  })
}
