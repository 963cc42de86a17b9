import { TransferType } from '@/api/enums/bonuses'
import type { FreeBet, SportWager } from '@/api/types/bets/slip'
import { DAY_MS } from '@/kernel/time/durations'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import { defineState, type World } from '@backend/core/world'

interface Terms {
  /** The lowest total odds of a bet that it pays for. */
  minOdds: number
  expiredAt: number
}

export type HeldFreeBet = Omit<FreeBet, 'oddsValid'> & Terms
export type HeldWager = Omit<SportWager, 'oddsValid'> & Terms & { availableBalance: number }

const useFreeBetIds = defineState(() => ({ last: 0 }))

/** What a bet can be paid with. `wager` is the very record of the running sport bonus, put here by its subject. */
export const useSportBonuses = defineCustomerState((): { freeBets: HeldFreeBet[]; wager?: HeldWager } => ({
  freeBets: [],
}))

export const usualTerms = (world: World): Terms => ({ minOdds: 1.3, expiredAt: world.now() + 7 * DAY_MS })

export function grantFreeBet(world: World, customer: Customer, details: Partial<HeldFreeBet>): number {
  const freeBet: HeldFreeBet = {
    freeBetId: (useFreeBetIds(world).last += 1),
    name: 'Weekend free bet',
    amount: 10,
    transferType: TransferType.WIN,
    ...usualTerms(world),
    ...details,
  }
  useSportBonuses(customer).freeBets.push(freeBet)
  return freeBet.freeBetId
}

export function isExpired(world: World, { expiredAt }: Terms): boolean {
  return expiredAt <= world.now()
}

/** Bonuses pay for singles and accumulators, never for a system. */
export function fitsBet({ minOdds }: Terms, bet: { oddsWithoutBoost: number; layout: { system?: object } }): boolean {
  return !bet.layout.system && bet.oddsWithoutBoost >= minOdds
}
