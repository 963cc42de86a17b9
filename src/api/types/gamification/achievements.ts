import type { TransitionRoute } from '@/api/enums/achievements'
import type { EgsGame, PaginationCursor } from '@/api/types/casino/games'
import type { AvatarFields, Sparse, TovuImageFields } from '@/api/types/common'

export type SportReference = Sparse<
  Record<'event' | 'league' | 'region' | 'sport', { id: string | number; urlName: string }>
>

export interface AchievementReward extends Sparse<{
  /** An `AchievementRewardType`, or one that the client does not know. */
  type: string
  /** An `AchievementRewardStatus`. With any other the reward can be claimed. */
  status: string
  /** A CSS colour or gradient. */
  background: string
  /** HTML. */
  description: string
  descriptionTitle: string
  expirationDate: number
  image: TovuImageFields
}> {
  id: number
}

/** An achievement as the list sends it. */
export interface Achievement<Reward = Pick<AchievementReward, 'id' | 'type' | 'status'>> extends Sparse<{
  /** The condition, as HTML. */
  description: string
  descriptionTitle: string
  category: string
  image: TovuImageFields
  progress: Sparse<{ expected: number; actual: number; unitKey: string; unitName: string }>
  satisfied: boolean
  viewed: boolean
  best: boolean
  satisfiedAt: number
  hasAvailableRewards: boolean
  archivedAt: number
  rewards: Reward[]
}> {
  id: number
  name: string
}

export interface AchievementDetails
  extends
    Achievement<AchievementReward>,
    Sparse<{
      transitionRoute: TransitionRoute
      transitionParams: { key: string; value: string }[]
      referenceLink: Sparse<{ key: string; game: EgsGame; sportReference: SportReference }>
    }> {}

export interface AchievementCategory {
  key: string
  name: string
  order?: number | null
}

export type AchievementsResult = Sparse<{
  items: Achievement[]
  categories: AchievementCategory[]
  next: PaginationCursor
}>

export type AchievementsProfile = Sparse<{
  unlocked: number
  totalAchievements: number
  biggestWin: number
  totalWinnings: number
  currency: string
  nickname: string
  /** The base of public links. */
  sharingUrl: string
  isHiddenNickname: boolean
  avatar: AvatarFields
}>

/** An avatar or a background. */
export interface AvatarChoice extends Sparse<{
  name: string
  image: TovuImageFields
  background: string
  /** How to unlock it, as HTML. */
  condition: string
  conditionTitle: string
  achievementId: number
  /** An `AvatarStatus`. With any other it is unlocked and not in use. */
  status: string
}> {
  id: number
}

export interface AvatarsAndBackgrounds {
  avatars: AvatarChoice[]
  backgrounds: AvatarChoice[]
}

export interface PublicIdInput {
  /** Another customer's. Without it the request is about one's own. */
  publicId?: string
}
