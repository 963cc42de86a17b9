/*
 * Types the request for one history item and the reduced bet that comes back. The item is named by
 * its id and transaction group, and the answer may hold no item at all, so callers check `item`
 * before its fields, which may each be unset too.
 */
import type { BetType } from '@/api/enums/bets'
import type { AccountHistoryStatus, TransactionGroup } from '@/api/enums/history'
import type { UiAccountType } from '@/api/enums/payments'
import type { BetLine } from '@/api/enums/sportline'
import type { Sparse } from '@/api/types/common'

export interface HistoryItemInput {
  id: string
  accountType?: UiAccountType | null
  group: TransactionGroup
  splitEventName: boolean
}

/** An event's id, and the parts of its page's address. */
export type HistoryEventUrl = Sparse<{ eventId: string; event: string; league: string; region: string; sport: string }>

export type MinimalBetSelection = Sparse<{
  betLine: BetLine
  event: string
  eventParts: string[]
  betBuilder: boolean
  eventUrl: HistoryEventUrl
  league: string
  market: string
  outcome: string
  priceStr: string
}>

/** The little of a bet in the history that analytics reports. */
export type MinimalBetHistoryItem = Sparse<{
  accountType: UiAccountType
  date: number
  objectId: number
  status: AccountHistoryStatus
  betClientPriceStr: string
  combiStatusText: string
  betEventId: string
  betType: BetType
  betLine: BetLine
  betEventParts: string[]
  betEvent: string
  betLeague: string
  betMarket: string
  betOutcome: string
  countItems: number
  /** The stake. */
  debit: number
  eventUrl: HistoryEventUrl
  /**
   * Selections drop the prefix that the bet's own fields have: `market` here, `betMarket` above.
   * The list may be null or absent, so guard before iterating.
   */
  betItems: MinimalBetSelection[]
}>

export interface MinimalHistoryItemResult {
  item?: MinimalBetHistoryItem | null
}
