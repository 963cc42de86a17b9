/*
 * Plays one round for a seat, either from its demo purse or from the customer's money, and
 * describes the purse that the next spin is paid from. `playRound` checks the stake, hands over to
 * `spinDemo` or `spinForMoney`, and reads the purse only after the round is settled. Both ways get
 * their outcome from `turnReels`, and refusals leave as an `OperationError`.
 */
import type { Seat } from './seats'
import { bonusStakeLimitOf, findFreeSpins, paySpinWin, planSpin, takeSpinStake } from '@backend/bonuses/spins'
import { findWallet } from '@backend/bonuses/heldBonuses'
import { BonusCampaignType } from '@/api/enums/bonuses'
import type { World } from '@backend/core/world'
import { OperationError } from '@backend/core/OperationError'
import { STAKES, turnReels } from './reels'
import type { Customer } from '@backend/accounts/customers'
import { assertAllowed } from '@backend/core/checks'
import { announce } from '@backend/core/events'
import { addTransaction } from '@backend/history/transactions'
import { StatusColor, TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import { sumAmounts } from '@/kernel/values/decimals'
import historyTexts from '@backend/history/texts'

/** What the game shows of the money that its next spin is paid from. A bonus pays for stakes up to its limit. */
export function purseOf({ customer, game, demoPurse }: Seat) {
  if (!customer) return { name: 'Demo credits', amount: demoPurse }
  const { currency, balance } = customer.wallet
  const freeSpins = findFreeSpins(customer, game.id)
  if (freeSpins?.left) {
    const { bonus, left, amount } = freeSpins
    return { name: 'Free spin wins', amount: bonus.availableBalance, currency, freeSpins: { left, stake: amount } }
  }
  const wallet = findWallet(customer, BonusCampaignType.EGS)
  // The main balance is returned beside the bonus, because the stake chosen in the page decides
  // which of the two is shown.
  const bonus = wallet && { amount: wallet.availableBalance, limit: bonusStakeLimitOf(customer) }
  return { name: 'Balance', amount: balance, currency, bonus }
}

function spinDemo(world: World, seat: Seat, stake: number) {
  if (stake > seat.demoPurse)
    throw new OperationError('INSUFFICIENT_FUNDS', 'Not enough demo credits. Reload for more.')
  const outcome = turnReels(world, stake)
  // The seat itself keeps the new amount for the next spin: 1000 less a stake of 10 plus a win of
  // 50 leaves 1040.
  seat.demoPurse = sumAmounts([seat.demoPurse, -stake, outcome.win])
  return outcome
}

function spinForMoney(world: World, { game, session }: Seat, customer: Customer, chosenStake: number) {
  // The seat remembers the session it was started in. If that session has since lost its login or
  // belongs to someone else, the round stops before any money is touched.
  if (session.customerLogin !== customer.login) throw new OperationError('SESSION_EXPIRED', 'You have been logged out.')
  const stake = planSpin(customer, game.id, chosenStake)
  // Has to stay ahead of `takeSpinStake`, so that a forbidden spin is refused while its stake is
  // still untaken. The reels turn later still, and a spin refused here uses up no fixed win.
  assertAllowed(world, 'spin', stake)
  takeSpinStake(world, stake)
  announce(world, 'stakeTaken', stake)

  const outcome = turnReels(world, stake.amount)
  paySpinWin(world, stake, outcome.win)
  // A free spin is recorded with a debit of 0, though its win is still reckoned from the stake: an
  // amount of 1 at 5x gives debit 0 and credit 5.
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
  // Any payout counts as won, even a pair that merely returns the stake.
  announce(world, 'stakeSettled', { ...stake, payout: outcome.win, result: outcome.win ? 'won' : 'lost' })
  return outcome
}

export function playRound(world: World, seat: Seat, stake: number) {
  // The stake comes straight from a request body, whatever its declared type. `includes` compares
  // strictly, so a missing stake or the text '1' is refused like -10.
  if (!STAKES.includes(stake)) throw new OperationError('INVALID_STAKE', 'This game does not take that stake.')
  const { reels, win } = seat.customer ? spinForMoney(world, seat, seat.customer, stake) : spinDemo(world, seat, stake)
  return { reels, win, purse: purseOf(seat) }
}
