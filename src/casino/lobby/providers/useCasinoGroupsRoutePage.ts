/*
 * Joins the providers store with the provider search for one page. The search reads the store's
 * groups through a getter, so its unfiltered list follows each reload. The returned status and
 * retry choose between a failed search and the store's own load, the search coming first. The
 * selection from the router parameters is read once, at setup, and matched to a group as soon as
 * the groups are there.
 */
import { computed, nextTick, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyGameType } from '@/api/enums/casino'
import type { EgsGroup } from '@/api/types/casino/games'
import { getGroupByUrl } from '@/casino/lobby/data/groups'
import { EgsRouterParametersHandler } from '@/casino/lobby/navigation/EgsRouterParametersHandler'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { EgsEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { useLobbySearchGroups } from './useLobbySearchGroups'
import { useProvidersPageStore } from './useProvidersPageStore'

async function onSelectedItemLoaded(element: HTMLElement): Promise<void> {
  // The layout first puts a new page at its top.
  await nextTick()
  await nextAnimationFrame()
  await nextTick()
  element.scrollIntoView({ block: 'center' })
}

export function useCasinoGroupsRoutePage() {
  const analytics = useAnalyticsService()
  const page = useProvidersPageStore()
  const search = useLobbySearchGroups('', () => page.groups)
  const selectedUrl = EgsRouterParametersHandler.getSelectedGroup()
  EgsRouterParametersHandler.setSelectedGroup()

  // Either way the providers have been emptied.
  watch(useIsLoggedIn().isLoggedIn, () => void page.load())

  function onProviderSelect({ type, name }: EgsGroup): void {
    analytics.push(YandexEvent.Z_SEARCH_BY_PROVIDER, {
      searchDetails: { providers: { [type === LobbyGameType.LIVE ? 'live' : 'slots']: name || 'all' } },
    })
    // A pick from the full list sends this filter event as well. With a text in the field only the
    // search's own report below tells of it.
    if (!search.searchText.value) {
      analytics.pushDL(EgsEvent.EGS_LEFT_SIDE_PROVIDERS_FILTER_APPLIED, {
        event_action: 'Egs left side provider filter applied',
        event_label: 'Sidebar filter',
        game_provider_filter: name,
      })
    }
    search.lobbyBodyClick(name)
  }

  const status = computed((): LoadStatus => {
    if (search.isSearchFailed.value) return 'failed'
    // Without an active search both hold the very same array, so identity tells whether all
    // providers show. That array is never empty, as it starts with the entry for all providers,
    // hence the look at page.groups. Groups that are already there keep the page ready during a
    // reload.
    const showsAll = search.list.value === search.allGroups.value
    return showsAll && page.groups.length === 0 ? page.status : 'ready'
  })

  return {
    ...search,
    status,
    selectedId: computed(() => getGroupByUrl(page.groups, selectedUrl)?.id ?? ''),
    retry: () => (search.isSearchFailed.value ? search.retrySearch() : page.retry()),
    onProviderSelect,
    onSelectedItemLoaded,
  }
}
