import type { TransferType } from '@/api/enums/bonuses'
import type { UiAccountType } from '@/api/enums/payments'
import type { BetLine } from '@/api/enums/sportline'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import type { Boost } from '@backend/bets/pricing/boostOdds'
import type { Layout } from '@backend/bets/pricing/layouts'
import type { SelectionIds } from '@backend/line/fixtures'

/** One selection of a bet, as it stood when the bet was accepted. */
export interface BetLeg extends SelectionIds {
  odds: number
  /** The first leg of a bet builder carries the price of the whole, and the others carry 1. */
  builderOdds?: number
  isBanker: boolean
  betLine: BetLine
  /** The two competitors; for an outright, the league and the name of the event. */
  eventNameParts: string[]
  eventName: string
  marketName: string
  runnerName: string
  sportId: number
  sportName: string
  regionName: string
  leagueName: string
  /** The parts of the event page's address. */
  eventUrl: { sport: string; region: string; league: string; event: string }
  kickoff: number
  /** "2:1", for a bet on a running match. */
  scoreAtPlacing?: string
  /** Set when the event has ended. */
  outcome?: 'won' | 'lost' | 'void'
}

export interface Settlement {
  /** "won" is any return but that of a bet whose legs were all void; a system may win less than its stake. */
  result: 'won' | 'lost' | 'void' | 'cashed-out'
  at: number
  /** What the customer got, with the win boost and after tax. */
  payout: number
  tax: number
  winBoost: number
}

export interface Bet {
  readonly id: number
  readonly acceptedAt: number
  /** The client's stamp of the placement, and the bet's place among its items. */
  readonly placement: { timestamp: number; index: number }
  readonly layout: Layout
  readonly legs: readonly BetLeg[]
  readonly stake: number
  /** With the boost of the odds. */
  readonly odds: number
  readonly oddsWithoutBoost: number
  readonly boost?: Boost
  readonly taxPercent: number
  /** SBC for a bet paid by a freebet or from the bonus wallet. */
  readonly accountType: UiAccountType
  readonly freeBet?: { freeBetId: number; amount: number; transferType: TransferType }
  readonly bonusId?: number
  /** None while the bet is open. */
  settlement?: Settlement
}

/** All bets of a customer, the newest first. */
export const useBetBook = defineCustomerState((): Bet[] => [])

/** Bets that were settled before the back end started. The ledger has no lines for them. */
export const useBetArchive = defineCustomerState((): Bet[] => [])

export const openBetsOf = (customer: Customer) => useBetBook(customer).filter(({ settlement }) => !settlement)

export const findBet = (customer: Customer, betId: number | string) =>
  [...useBetBook(customer), ...useBetArchive(customer)].find(({ id }) => id === Number(betId))

export const hasBuilder = ({ legs }: Bet) => legs.some(({ builderOdds }) => builderOdds)
