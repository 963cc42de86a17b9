/*
 * Describes the ladder of loyalty levels, the customer's place on it and the campaigns tied to
 * levels. Groups and levels arrive as two flat lists built on one common shape; a level points to
 * its group through `groupId`, and the current and next positions are given as ids to look up in
 * those lists.
 */
import type { BenefitType } from '@/api/enums/loyalty'
import type { Sparse, TovuImageFields } from '@/api/types/common'
import type { Promotion } from '@/api/types/promotions/promotions'

/**
 * An id may come in either form, and a strict comparison of 5 with "5" is false, so bring both
 * sides to one form before a lookup.
 */
export type VipLevelId = string | number

export type VipBenefit = Sparse<{
  name: string
  order: number
  displayAsNotAvailable: boolean
  valueType: BenefitType
  /** "true" or "false" for a yes-or-no benefit. */
  value: string
  currency: string
}>

export type VipViewSettings = Sparse<{
  name: string
  darkImageData: TovuImageFields
  lightImageData: TovuImageFields
}>

/** Each is a CSS colour or gradient. */
export type VipBackgrounds = Sparse<{ darkBackground: string; lightBackground: string }>

/**
 * What a level and a group have in common. The view is a parameter because a group adds
 * backgrounds to the names and pictures that both have.
 */
type VipRung<View> = { id: VipLevelId } & Sparse<{
  order: number
  requiredPoints: number
  benefits: VipBenefit[]
  viewSettings: View
}>

export type VipLevel = VipRung<VipViewSettings> & Sparse<{ groupId: VipLevelId }>

export type VipLevelGroup = VipRung<VipViewSettings & VipBackgrounds> &
  Sparse<{
    /** The customer's place among its levels, from 1; 0 until it is entered. */
    currentRankPosition: number
    maxRankPosition: number
    completed: boolean
  }>

export type CustomerLevelV2Result = Sparse<{
  anchorIgnore: boolean
  programEnabled: boolean
  currentLevelGroupId: VipLevelId
  currentLevelId: VipLevelId
  /** At the last level it names none. */
  nextLevelId: VipLevelId
  currentPoints: number
  pointsUntilNextLevel: number
  telegramChannelAvailable: boolean
  levelGroups: VipLevelGroup[]
  levelSettings: VipLevel[]
}>

export type LoyaltyProgramAccessResult = Sparse<{ programEnabled: boolean }>

export type LoyaltyProgramCampaign = Sparse<{
  promotion: Pick<
    Promotion,
    | 'actionUrl'
    | 'actionId'
    | 'categoryId'
    | 'promotionType'
    | 'name'
    | 'shortDescription'
    | 'shortBannerImage'
    | 'startDateNumber'
    | 'endDateNumber'
    | 'isNew'
  >
  /** The customer's level gives access. */
  isPromoAvailable: boolean
  levelName: string
}>

export type LoyaltyProgramCampaignsResult = Sparse<{ campaigns: LoyaltyProgramCampaign[] }>
