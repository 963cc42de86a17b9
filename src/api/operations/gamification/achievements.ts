import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import {
  achievementBaseFields,
  achievementRewardBaseFields,
  achievementRewardExtraFields,
} from '@/api/fragments/achievements'
import { avatarFields, tovuImageFields } from '@/api/fragments/common'
import type {
  AchievementDetails,
  AchievementsProfile,
  AchievementsResult,
  AvatarsAndBackgrounds,
  PublicIdInput,
} from '@/api/types/gamification/achievements'
import type { Acknowledgement, AvatarFields, Sparse } from '@/api/types/common'

/** Whether achievements are open to the customer. */
export const getAchievementsAvailability = defineQuery<EmptyInput, Sparse<{ available: boolean }>>({
  name: 'getAchievementsAvailability',
  path: 'achievements.getAvailability',
  input: 'EmptyQueryRequest!',
  select: 'anchorIgnore available',
})

/** One page of achievements, with their categories. */
export const getAchievements = defineQuery<PublicIdInput, AchievementsResult>({
  name: 'getAchievements',
  path: 'achievements.getAchievements',
  input: 'AchievementsRequest!',
  select: `
    anchorIgnore
    items {
      anchorIgnore id
      progress { expected actual unitKey unitName }
      category
      rewards { id type status }
      name description descriptionTitle
      image { ...TovuImageFields }
      satisfied viewed best satisfiedAt hasAvailableRewards archivedAt
    }
    categories { name key order }
    next { limit offset total }
  `,
  fragments: [tovuImageFields],
})

/** The totals and avatar of an achievements profile. */
export const getAchievementsProfile = defineQuery<PublicIdInput, AchievementsProfile | null>({
  name: 'getAchievementsProfile',
  path: 'achievements.getProfile',
  input: 'AchievementProfileRequest!',
  select: `
    anchorIgnore unlocked totalAchievements biggestWin totalWinnings currency nickname sharingUrl isHiddenNickname
    avatar { ...AvatarFields }
  `,
  fragments: [avatarFields],
})

/** The avatars and backgrounds to choose from, locked ones included. */
export const getAchievementsAvatarsAndBackgrounds = defineQuery<NoInput, Sparse<AvatarsAndBackgrounds>>({
  name: 'getAchievementsAvatarsAndBackgrounds',
  path: 'achievements.getAvatarsAndBackgrounds',
  input: 'EmptyQueryRequest',
  select: `
    anchorIgnore
    avatars {
      id name
      image { src x1 x2 x3 x1webp x2webp x3webp }
      background condition conditionTitle achievementId status
    }
    backgrounds {
      id name
      image { src x1 x2 x3 x1webp x2webp x3webp }
      background condition conditionTitle achievementId status
    }
  `,
})

/** Changes the customer's avatar and its background. */
export const doAchievementModifyAvatar = defineMutation<
  { avatarId: number; backgroundId: number },
  Pick<AvatarFields, 'image' | 'background'>
>({
  name: 'doAchievementModifyAvatar',
  path: 'achievements.modifyAvatar',
  input: 'ModifyAvatarRequest!',
  select: 'anchorIgnore image { src x1 x2 x3 x1webp x2webp x3webp } background',
  sendOnce: false,
})

/** Marks an achievement as seen. */
export const doAchievementMarkAsViewed = defineMutation<{ id: number }, Acknowledgement>({
  name: 'doAchievementMarkAsViewed',
  path: 'achievements.markAsViewed',
  input: 'MarkAchievementAsViewedRequest!',
  select: 'anchorIgnore result',
  sendOnce: false,
})

/** One achievement with its rewards: the customer's own, or one of a public profile. */
export const getAchievement = defineQuery<PublicIdInput & { id: number }, AchievementDetails | null>({
  name: 'getAchievement',
  path: 'achievements.getAchievement',
  input: 'AchievementRequest!',
  select: '...AchievementBaseFields rewards { ...AchievementRewardBaseFields ...AchievementRewardExtraFields }',
  fragments: [achievementBaseFields, achievementRewardBaseFields, achievementRewardExtraFields],
})

/** Claims a reward and answers the achievement as it stands afterwards. */
export const doAchievementReward = defineMutation<{ id: number }, AchievementDetails>({
  name: 'doAchievementReward',
  path: 'achievements.reward',
  input: 'AchievementRewardRequest!',
  select: '...AchievementBaseFields rewards { ...AchievementRewardBaseFields }',
  fragments: [achievementBaseFields, achievementRewardBaseFields],
  sendOnce: true,
})
