import { watch } from 'vue'
import { BetType } from '@/api/enums/bets'
import type { HistoryFields } from '@/api/types/finance/history'
import { useCustomerHistoryStore } from '@/history/store/useCustomerHistoryStore'
import { BetCashoutMode, type CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutEventName } from '@/slip/core/cash-out/useCashoutEventName'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { getOddsText } from './betItems'

/** Gives a function that starts the cash-out offer of a bet in the history. */
export function useHistoryCashOut(gtmEventSource: CashoutGtmEventSource) {
  const cashout = useCashoutStore()
  const history = useCustomerHistoryStore()
  const { getCashoutEventName } = useCashoutEventName()
  let hadOffer = false

  // A bet that can no longer be sold has mostly been paid since it was loaded, and others with it.
  watch(
    () => cashout.mode,
    (mode) => mode === BetCashoutMode.ERROR && hadOffer && void history.refreshShown(true),
  )

  return (bet: HistoryFields) => {
    const { objectId, betType, accountType, debit, betEventParts, countItems, cashoutAmount } = bet
    hadOffer = !!cashoutAmount
    return cashout.initCashout({
      betId: Number(objectId),
      betType: betType ?? null,
      gtmEventSource,
      transactionType: accountType,
      stakeAmount: debit ?? 0,
      eventName: getCashoutEventName({ competitors: betEventParts, betCount: countItems, betType }),
      outcome: betType === BetType.SYSTEM ? bet.combiStatusText : bet.betOutcome,
      odds: getOddsText(bet.betClientPriceStr, bet.betClientPrice),
    })
  }
}
