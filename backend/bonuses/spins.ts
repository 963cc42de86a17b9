import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import { sumAmounts } from '@/kernel/values/decimals'
import type { Customer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import type { CasinoStake } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import type { World } from '@backend/core/world'
import { syncCasinoBalance } from './bonusEvents'
import { FREE_SPIN_GAMES } from './campaigns'
import { countsMainStakes, findWallet, type HeldBonus, useBonuses } from './heldBonuses'

/** The running free spins of a game. `left` is 0 between the last spin's stake and its result. */
export function findFreeSpins(customer: Customer, gameId: string) {
  for (const bonus of useBonuses(customer).held) {
    const { reward, step, spinsUsed } = bonus
    if (step !== BonusStep.FREESPIN || reward.kind !== 'free-spins') continue
    if (!(reward.gameIds ?? FREE_SPIN_GAMES.gameIds).includes(gameId)) continue
    return { bonus, count: reward.count, left: reward.count - spinsUsed, amount: reward.amount }
  }
  return undefined
}

/** The casino bonus that is being wagered. */
export function findCasinoWager(customer: Customer): HeldBonus | undefined {
  const wallet = findWallet(customer, BonusCampaignType.EGS)
  return wallet?.step === BonusStep.WAGER ? wallet : undefined
}

/** What would pay for a spin: a free spin at its own stake, else the bonus wallet if it is the source, else the balance. */
export function planSpin(customer: Customer, gameId: string, amount: number): CasinoStake {
  const spin = { product: 'casino', customer, gameId } as const
  const freeSpins = findFreeSpins(customer, gameId)
  if (freeSpins?.left) return { ...spin, amount: freeSpins.amount, wallet: 'free-spin' }
  const wager = findCasinoWager(customer)
  return { ...spin, amount, wallet: wager && !countsMainStakes(wager) ? 'bonus-wallet' : 'main' }
}

function moveMoney(world: World, { customer, wallet, gameId }: CasinoStake, amount: number): void {
  if (wallet === 'main') return changeBalance(world, customer, amount)
  const bonus = wallet === 'free-spin' ? findFreeSpins(customer, gameId)?.bonus : findCasinoWager(customer)
  const availableBalance = sumAmounts([bonus?.availableBalance ?? 0, amount])
  if (!bonus || availableBalance < 0) {
    throw new OperationError('INSUFFICIENT_FUNDS', 'There is not enough money in your bonus wallet')
  }
  bonus.availableBalance = availableBalance
  syncCasinoBalance(world, customer)
}

/** Takes a planned stake from whatever pays for it. Refuses to overdraw. */
export function takeSpinStake(world: World, stake: CasinoStake): void {
  const freeSpins = stake.wallet === 'free-spin' && findFreeSpins(stake.customer, stake.gameId)
  if (freeSpins) freeSpins.bonus.spinsUsed += 1
  else moveMoney(world, stake, -stake.amount)
}

/** Pays into the wallet that the stake came from. Free spins keep their winnings until the last has been played. */
export function paySpinWin(world: World, stake: CasinoStake, payout: number): void {
  if (payout) moveMoney(world, stake, payout)
}
