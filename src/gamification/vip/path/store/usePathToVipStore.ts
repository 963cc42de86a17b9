/*
 * Holds the customer's level, points and level groups, along with the campaigns and the access
 * flag of the loyalty programme. Three loads fill it, and socket events write newer points and a
 * newer level into the data of the level load, from which the getters for levels, groups and
 * points are computed. A login or a logout sets the loads off again. The level and the access are
 * loaded only while the club is enabled, the campaigns only for a logged-in customer.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { LoyaltyCustomerLevelType } from '@/api/enums/accountEvents'
import type { VipLevelId } from '@/api/types/gamification/pathToVip'
import type { SubscriptionData } from '@/api/types/subscriptions'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isNumberFinite } from '@/kernel/guards/guards'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { getUuid } from '@/kernel/values/identifiers'
import { setterOf } from '@/kernel/values/setterOf'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { type SubscriptionHandle, useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { useTheme } from '@/stores/theme/useTheme'
import { getFormattedPoints } from './getFormattedPoints'
import {
  getCustomerLevelV2Request,
  getLoyaltyProgramAccessRequest,
  getLoyaltyProgramCampaignsRequest,
} from './pathToVipRequests'
import { getFormattedLevelGroups, getFormattedLevelSettings, isSameId } from './themedLevels'

const POLLING_INTERVAL = 5000

/**
 * `onLevelEvent` ignores a message of any other type.
 */
const wsTypes: readonly LoyaltyCustomerLevelType[] = [
  LoyaltyCustomerLevelType.DEFAULT_LEVEL_INIT,
  LoyaltyCustomerLevelType.BALANCE_CHANGE,
  LoyaltyCustomerLevelType.CUSTOMER_LEVEL_UPGRADE,
  LoyaltyCustomerLevelType.CUSTOMER_LEVEL_RECALCULATE,
]

