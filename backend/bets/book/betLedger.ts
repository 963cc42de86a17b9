/*
 * Moves the money of a bet when it opens and when it closes, and writes down each movement. Both
 * steps run through one helper that changes the purse and appends a ledger line, then the own
 * money in play is counted afresh and an event is announced. The book must show the bet's new
 * state before that count, which reads the open bets. The audit compares book and ledger
 * afterwards.
 */
import { countBy } from 'lodash-es'
import { UiAccountType } from '@/api/enums/payments'
import { sumAmounts } from '@/kernel/values/decimals'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import { useSportBonuses } from '@backend/bets/bonuses'
import { announce, type SportStake, type StakeWallet } from '@backend/core/events'
import type { World } from '@backend/core/world'
import { type Bet, openBetsOf, type Settlement, useBetBook } from './betBook'

export type Purse = Exclude<StakeWallet, 'free-spin'>

export interface LedgerLine {
  betId: number
  kind: 'stake' | 'payout'
  purse: Purse
  /** Negative for a stake. A lost bet has a payout of 0. */
  amount: number
  at: number
}

/** Every movement of money for a bet, the oldest first. */
export const useBetLedger = defineCustomerState((): LedgerLine[] => [])

function move(world: World, customer: Customer, bet: Bet, line: Pick<LedgerLine, 'kind' | 'purse' | 'amount'>): void {
  const bonuses = useSportBonuses(customer)
  const { purse, amount } = line
  // A lost bet pays 0, so the balance stays untouched, but its line is still written below.
  if (purse === 'main' && amount) changeBalance(world, customer, amount)
  // A freebet is used up whole, whatever the amount: it leaves the held list by its id.
  if (purse === 'freebet')
    bonuses.freeBets = bonuses.freeBets.filter(({ freeBetId }) => freeBetId !== bet.freeBet?.freeBetId)
  // The amount reaches the bonus only while the wager that paid for the bet is still the running
  // one.
  if (purse === 'bonus-wallet' && bonuses.wager && bonuses.wager.bonusId === bet.bonusId)
    bonuses.wager.availableBalance = sumAmounts([bonuses.wager.availableBalance, amount])
  useBetLedger(customer).push({ ...line, betId: bet.id, at: world.now() })
}

function countMoneyInPlay(customer: Customer): void {
  const ownBets = openBetsOf(customer).filter(({ accountType }) => accountType === UiAccountType.MAIN)
  customer.profile.waitingBetsAmount = sumAmounts(ownBets.map(({ stake }) => stake))
}

/**
 * A freebet bet carries no bonusId, so its winnings go to the main balance.
 */
const walletOf = ({ bonusId }: Bet): Purse => (bonusId ? 'bonus-wallet' : 'main')

const purseOf = (bet: Bet): Purse => (bet.freeBet ? 'freebet' : walletOf(bet))

/**
 * Also used at settlement, where the wallet is still the one that paid the stake: "freebet",
 * though the payout goes to "main".
 */
export function stakeOf(customer: Customer, bet: Bet): SportStake {
  const { id: betId, stake: amount, odds, legs } = bet
  const sportIds = legs.map(({ sportId }) => sportId)
  return { product: 'sport', customer, amount, wallet: purseOf(bet), betId, odds, sportIds }
}

/** Takes the stake and writes the bet into the book. */
export function openBet(world: World, customer: Customer, bet: Bet): void {
  move(world, customer, bet, { kind: 'stake', purse: purseOf(bet), amount: -bet.stake })
  useBetBook(customer).unshift(bet)
  countMoneyInPlay(customer)
  announce(world, 'stakeTaken', stakeOf(customer, bet))
}

/** Pays the bet out. What a freebet wins is real money. */
export function closeBet(world: World, customer: Customer, bet: Bet, settlement: Omit<Settlement, 'at'>): void {
  // Set before the recount, which leaves out bets with a settlement. The bet must still be open
  // when it gets here, as a second call would pay again.
  bet.settlement = { ...settlement, at: world.now() }
  move(world, customer, bet, { kind: 'payout', purse: walletOf(bet), amount: settlement.payout })
  countMoneyInPlay(customer)
  announce(world, 'stakeSettled', { ...stakeOf(customer, bet), result: settlement.result, payout: settlement.payout })
}

/** What is wrong between a customer's book and ledger. Empty when each bet was placed, paid for and paid out once. */
export function auditBets(customer: Customer): string[] {
  const book = useBetBook(customer)
  const lines = countBy(useBetLedger(customer), ({ betId, kind }) => `${betId} ${kind}`)
  const placementOf = ({ placement }: Bet) => `${placement.timestamp} ${placement.index}`
  const placements = countBy(book, placementOf)

  // A missing count is taken as 0. A settled bet 500001 without a payout line gives "Bet 500001
  // was paid out 0 times".
  return book.flatMap((bet) =>
    [
      { what: 'placed', times: placements[placementOf(bet)], due: 1 },
      { what: 'paid for', times: lines[`${bet.id} stake`], due: 1 },
      { what: 'paid out', times: lines[`${bet.id} payout`], due: bet.settlement ? 1 : 0 },
    ]
      .filter(({ times = 0, due }) => times !== due)
      .map(({ what, times = 0 }) => `Bet ${bet.id} was ${what} ${times} times`),
  )
}
