/*
 * Runs the details page of one achievement: it loads the copy that the address names, keeps it
 * fresh, and handles the condition button, reward claims and links. A change of id loads the copy,
 * while socket events and polling reload it through one function. That function counts its calls,
 * which lets a claim notice that newer data may have arrived while it waited. Whenever the copy
 * changes, a watcher signals the store and, on first sight of an achievement, decides whether to
 * mark it as viewed.
 */
import { computed, onBeforeUnmount, ref, watch } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { AchievementEventType } from '@/api/enums/accountEvents'
import type { AchievementReward } from '@/api/types/gamification/achievements'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { resolveRoute } from '@/routing/resolveRoute'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { findConditionAction, resolveSportLocation } from './conditionAction'
import { getStatusWord, reportDetails } from './detailsAnalytics'
import { useRouteAchievement } from './useRouteAchievement'

/**
 * Handed to the subscription as its polling timeout; the polling calls the same reload as an event
 * does.
 */
const POLLING_PERIOD = 20_000

export function useAchievementsDetailsRoutePage() {
  const { $t } = useI18n()
  const store = useAchievementsStore()
  const router = useAppRouter()
  const { navigateToGamePage } = useEgsNavigation()
  const { id, copy, goToSharePage } = useRouteAchievement()
  const achievement = copy.data
  const claimedRewardId = ref<number>()
  // Neither counter nor id is reactive, since nothing on the page shows them.
  let reloads = 0
  let openedId: number | undefined

  const conditionAction = computed(() => {
    const action = achievement.value && !achievement.value.satisfied && findConditionAction(achievement.value)
    // A satisfied achievement has no condition left to meet. A route that is not registered in
    // this app would lead nowhere, so it gets no button either.
    if (!action || !isRouteRegistered(action.route)) return undefined
    // A game or sport reference is enough by itself, because the press then navigates by the
    // reference and not by the action's parameters.
    const { game, sportReference } = achievement.value?.referenceLink ?? {}
    // A page of one league or event has no address without what names it, as when that is over.
    const hasTarget = game || sportReference || resolveRoute(router, { name: action.route, params: action.params })
    return hasTarget ? { ...action, label: $t(action.labelKey) } : undefined
  })

  function onTransitionRoute(): unknown {
    if (!achievement.value || !conditionAction.value) return undefined
    const { label, route, params } = conditionAction.value
    // The undefined is_new overrides the value that reportDetails would fill in.
    const fields = { click_text: label, status: getStatusWord(achievement.value), is_new: undefined }
    reportDetails(achievement.value, 'Unique achievement click', 'Achievements condition', fields)

    const { referenceLink, transitionRoute } = achievement.value
    // The order matters: a game goes first, then a missing sport reference falls back to the plain
    // route, and only what is left needs the sport resolver.
    if (referenceLink?.game) return navigateToGamePage(referenceLink.game)
    if (!referenceLink?.sportReference) return router.push({ name: route, params })
    const location = resolveSportLocation(
      transitionRoute,
      referenceLink.sportReference,
      useSportlineSettingsStore().sportFamilyMapping,
    )
    // A reference that does not suit the transition gives no location, and the page stays where it
    // is.
    return location && router.push(location)
  }

  async function doAchievementReward(reward: AchievementReward): Promise<void> {
    // One claim runs at a time: while an id is held here, pressing any reward does nothing.
    if (!achievement.value || claimedRewardId.value !== undefined) return
    reportDetails(achievement.value, 'Unique achievement click', 'Achievements rewards', {
      click_text: 'Claim',
      reward_type: reward.type,
    })

    // If the count is 2 here and an event makes it 3 during the wait, the answer may be older than
    // the reloaded copy. It is then not put in place, and the copy is refreshed.
    const reloadsBefore = reloads
    claimedRewardId.value = reward.id
    const claimed = await store.doAchievementReward(reward.id, achievement.value.id)
    // A socket event can overtake the answer, and a lost answer hides a claim that went through: then the server is asked.
    if (claimed && claimed.id === achievement.value?.id && reloads === reloadsBefore) copy.set(claimed)
    else if (achievement.value) await copy.refresh()
    claimedRewardId.value = undefined
  }

  function onClickGiftItemLink(location: RouteLocationRaw, text: string): void {
    if (!achievement.value) return
    // The link does not say which reward it belongs to, so the first reward whose description
    // contains the link's text is taken. When none does, the type is reported as an empty string.
    const type = achievement.value.rewards?.find(({ description }) => description?.includes(text))?.type
    const fields = { click_text: text, reward_type: type ?? '', status: getStatusWord(achievement.value) }
    reportDetails(achievement.value, 'Rewards link click', 'Achievements reward', fields)
    void router.push(location)
  }

  function reload() {
    // Counted before the load begins, so a claim that is waiting sees the reload even if it has
    // not finished.
    reloads += 1
    return repeatLoad(copy)
  }

  const subscription = useWebSockets().subscribeAuthorized({
    method: 'onAchievementEvent',
    isEnabled: true,
    onMessage({ onAchievementEvent }) {
      // A requested reward is the one event that does not reload; a message without an event type
      // does.
      if (onAchievementEvent?.eventType !== AchievementEventType.REWARD_REQUESTED) void reload()
    },
    // The event that ends a claim is not sent again, and the button would turn for ever.
    polling: { timeout: POLLING_PERIOD, callback: reload },
  })
  // The subscription is made by hand, so it has to be ended by hand, or events would go on
  // reloading a page that is gone.
  onBeforeUnmount(() => subscription.unsubscribe())

  // Immediate, so the same line does the first load and the loads after the address moves to
  // another achievement.
  watch(id, () => copy.load(), { immediate: true })
  watch(achievement, (shown) => {
    // A new Symbol equals no earlier value, so whatever watches the trigger sees a change each
    // time.
    store.rewardTrigger = Symbol()
    // Remembering the id limits the marking to the first time this achievement is shown. If 1
    // arrives unfinished and an event later brings it finished, the second pass stops here.
    if (!shown || shown.id === openedId) return
    openedId = shown.id
    // One that is unlocked while it is open stays new until the next visit.
    if (shown.satisfied) void store.doAchievementMarkAsViewed(shown.id)
  })

  return {
    achievement,
    status: copy.status,
    conditionAction,
    claimedRewardId,
    retry: copy.retry,
    onTransitionRoute,
    doAchievementReward,
    onClickGiftItemLink,
    goToSharePage,
  }
}
