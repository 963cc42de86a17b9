/*
 * Keeps the wagering progress of a customer's casino and sport bonuses up to date as stakes are
 * made and settled. Casino spins enter through countSpin, sport bets through countBet and later
 * countBetResult. Each looks for the held bonus concerned and passes the amount to advanceWager,
 * which changes the bonus in place and then publishes its progress or closes it. Stakes from the
 * free-spin wallet go to endFreeSpins instead. A sport bet is matched through the bet book, so it
 * must stand there with its bonusId before it is counted.
 */
import { BonusCloseReason, WagerResultType } from '@/api/enums/accountEvents'
import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import { MINUTE_MS } from '@/kernel/time/durations'
import { sumAmounts } from '@/kernel/values/decimals'
import type { Customer } from '@backend/accounts/customers'
import { useSportBonuses } from '@backend/bets/bonuses'
import { useBetBook } from '@backend/bets/book/betBook'
import type { CasinoStake, SportStake, StakeOutcome } from '@backend/core/events'
import type { World } from '@backend/core/world'
import { publishAbout } from './bonusEvents'
import {
  betsInPlayOf,
  countsMainStakes,
  findWallet,
  freeBetsLeftOf,
  type HeldBonus,
  isCasino,
  isEmptied,
  useBonuses,
} from './heldBonuses'
import { closeBonus, startBonus } from './lifeCycle'
import { findCasinoWager, findFreeSpins } from './spins'

/** How long an emptied casino bonus stays before it closes by itself. */
const EMPTY_WALLET_LIFE = 5 * MINUTE_MS

const SPIN_WINNINGS_WAGER_TIMES = 3
const BONUS_WALLET_TYPE_ID = '1'

/** Counts a stake, or with a negative amount takes one back, and then tells where the bonus stands. */
export function advanceWager(world: World, customer: Customer, bonus: HeldBonus, amount: number): void {
  // Taking back more than was counted stops at zero. With 200 required, 50 wagered shows 25
  // percent; another 170 makes 220, shown as 100 percent and sent as a currentWagerAmount of 200.
  bonus.wagered = Math.max(0, sumAmounts([bonus.wagered, amount]))
  bonus.progressPercent = bonus.required ? Math.min(100, Math.floor((bonus.wagered / bonus.required) * 100)) : 100
  // While bets are in play the bonus is neither lost nor complete, however much is wagered. Loss
  // also goes before completion, so an emptied bonus does not reach TRANSFER even with its wager
  // met.
  const isSettled = betsInPlayOf(customer, bonus) === 0
  const isLost = isSettled && isEmptied(bonus)
  const isComplete = isSettled && !isLost && bonus.wagered >= bonus.required
  if (isComplete) bonus.step = BonusStep.TRANSFER
  const progress = { currentWagerAmount: Math.min(bonus.wagered, bonus.required) }

  if (isCasino(bonus)) {
    // The minimum keeps an earlier expiry, and a later call on the emptied wallet cannot push the
    // deadline back.
    if (isLost) bonus.expiredAt = Math.min(bonus.expiredAt, world.now() + EMPTY_WALLET_LIFE)
    publishAbout(world, customer, bonus, 'onWagerUpdated', {
      ...progress,
      resultWagerAfter: isLost ? bonus.expiredAt : 0,
    })
    if (isComplete) publishAbout(world, customer, bonus, 'onWagerResult', { resultType: WagerResultType.COMPLETED })
    return
  }
  // Only the sport wager entry is cleared here; the bonus itself is not closed and stands at
  // TRANSFER.
  if (isComplete) useSportBonuses(customer).wager = undefined
  if (isLost) closeBonus(world, customer, bonus, BonusCloseReason.NO_BALANCE)
  else publishAbout(world, customer, bonus, 'onSportBonusWagerUpdated', progress)
}

/** After the last free spin, what they have won becomes a casino bonus. */
function endFreeSpins(world: World, { customer, gameId }: CasinoStake): void {
  const freeSpins = findFreeSpins(customer, gameId)
  // Acts only once no spins are left, so earlier spins of the series change nothing here.
  if (!freeSpins || freeSpins.left > 0) return
  const { bonus } = freeSpins
  const amount = bonus.availableBalance
  publishAbout(world, customer, bonus, 'onFfsBetCountLimit', {
    amount,
    currency: customer.wallet.currency,
    internalGameId: gameId,
    freespinTargetWalletTypeId: BONUS_WALLET_TYPE_ID,
  })
  // Winnings of zero leave nothing to wager, so the bonus closes as lost instead of starting the
  // next stage.
  if (amount)
    startBonus(world, customer, bonus, { kind: 'casino-money', amount, wagerTimes: SPIN_WINNINGS_WAGER_TIMES })
  else closeBonus(world, customer, bonus, BonusCloseReason.FREESPIN_LOST)
}

/** A spin counts with its result, for only then is it known whether the wallet is empty. */
export function countSpin(world: World, spin: CasinoStake): void {
  const { customer, wallet, amount } = spin
  if (wallet === 'free-spin') return endFreeSpins(world, spin)
  const bonus = findCasinoWager(customer)
  // A bonus counts stakes from one side only: those of the main wallet if countsMainStakes holds,
  // otherwise those of the other wallets.
  if (bonus && countsMainStakes(bonus) === (wallet === 'main')) advanceWager(world, customer, bonus, amount)
}

/**
 * Gives the sport wallet only if the book says that it paid for this very bet. Without a wallet, a
 * bet that has no bonusId may still match, but the result is undefined all the same.
 */
function findPayingWallet({ customer, betId }: SportStake): HeldBonus | undefined {
  const wallet = findWallet(customer, BonusCampaignType.SPORT)
  const isPaidByIt = useBetBook(customer).some(({ id, bonusId }) => id === betId && bonusId === wallet?.bonusId)
  return isPaidByIt ? wallet : undefined
}

/** A bet counts when it is placed. */
export function countBet(world: World, bet: SportStake): void {
  const wallet = findPayingWallet(bet)
  if (wallet) advanceWager(world, bet.customer, wallet, bet.amount)
}

/** A bet that is returned or sold stops counting. */
export function countBetResult(world: World, bet: SportStake & StakeOutcome): void {
  const { customer, result, amount } = bet
  const wallet = findPayingWallet(bet)
  // A won or lost stake was already counted when it was placed, hence the zero. The call is still
  // needed: this may have been the last bet in play, and only then can advanceWager find the bonus
  // lost or complete.
  if (wallet) advanceWager(world, customer, wallet, result === 'won' || result === 'lost' ? 0 : -amount)

  // Free bets are checked after each result, whether or not the sport wallet paid. One that is
  // still in play keeps its bonus open even when no more are left to place.
  for (const bonus of useBonuses(customer).held) {
    const isUsedUp =
      bonus.step === BonusStep.FREEBET && !freeBetsLeftOf(customer, bonus) && !betsInPlayOf(customer, bonus)
    if (isUsedUp) closeBonus(world, customer, bonus, BonusCloseReason.SUCCESSFUL)
  }
}
