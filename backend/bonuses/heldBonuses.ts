import { BonusCampaignType, BonusStep, WagerSourceWalletType } from '@/api/enums/bonuses'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'
import { type HeldWager, useSportBonuses } from '@backend/bets/bonuses'
import { openBetsOf } from '@backend/bets/book/betBook'
import { type Campaign, isMoney, type Reward, sideOf } from './campaigns'

/** A bonus from its offer to its end. While it is the sport wallet, the bets pay from and into this very record. */
export interface HeldBonus extends HeldWager {
  campaign: Campaign
  /** The campaign's, until a deposit settles its amount or spins turn into their winnings. */
  reward: Reward
  step: BonusStep
  /** The customer has done their part. */
  isTaken: boolean
  /** The deposit that started it. */
  deposit?: number
  wagered: number
  required: number
  /** The wallet whose casino stakes count. */
  source: WagerSourceWalletType
  spinsUsed: number
  freeBetIds: number[]
}

export const useBonuses = defineCustomerState(() => ({
  held: [] as HeldBonus[],
  /** The ids of the campaigns that the customer has ever joined. */
  joined: new Set<number>(),
}))

/** The least that a spin or a bet can cost. */
const LEAST_STAKE = 0.1

export function findBonus(customer: Customer, campaignId: number): HeldBonus | undefined {
  return useBonuses(customer).held.find(({ campaign }) => campaign.campaignId === campaignId)
}

export const isWallet = ({ step }: HeldBonus) => step === BonusStep.WAGER || step === BonusStep.TRANSFER

/** Each side has at most one. */
export function findWallet(customer: Customer, side: BonusCampaignType): HeldBonus | undefined {
  return useBonuses(customer).held.find((bonus) => isWallet(bonus) && sideOf(bonus.reward) === side)
}

export const isCasino = ({ reward }: HeldBonus) => sideOf(reward) === BonusCampaignType.EGS

export const isEmptied = (bonus: HeldBonus) => isWallet(bonus) && bonus.availableBalance < LEAST_STAKE

export const releaseLimitOf = ({ reward }: HeldBonus) => (isMoney(reward) ? reward.releaseLimit : undefined)

/** What a withdrawal would pay now. */
export function releasableOf(bonus: HeldBonus): number {
  return bonus.step === BonusStep.TRANSFER ? Math.min(bonus.availableBalance, releaseLimitOf(bonus) ?? Infinity) : 0
}

export function freeBetsLeftOf(customer: Customer, bonus: HeldBonus): number {
  return useSportBonuses(customer).freeBets.filter(({ freeBetId }) => bonus.freeBetIds.includes(freeBetId)).length
}

/** What the customer has been given of it, and not used. Spins are worth nothing until the last has been played. */
export function worthOf(customer: Customer, bonus: HeldBonus): number {
  if (bonus.step === BonusStep.FREEBET) return bonus.reward.amount * freeBetsLeftOf(customer, bonus)
  return isWallet(bonus) ? bonus.availableBalance : 0
}

/** Money waits while its side's wallet holds another bonus. */
export const mustWait = (customer: Customer, reward: Reward) =>
  isMoney(reward) && !!findWallet(customer, sideOf(reward))

export const isWaiting = ({ isTaken, step }: HeldBonus) => isTaken && step === BonusStep.REQUIREMENTS

/** The open bets that it has paid for. */
export function betsInPlayOf(customer: Customer, bonus: HeldBonus): number {
  return openBetsOf(customer).filter(({ bonusId, freeBet }) =>
    freeBet ? bonus.freeBetIds.includes(freeBet.freeBetId) : bonusId === bonus.bonusId,
  ).length
}

/** Fully staked, but some of its bets are open. */
export const isAwaitingResults = (bonus: HeldBonus) => bonus.step === BonusStep.WAGER && bonus.wagered >= bonus.required

export const countsMainStakes = ({ source }: HeldBonus) => source === WagerSourceWalletType.MAIN
