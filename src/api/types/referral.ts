/*
 * Types the referral programme from both sides: the inviter's view of the friends, and the
 * customer's own record as an invited friend. `RewardPair` splits a reward between the two, and
 * `Participation` adds status, requirements and reward options to such a pair. A friend's
 * `customerId` goes back as `referralId` when the inviter requests a reward.
 */
import type { ProgramParticipationStatus, ProgramRequirementType, ProgramRewardType } from '@/api/enums/referral'
import type { Sparse } from './common'

export type ReferralRewardAmount = Sparse<{
  count: number
  nominalValue: number
  amount: number
  rewardType: ProgramRewardType
}>

export type ReferralRequirement = Sparse<{
  type: ProgramRequirementType
  satisfied: boolean
  requiredValue: number
  currentValue: number
  nominalValue: number
  currency: string
}>

/** One of the rewards that the inviter chooses from. */
export type ReferralRewardOption = ReferralRewardAmount &
  Sparse<{
    game: Sparse<{ id: string; name: string }>
    wagerMultiplier: number
    freebetMinOdds: number
    freebetMaxOdds: number
    freespinProvider: string
    freespinProviderName: string
  }>

/**
 * Generic because a tier gives each side a list of rewards, while a participation gives each side
 * a single one.
 */
type RewardPair<Reward> = Sparse<{
  /** The inviter's. */
  playerReward: Reward
  /** The invited friend's. */
  referralReward: Reward
}>

export type ReferralRewardTier = Sparse<{ depositAmount: number; rewardAmount: RewardPair<ReferralRewardAmount[]> }>

/**
 * `customerId` is kept outside `Sparse`, as a reward request cannot name the friend without it.
 */
type Participation = RewardPair<ReferralRewardAmount> &
  Sparse<{
    status: ProgramParticipationStatus
    /** Milliseconds. */
    registrationDate: number
    requirements: ReferralRequirement[]
    playerRewardOptions: ReferralRewardOption[]
  }> & { customerId: string }

export type InvitedFriend = Participation & Sparse<{ firstName: string; lastName: string }>

export type ReferralProgramDetails = Sparse<{
  available: boolean
  referralsCount: number
  /** The customer has joined. */
  confirmed: boolean
  /** What the customer must do to take part. */
  playerRequirements: ReferralRequirement[]
  rewardOptions: Sparse<{
    rewardTriggerType: string
    freespinValue: number
    freebetValue: number
    rewards: ReferralRewardTier[]
  }>
  totalRewardAmount: number
  referrals: InvitedFriend[]
  referralUrl: string
}>

/** The customer as an invited friend. */
export type ReferralRecord = Sparse<{
  customerId: string
  rewards: ReferralRewardTier[]
  /**
   * A whole participation is nested here, so a `customerId` stands both on the record and inside
   * these details.
   */
  referralDetails: Participation &
    Sparse<{ bonusClosed: boolean; bonusExpired: boolean; triggerExpirationDate: number }>
}>

export type ReferralCodeRewards = Sparse<{
  currency: string
  rewards: ReferralRewardTier[]
  /**
   * A single reward, unlike the field of the same name inside each tier, which holds a list.
   */
  referralReward: ReferralRewardAmount
  referralRequirements: ReferralRequirement[]
}>

/**
 * The count is spelled `referralCount` here but `referralsCount` in the programme details, so the
 * two shapes cannot be read by the same code.
 */
export type ReferralAvailability = Sparse<{ available: boolean; referralCount: number }>

export interface ReferralRewardInput {
  type: ProgramRewardType
  /** The friend's `customerId`. */
  referralId: string
}
