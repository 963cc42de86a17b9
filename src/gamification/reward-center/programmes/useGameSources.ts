/*
 * Describes the reward programmes for achievements, referrals, the fortune wheel, the advent
 * calendar and the Smartico widget. Opening the reward centre loads only achievements and
 * referrals through here; the other three rest on what their stores and the widget's composable
 * already hold. Each `describe` reads that state anew, so a card can gain its figure after the
 * opening has finished.
 */
import { RewardCenterId } from '@/api/enums/loyalty'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { useAdventAvailabilityStore } from '@/gamification/games/advent/entry/useAdventAvailabilityStore'
import { getAdventMapProgress } from '@/gamification/games/advent/store/dayStates'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { useFortuneWheelV2Store } from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useSmarticoWidget } from '@/gamification/smartico/useSmarticoWidget'
import { noop } from '@/kernel/values/functions'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { calculateProgress, type RewardSources } from './rewardProgramme'

/** Achievements, friends, the wheel, the calendar and the outside widget. */
export function useGameSources(): RewardSources {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const achievements = useAchievementsStore()
  const referral = useReferralProgramStore()
  const wheel = useFortuneWheelV2Store()
  const advent = useAdventStore()
  const adventAvailability = useAdventAvailabilityStore()
  const { isEntryPointVisible } = useSmarticoWidget()

  // The order of the checks matters: an ended festival is at 100 per cent even if its packs were
  // never loaded, and without packs there is no day to count. On day 6 of 24 the label ends in
  // 6/24 and the progress is 25.
  function describeFestival() {
    if (advent.isFestivalEnded) return { value: $t('RC_ADVENT_CALENDAR_FINISHED_LABEL'), progressValue: 100 }
    if (!advent.isPacksLoaded) return { progressValue: 0 }
    const { todayDay, totalDays } = getAdventMapProgress(advent.allPacks)
    return {
      value: `${$t('RC_ADVENT_CALENDAR_DAY_LABEL')} ${todayDay}/${totalDays}`,
      progressValue: calculateProgress(todayDay, totalDays),
    }
  }

  return {
    [RewardCenterId.ACHIEVEMENTS]: {
      // Availability comes first because it decides whether the profile is asked for at all. Only
      // that first request is awaited: its failure rejects this load, a failure of the profile
      // does not.
      async load() {
        if (!siteConfig.isAchievementEnabled) return
        await achievements.fetchAvailability()
        // The card can show before its figure. The store reports a failure.
        if (achievements.isAvailable) void achievements.fetchProfileData().catch(noop)
      },
      describe() {
        const { unlocked, totalAchievements } = achievements.profile ?? {}
        // The two flags differ on purpose of the about page: it tells of achievements wherever the
        // site has them on, while the card also needs them to be available to this customer.
        return {
          isOffered: achievements.isAvailable,
          isExplained: !!siteConfig.isAchievementEnabled,
          value: achievements.profile ? formatAchievementValue(unlocked, totalAchievements) : undefined,
          navigationRouteName: RouteName.ACHIEVEMENTS,
        }
      },
    },

    [RewardCenterId.REFERRAL_PROGRAM]: {
      load: referral.getAvailability,
      // Both the site's switch and the loaded availability have to say yes. Without an answer the
      // programme is not offered, so the fallback of 0 then appears on no active card.
      describe: () => ({
        isOffered: !!siteConfig.isProfileReferralProgramEnabled && !!referral.availability?.available,
        value: referral.availability?.referralCount ?? 0,
        navigationRouteName: RouteName.REFERRAL_PROGRAM,
      }),
    },

    [RewardCenterId.WHEEL_OF_FORTUNE]: {
      describe() {
        // The figure and the countdown exclude each other: a set `nextRoundStartAt` hides the
        // spins. Without it 3 spins give 3, while 0 spins become undefined through `||`, so no 0
        // is shown.
        const { spinCount, nextRoundStartAt } = wheel.round ?? {}
        return {
          isOffered: !!siteConfig.isFortuneWheelEnabled && wheel.isFortuneWheelAvailable,
          value: (!nextRoundStartAt && spinCount) || undefined,
          navigationRouteName: RouteName.WHEEL_OF_FORTUNE,
          timestampWheel: nextRoundStartAt ?? undefined,
        }
      },
    },

    [RewardCenterId.ADVENT_CALENDAR]: {
      // `describeFestival` returns only `value` and `progressValue`, so spreading it last replaces
      // neither the offer nor the route.
      describe: () => ({
        isOffered: adventAvailability.isAdventCalendarAvailable && !advent.isFestivalUnavailable,
        navigationRouteName: RouteName.BONUS_CALENDAR,
        ...describeFestival(),
      }),
    },

    [RewardCenterId.SMARTICO]: { describe: () => ({ isOffered: isEntryPointVisible.value }) },
  }
}

/**
 * 3 of 20 gives "3/20", a missing `unlocked` with a total of 20 gives "0/20", and a total of 0 or
 * null gives the number 0. A missing profile is dealt with by the caller, which shows no figure
 * then.
 */
function formatAchievementValue(unlocked?: number | null, total?: number | null): string | number {
  return total ? `${unlocked || 0}/${total}` : 0
}
