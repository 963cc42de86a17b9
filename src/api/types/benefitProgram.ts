/*
 * Types a customer's benefit program: the levels with their rewards, the benefits, and the calls
 * that confirm participation and collect a reward. The customer's result holds the levels, and
 * each level may hold rewards both directly and under `subLevelProgress`.
 */
import type { Sparse, TovuImageFields } from './common'

export interface BenefitReward extends Sparse<{
  type: string
  bonusAmount: number
  cashbackPercent: number
  rewardName: string
  state: string
  /** Only the rewards within a level have it. */
  expectedTurnover: number
}> {
  id: number
}

/**
 * `levelId` stands outside `Sparse` and is required, so it can serve as a key where `order` may
 * not be there.
 */
export interface BenefitLevel extends Sparse<{
  progressStatus: string
  order: number
  expectedTurnover: number
  cashbackPercent: number
  viewSettings: Sparse<{ image: TovuImageFields; levelName: string; description: string }>
  rewards: BenefitReward[]
  subLevelProgress: Sparse<{ currentReward: BenefitReward; rewards: BenefitReward[] }>
}> {
  levelId: number
}

export type Benefit = Sparse<{
  image: TovuImageFields
  benefitName: string
  valueType: string
  availableForLevels: { key: string; value: string }[]
}>

export type BenefitCustomerLevelResult = Sparse<{
  programEnabled: boolean
  confirmed: boolean
  currentLevelId: number
  nextLevelId: number
  currentCashbackPercent: number
  nextPeriodCashbackPercent: number
  actualTurnover: number
  currency: string
  levelSettings: BenefitLevel[]
  benefits: Benefit[]
}>

export interface ConfirmParticipationResult {
  confirmed: boolean
}

export interface CollectRewardInput {
  id: number
}

/**
 * Picked from the full result, so the answer can be laid over a held one while `benefits`,
 * `currency` and the turnover stay as they were.
 */
export type CollectRewardResult = Pick<BenefitCustomerLevelResult, 'currentLevelId' | 'nextLevelId' | 'levelSettings'>
