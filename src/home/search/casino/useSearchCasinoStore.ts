import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { joinGames } from '@/casino/lobby/data/games'
import { filterBlockedGroups } from '@/casino/lobby/data/groups'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { DEFAULT_SEARCH_MIN_LENGTH, SEARCH_DEBOUNCE_MS } from '@/home/search/searchContent'
import { debounce } from '@/kernel/async/debounce'
import { useLoad } from '@/kernel/load/useLoad'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export const useSearchCasinoStore = defineStore('search-casino', () => {
  const api = useEgsApi()
  const analytics = useAnalyticsService()
  const siteConfig = useSiteConfigStore()

  const searchText = ref('')
  const search = useLoad(async () => {
    const [page, providers] = await Promise.all([
      api.getGames({ gameName: searchText.value }),
      api.getGroups({ groupName: searchText.value }),
    ])
    return { page, groups: filterBlockedGroups(providers.groups), areGroupsViaVpn: providers.availableViaVpn }
  })
  const nextPage = useLoad(api.getGames)
  /** Unset until the current text is answered. */
  const result = search.data

  const hasGames = computed(() => !!result.value?.page.games.length)
  const hasGroups = computed(() => !!result.value?.groups.length)
  const hasSearchFailed = computed(() => search.status.value === 'failed')
  const isSearchAvailable = computed(
    () => searchText.value.length >= (siteConfig.searchMinCharsSize ?? DEFAULT_SEARCH_MIN_LENGTH),
  )

  const eventLabelForAnalytic = computed(() => {
    if (hasGames.value === hasGroups.value) return 'Egs | Both'
    return hasGames.value ? 'Egs | Games' : 'Egs | Providers'
  })

  const scheduleSearch = debounce(search.load, SEARCH_DEBOUNCE_MS)
  onScopeDispose(() => scheduleSearch.cancel())

  function setSearchText(text: string): void {
    search.reset()
    nextPage.reset()
    searchText.value = text
    if (isSearchAvailable.value) void scheduleSearch()
    else scheduleSearch.cancel()
  }

  async function fetchMoreGames(): Promise<void> {
    const held = result.value
    if (!held?.page.next || nextPage.isPending.value) return
    const { limit, offset } = held.page.next
    const page = await nextPage.load({ gameName: searchText.value, limit, offset })
    if (page) search.set({ ...held, page: { ...page, games: joinGames(held.page.games, page.games) } })
  }

  function sendAnalytics(isClicked = false): void {
    const outcome = { [String(hasGames.value || hasGroups.value)]: isClicked ? 'clicked' : 'nonClicked' }
    analytics.push(YandexEvent.Z_SEARCH_GAME, { searchDetails: { games: { [searchText.value]: outcome } } })
  }

  return {
    searchText,
    games: computed(() => result.value?.page.games),
    groups: computed(() => result.value?.groups),
    hasSearchFailed,
    isSearchAvailable,
    isSearchInProgress: computed(() => isSearchAvailable.value && !result.value && !hasSearchFailed.value),
    isNoSearchResults: computed(() => !!result.value && !hasGames.value && !hasGroups.value),
    isMoreLoadingAvailable: computed(() => !!result.value?.page.next && !nextPage.isPending.value),
    nextPageStatus: nextPage.status,
    isAvailableViaVpn: computed(() => !!(result.value?.page.availableViaVpn || result.value?.areGroupsViaVpn)),
    eventLabelForAnalytic,
    setSearchText,
    retrySearch: search.retry,
    fetchMoreGames,
    sendAnalytics,
  }
})
