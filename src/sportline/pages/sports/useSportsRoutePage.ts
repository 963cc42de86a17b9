/*
 * Drives the sports page: it builds the tabs, says whether there is anything to show, and turns a
 * chosen entry into a route change. Choosing an entry writes no selection to the store; it pushes
 * a link, and the entry in use is read back from the store. One shown flag, switched on activation
 * and deactivation, gates the redirect from a tab and the analytics, and also switches the store's
 * background updates. Two watchers work while the page is active: one takes over a date filter
 * handed across by another page, the other leaves an entry that is no longer open to the visitor.
 */
import { computed, nextTick, onBeforeMount, type Ref, ref, toRef, useTemplateRef } from 'vue'
import { onComponentActivated, onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useAppRouter } from '@/routing/useAppRouter'
import { useFavoritesEventsStore } from '@/sportline/data/favorites/events/useFavoritesEventsStore'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { CustomFilter, isOptionalFilterSportFamily } from '@/sportline/data/model/CustomFilter'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import { useSportlineNavigationStore } from '@/sportline/data/navigation/useSportlineNavigationStore'
import { isDifferentSportDateTimeFilter } from '@/sportline/pages/date-filter/dateTimeFilterTabs'
import type { FilterTransitionRef } from '@/sportline/pages/filters/useFilterTransition'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type TabsTransition, useCreateSportsListTab, useSportsPageCustomTabs } from './sportsListTabs'
import { useSportlineSportsStore } from './store/useSportlineSportsStore'
import { useSportlineZAnalytics } from '@/sportline/presentation/analytics/useSportlineZAnalytics'
import { useSportsRoutePageAnalytics } from './useSportsRoutePageAnalytics'

/** Leaving the page for one of these keeps the selected family. */
export const sportlinePrematchChildRoutes: readonly unknown[] = [
  RouteName.SPORTLINE_PREMATCH_EVENTS,
  RouteName.SPORTLINE_PREMATCH_TODAY,
  RouteName.SPORTLINE_TOP_LEAGUE,
  RouteName.SPORTLINE_LIVE_LEAGUE,
  RouteName.SPORT_REGION,
  RouteName.SPORT_LEAGUE,
  RouteName.SPORT_EVENT_DETAILS,
]

/** A sport sets both; a custom entry is only an id. */
export interface SportFilterValue {
  sportId?: string
  sportFamily?: string
}

interface SportsRoutePageOptions extends TabsTransition {
  listTransitionRef?: Readonly<Ref<FilterTransitionRef | null>>
  dateTimeFilter?: OptionalSource<SportDateTimeFilter>
}