/** The ladder of levels, and the visitor's place on it. No load rejects. */
export const usePathToVipStore = defineStore('path-to-vip', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()

  const level = useCustomerLoad(getCustomerLevelV2Request, { initial: null })
  const access = useCustomerLoad(getLoyaltyProgramAccessRequest)
  const campaigns = useCustomerLoad(getLoyaltyProgramCampaignsRequest, { initial: null })
  const isPathToVipOnboardingShownLocal = ref(false)
  // Records what events change, so that `loadLevel` can keep it through an answer that was asked
  // for earlier.
  const { change, keepThrough, forget } = createChangeLog()
  let subscription: SubscriptionHandle | undefined

  // An empty object while there is no level, so the getters can read its fields without a check
  // and fall back to null, 0 or empty text.
  const standing = computed(() => level.data.value ?? {})
  const pathToVipClubIsEnabled = computed(() => !!siteConfig.pathToVipClubIsEnabled)
  const programEnabled = computed(() => standing.value.programEnabled ?? null)
  const currentPoints = computed(() => standing.value.currentPoints || 0)

  // Apart from `standing`, so that new points do not redraw the ladder.
  const sentGroups = computed(() => standing.value.levelGroups)
  const sentLevels = computed(() => standing.value.levelSettings)
  // An event copies `standing` but keeps the same `levelGroups` array, so `sentGroups` does not
  // change and this list is not rebuilt. A new answer or a change of theme does rebuild it.
  const levelGroups = computed(() =>
    sentGroups.value ? getFormattedLevelGroups(sentGroups.value, useTheme().isDark.value) : null,
  )
  const levelSettings = computed(() =>
    sentLevels.value ? getFormattedLevelSettings(sentLevels.value, useTheme().isDark.value) : null,
  )

  // Null when the ladder is not loaded or no level has the id, as for the next level of a customer
  // at the top.
  const findLevel = (id?: VipLevelId | null) => levelSettings.value?.find((each) => isSameId(each.id, id)) ?? null
  const getLevelGroupById = (id?: VipLevelId | null) => levelGroups.value?.find((each) => isSameId(each.id, id)) ?? null
  const current = computed(() => findLevel(standing.value.currentLevelId))
  const next = computed(() => findLevel(standing.value.nextLevelId))
  const currentGroup = computed(() => getLevelGroupById(standing.value.currentLevelGroupId))

  // Place of the current group, counted from 1, over the number of groups: the second of four
  // gives `2/4`. `indexOf` compares by identity, which works because `currentGroup` is taken from
  // this same array. Without groups or a current group the text is empty.
  const levelGroupsStep = computed(() => {
    const groups = levelGroups.value
    return groups && currentGroup.value ? `${groups.indexOf(currentGroup.value) + 1}/${groups.length}` : ''
  })

  // One message for three loads: a failure of the level goes before one of the access, and that
  // before one of the campaigns.
  const error = computed(() => {
    const failure = level.error.value ?? access.error.value ?? campaigns.error.value
    return failure ? toAbstractError(failure).message : null
  })

  // All level loads pass through here, so the check of the club and the protection of newer points
  // hold for each. `requestId` is handed on to the request, where it rules out an answer asked for
  // earlier; an event needs that, since such an answer may still describe the old level.
  async function loadLevel(silent: boolean, requestId?: string): Promise<void> {
    if (!pathToVipClubIsEnabled.value) return
    // The points of an event are newer than those of an answer that was on its way.
    await keepThrough(silent ? repeatLoad(level, silent, requestId) : level.refresh(silent, requestId))
  }

  const fetchCustomerLevelV2 = (silent = false) => loadLevel(silent)

  /** For a menu or a picture that only decorates with the level. */
  async function fetchLevelIfMissing(): Promise<void> {
    // A level that is loaded or on its way is not asked for again, so several components may call
    // this freely.
    if (level.status.value === 'idle' || level.status.value === 'failed') await fetchCustomerLevelV2(true)
  }

  async function fetchGetLoyaltyProgramAccess(): Promise<void> {
    if (pathToVipClubIsEnabled.value) await access.refresh()
  }

  async function fetchGetLoyaltyProgramCampaigns(): Promise<void> {
    if (isLoggedIn.value) await campaigns.refresh()
  }

  async function onLevelEvent({ onLoyaltyCustomerLevel: event }: SubscriptionData<'onLoyaltyCustomerLevel'>) {
    if (!event || !wsTypes.includes(event.type) || !isLoggedIn.value) return
    // Compared before `change` runs, because that overwrites the level in `standing`. The ids 3
    // and '3' count as the same, so a mere difference of type sets off no load.
    const hasMoved = !isSameId(event.currentLevelId, standing.value.currentLevelId)
    // The spread keeps the ladder, the group and the next level until a load replaces them. Points
    // that are missing or not finite become 0, and a missing distance becomes null; the earlier
    // values are not kept, as they belong to the state before the event.
    change(() => {
      level.data.value = {
        ...standing.value,
        currentLevelId: event.currentLevelId,
        currentPoints: isNumberFinite(event.currentPoints) ? event.currentPoints : 0,
        pointsUntilNextLevel: isNumberFinite(event.pointsUntilNextLevel) ? event.pointsUntilNextLevel : null,
      }
    })
    // The message names neither the new group nor the level after this one.
    if (hasMoved) await loadLevel(true, getUuid())
  }

  async function subscribeOnLoyaltyCustomerLevel(): Promise<void> {
    if (!pathToVipClubIsEnabled.value) return
    // The check and the assignment happen with no await between them, so two calls at once still
    // share one subscription.
    subscription ??= useWebSockets().subscribeAuthorized({
      method: 'onLoyaltyCustomerLevel',
      onMessage: onLevelEvent,
      isEnabled: useWebSocketsConfig().isLoyaltyProgramEnabled,
      polling: { timeout: POLLING_INTERVAL, callback: fetchCustomerLevelV2 },
    })
  }

  // A guest's ladder must not pass for the customer's.
  onLogin(level.reset)
  // The recorded changes belong to the customer who leaves; if kept, they could be laid over the
  // level of the next one.
  onLogout(() => {
    forget()
    isPathToVipOnboardingShownLocal.value = false
  })
  // Runs on logout too, when the level is loaded for the guest and the campaigns are skipped. It
  // does not run when the store is created, so a store first used after the login has to be asked
  // for its level.
  watch(isLoggedIn, () =>
    Promise.all([fetchGetLoyaltyProgramAccess(), fetchCustomerLevelV2(), fetchGetLoyaltyProgramCampaigns()]),
  )

  // `programEnabled` arrives with the level, `programEnabledAccess` through a request of its own.
  // `isPathToVipEnabled` looks at the first and needs it to be exactly true, so it is false until
  // a level has loaded.
  return {
    pathToVipClubIsEnabled,
    programEnabled,
    programEnabledAccess: access.data,
    isPathToVipEnabled: computed(() => pathToVipClubIsEnabled.value && programEnabled.value === true),
    levelStatus: level.status,
    error,
    levelGroups,
    levelSettings,
    loyaltyProgramCampaigns: campaigns.data,
    campaignsStatus: campaigns.status,
    telegramChannelAvailable: computed(() => standing.value.telegramChannelAvailable ?? null),
    isPathToVipOnboardingShownLocal,

    currentLevelGroupId: computed(() => standing.value.currentLevelGroupId ?? null),
    currentLevelId: computed(() => standing.value.currentLevelId ?? null),
    currentPoints,
    pointsUntilNextLevel: computed(() => standing.value.pointsUntilNextLevel || null),
    fixedPoints: computed(() => getFormattedPoints(currentPoints.value)),
    fixedNextPoints: computed(() => next.value?.requiredPoints ?? undefined),
    levelGroupsStep,
    levelGroupsCurrentItem: currentGroup,
    levelSettingsCurrentItem: current,
    levelSettingsCurrentItemName: computed(() => current.value?.viewSettings.name ?? ''),
    levelSettingsCurrentItemImage: computed(() => current.value?.viewSettings.image),
    levelSettingsCurrentItemBenefits: computed(() => current.value?.benefits ?? []),
    levelSettingsCurrentItemRequiredPoints: computed(() => current.value?.requiredPoints ?? 0),
    levelSettingsNextItem: next,
    levelSettingsNextItemName: computed(() => next.value?.viewSettings.name ?? ''),
    levelSettingsNextItemImage: computed(() => next.value?.viewSettings.image),
    levelSettingsSecondPoints: computed(() => levelSettings.value?.[1]?.requiredPoints ?? 0),

    fetchCustomerLevelV2,
    fetchLevelIfMissing,
    fetchGetLoyaltyProgramAccess,
    fetchGetLoyaltyProgramCampaigns,
    subscribeOnLoyaltyCustomerLevel,
    getLevelGroupById,
    // Null while there are no levels, but an empty list for a group that has none.
    getLevelSettingsByGroupId: (id: VipLevelId) =>
      levelSettings.value?.filter(({ groupId }) => isSameId(groupId, id)) ?? null,
    setPathToVipOnboardingShownLocal: setterOf(isPathToVipOnboardingShownLocal),
  }
})
