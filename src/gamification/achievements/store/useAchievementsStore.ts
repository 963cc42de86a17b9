/*
 * Holds the customer's achievements, profile data and avatars, and sends reward claims and avatar
 * choices. Reads go through four customer loads whose data and status are exposed. Their fetchers
 * either swallow a failure after logging it, or log it and rethrow so that the caller must handle
 * it. Availability comes first: loadProfileData asks for it, then uses it to choose between the
 * achievements profile and the plain customer data. Claims and avatar choices also carry a lookup
 * that can tell from the server's records whether a change went through.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { isExpectedApiError } from '@/api/errors/isExpectedApiError'
import { AchievementRewardStatus, AvatarStatus } from '@/api/enums/achievements'
import type { Achievement, AchievementDetails, AvatarChoice } from '@/api/types/gamification/achievements'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { sendAndFind } from '@/stores/press/sendAndFind'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import {
  doAchievementMarkAsViewedRequest,
  doAchievementRewardRequest,
  getAchievementRequest,
  getAchievementsAvailabilityRequest,
  getAchievementsProfileRequest,
  getAchievementsRequest,
  getAvatarsAndBackgroundsRequest,
  setAvatarsAndBackgroundsRequest,
} from './achievementRequests'
import { getAchievementStatus } from './achievementState'

/**
 * The declared undefined result lets a promise that was caught with this handler resolve to
 * nothing instead of to a made-up value.
 */
function logFailure(subject: string, error: unknown): undefined {
  // An expired session must still end the login.
  if (isExpectedApiError(error)) reportQuietly(error)
  else logger.error(`An error occurred while updating ${subject}`, error)
}

/**
 * The caller carries on after the failure and can learn of it only from the log or the load's
 * status.
 */
const swallow = (subject: string) => (error: unknown) => logFailure(subject, error)

/**
 * Logs like swallow, but the caller's await still rejects.
 */
const raise = (subject: string) => (error: unknown) => {
  logFailure(subject, error)
  throw error
}

/**
 * The status compared here is worked out by getAchievementStatus, so a filter must name those
 * statuses and not the raw reward ones.
 */
const hasStatus = (statuses: readonly string[]) => (achievement: Achievement) =>
  statuses.includes(getAchievementStatus(achievement))

/**
 * Either status shows that the claim reached the server, even if the reward itself has not been
 * handed over yet.
 */
const CLAIMED: readonly string[] = [AchievementRewardStatus.REQUESTED, AchievementRewardStatus.RECEIVED]

