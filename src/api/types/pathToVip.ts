import type { BenefitType } from '@/api/enums/loyalty'
import type { Sparse, TovuImageFields } from './common'
import type { Promotion } from './promotions/promotions'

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
  /** Only of a group: a CSS colour or gradient. */
  darkBackground: string
  lightBackground: string
}>

type VipRung = { id: VipLevelId } & Sparse<{
  order: number
  requiredPoints: number
  benefits: VipBenefit[]
  viewSettings: VipViewSettings
}>

export type VipLevel = VipRung & Sparse<{ groupId: VipLevelId }>

export type VipLevelGroup = VipRung &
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
  promotion: Promotion
  /** The customer's level gives access. */
  isPromoAvailable: boolean
  levelName: string
}>

export type LoyaltyProgramCampaignsResult = Sparse<{ campaigns: LoyaltyProgramCampaign[] }>
