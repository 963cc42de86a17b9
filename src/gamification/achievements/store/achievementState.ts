/*
 * Derives what an achievement counts as from its raw fields: for the filter, for the card, for
 * analytics and for its rewards. `satisfied` is checked first for the first three, so an unlocked
 * achievement stays unlocked whatever its progress says.
 */
import { AchievementRewardStatus } from '@/api/enums/achievements'
import type { Achievement } from '@/api/types/gamification/achievements'
import { AchievementsCardStateEnum, AchievementsCardStateGTMEnum, AchievementStatus } from './achievementEnums'

/** Unlike a card's state, this counts progress without a target as progress. */
export function getAchievementStatus({ satisfied, progress }: Achievement): AchievementStatus {
  if (satisfied) return AchievementStatus.UNLOCKED
  return progress?.actual ? AchievementStatus.IN_PROGRESS : AchievementStatus.LOCKED
}

/**
 * Progress needs a target here: 5 without an expected number gives `DISABLE`, though the filter
 * lists it as in progress. A target of 0 counts as none.
 */
export function getAchievementState({ satisfied, progress }: Achievement): AchievementsCardStateEnum {
  if (satisfied) return AchievementsCardStateEnum.COMPLETE
  return progress?.expected && progress.actual ? AchievementsCardStateEnum.PROGRESS : AchievementsCardStateEnum.DISABLE
}

/**
 * Built on the card's state, so that reports name what the customer sees.
 */
export function getAchievementStateGTM(achievement: Achievement): AchievementsCardStateGTMEnum {
  if (achievement.satisfied) return AchievementsCardStateGTMEnum.UNLOCKED
  return getAchievementState(achievement) === AchievementsCardStateEnum.PROGRESS
    ? AchievementsCardStateGTMEnum.PROGRESS
    : AchievementsCardStateGTMEnum.LOCKED
}

/** In percent; it may pass 100. */
export function getAchievementProgress({ progress }: Achievement): number {
  // A missing or zero target gives 0 instead of a division by zero; 150 of 100 gives 150.
  return progress?.expected ? ((progress.actual ?? 0) / progress.expected) * 100 : 0
}

export const isNewAchievement = ({ satisfied, viewed }: Achievement): boolean => !!satisfied && !viewed

/**
 * Expired counts as finished, since nothing is left to claim. A missing status does not.
 */
export const isRewardFinished = ({ status }: { status?: string | null }): boolean =>
  status === AchievementRewardStatus.RECEIVED || status === AchievementRewardStatus.EXPIRED

/** Without rewards, being unlocked is all there is to finish. */
export function areRewardsFinished({ rewards, satisfied }: Achievement): boolean {
  return rewards?.length ? rewards.every(isRewardFinished) : !!satisfied
}
