import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { whileAwaited } from '@/api/connection/whileAwaited'
import { DEFAULT_SEARCH_MIN_LENGTH, SEARCH_DEBOUNCE_MS } from '@/home/search/searchContent'
import { debounce } from '@/kernel/async/debounce'
import { useLoad } from '@/kernel/load/useLoad'
import { getNormalizedSearchQuery } from '@/kernel/text/search'
import { searchEvents } from '@/sportline/data/answers/checkedRequests'
import { useDefaultSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useMatchStreamAccess } from '@/sportline/data/streams/useMatchStreamAccess'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { parseSportlineSearchResult } from './searchResults'

/** How the text was entered. */
export enum SearchType {
  MANUAL = 'manual',
  POPULAR = 'popular',
}

export const useSearchSportlineStore = defineStore('search-sportline', () => {
  const analytics = useAnalyticsService()
  const settings = useSportlineSettingsStore()
  const siteConfig = useSiteConfigStore()
  const streamAccess = useMatchStreamAccess()

  const searchText = ref('')
  async function find() {
    const answer = await searchEvents({ query: searchText.value, flags: [...settings.searchRestApiFlags] })
    return parseSportlineSearchResult(answer, settings.parseSportlineSettings, streamAccess.value)
  }

  const search = useLoad(() => whileAwaited(find))
  /** Unset until the current text is answered. */
  const result = search.data
  const hasSearchFailed = computed(() => search.status.value === 'failed')
  let searchType: SearchType | undefined

  const hasLive = computed(() => !!result.value?.liveEvents.length)
  const hasPrematch = computed(() => !!result.value?.prematchEvents.length)
  const isNoSearchResults = computed(() => !hasLive.value && !hasPrematch.value)
  const isSearchAvailable = computed(
    () => searchText.value.length >= (siteConfig.searchMinCharsSize ?? DEFAULT_SEARCH_MIN_LENGTH),
  )

  const eventLabelForAnalytic = computed(() => {
    if (hasLive.value === hasPrematch.value) return 'Sport | Both'
    return hasLive.value ? 'Sport | Live' : 'Sport | Prematch'
  })

  const scheduleSearch = debounce(search.load, SEARCH_DEBOUNCE_MS)
  onScopeDispose(() => scheduleSearch.cancel())

  function setSearchText(text: string) {
    const query = getNormalizedSearchQuery(text)
    // The results stay for whoever comes back to them.
    if (query === searchText.value) return
    search.reset()
    searchText.value = query
    if (isSearchAvailable.value) void scheduleSearch()
    else scheduleSearch.cancel()
  }

  /** Scores and minutes go on. */
  async function refresh() {
    const held = result.value
    if (!held) return false
    const found = await find()
    if (result.value === held) search.set(found)
    return true
  }

  const { setBackgroundUpdateEnabled } = usePolledAction({
    name: 'search',
    period: useDefaultSportlineUpdateTimeout(),
    load: refresh,
    getEvents: () => result.value?.liveEvents,
  })

  function sendMetrics(isClicked: boolean) {
    const hasResults = isSearchAvailable.value && !isNoSearchResults.value
    const outcome = { [String(hasResults)]: isClicked ? 'clicked' : 'nonClicked' }
    analytics.push(YandexEvent.Z_SEARCH_SPORT, {
      searchDetails: { sport: { [searchType ?? 'null']: { [searchText.value]: outcome } } },
    })
  }

  return {
    searchText,
    liveEvents: computed(() => result.value?.liveEvents),
    prematchEvents: computed(() => result.value?.prematchEvents),
    hasSearchFailed,
    isSearchAvailable,
    isSearchInProgress: computed(() => isSearchAvailable.value && !result.value && !hasSearchFailed.value),
    isNoSearchResults,
    eventLabelForAnalytic,
    setSearchText,
    retrySearch: search.retry,
    setSearchType: (type: SearchType) => void (searchType = type),
    sendMetrics,
    setBackgroundUpdateEnabled,
  }
})
