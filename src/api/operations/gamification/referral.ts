import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import type {
  ReferralAvailability,
  ReferralCodeRewards,
  ReferralProgramDetails,
  ReferralRecord,
  ReferralRewardInput,
  ReferralRewardResult,
} from '@/api/types/gamification/referral'

/** Whether the referral programme is open to the customer. */
export const getAvailability = defineQuery<EmptyInput, ReferralAvailability>({
  name: 'getAvailability',
  path: 'refProgram.getAvailability',
  input: 'EmptyQueryRequest!',
  select: 'available referralCount',
})

/** The referral programme with the customer's referrals and link. */
export const getDetails = defineQuery<EmptyInput, ReferralProgramDetails | null>({
  name: 'getDetails',
  path: 'refProgram.getDetails',
  input: 'EmptyQueryRequest!',
  select: `
    available referralsCount confirmed
    playerRequirements { type satisfied requiredValue currency }
    rewardOptions {
      rewardTriggerType freespinValue freebetValue
      rewards {
        depositAmount
        rewardAmount {
          playerReward { count nominalValue amount rewardType }
          referralReward { count nominalValue amount rewardType }
        }
      }
    }
    totalRewardAmount
    referrals {
      customerId status firstName lastName registrationDate
      requirements { type satisfied requiredValue nominalValue currency }
      referralReward { count nominalValue amount rewardType }
      playerReward { count nominalValue amount rewardType }
      playerRewardOptions {
        count nominalValue amount rewardType
        game { id name }
        wagerMultiplier freebetMinOdds freebetMaxOdds freespinProvider freespinProviderName
      }
    }
    referralUrl
  `,
})

/** The programme as a referred customer sees it. */
export const getReferral = defineQuery<EmptyInput, ReferralRecord | null>({
  name: 'getReferral',
  path: 'refProgram.getReferral',
  input: 'EmptyQueryRequest!',
  select: `
    customerId
    rewards {
      depositAmount
      rewardAmount {
        playerReward { count nominalValue amount rewardType }
        referralReward { count nominalValue amount rewardType }
      }
    }
    referralDetails {
      customerId status registrationDate
      requirements { type satisfied requiredValue currentValue nominalValue currency }
      referralReward { count nominalValue amount rewardType }
      playerReward { count nominalValue amount rewardType }
      playerRewardOptions {
        count nominalValue amount rewardType
        game { id name }
        wagerMultiplier freebetMinOdds freespinProvider freespinProviderName
      }
      bonusClosed bonusExpired triggerExpirationDate
    }
  `,
})

/** The rewards that a referral code brings. */
export const getRewards = defineQuery<{ referralCode: string }, ReferralCodeRewards | null>({
  name: 'getRewards',
  path: 'refProgram.getRewards',
  input: 'RewardsRequest!',
  select: `
    currency
    rewards {
      depositAmount
      rewardAmount {
        playerReward { count nominalValue amount rewardType }
        referralReward { count nominalValue amount rewardType }
      }
    }
    referralReward { count nominalValue amount rewardType }
    referralRequirements { type satisfied requiredValue currentValue nominalValue currency }
  `,
})

/** Joins the referral programme. */
export const doConfirmations = defineMutation<NoInput, { confirmed: boolean | null }>({
  name: 'doConfirmations',
  path: 'refProgram.confirmations',
  input: 'EmptyMutationRequest',
  select: 'confirmed',
  sendOnce: false,
})

/** Chooses the reward for a referral and answers the programme anew. */
export const doRewarding = defineMutation<ReferralRewardInput, ReferralRewardResult>({
  name: 'doRewarding',
  path: 'refProgram.reward',
  input: 'RewardRequest!',
  select: `
    available confirmed
    playerRequirements { type satisfied requiredValue currency }
    rewardOptions {
      rewardTriggerType freespinValue freebetValue
      rewards {
        depositAmount
        rewardAmount {
          playerReward { count nominalValue amount rewardType }
          referralReward { count nominalValue amount rewardType }
        }
      }
    }
    totalRewardAmount referralsCount
    referrals {
      customerId status firstName lastName registrationDate
      requirements { type satisfied requiredValue currency }
      referralReward { count nominalValue amount rewardType }
      playerReward { count nominalValue amount rewardType }
      playerRewardOptions {
        count nominalValue amount rewardType
        game { id name }
        wagerMultiplier freebetMinOdds freespinProvider freespinProviderName
      }
    }
  `,
  sendOnce: true,
})
