import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { EgsGamesResult, EgsGroup, PaginationCursor } from '@/api/types/casino/games'
import { joinGames } from '@/casino/lobby/data/games'
import { filterBlockedGroups } from '@/casino/lobby/data/groups'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { DEFAULT_SEARCH_MIN_LENGTH, SEARCH_DEBOUNCE_MS } from '@/home/search/searchContent'
import { debounce } from '@/kernel/async/debounce'
import { usePagedLoad } from '@/kernel/load/usePagedLoad'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

/** The providers come with the first page. */
type FoundPage = EgsGamesResult & { availableViaVpn: boolean; groups?: readonly EgsGroup[]; areGroupsViaVpn?: boolean }

export const useSearchCasinoStore = defineStore('search-casino', () => {
  const api = useEgsApi()
  const analytics = useAnalyticsService()
  const siteConfig = useSiteConfigStore()

  const searchText = ref('')
  const search = usePagedLoad(
    async (next: PaginationCursor | undefined, gameName: string): Promise<FoundPage> => {
      if (next) return api.getGames({ gameName, limit: next.limit, offset: next.offset })
      const [page, providers] = await Promise.all([api.getGames({ gameName }), api.getGroups({ groupName: gameName })])
      return { ...page, groups: filterBlockedGroups(providers.groups), areGroupsViaVpn: providers.availableViaVpn }
    },
    (held, page) => ({ ...held, ...page, games: joinGames(held.games, page.games) }),
  )
  /** Unset until the current text is answered. */
  const result = search.data

  const hasGames = computed(() => !!result.value?.games.length)
  const hasGroups = computed(() => !!result.value?.groups?.length)
  const hasSearchFailed = computed(() => search.status.value === 'failed')
  const isSearchAvailable = computed(
    () => searchText.value.length >= (siteConfig.searchMinCharsSize ?? DEFAULT_SEARCH_MIN_LENGTH),
  )

  const eventLabelForAnalytic = computed(() => {
    if (hasGames.value === hasGroups.value) return 'Egs | Both'
    return hasGames.value ? 'Egs | Games' : 'Egs | Providers'
  })

  const scheduleSearch = debounce(() => search.load(searchText.value), SEARCH_DEBOUNCE_MS)
  onScopeDispose(() => scheduleSearch.cancel())

  function setSearchText(text: string): void {
    // The results stay for whoever comes back to them.
    if (text === searchText.value) return
    search.reset()
    searchText.value = text
    if (isSearchAvailable.value) void scheduleSearch()
    else scheduleSearch.cancel()
  }

  function sendAnalytics(isClicked = false): void {
    const outcome = { [String(hasGames.value || hasGroups.value)]: isClicked ? 'clicked' : 'nonClicked' }
    analytics.push(YandexEvent.Z_SEARCH_GAME, { searchDetails: { games: { [searchText.value]: outcome } } })
  }

  return {
    searchText,
    games: computed(() => result.value?.games),
    groups: computed(() => result.value?.groups),
    hasSearchFailed,
    isSearchAvailable,
    isSearchInProgress: computed(() => isSearchAvailable.value && !result.value && !hasSearchFailed.value),
    isNoSearchResults: computed(() => !!result.value && !hasGames.value && !hasGroups.value),
    isMoreLoadingAvailable: computed(() => search.hasNext.value && !search.isPageLoading.value),
    isPageLoading: search.isPageLoading,
    isPageFailed: search.isPageFailed,
    isAvailableViaVpn: computed(() => !!(result.value?.availableViaVpn || result.value?.areGroupsViaVpn)),
    eventLabelForAnalytic,
    setSearchText,
    retrySearch: search.retry,
    fetchMoreGames: search.loadMore,
    sendAnalytics,
  }
})
