import type { HistoryFields } from '@/api/types/finance/history'
import type { CashoutGtmEventSource } from '@/slip/core/cash-out/cashoutTypes'
import { useCashoutEventName } from '@/slip/core/cash-out/useCashoutEventName'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'

/** Gives a function that starts the cash-out offer of a bet in the history. */
export function useHistoryCashOut(gtmEventSource: CashoutGtmEventSource) {
  const cashout = useCashoutStore()
  const { getCashoutEventName } = useCashoutEventName()

  return ({ objectId, betType, accountType, debit, betEventParts, countItems }: HistoryFields) =>
    cashout.initCashout({
      betId: Number(objectId),
      betType: betType ?? null,
      gtmEventSource,
      transactionType: accountType,
      stakeAmount: debit ?? 0,
      eventName: getCashoutEventName({ competitors: betEventParts, betCount: countItems, betType }),
    })
}
