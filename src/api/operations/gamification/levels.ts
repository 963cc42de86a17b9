import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type {
  BenefitCustomerLevelResult,
  CollectRewardInput,
  CollectRewardResult,
  ConfirmParticipationResult,
} from '@/api/types/gamification/benefitProgram'
import type { CustomerLevelV2Result } from '@/api/types/gamification/pathToVip'

/** The customer's level, rewards and benefits in the benefit programme. */
export const getBenefitCustomerLevel = defineQuery<NoInput, BenefitCustomerLevelResult>({
  name: 'getBenefitCustomerLevel',
  path: 'levels.customerLevel',
  select: `
    programEnabled confirmed currentLevelId nextLevelId currentCashbackPercent nextPeriodCashbackPercent
    actualTurnover currency
    levelSettings {
      levelId progressStatus order expectedTurnover cashbackPercent
      viewSettings { image { ...TovuImageFields } levelName description }
      rewards { id type bonusAmount cashbackPercent rewardName state }
      subLevelProgress {
        currentReward { id type bonusAmount cashbackPercent rewardName state expectedTurnover }
        rewards { id type bonusAmount cashbackPercent rewardName state expectedTurnover }
      }
    }
    benefits { image { ...TovuImageFields } benefitName valueType availableForLevels { key value } }
  `,
  fragments: [tovuImageFields],
})

/** Joins the benefit programme. */
export const doConfirmParticipation = defineMutation<NoInput, ConfirmParticipationResult>({
  name: 'doConfirmParticipation',
  path: 'levels.confirmParticipation',
  select: 'confirmed',
  sendOnce: false,
})

/** Collects a reward of a benefit level. */
export const doCollectReward = defineMutation<CollectRewardInput, CollectRewardResult>({
  name: 'doCollectReward',
  path: 'levels.collectReward',
  input: 'CustomerLeveCollectRewardRequest!',
  select: `
    currentLevelId nextLevelId
    subLevelProgress {
      currentReward { id type bonusAmount cashbackPercent rewardName state }
      expectedTurnover
      rewards { id type bonusAmount cashbackPercent rewardName state }
    }
    levelSettings { levelId rewards { id state } }
  `,
  sendOnce: true,
})

/** The customer's place on the path to VIP, with all its levels and benefits. */
export const getCustomerLevelV2 = defineQuery<NoInput, CustomerLevelV2Result>({
  name: 'getCustomerLevelV2',
  path: 'levels.customerLevelV2',
  select: `
    anchorIgnore programEnabled currentLevelGroupId currentLevelId nextLevelId currentPoints pointsUntilNextLevel
    telegramChannelAvailable
    levelGroups {
      id order requiredPoints currentRankPosition maxRankPosition completed
      benefits { name order displayAsNotAvailable valueType value currency }
      viewSettings {
        name
        darkImageData { ...TovuImageFields }
        lightImageData { ...TovuImageFields }
        darkBackground lightBackground
      }
    }
    levelSettings {
      id groupId requiredPoints order
      viewSettings { darkImageData { ...TovuImageFields } lightImageData { ...TovuImageFields } name }
      benefits { name order displayAsNotAvailable valueType value currency }
    }
  `,
  fragments: [tovuImageFields],
})
