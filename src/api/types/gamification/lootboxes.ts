import type { RewardType } from '@/api/enums/loyalty'
import type { Sparse } from '@/api/types/common'

export interface OpenLootboxInput {
  lootboxId: number
}

/** Each kind of prize fills the fields that describe it. */
export type LootboxRewardDetails = Sparse<{
  pointsNumber: number
  /** Of the amounts. */
  currency: string
  bonusAmount: number
  bonusAmountPercent: number
  /** The stake of one spin. */
  freespinValue: number
  freespinCount: number
  freespinGameIds: string[]
}>

export interface OpenLootboxResult {
  lootboxId: number
  /** The kind of box, in any case of letters. It names the pictures. */
  lootboxType: string | null
  rewardType: RewardType
  rewardDetails: LootboxRewardDetails | null
}
