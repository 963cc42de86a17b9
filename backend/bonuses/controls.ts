import { customerNamed } from '@backend/accounts/customers'
import type { HeldWager } from '@backend/bets/bonuses'
import { announce } from '@backend/core/events'
import type { World } from '@backend/core/world'
import { syncCasinoBalance } from './bonusEvents'
import { type FixedAnswers, useFixedAnswers } from './bonusOperations'
import { toCustomerBonus } from './bonusRecords'
import { type Campaign, FREE_SPIN_GAMES, type Reward } from './campaigns'
import { offerCashback } from './cashback'
import { type HeldBonus, useBonuses } from './heldBonuses'
import { grantBonus, offerBonus } from './lifeCycle'
import { changePoints, usePoints } from './loyalty/points'
import { paySpinWin, planSpin, takeSpinStake } from './spins'

interface Spin {
  stake?: number
  payout?: number
  gameId?: string
}

// Where a control takes a username and gets none, it acts on the demo customer.
export const bonusControls = {
  /** Starts at once. Answers the bonus id. */
  grantBonus: (world: World, name: string, reward: Reward, username?: string) =>
    grantBonus(world, customerNamed(world, username), { name, reward }).bonusId,
  /** Answers the bonus id. */
  offerBonus: (world: World, campaign: Campaign, username?: string) =>
    offerBonus(world, customerNamed(world, username), campaign).bonusId,
  /** Fills the sport bonus wallet. Answers the bonus id. */
  grantWager(world: World, details: Partial<HeldWager> = {}, username?: string) {
    const reward = { kind: 'sport-money', amount: details.availableBalance ?? 100 } as const
    const bonus = grantBonus(world, customerNamed(world, username), { name: 'Welcome sport bonus', reward })
    return Object.assign(bonus, details).bonusId
  },
  /** Changes the bonus of that name behind the client's back: only a new casino balance is announced. */
  patchBonus(world: World, name: string, fields: Partial<HeldBonus>, username?: string) {
    const customer = customerNamed(world, username)
    const bonus = useBonuses(customer).held.find(({ campaign }) => campaign.name === name)
    if (!bonus) throw new Error(`There is no bonus "${name}"`)
    Object.assign(bonus, fields)
    syncCasinoBalance(world, customer)
  },
  bonusesOf(world: World, username?: string) {
    const customer = customerNamed(world, username)
    return useBonuses(customer).held.map((bonus) => toCustomerBonus(customer, bonus))
  },
  /** Sends no event: the client learns of them with its next load. */
  setBonuses: (world: World, answers: FixedAnswers, username?: string) =>
    void Object.assign(useFixedAnswers(customerNamed(world, username)), answers),

  /** A casino spin without a game or a history row; a lost stake of 10 unless told otherwise. Answers what paid. */
  settleSpin(
    world: World,
    { stake = 10, payout = 0, gameId = FREE_SPIN_GAMES.gameIds[0] ?? '' }: Spin = {},
    username?: string,
  ) {
    const spin = planSpin(customerNamed(world, username), gameId, stake)
    takeSpinStake(world, spin)
    announce(world, 'stakeTaken', spin)
    paySpinWin(world, spin, payout)
    announce(world, 'stakeSettled', { ...spin, payout, result: payout ? 'won' : 'lost' })
    return spin.wallet
  },

  pointsOf: (world: World, username?: string) => usePoints(customerNamed(world, username)).balance,
  setPoints(world: World, points: number, username?: string) {
    const customer = customerNamed(world, username)
    changePoints(world, customer, points - usePoints(customer).balance)
  },
  /** Begins the customer's cashback anew: offered and unconfirmed, unless told otherwise. */
  setCashback: (world: World, details?: Parameters<typeof offerCashback>[2], username?: string) =>
    offerCashback(world, customerNamed(world, username), details),
}
