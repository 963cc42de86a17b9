import { BonusCampaignType, BonusStep } from '@/api/enums/bonuses'
import { sumAmounts } from '@/kernel/values/decimals'
import type { Customer } from '@backend/accounts/customers'
import { changeBalance } from '@backend/accounts/ledger'
import type { CasinoStake } from '@backend/core/events'
import type { World } from '@backend/core/world'
import { syncCasinoBalance } from './bonusEvents'
import { FREE_SPIN_GAMES } from './campaigns'
import { countsMainStakes, findWallet, type HeldBonus, useBonuses } from './heldBonuses'

/** The most that a spin may cost while a bonus pays for it. */
const BONUS_MAX_BET = 20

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

/** The highest stake that the casino's bonus wallet pays for: 0 if it pays for none. */
export function bonusStakeLimitOf(customer: Customer): number {
  const wager = findCasinoWager(customer)
  return wager && !countsMainStakes(wager) ? Math.min(wager.availableBalance, BONUS_MAX_BET) : 0
}

/** What would pay for a spin: a free spin at its own stake, else the bonus wallet if it covers the stake, else the balance. */
export function planSpin(customer: Customer, gameId: string, amount: number): CasinoStake {
  const spin = { product: 'casino', customer, gameId } as const
  const freeSpins = findFreeSpins(customer, gameId)
  if (freeSpins?.left) return { ...spin, amount: freeSpins.amount, wallet: 'free-spin' }
  return { ...spin, amount, wallet: amount <= bonusStakeLimitOf(customer) ? 'bonus-wallet' : 'main' }
}

function moveMoney(world: World, { customer, wallet, gameId }: CasinoStake, amount: number): void {
  if (wallet === 'main') return changeBalance(world, customer, amount)
  const bonus = wallet === 'free-spin' ? findFreeSpins(customer, gameId)?.bonus : findCasinoWager(customer)
  if (!bonus) throw new Error('The bonus of this spin has ended')
  bonus.availableBalance = sumAmounts([bonus.availableBalance, amount])
  syncCasinoBalance(world, customer)
}

/** Takes a planned stake from whatever pays for it. Refuses to overdraw the balance. */
export function takeSpinStake(world: World, stake: CasinoStake): void {
  const freeSpins = stake.wallet === 'free-spin' && findFreeSpins(stake.customer, stake.gameId)
  if (freeSpins) freeSpins.bonus.spinsUsed += 1
  else moveMoney(world, stake, -stake.amount)
}

/** Pays into the wallet that the stake came from. Free spins keep their winnings until the last has been played. */
export function paySpinWin(world: World, stake: CasinoStake, payout: number): void {
  if (payout) moveMoney(world, stake, payout)
}
