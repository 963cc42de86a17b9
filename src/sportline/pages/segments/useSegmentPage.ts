/*
 * Drives a segment page from setup to leaving: it builds the custom tabs, holds background updates
 * back during the first load, moves off empty tabs and fades between tabs. The store's selected
 * filter says which tab is chosen, while a local transition id can override what is on screen, so
 * the two may differ during a fade. Updates go on once no first load is running and off again at
 * deactivation. Call it during component setup, because it reads a template ref and registers
 * watchers and hooks.
 */
import { computed, type MaybeRefOrGetter, nextTick, ref, toValue, useTemplateRef } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useAppRouter } from '@/routing/useAppRouter'
import { useKeepAlive } from '@/routing/useKeepAlive'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { PersistLocationKey } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useProvideListAnalytics } from '@/sportline/pages/blocks/useProvideListAnalytics'
import type { FilterTransitionRef } from '@/sportline/pages/filters/useFilterTransition'
import { useProvideIsExpandedSportlineBlock } from '@/sportline/presentation/expandable/useProvideIsExpandedSportlineBlock'
import { createCustomGroup, type SegmentGroup } from './segmentGroups'
import { type SegmentStore, useSegmentFirstLoadStore } from './useSegmentFirstLoadStore'
import { useSegmentPageResetFiltersHooks } from './useSegmentPageResetFiltersHooks'

export interface FilterChange {
  group: Pick<SegmentGroup, 'isActive'>
  to: RouteLocationRaw
}

interface SegmentPageOptions {
  routeName: string
  persistKey: PersistLocationKey
  store: SegmentStore & { selectedFilter: string; isFavoritesTabAvailable: boolean }
  /** The live list and the tabs are held. */
  hasLists: MaybeRefOrGetter<boolean>
  /** The first tab has something to list. */
  hasEvents: MaybeRefOrGetter<boolean>
  hasStreams: MaybeRefOrGetter<boolean>
  /** One for each sport or discipline. */
  entityGroups: MaybeRefOrGetter<readonly SegmentGroup[]>
}

/** The life of the live and the cyber-sport page. The page marks its `SegmentPageLayout` `ref="layout"`. */
export function useSegmentPage({ routeName, persistKey, store, hasLists, ...content }: SegmentPageOptions) {
  const router = useAppRouter()
  const settings = useSportlineSettingsStore()
  const firstLoad = useSegmentFirstLoadStore()
  const layout = useTemplateRef<{ transition: FilterTransitionRef | null }>('layout')
  const transition = computed(() => layout.value?.transition)
  const isLoading = computed(() => firstLoad.isLoading(routeName))

  // Rebuilt when the selected filter or an availability flag changes, so active and empty states
  // stay in step with the store. Favourites take their flag from the store, the other two from the
  // page's content options.
  const customGroups = computed(() => {
    const create = (filter: Parameters<typeof createCustomGroup>[0], hasEvents: boolean) =>
      createCustomGroup(filter, { selectedFilter: store.selectedFilter, isEmpty: !hasEvents })
    return {
      allGroup: create(CustomFilter.AllEvents, toValue(content.hasEvents)),
      favoriteGroup: create(CustomFilter.Favorites, store.isFavoritesTabAvailable),
      streamGroup: create(CustomFilter.Stream, toValue(content.hasStreams)),
    }
  })
  // Evaluated anew on each call. The reset hook calls it inside a watched getter, which is how
  // changes in either kind of group reach the redirect check.
  const groups = () => [...Object.values(customGroups.value), ...toValue(content.entityGroups)]

  useKeepAlive()
  useProvideListAnalytics(BetAddLabel.LIVE_PAGE)
  useProvideIsExpandedSportlineBlock({ defaultValueRef: true })

  // Switching the polls on during the first load would ask for the same lists again.
  watchWhenActive(isLoading, (isBusy) => isBusy || store.setBackgroundUpdateEnabled(true), { immediate: true })
  // A kept-alive page is deactivated, not unmounted, when the visitor leaves it, so its polls
  // would otherwise run on behind other pages.
  onComponentDeactivated(() => store.setBackgroundUpdateEnabled(false))

  const { redirectToDefault } = useSegmentPageResetFiltersHooks({
    routeName,
    persistKey,
    // Both conditions matter: lists may already be held while a load is still running, and a tab
    // must not be judged empty before that load ends.
    isReady: () => toValue(hasLists) && !isLoading.value,
    selectedFilter: () => store.selectedFilter,
    groups,
  })

  /** Holds a tab on screen while it fades. */
  const transitionId = ref<string | null>(null)

  async function changeFilter({ group, to }: FilterChange): Promise<void> {
    // A click on the active tab, or one made during a fade, is dropped, so the held id is not
    // overwritten halfway.
    if (group.isActive || transition.value?.isActive()) return
    if (settings.isFilterTransitionFadeEffectEnabled) {
      // Has to be read before the push, since afterwards the active group is the new one. Leaving
      // tab A for tab B thus keeps shownFilter at A's id.
      transitionId.value = groups().find(({ isActive }) => isActive)?.transitionId ?? null
      transition.value?.enable()
    }
    await router.push(to)
    await nextTick()
    // A fade that is under way reports its own end through onChangeId. If none has started, for
    // example because the navigation was refused, the hold is released here; otherwise shownFilter
    // would stay on the old id.
    if (transition.value?.isActive()) return
    transitionId.value = null
    transition.value?.disable()
  }

  return {
    isLoading,
    /** The filter value whose content is on screen. */
    shownFilter: computed(() => transitionId.value ?? store.selectedFilter),
    customGroups,
    layoutProps: computed(() => ({
      hasLists: toValue(hasLists),
      isLoading: isLoading.value,
      onChangeId: (id: string | null) => void (transitionId.value = id),
      // Goes through the shared load, which hands back a running promise, so repeated clicks do
      // not start a second load.
      onRetry: () => firstLoad.load(routeName, store),
    })),
    changeFilter,
    redirectToDefault,
  }
}
