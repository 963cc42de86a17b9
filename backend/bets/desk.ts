import type { BetErrorCode } from '@/api/enums/bets'
import { defineState } from '@backend/core/world'

export interface BettingRules {
  minStake: number
  maxStake: number
  maxSlipSize: number
  maxSystemSize: number
  /** Of the net win; 0 for none. */
  taxPercent: number
}

export interface Refusal {
  errorCode?: BetErrorCode
  errorMessage: string
}

/** So many of the coming answers tell the client to wait. */
export interface Delay {
  duration: number
  times: number
}

/** The trading desk: the house rules, and what the traders have decided by hand. */
export const useDesk = defineState(() => {
  const rules: BettingRules = { minStake: 1, maxStake: 2000, maxSlipSize: 20, maxSystemSize: 8, taxPercent: 0 }
  return {
    rules,
    closedMarkets: new Set<number>(),
    /** Runners on which no more money is taken. */
    limitedRunners: new Set<number>(),
    /** The new line of a total or handicap, by the id of the old market. */
    movedLines: new Map<number, number>(),
    /** By runner id. Each refuses the next bet that holds the runner. */
    refusals: new Map<number, Refusal>(),
    acceptanceDelay: { duration: 0, times: 0 },
    isWithholdingResult: false,
    cashOutDelay: { duration: 0, times: 0 },
    /** By bet id. An offer of 0 withdraws the cash-out. */
    cashOutOffers: new Map<number, number>(),
  }
})

/** How long the client must wait this time; 0 when the delay is used up. */
export function takeDelay(delay: Delay): number {
  if (delay.times <= 0) return 0
  delay.times -= 1
  return delay.duration
}
