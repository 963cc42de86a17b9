import type { BonusGameRewardType, CampaignState, FortuneWheelRewardType } from '@/api/enums/bonusGames'
import type { Sparse } from '@/api/types/common'

export interface FortuneWheelReward {
  rewardId: number
  /** The title of its wedge. */
  text: string | null
  type: FortuneWheelRewardType
  details: Sparse<{
    bonusFormula: string
    bonusAmountPercent: number
    maxBonusAmount: number
    bonusAmount: number
    freespinCount: number
    currency: string
  }> | null
}

export interface FortuneWheelRound {
  campaignId: number
  /** The CMS key of the rules. */
  terms: string | null
  /** The spins that are left. */
  spinCount: number | null
  spinDeadline: number | null
  /** Present exactly while the wheel rests. */
  nextRoundStartAt: number | null
  /** In the order of the wedges. */
  rewards: FortuneWheelReward[] | null
}

export interface FortuneWheelRoundState {
  available: boolean
  round: FortuneWheelRound | null
}

export interface WheelCampaign {
  campaignId: number
  type: string | null
  state: CampaignState | null
  categoryId: string | null
  actionUrl: string | null
  showNotification: boolean | null
}

export interface BonusGameReward {
  rewardId: number
  order: number | null
  type: BonusGameRewardType
  imageData: { src: string | null } | null
}

export type BonusGameRewardDetails = Sparse<{
  rewardType: BonusGameRewardType
  freespinCount: number
  bonusAmount: number
  customerCurrency: string
  bonusPointMultiplier: number
  game: { id: string; name: string }
}>

export interface BonusGameRound {
  roundId: number | null
  active: boolean
  campaignStartDate: number | null
  campaignEndDate: number | null
  /** Of the round that is played next; in the future once today's has been played. */
  actualRoundStartDate: number | null
  actualRoundNumber: number | null
  /** From 1. */
  dayNumber: number | null
  roundsCount: number | null
  /** The customer has made the deposit that the campaign asks for. */
  deposit: boolean | null
  canPurchaseAdditionalRound: boolean | null
  /** In the order of the sectors. */
  rewards: BonusGameReward[] | null
  calculatedResult: { details: BonusGameRewardDetails | null } | null
}

export interface BonusGameRoundState {
  key: string
  round: BonusGameRound
}

export interface BonusGameCalculation {
  roundId: number | null
  calculatedAt: number | null
  rewardId: number
  details: BonusGameRewardDetails
}
