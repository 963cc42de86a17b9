import type { Seat } from './seats'
import { findCasinoWager, findFreeSpins, paySpinWin, planSpin, takeSpinStake } from '@backend/bonuses/spins'
import type { World } from '@backend/core/world'
import { OperationError } from '@backend/core/OperationError'
import { STAKES, turnReels } from './reels'
import type { Customer } from '@backend/accounts/customers'
import { writeMoney } from '@backend/accounts/writeMoney'
import { assertAllowed } from '@backend/core/checks'
import { announce } from '@backend/core/events'
import { addTransaction } from '@backend/history/transactions'
import { StatusColor, TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import { sumAmounts } from '@/kernel/values/decimals'
import historyTexts from '@backend/history/texts'

/** The most that a spin may cost while a bonus pays for it. */
export const BONUS_MAX_BET = 20

/** What the game shows of the money that its next spin is paid from. */
export function purseOf({ customer, game, demoPurse }: Seat) {
  if (!customer) return { name: 'Demo credits', amount: demoPurse }
  const { currency, balance } = customer.wallet
  const freeSpins = findFreeSpins(customer, game.id)
  if (freeSpins?.left) {
    const { bonus, left, amount } = freeSpins
    return { name: 'Free spin wins', amount: bonus.availableBalance, currency, freeSpins: { left, stake: amount } }
  }
  if (planSpin(customer, game.id, 0).wallet === 'main') return { name: 'Balance', amount: balance, currency }
  return { name: 'Bonus balance', amount: findCasinoWager(customer)?.availableBalance ?? 0, currency }
}

function spinDemo(world: World, seat: Seat, stake: number) {
  if (stake > seat.demoPurse)
    throw new OperationError('INSUFFICIENT_FUNDS', 'Not enough demo credits. Reload for more.')
  const outcome = turnReels(world, stake)
  seat.demoPurse = sumAmounts([seat.demoPurse, -stake, outcome.win])
  return outcome
}

function spinForMoney(world: World, { game, session }: Seat, customer: Customer, chosenStake: number) {
  if (session.customerLogin !== customer.login) throw new OperationError('SESSION_EXPIRED', 'You have been logged out.')
  const stake = planSpin(customer, game.id, chosenStake)
  if (stake.wallet === 'bonus-wallet' && stake.amount > BONUS_MAX_BET) {
    const most = writeMoney(customer, BONUS_MAX_BET)
    throw new OperationError('BET_LIMIT_EXCEEDED', `With bonus money a spin may cost ${most} at most.`)
  }
  assertAllowed(world, 'spin', stake)
  takeSpinStake(world, stake)
  announce(world, 'stakeTaken', stake)

  const outcome = turnReels(world, stake.amount)
  paySpinWin(world, stake, outcome.win)
  addTransaction(world, customer, {
    objectType: TransactionGroup.EGS,
    accountType: stake.wallet === 'main' ? UiAccountType.MAIN : UiAccountType.CBC,
    statusName: 'Completed',
    itemStatusColor: StatusColor.POSITIVE,
    txTypeKind: historyTexts.TOVU_TX_KIND_EGS,
    txTypeName: game.name,
    egsGameName: game.name,
    debit: stake.wallet === 'free-spin' ? 0 : stake.amount,
    odds: outcome.multiple,
    credit: outcome.win,
  })
  announce(world, 'stakeSettled', { ...stake, payout: outcome.win, result: outcome.win ? 'won' : 'lost' })
  return outcome
}

export function playRound(world: World, seat: Seat, stake: number) {
  if (!STAKES.includes(stake)) throw new OperationError('INVALID_STAKE', 'This game does not take that stake.')
  const { reels, win } = seat.customer ? spinForMoney(world, seat, seat.customer, stake) : spinDemo(world, seat, stake)
  return { reels, win, purse: purseOf(seat) }
}
