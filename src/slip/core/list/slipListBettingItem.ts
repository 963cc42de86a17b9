import type { CompetitorsTuple } from '@/slip/core/entries/competitors'

export enum OddChangeVariants {
  UP = 'up',
  DOWN = 'down',
}

export enum SlipListBettingItemStatus {
  DEFAULT = 'default',
  LIMIT = 'limit',
  /** The market is closed. */
  BLOCKED = 'blocked',
  /** The market is suspended. */
  PAUSED = 'paused',
}

/** One selection as the coupon shows it. */
export interface SlipListBettingItem {
  id: string
  eventId: number
  betBuilder: boolean
  betBuilderOdds?: number
  betBuilderOddsStr?: string
  competitors?: CompetitorsTuple
  eventName?: string
  marketName: string
  runnerName: string
  zeroMargin: boolean
  odd: string
  /** The earlier odds, while a change is shown. */
  originalOdd?: string
  oddChangeVariant?: OddChangeVariants
  bankerActive: boolean
  bankerDisabled: boolean
  status: SlipListBettingItemStatus
  isLive: boolean
  /** The odds are live, and no answer has confirmed them for too long. */
  isOld?: boolean
  /** The own stake of one of several singles, like the next five. */
  stakeValue: string
  errorMessage?: string
  stakeOverBalance?: boolean
  minStake: number
  maxStake?: number
  maxAvailableBet: number
  needToAcceptChanges: boolean
  /** What all singles cost together once this one's changes are accepted. */
  acceptedTotal?: number
  isTotalHandicap: boolean
  /** The replaced runner, while the customer has to accept the new one. */
  oldRunnerName?: string
  /** When a replacement was accepted automatically. */
  replacedAt?: number
}

/** The selections of one bet builder, under their common odds. */
export interface SlipListGroup {
  id: number
  name: string
  commonOdds: string
  originalOdds?: string
  oddChangeVariant?: OddChangeVariants
  isLive: boolean
  items: readonly SlipListBettingItem[]
}
