/*
 * Selects the notifications that reach the customer, with one fragment for each type.
 * FrontNotificationFields holds the identity and the read state, and the other fragments do not
 * repeat these, so a query that needs both has to select both. Three types wrap their data in
 * `payload`, each with other contents, while the rest keep it at the top level. The type of a
 * notification must therefore be known before its data is read.
 */
import type { Fragment } from '@/api/documents/buildDocument'
import { tovuImageFields } from './common'

/**
 * The only fragment here that selects the notification's own `id` and `timestamp`, which a reader
 * needs to tell two equal messages apart.
 */
export const frontNotificationFields: Fragment = {
  name: 'FrontNotificationFields',
  on: 'FrontNotification',
  select: 'id timestamp type isClicked isDelivered isRead delay restrictedRoutes',
}

/**
 * `stackId` is also selected for loyalty notifications, so code that handles stacks can read it
 * from either type.
 */
export const alcrNotificationFields: Fragment = {
  name: 'AlcrNotificationFields',
  on: 'AlcrNotification',
  select: `
    title message ctaButtonLink ctaButtonText imageUrl displayType iconName buttonAction removeAt stackId snackbarType
    isAutoCloseEnabled autoClosePeriod
  `,
}

export const appBonusCreatedNotificationFields: Fragment = {
  name: 'AppBonusCreatedNotificationFields',
  on: 'AppBonusCreatedNotification',
  select: `
    payload {
      actionId actionUrl categoryId title lbType triggerSource
      cbcGameDetails { gameId gameName gameIds provider }
    }
  `,
}

export const bonusActivationNotificationFields: Fragment = {
  name: 'BonusActivationNotificationFields',
  on: 'BonusActivationNotification',
  select: 'amount depositAmount depositTransferAmount currency actionUrl categoryId',
}

export const cryptoDepositStatusNotificationFields: Fragment = {
  name: 'CryptoDepositStatusNotificationFields',
  on: 'CryptoDepositStatusNotification',
  select: 'amountStr currency initialTimestamp delay',
}

/**
 * `amount` is the field here, whereas a crypto deposit brings `amountStr`. Code that serves both
 * has to look for either.
 */
export const depositNotificationFields: Fragment = {
  name: 'DepositNotificationFields',
  on: 'DepositNotification',
  select: 'amount currency date delay',
}

export const fomoBonusCreatedFields: Fragment = {
  name: 'FomoBonusCreatedFields',
  on: 'FomoBonusCreated',
  select: `
    message bonusCampaignName bonusCampaignDomain bonusCampaignId bonusId categoryId actionUrl terms availableBefore
    availableBeforeStr
  `,
}

/**
 * The alias makes the campaign name arrive as `bonusCampaignNameHybrid`; there is no
 * `bonusCampaignName` in the answer for this type. FomoBonusCreated keeps the plain key, so the
 * two stay apart when one query spreads both fragments.
 */
export const hybridWagerAvailableNotificationFields: Fragment = {
  name: 'HybridWagerAvailableNotificationFields',
  on: 'HybridWagerAvailableNotification',
  select: `
    bonusCampaignNameHybrid: bonusCampaignName bonusCampaignDomain bonusCampaignId categoryId actionUrl terms
    bonusAmount creditedToMainBalance creditedToBonusBalance
  `,
}

/**
 * The group's view has one `image` with two backgrounds, while the level's view has a separate
 * picture for the dark and the light theme.
 */
export const loyaltyProgramCustomerNotificationFields: Fragment = {
  name: 'LoyaltyProgramCustomerNotificationFields',
  on: 'LoyaltyProgramCustomerNotification',
  select: `
    stackId
    payload {
      eventType createdAt levelName
      benefits { name order displayAsNotAvailable valueType value currency }
      levelGroupViewSettings { image { ...TovuImageFields } darkBackground lightBackground }
      levelViewSettings { darkImageData { ...TovuImageFields } lightImageData { ...TovuImageFields } }
    }
  `,
  fragments: [tovuImageFields],
}

/**
 * Fits only where the schema's type is ProgramReward, as GraphQL rejects a spread on an object
 * type that can never match.
 */
export const refProgramRewardFields: Fragment = {
  name: 'RefProgramRewardFields',
  on: 'ProgramReward',
  select: 'count nominalValue amount rewardType',
}

/**
 * `type` is outside the branches and comes with each payload; the other fields depend on the
 * payload's actual type. `reward` occurs in three branches with the same four fields, so it reads
 * alike in all of them. `playerReward` and the last branch write those fields out instead of
 * spreading RefProgramRewardFields, so a field added to that fragment does not reach them.
 */
export const refProgramNotificationFields: Fragment = {
  name: 'RefProgramNotificationFields',
  on: 'RefProgramNotification',
  select: `
    payload {
      type
      ... on ProgramAvailable { programId referrerId }
      ... on BonusEligibilityRules {
        currency
        rewards {
          depositAmount
          rewardAmount {
            playerReward { count nominalValue amount rewardType }
            referralReward { ...RefProgramRewardFields }
          }
        }
        referralRequirements { type satisfied requiredValue currentValue nominalValue currency }
      }
      ... on ReferralRewardAssigned { referrerId referralId programId reward { ...RefProgramRewardFields } }
      ... on ReferrerRewardAssigned { referrerId programId reward { ...RefProgramRewardFields } }
      ... on ReferralRewardAssignedReferrerNotification { programId reward { count nominalValue amount rewardType } }
    }
  `,
  fragments: [refProgramRewardFields],
}

export const videoNotificationFields: Fragment = {
  name: 'VideoNotificationFields',
  on: 'VideoVerificationNotification',
  select: 'status message',
}
