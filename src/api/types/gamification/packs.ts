/*
 * Describes a campaign that hands out one pack a day: the request by campaign, the list of days
 * with its counters, and today's pack with its prizes. The list knows a prize only by id and
 * collected mark, while today's pack adds its kind, bonus figures and pictures.
 */
import type { BonusCampaignType } from '@/api/enums/bonuses'
import type { BonusGameRewardType, PackListState, PackState } from '@/api/enums/bonusGames'
import type { Sparse, TovuImageFields } from '@/api/types/common'

export interface PackCampaignInput {
  campaignId: number
}

export type PackVisualDetails = Sparse<{ image: TovuImageFields; text: string; title: string }>

/** One day of the campaign. */
export interface AdventPack {
  /** The day's prizes have been drawn for the customer. */
  calculated: boolean
  collected: boolean
  startedAt: number
  closedAt: number
  /** ISO 8601. */
  day: string
  /** Counted from 1. */
  dayNumber: number
  /**
   * From a different enum than the `PackState` of `AdventDayPack` and `PackChange`, so a new state
   * of today's pack can't be copied into the list without mapping it.
   */
  state: PackListState
  visualDetails?: PackVisualDetails | null
  rewards?: { rewardId: number; collected: boolean }[] | null
}

export type PackBonusDetails = Sparse<{
  bonusCampaignId: number
  bonusCampaignType: BonusCampaignType
  bonusAmount: number
  bonusAmountPercent: number
  currency: string
  freespinCount: number
  freespinGameIds: string[]
  maxBonusAmount: number
  /** Both are keys of the content system. */
  termsOfActions: string
  campaignTerms: string
}>

export interface PackReward {
  rewardId: number
  collected: boolean
  type: BonusGameRewardType
  bonusDetails?: PackBonusDetails | null
  visualDetails?: PackVisualDetails | null
}

/** Today's pack. */
export type AdventDayPack = Sparse<{
  campaignClosedAt: number
  closedAt: number
  day: string
  nextPackStartedAt: number
  state: PackState
  rewards: PackReward[]
}>

export interface CampaignCounter {
  counter: string
  value: number
}

export type PacksAvailability = Sparse<{ anchorIgnore: boolean; available: boolean }>
export type AllPacks = Sparse<{ packs: AdventPack[]; counters: CampaignCounter[] }>
/**
 * Holds the state alone; the prizes and times still have to come from an `AdventDayPack`.
 */
export type PackChange = Sparse<{ state: PackState }>
