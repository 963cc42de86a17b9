import type { PriceChangePolicy } from '@/api/enums/bets'
import type { OddsFormat, SlipEntryInput, SlipInfo } from './slip'

export interface MakeBetEntry extends SlipEntryInput {
  /** Where in the app the selection was made. */
  addedFrom?: string
}

/** One bet to place. */
export interface MakeBetItem {
  stake: number
  slipEntries: readonly MakeBetEntry[]
  freeBetId?: number
  bonusId?: number | null
  comboDaySettingId?: number
}

export interface BatchMakeBetRequest {
  slipType: string | null
  entries: readonly MakeBetItem[]
  /** Server time of the first attempt. The server recognises a repeated placement by it. */
  timestamp: number
  pcp: PriceChangePolicy
  liveStreamBet: boolean
  oddsType: OddsFormat
  totalHandicapPcp?: PriceChangePolicy
  bookingCode?: string
}

/** Describes the entry at the same position of the result's slip record. */
export interface BetTransferItem {
  sportId?: number | null
  marketId?: number | null
  sportName?: string | null
  leagueName?: string | null
  marketName?: string | null
  runnerName?: string | null
  eventName?: string | null
  regionName?: string | null
  winStatus?: string | null
  isBanker?: boolean | null
  eventId: number
}

export interface BetResult {
  accepted: boolean
  betId?: number | null
  errorCode?: string | null
  errorMessage?: string | null
  readyForCashout?: boolean | null
  slipInfo?: SlipInfo | null
  betTransfer?: { items: readonly BetTransferItem[] } | null
}

export interface PlaceBetAnswer {
  /** When positive, acceptance is still in progress: the same request goes again after so many milliseconds. */
  duration?: number | null
  /** One for each request item. */
  results?: readonly BetResult[] | null
}
