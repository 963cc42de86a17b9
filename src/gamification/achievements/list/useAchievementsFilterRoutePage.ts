/*
 * Keeps two copies of the filter: `edited` changes with each tick, while `applied` is the one last
 * taken from or written to the address. Ticks are worked out against the store's categories, which
 * load here if the store has none yet. `apply` moves `edited` to `applied` and then puts it into
 * the address, so ticks alone leave the address as it is.
 */
import { xor } from 'lodash-es'
import { computed, onUnmounted, shallowRef } from 'vue'
import { reportAction } from '@/gamification/achievements/store/achievementAnalytics'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { arrayEquals } from '@/kernel/values/equality'
import { noop } from '@/kernel/values/functions'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { ALL, parseQueryParams, updateQueryParams } from './achievementsQuery'

export function useAchievementsFilterRoutePage() {
  const store = useAchievementsStore()
  const router = useAppRouter()

  const applied = shallowRef(parseQueryParams(useAppRoute().query))
  // Both refs start with the same object. The toggles put a new object in place rather than change
  // it, which keeps `applied` intact and lets the shallow ref notice.
  const edited = shallowRef(applied.value)
  let hasApplied = false

  const keys = computed(() => store.categories?.map(({ key }) => key) ?? [])
  // Without the length check, an empty selection would match the empty list of keys before the
  // categories have loaded.
  const isAllCategoriesSelected = computed(
    () => keys.value.length > 0 && arrayEquals(edited.value.category, keys.value),
  )
  const isApplyDisabled = computed(() => {
    const { category, status } = edited.value
    // At least one category is needed, whereas an empty status list may be applied.
    return (
      category.length === 0 ||
      (arrayEquals(category, applied.value.category) && arrayEquals(status, applied.value.status))
    )
  })

  function toggleCategory(key: string): void {
    const all = isAllCategoriesSelected.value ? [] : keys.value
    // `ALL` may come from the address. It gives way to the first single tick: `[ALL]` with key `a`
    // becomes `[a]`.
    const ticked = edited.value.category.filter((held) => held !== ALL)
    // With keys `a` and `b`, `ALL` turns `[a]` into `[a, b]`, and once more into `[]`. A single
    // key is added when absent and removed when present.
    edited.value = { ...edited.value, category: key === ALL ? all : xor(ticked, [key]) }
  }

  function toggleStatus(status: string): void {
    edited.value = { ...edited.value, status: xor(edited.value.status, [status]) }
  }

  function apply(): void {
    applied.value = edited.value
    hasApplied = true
    void router.replace({ name: RouteName.ACHIEVEMENTS_LIST, query: updateQueryParams(applied.value) })
  }

  /** The store has logged a failure, and its status shows it. */
  const load = () => store.fetchAchievements().catch(noop)

  if (!store.categories) void load()

  onUnmounted(() => {
    // Leaving without having applied reports nothing; otherwise the filter last applied is
    // reported, not later ticks.
    if (!hasApplied) return
    reportAction(EventActionGoogleAnalytics.FILTERS_SETTINGS_CLICK, 'Filter header prefix', {
      click_text: 'Close',
      status: applied.value.status.join(' | '),
      category: applied.value.category.join(' | '),
    })
  })

  return { edited, isAllCategoriesSelected, isApplyDisabled, toggleCategory, toggleStatus, apply, load }
}
