/*
 * Builds the analytics reports of a cash-out from the bet, its current price and its history
 * details. Only the click fetches missing details; the success and error reports use what is
 * already there, so the click has to be logged first unless the history has an item selected.
 */
import type { Ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { MinimalBetHistoryItem } from '@/api/types/finance/historyLog'
import { logger } from '@/kernel/logging/logger'
import {
  describePlacedBet,
  fetchBetDetailsForLog,
  getSelectedHistoryItem,
} from '@/slip/core/analytics/betDetailsForLog'
import { getLogEntriesFromHistoryItem } from '@/slip/core/analytics/logItems'
import { joinForLog } from '@/slip/core/analytics/logTexts'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import type { CashoutInit } from './cashoutTypes'
import { useCashoutGtmLogging } from './useCashoutGtmLogging'

export function getLogCashoutCommonPayload(price: number, details: MinimalBetHistoryItem, betId: number) {
  return { ...describePlacedBet(betId, details), value: String(price) }
}

/** Reports the steps of the running cash-out. Without the bet's details, a warning takes the place of a report. */
export function useCashoutReports(bet: Readonly<Ref<CashoutInit | null>>, price: Readonly<Ref<number>>) {
  const gtm = useCashoutGtmLogging()
  const { currency } = useCurrency()
  // Keyed by the cash-out object, not by the bet's id, so opening the same bet again with a new
  // object fetches anew. A fetch that yields nothing is repeated on the next click.
  const fetchedDetails = new WeakMap<CashoutInit, MinimalBetHistoryItem | undefined>()

  const detailsOf = (cashout: CashoutInit) => getSelectedHistoryItem() ?? fetchedDetails.get(cashout)

  function describeBet(report: string) {
    const details = bet.value && detailsOf(bet.value)
    if (!bet.value || !details) return void logger.warn(`Enable to ${report}`)
    return {
      payload: { currency: currency.value, ...getLogCashoutCommonPayload(price.value, details, bet.value.betId) },
      items: getLogEntriesFromHistoryItem(details),
    }
  }

  async function logCashoutButtonClicked(): Promise<void> {
    const clicked = bet.value
    if (clicked && !detailsOf(clicked)) {
      fetchedDetails.set(clicked, await fetchBetDetailsForLog(clicked.betId, clicked.transactionType))
      // The panel may have moved on during the fetch. `describeBet` reads the current bet, so
      // going on would report this click with another bet's details.
      if (bet.value !== clicked) return
    }
    const told = describeBet('logCashoutPrice')
    if (told) gtm.logCashoutPrice({ event_label: clicked?.gtmEventSource, ...told.payload, items: told.items })
  }

  function reportSuccess({ betId, betType }: CashoutInit) {
    // Needs no details, so it goes out even when a warning replaces the report below.
    useAnalyticsService().push(YandexEvent.Z_CASH_OUT, { cashOut: { betId, betType } })
    const told = describeBet('logCashoutSuccess')
    if (told) gtm.logCashoutSuccess({ ...told.payload, items: told.items })
  }

  function reportError(message: string, code: string) {
    const told = describeBet('logCashoutError')
    if (!told) return
    const eventIds = joinForLog(told.items.map((item) => item.event_id))
    gtm.logCashoutError({ message, error_code: code, event_id: eventIds, ...told.payload })
  }

  return { logCashoutButtonClicked, reportSuccess, reportError }
}
