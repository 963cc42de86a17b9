import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useAchievementsStore } from './useAchievementsStore'

/** For a screen that only shows the avatar, and can do with the one that is held. */
export function refreshAvatar(): void {
  useAchievementsStore().loadProfileData().catch(reportQuietly)
}
