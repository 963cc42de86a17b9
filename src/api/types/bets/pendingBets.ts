import type { CashOutReason, CashOutStatus } from '@/api/enums/bets'
import type { UiAccountType } from '@/api/enums/payments'
import type { BetLine } from '@/api/enums/sportline'
import type { Sparse } from '@/api/types/common'

export interface PendingBetsInput {
  count: number
  /** How many bets to skip. */
  from: number
  splitEventName: boolean
}

export type PendingBet = Sparse<{
  betId: number
  betLine: BetLine
  /** The combination of a system, as a text to show. */
  combiStatus: string
  eventId: number
  /** The two competitors; for an outright, the event and the market. */
  eventNameParts: string[]
  isEnabledForCashout: boolean
  itemsQuantity: number
  odds: number
  oddsStr: string
  /** "EXPRESS", "SYSTEM", or the market name of a single. */
  oddsType: string
  /** The runner's name. */
  outcomeSr: string
  stake: number
  acceptDate: number
  freeBetId: number
  isLive: boolean
  cashoutAmount: number
  accountType: UiAccountType
  containsBetBuilder: boolean
}>

export type PendingBetsResult = Sparse<{ totalCount: number; bets: PendingBet[] }>

export interface CashOutInput {
  betId: number
  /** The amount that the customer sees. The server pays no other. */
  cashoutAmount?: number
}

export type CashoutOffer = Sparse<{ status: CashOutStatus; msg: string; amount: number }>

export type CashOutResult = CashoutOffer &
  Sparse<{
    newAmount: number
    reason: CashOutReason
    /** Milliseconds after which a waiting cash-out is to be sent again. */
    remainingDelay: number
  }>
