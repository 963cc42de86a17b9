import type { ProgramParticipationStatus, ProgramRequirementType, ProgramRewardType } from '@/api/enums/referral'
import type { Sparse } from '@/api/types/common'

export type ReferralRewardAmount = Sparse<{
  count: number
  nominalValue: number
  amount: number
  rewardType: ProgramRewardType
}>

/** What a customer must do before inviting friends. */
export type EntryRequirement = Sparse<{
  type: ProgramRequirementType
  satisfied: boolean
  requiredValue: number
  currency: string
}>

/** What an invited friend must do. */
export type FriendRequirement = EntryRequirement & Sparse<{ nominalValue: number }>

export type ReferralRequirement = FriendRequirement & Sparse<{ currentValue: number }>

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

type RewardPair<Reward> = Sparse<{
  /** The inviter's. */
  playerReward: Reward
  /** The invited friend's. */
  referralReward: Reward
}>

export type ReferralRewardTier = Sparse<{ depositAmount: number; rewardAmount: RewardPair<ReferralRewardAmount[]> }>

type Participation<Requirement> = RewardPair<ReferralRewardAmount> &
  Sparse<{
    status: ProgramParticipationStatus
    /** Milliseconds. */
    registrationDate: number
    requirements: Requirement[]
  }> & { customerId: string }

export type InvitedFriend<Requirement = FriendRequirement, Option = ReferralRewardOption> = Participation<Requirement> &
  Sparse<{ firstName: string; lastName: string; playerRewardOptions: Option[] }>

export type ReferralProgramDetails<Friend = InvitedFriend> = Sparse<{
  available: boolean
  referralsCount: number
  /** The customer has joined. */
  confirmed: boolean
  /** What the customer must do to take part. */
  playerRequirements: EntryRequirement[]
  rewardOptions: Sparse<{
    rewardTriggerType: string
    freespinValue: number
    freebetValue: number
    rewards: ReferralRewardTier[]
  }>
  totalRewardAmount: number
  referrals: Friend[]
  referralUrl: string
}>

/** The programme after a choice, which leaves out some figures of the friends' steps and rewards. */
export type ReferralRewardResult = Omit<
  ReferralProgramDetails<InvitedFriend<EntryRequirement, Omit<ReferralRewardOption, 'freebetMaxOdds'>>>,
  'referralUrl'
>

/** The customer as an invited friend. */
export type ReferralRecord = Sparse<{
  customerId: string
  rewards: ReferralRewardTier[]
  referralDetails: Participation<ReferralRequirement> &
    Sparse<{ bonusClosed: boolean; bonusExpired: boolean; triggerExpirationDate: number }>
}>

export type ReferralCodeRewards = Sparse<{
  currency: string
  rewards: ReferralRewardTier[]
  referralReward: ReferralRewardAmount
  referralRequirements: ReferralRequirement[]
}>

export type ReferralAvailability = Sparse<{ available: boolean; referralCount: number }>

export interface ReferralRewardInput {
  type: ProgramRewardType
  /** The friend's `customerId`. */
  referralId: string
}