export const useAchievementsStore = defineStore('achievements', () => {
  const siteConfig = useSiteConfigStore()
  const auth = useAuthStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  // The fetchers below attach their own catch handlers, so all four loads are asked to reject.
  const availability = useCustomerLoad(getAchievementsAvailabilityRequest, { rejects: true })
  const profile = useCustomerLoad(() => getAchievementsProfileRequest(), { rejects: true })
  const list = useCustomerLoad(() => getAchievementsRequest(), { rejects: true })
  const avatars = useCustomerLoad(getAvatarsAndBackgroundsRequest, { rejects: true })
  /** The list page is being opened by the filter page's cross. */
  const isFromFilter = ref(false)
  // Shared by every call of setAvatarAndBackground, so that a newer choice can overtake an older
  // one.
  const looks = createLatestGuard()
  /** Replaced whenever the details page's achievement changes. */
  const rewardTrigger = shallowRef(Symbol())
  // The second function is the lookup for a claim without a clear answer. It yields the
  // achievement only if the reward is found there as claimed.
  const claim = usePress((rewardId: number, achievementId: number) =>
    sendAndFind(
      () => doAchievementRewardRequest(rewardId),
      async () => {
        const achievement = await getAchievementRequest(achievementId)
        // A missing achievement or reward leaves the status undefined, which matches nothing in
        // CLAIMED, so the claim counts as not found.
        const status = achievement?.rewards?.find(({ id }) => id === rewardId)?.status
        return CLAIMED.some((one) => one === status) ? achievement : undefined
      },
    ),
  )

  const achievements = computed(() => list.data.value?.items)
  // False also while the answer is still on its way. Read isAvailabilityAwaited to tell "no" from
  // "not known yet".
  const isAvailable = computed(() => !!siteConfig.isAchievementEnabled && !!availability.data.value?.available)
  // Idle counts as awaited because the load may not have been started yet. With the feature
  // switched off there is nothing to wait for.
  const isAvailabilityAwaited = computed(
    () => !!siteConfig.isAchievementEnabled && ['idle', 'loading'].includes(availability.status.value),
  )

  async function fetchAvailability(): Promise<void> {
    await availability.refresh().catch(swallow('achievements availability'))
  }

  async function fetchAvatarsAndBackgrounds({ dropHeld = false } = {}): Promise<void> {
    // With dropHeld the load empties what is held before asking again, while a refresh keeps it on
    // show meanwhile.
    await (dropHeld ? avatars.load() : avatars.refresh()).catch(swallow('achievements avatars and background'))
  }

  async function fetchProfileData(): Promise<void> {
    await profile.refresh().catch(raise('achievements profile data'))
  }

  async function fetchAchievements(): Promise<void> {
    await list.refresh().catch(raise('achievements'))
  }

  /**
   * The achievement as it stands after the claim; nothing when that failed, which the press has told the customer. With
   * the achievement's id, a lost answer can be looked up.
   */
  async function doAchievementReward(
    rewardId: number,
    achievementId = Number.NaN,
  ): Promise<AchievementDetails | undefined> {
    // The press may also end without an outcome, hence the optional access.
    const outcome = await claim.press(rewardId, achievementId)
    return outcome?.status === 'done' ? outcome.result : undefined
  }

  /** Loads whichever record carries the customer's avatar. */
  async function loadProfileData(): Promise<void> {
    if (!siteConfig.isAvatarsEnabled || !auth.isLoggedIn || auth.isTemporarySession) return
    // Must finish before the next line, which reads isAvailable. A failure is swallowed, and
    // without an earlier positive answer the customer data is loaded instead.
    if (siteConfig.isAchievementEnabled) await fetchAvailability()
    // The login is checked again because it may have ended during the wait above.
    if (auth.isLoggedIn) await (isAvailable.value ? fetchProfileData() : useUserStore().loadCustomerData())
  }

  /** Sends the choice, then reloads the records that show it. A logout ends it at any step. */
  async function setAvatarAndBackground(avatarId: number, backgroundId: number): Promise<void> {
    // Taken before sending, so that a later call can mark this one as overtaken while it is under
    // way.
    const isStillWanted = looks.start()
    const saving = sendAndCheck(
      (travel) => setAvatarsAndBackgroundsRequest(avatarId, backgroundId, { ...travel, isStillWanted }),
      async () => {
        const { avatars: avatarList, backgrounds } = await getAvatarsAndBackgroundsRequest()
        const isActive = (choices: readonly AvatarChoice[], chosenId: number) =>
          choices.some(({ id, status }) => id === chosenId && status === AvatarStatus.ACTIVE)
        // Both halves must be active. If the avatar was set but the background was not, the choice
        // does not count as saved.
        return isActive(avatarList, avatarId) && isActive(backgrounds, backgroundId)
      },
    )
    // A failure is passed on only while this choice is still the wanted one. Otherwise it is
    // dropped and the reloads below still run.
    const settling = saving.catch((error) => {
      if (isStillWanted()) throw error
    })
    // A successful save has no value of its own, so it is turned into true. An empty result then
    // means that the logout came first.
    const isSaved = await unlessLoggedOut(settling.then(() => true))
    if (!isSaved) return
    // Whatever becomes of the reloads, the choice is saved.
    await unlessLoggedOut(Promise.all([loadProfileData(), useUserStore().loadCustomerData()])).catch(reportQuietly)
  }

  // Gives an empty list before the first load, whereas getFilteredAchievements gives undefined.
  const getAchievementsByStatus = (statuses: readonly string[]) => achievements.value?.filter(hasStatus(statuses)) ?? []

  // An achievement without a category matches only the key ''. Unlike in the grouped variant,
  // empty keys or statuses match nothing here.
  const getFilteredAchievements = (keys: readonly string[], statuses: readonly string[]) =>
    achievements.value?.filter(hasStatus(statuses)).filter(({ category }) => keys.includes(category ?? ''))

  /** No statuses means any status, and no keys one group "all". */
  function getGroupedAchievements(keys: readonly string[], statuses: readonly string[]): Map<string, Achievement[]> {
    const matching = statuses.length > 0 ? getAchievementsByStatus(statuses) : (achievements.value ?? [])
    if (keys.length === 0) return new Map([['all', matching]])
    // Groups follow the order of the keys, and a key without matches keeps an empty list: keys a
    // and b with one achievement in a give a with one entry and b with none.
    return new Map(keys.map((key) => [key, matching.filter(({ category }) => category === key)]))
  }

  // The flag is plain state outside the customer loads, so it has to be reset by hand.
  onLogout(() => (isFromFilter.value = false))

  return {
    availability: availability.data,
    isAvailable,
    isAvailabilityAwaited,
    profile: profile.data,
    profileStatus: profile.status,
    avatarsAndBackgrounds: avatars.data,
    avatarsStatus: avatars.status,
    achievements,
    categories: computed(() => list.data.value?.categories),
    listStatus: list.status,
    isFromFilter,
    rewardTrigger,
    fetchAvailability,
    fetchAvatarsAndBackgrounds,
    fetchProfileData,
    fetchAchievements,
    fetchAchievementById: getAchievementRequest,
    isClaiming: computed(() => claim.isPending.value),
    doAchievementReward,
    // A failure is only logged, so callers need no handler of their own.
    doAchievementMarkAsViewed: (id: number) => doAchievementMarkAsViewedRequest(id).catch(swallow('achievement')),
    setAvatarAndBackground,
    loadProfileData,
    getAchievementsByStatus,
    getFilteredAchievements,
    getGroupedAchievements,
    setIsFromFilter: (value: boolean) => void (isFromFilter.value = value),
  }
})
