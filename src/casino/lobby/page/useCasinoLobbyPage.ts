/*
 * Assembles what the lobby page shows and does: the lobby's state, its category tabs, skeletons,
 * meta parameters, and handlers for plays and tab clicks. One computed route feeds nearly all of
 * it, and it stops moving once the visitor leaves for a page that is no lobby. The active type,
 * group and category come from the lobby store, which the prefetch fills before the page opens;
 * the page itself runs that prefetch again only when the login state changes.
 */
import { computed, onBeforeMount, watch } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyItemType, LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import { useCasinoAnalyticsStore } from '@/casino/lobby/analytics/useCasinoAnalyticsStore'
import type { LobbySkeleton } from '@/casino/lobby/block/describeSection'
import { useEgsFavoriteGamesStore } from '@/casino/lobby/catalog/useEgsFavoriteGamesStore'
import type { LobbyItem } from '@/casino/lobby/data/lobbyItems'
import {
  AllGroupsUrl,
  getLobbyCategoryUrlFromRoute,
  getLobbyGroupUrlFromRoute,
  isFavoriteEgsRoute,
  isHistoryEgsRoute,
  isLiveEgsRoute,
  type LobbyRoute,
  TopWinnersGamesGroupUrl,
} from '@/casino/lobby/navigation/lobbyRoutes'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { importComponent } from '@/routing/lazy/importComponent'
import { useAdventAnalytic } from '@/gamification/games/advent/entry/useAdventAnalytic'
import { resolveRoute } from '@/routing/resolveRoute'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { EgsEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useCasinoLobby } from './useCasinoLobby'
import { type CategoryTab, useCategoriesTabs } from './useCategoriesTabs'
import { useEgsBasePrefetch } from './useEgsBasePrefetch'

/**
 * The order of the checks matters. Top winners come first because their skeleton needs no site
 * config. Favourites are tested before the general category case, since their tab has a category
 * URL too and would get the plain games skeleton. A group URL of AllGroupsUrl without a category
 * falls through to the "all" tab, just like an address with no group.
 */
function getSkeletons(route: LobbyRoute): readonly LobbySkeleton[] | null | undefined {
  const categoryUrl = getLobbyCategoryUrlFromRoute(route)
  const groupUrl = getLobbyGroupUrlFromRoute(route)
  const isLive = isLiveEgsRoute(route)
  const places = useSiteConfigStore().egsSkeletons
  if (categoryUrl === TopWinnersGamesGroupUrl) return [{ typeId: LobbyItemType.TOP_WINNERS }]
  if (!places) return undefined
  if (isFavoriteEgsRoute(route)) return isLive ? places.liveMyTab : places.slotsMyTab
  if (categoryUrl) return [{ typeId: LobbyItemType.GAMES_CATEGORY }]
  if (groupUrl && groupUrl !== AllGroupsUrl) return isLive ? places.liveProvider : places.slotsProvider
  return isLive ? places.liveAllTab : places.slotsAllTab
}

/** The level's code loads only on a site that has the programme. */
async function fetchDataPathToVip(): Promise<void> {
  if (!useSiteConfigStore().pathToVipClubIsEnabled) return
  const { usePathToVipStore } = await importComponent(() => import('@/gamification/vip/path/store/usePathToVipStore'))
  await usePathToVipStore().fetchCustomerLevelV2()
}

export function useCasinoLobbyPage() {
  const router = useAppRouter()
  const store = useLobbyStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()

  // A parked page keeps its own address: a game's has a provider too, and would redraw the lobby behind it.
  const route = computed<RouteLocationNormalized>((held) => {
    // The getter's argument is the computed's own previous value. Returning that same object on a
    // page that is no lobby means dependents see no change. On the first run nothing is held yet,
    // so the current route serves whatever it is.
    const current = router.currentRoute.value
    return current.meta.isEgsLobbyPage ? current : (held ?? current)
  })
  const lobby = useCasinoLobby(route)
  const { lobbyType, groupId, categoryId, group, groupName, category } = lobby

  const isFavorite = computed(() => isFavoriteEgsRoute(route.value))
  // An empty list alone proves nothing, since it is empty before the first load as well. Only a
  // ready status with no load under way makes it a real "no games".
  const hasNoGames = computed(() => {
    const address = [lobbyType.value, groupId.value, categoryId.value] as const
    const isThere = store.getLobbyStatus(...address).value === 'ready' && !lobby.isLoadingLobby.value
    return isThere && store.getLobbyItems(...address).value.length === 0
  })

  function onPlay(game: EgsGame, isDemo: boolean, section: LobbyItem): void {
    // Metrics are kept only for real-money plays of logged-in visitors.
    if (isDemo || !isLoggedIn.value) return
    useCasinoAnalyticsStore().setMetricsData({
      lobbyType: lobbyType.value === LobbyType.LIVE_CASINO ? 'live' : 'slots',
      groupFilterName: groupName.value,
      categoryFilterName: category.value?.name ?? $t('TOVU_ALL_GAMES'),
      section: section.name ?? '',
      vendorName: game.group.name,
      gameName: game.name,
    })
  }

  // The calendar tab sends its own event in addition to the common one. The click URL is undefined
  // if the location cannot be resolved.
  function sendAnalytics({ name, location, isBonusCalendar }: CategoryTab): void {
    if (isBonusCalendar) useAdventAnalytic().pushEnterAdventAnalytic('Showcase tabs navigation widget')
    useAnalyticsService().pushDL(EgsEvent.EGS_CATEGORY_LIST_FILTER_APPLIED, {
      click_text: name,
      click_url: resolveRoute(router, location)?.href,
      event_action: 'Egs category list click',
      event_label: 'Slider filter',
    })
  }

  // Vue does not wait for the promise of this hook, so the page mounts without waiting for the
  // level.
  onBeforeMount(fetchDataPathToVip)
  // The providers and the categories have been emptied. A parked page gets them from its next visit's prefetch.
  watch(isLoggedIn, async () => {
    // The two routes are the same object only while a lobby is on screen; a parked page holds an
    // older one. Passing one route as both arguments marks the call as a refresh for the prefetch,
    // and its answer is not used, so no redirect follows from here.
    if (route.value === router.currentRoute.value) await useEgsBasePrefetch().prefetch(route.value, route.value)
  })

  // In the meta parameters groupName falls back to a translated label, whereas group is null when
  // no provider is chosen; readers can tell the two cases apart by group.
  return {
    ...lobby,
    ...useCategoriesTabs(route, lobby),
    hasNoGames,
    isHome: computed(() => route.value.name === RouteName.HOME),
    routeName: computed(() => route.value.name),
    isFiltersAllowed: computed(() => !isFavorite.value && !isHistoryEgsRoute(route.value)),
    isAllTab: computed(() => !getLobbyGroupUrlFromRoute(route.value) && !getLobbyCategoryUrlFromRoute(route.value)),
    skeletons: computed(() => getSkeletons(route.value)),
    metaParameters: computed(() => ({
      lobbyType: lobbyType.value,
      groupName: groupName.value,
      group: group.value?.name ?? null,
      metaDescription: group.value?.metaDescription ?? null,
      category: category.value?.name ?? null,
      isFavorite: isFavorite.value,
      hasNoGames: hasNoGames.value,
    })),
    onPlay,
    sendAnalytics,
    removeFavoriteGames: useEgsFavoriteGamesStore().removeFavoriteGames,
    removeRecentGames: store.removeRecentGames,
  }
}
