/*
 * Describes a benefit programme as the server reports it: the customer's standing, the ladder of
 * levels with their rewards, and the answers to joining and to collecting. A level holds rewards
 * of its own and, under `subLevelProgress`, steps that add a turnover to the same reward shape.
 */
import type { Sparse, TovuImageFields } from '@/api/types/common'

export interface BenefitReward extends Sparse<{
  type: string
  bonusAmount: number
  cashbackPercent: number
  rewardName: string
  state: string
}> {
  id: number
}

/** A reward within a level. */
export type BenefitStep = BenefitReward & Sparse<{ expectedTurnover: number }>

export interface BenefitLevel extends Sparse<{
  progressStatus: string
  order: number
  expectedTurnover: number
  cashbackPercent: number
  viewSettings: Sparse<{ image: TovuImageFields; levelName: string; description: string }>
  rewards: BenefitReward[]
  subLevelProgress: Sparse<{ currentReward: BenefitStep; rewards: BenefitStep[] }>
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
 * Brings only the two level ids and, per level, the `id` and `state` of rewards. Merge it into a
 * held `BenefitCustomerLevelResult` by `levelId` and reward `id`; putting its levels in place of
 * the held ones would drop their turnover, pictures and steps.
 */
export type CollectRewardResult = Pick<BenefitCustomerLevelResult, 'currentLevelId' | 'nextLevelId'> &
  Sparse<{ levelSettings: { levelId: number; rewards?: Pick<BenefitReward, 'id' | 'state'>[] | null }[] }>
