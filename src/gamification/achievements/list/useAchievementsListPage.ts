/*
 * Turns the filter in the address into sections of achievement cards. With all categories chosen
 * there is one section; otherwise there is one for each chosen category that the store knows.
 * Opening the filter page and widening to all categories both go through the address, and a
 * watcher reads later changes of the address back into `filter`. Setup starts a load even when the
 * store already holds categories, and leaving resets the store's from-filter flag.
 */
import { computed, nextTick, onUnmounted, ref, shallowRef, watch } from 'vue'
import type { Achievement } from '@/api/types/gamification/achievements'
import { toOwnCard, useOpenAchievement } from '@/gamification/achievements/cards/achievementCards'
import { reportAction } from '@/gamification/achievements/store/achievementAnalytics'
import { AchievementStatus } from '@/gamification/achievements/store/achievementEnums'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { ALL, parseQueryParams, updateQueryParams } from './achievementsQuery'

export function useAchievementsListPage() {
  const { $t } = useI18n()
  const store = useAchievementsStore()
  const router = useAppRouter()
  const route = useAppRoute()
  const openAchievement = useOpenAchievement()

  const filter = shallowRef(parseQueryParams(route.query))
  const isLoading = ref(false)
  const keys = computed(() => store.categories?.map(({ key }) => key) ?? [])
  // Filtering the store's list, not the address's, gives the store's order and drops unknown keys:
  // a filter of `b, x, a` over categories `a, b` yields `a, b`.
  const sortedCategory = computed(
    () => store.categories?.filter(({ key }) => filter.value.category.includes(key)) ?? [],
  )
  // An address that names only unknown categories would leave no section, and so no way to the filter.
  const isAllSelected = computed(() => filter.value.category.includes(ALL) || sortedCategory.value.length === 0)

  const sections = computed(() => {
    const { status } = filter.value
    if (isAllSelected.value) {
      // An empty status list means no restriction, so it is widened to the full set of statuses.
      const achievements = store.getFilteredAchievements(
        keys.value,
        status.length > 0 ? status : Object.values(AchievementStatus),
      )
      return [
        { key: ALL, name: $t('TOVU_PROFILE_ACHIEVEMENTS_FILTERS_ALL_CATEGORIES'), achievements: achievements ?? [] },
      ]
    }
    const groups = store.getGroupedAchievements(filter.value.category, status)
    // A chosen category without matching achievements keeps its section, with an empty list.
    return sortedCategory.value.map(({ key, name }) => ({ key, name, achievements: groups.get(key) ?? [] }))
  })

  function toCard(achievement: Achievement) {
    const card = toOwnCard(achievement)
    // In category sections, a card whose time has come loses its date, and a card without one
    // counts as 0, which is past as well. The section of all categories keeps the date as it is.
    const isPast = !isAllSelected.value && (card.expirationDate ?? 0) <= ServerDate.now()
    return isPast ? { ...card, expirationDate: undefined } : card
  }

  function openFilter(): void {
    reportAction(EventActionGoogleAnalytics.FILTERS_SETTINGS_CLICK, 'Achievements categories', {
      click_text: 'Filters',
    })
    void router.replace({ name: RouteName.ACHIEVEMENTS_FILTER, query: updateQueryParams(filter.value) })
  }

  // Shows the loading state first, and waits a tick so that it renders before the sections change.
  // The flag is not cleared here: the load that setup starts right afterwards does that when it
  // settles, whether it succeeds or fails.
  async function expandAll(category: string[]): Promise<void> {
    isLoading.value = true
    await nextTick()
    const { status } = filter.value
    filter.value = { category, status }
    await router.replace({ name: RouteName.ACHIEVEMENTS_LIST, query: { category: category.join(','), status } })
  }

  /** The store has logged a failure, and `status` shows it. */
  const load = () =>
    store
      .fetchAchievements()
      .catch(noop)
      .finally(() => (isLoading.value = false))

  watch(
    () => route.query,
    (query) => {
      // The query also changes when the router leaves for another page, and that page's query must
      // not replace this filter.
      if (route.name === RouteName.ACHIEVEMENTS_LIST) filter.value = parseQueryParams(query)
    },
  )
  onUnmounted(() => store.setIsFromFilter(false))

  // Spells `ALL` out as the known keys, unless the customer has just come from the filter. While
  // the store holds no categories there is nothing to spell out, and `ALL` stays.
  if (filter.value.category[0] === ALL && !store.isFromFilter && keys.value.length > 0) void expandAll(keys.value)
  void load()

  return {
    status: computed((): LoadStatus => (isLoading.value ? 'loading' : store.listStatus)),
    sections,
    toCard,
    load,
    openFilter,
    // The second argument names the place of the click: the section of all categories, or the
    // achievement's own category.
    open: (achievement: Achievement) =>
      openAchievement(achievement, isAllSelected.value ? 'All categories' : achievement.category),
  }
}