/** Runs the sports page in either layout. One that has a sports filter marks it `ref="listFilter"`. */
export function useSportsRoutePage({ listTransitionRef, dateTimeFilter, ...transition }: SportsRoutePageOptions = {}) {
  const router = useAppRouter()
  const store = useSportlineSportsStore()
  const navigation = useSportlineNavigationStore()
  const favoriteEvents = useFavoritesEventsStore()
  const listFilterRef = useTemplateRef<{ slideToActive: (smooth?: boolean) => void }>('listFilter')

  const createTab = useCreateSportsListTab(transition)
  const { favoritesTab, zeroMarginEventsTab, hasFavoritesOptimistic, ...availability } =
    useSportsPageCustomTabs(transition)

  // Favourites come first, then zero margin, then the sports in store order. The null check has to
  // run before the second filter, which reads isShown from each tab.
  const fullTabsList = computed(() =>
    [favoritesTab.value, zeroMarginEventsTab.value, ...store.fullSportsList.map(({ sport }) => createTab(sport))]
      .filter((tab) => tab !== null)
      .filter(({ isShown }) => isShown),
  )
  // Needs a finished load, so a list that is still on its way does not count as empty. Favourites
  // or zero margin events are enough to keep the page from being empty when there are no sports.
  const isPageEmpty = computed(
    () =>
      store.isLoaded &&
      store.fullSportsList.length === 0 &&
      !hasFavoritesOptimistic.value &&
      store.isZeroMarginEventsListEmpty,
  )
  const isChildRoute = computed(() => sportlinePrematchChildRoutes.includes(router.currentRoute.value.name))

  // Starts false and is changed through setShown, so nothing that depends on it runs before the
  // first activation.
  const isPageShown = ref(false)
  const { sendResetFilterAnalytics } = useSportsRoutePageAnalytics({
    dateTimeFilter,
    fullTabsList,
    doCollectAnalytics: isPageShown,
  })

  function slideToActive(): void {
    if (store.isLoaded) listFilterRef.value?.slideToActive()
  }

  // Navigates to the entry and resolves once the push has settled. An empty value, as
  // redirectFromTab passes, gives a link without a urlName.
  async function onChangeSelectedSportFilter({ sportFamily, sportId }: SportFilterValue): Promise<void> {
    if (sportId === CustomFilter.ZeroMargin) useSportlineZAnalytics().zeroMarginTabClick()

    const { name, params } = router.currentRoute.value
    // The check that params.family is set matters for values without a family: with no family on
    // either side, undefined would equal undefined and the push would be skipped. With 'football'
    // on both sides the entry is already open and the click ends here.
    const isShown = name === RouteName.SPORTLINE_PREMATCH_EVENTS && !!params.family && params.family === sportFamily
    // A choice made while the list transition is still running is dropped, not queued.
    if (isShown || listTransitionRef?.value?.isActive()) return

    // The family wins. Without one, the id is used if it is among the store's custom filters; any
    // other id leaves urlName undefined.
    const urlName = sportFamily || store.customFilters.find((filter) => filter === sportId)
    // Switched on before the push, so the transition is already enabled when the route changes the
    // list.
    listTransitionRef?.value?.enable()
    await router.push302(resolveSportsPageLink({ urlName }), { saveScrollPosition: true })
  }

  async function redirectFromTab(): Promise<void> {
    // A parked page goes on following the favourites, and must not fetch the visitor back.
    if (!isPageShown.value) return
    await onChangeSelectedSportFilter({})
    // The push has changed the route, but the active tab is redrawn on the next tick; sliding
    // earlier would aim at the former one.
    await nextTick()
    slideToActive()
  }

  async function resetFilter(): Promise<void> {
    // Sent before the reload, because the facts are read from the current filter and the reload
    // replaces it.
    sendResetFilterAnalytics()
    await store.reloadListForFilter(null)
  }

  // Takes over the date filter that another page left in the navigation store, together with the
  // name of the page it is meant for.
  watchWhenActive(
    () => navigation.sportlineReloadFiltersLocation,
    async (location) => {
      if (location !== RouteName.SPORTLINE_PREMATCH_EVENTS) return
      // Read before the two setters below, since the second one clears this very value.
      const handedOver = navigation.sportlineNavigationBetweenPagesFilter
      // Clearing the location lets the same name trigger the watcher again next time. The null it
      // leaves behind ends at the check above.
      navigation.setSportlineReloadFiltersLocation(null)
      navigation.setSportlineNavigationBetweenPagesFilter(null)
      // A filter equal to the one in use causes no reload.
      if (isDifferentSportDateTimeFilter(handedOver, store.sportsListFilter))
        await store.reloadListForFilter(handedOver)
    },
  )

  // The entry was open to the visitor when the guard let them in; a logout or the site can close it since.
  watchWhenActive(
    () => isOptionalFilterSportFamily(store.selectedSportFamily, store.allowedSportFamily, store.customFilters),
    (isOpen) => isOpen || redirectFromTab(),
  )

  // Keeps the store's background updates, the navigation store's mounted flag and the local shown
  // flag in step. Change them together here, not one by one.
  function setShown(isShown: boolean): void {
    store.setBackgroundUpdateEnabled(isShown)
    navigation.setSportlineFilterMounted(isShown)
    isPageShown.value = isShown
  }

  onBeforeMount(() => {
    void favoriteEvents.fetchFavoriteEventsIdsList()
    slideToActive()
  })
  onComponentActivated(() => setShown(true))
  onComponentDeactivated(() => {
    setShown(false)
    store.setPageIdentifier(null)
    // Going on to a league, an event or another route of the list above keeps the filter; any
    // other destination resets it.
    if (!isChildRoute.value) store.resetFilterOnLeavingPage()
  })

  return {
    ...availability,
    fullTabsList,
    isReadyToDisplayContent: toRef(() => store.isLoaded),
    hasFailed: toRef(() => store.hasFailed),
    retry: () => store.initialRequests(),
    doShowLoadingIndicator: toRef(() => store.showLoadingIndicator),
    isPageEmpty,
    selectedSportFilter: toRef(() => store.actualListFilter),
    selectedSportFilterOptions: computed(() => ({ sports: store.fullSportsList })),
    isChildRoute,
    listFilterRef,
    onChangeSelectedSportFilter,
    redirectFromTab,
    resetFilter,
  }
}
