import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { SEARCH_DEBOUNCE_MS } from '@/home/search/searchContent'
import { debounce } from '@/kernel/async/debounce'
import { logger } from '@/kernel/logging/logger'
import { getNormalizedSearchQuery } from '@/kernel/text/search'
import { searchEvents } from '@/sportline/data/answers/checkedRequests'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useMatchStreamAccess } from '@/sportline/data/streams/streamAccessors'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { parseSportlineSearchResult, type SportlineSearchResult } from './searchResults'

/** How the text was entered. */
export enum SearchType {
  MANUAL = 'manual',
  POPULAR = 'popular',
}

const DEFAULT_MIN_LENGTH = 3

export const useSearchSportlineStore = defineStore('search-sportline', () => {
  const analytics = useAnalyticsService()
  const settings = useSportlineSettingsStore()
  const siteConfig = useSiteConfigStore()
  const streamAccess = useMatchStreamAccess()

  const searchText = ref('')
  /** Unset until the current text is answered. */
  const result = shallowRef<SportlineSearchResult>()
  const hasSearchFailed = ref(false)
  let searchType: SearchType | undefined
  let textVersion = 0

  const hasLive = computed(() => !!result.value?.liveEvents.length)
  const hasPrematch = computed(() => !!result.value?.prematchEvents.length)
  const isNoSearchResults = computed(() => !hasLive.value && !hasPrematch.value)
  const isSearchAvailable = computed(
    () => searchText.value.length >= (siteConfig.searchMinCharsSize ?? DEFAULT_MIN_LENGTH),
  )

  const eventLabelForAnalytic = computed(() => {
    if (hasLive.value === hasPrematch.value) return 'Sport | Both'
    return hasLive.value ? 'Sport | Live' : 'Sport | Prematch'
  })

  async function search() {
    const version = textVersion
    try {
      const answer = await searchEvents({ query: searchText.value, flags: [...settings.searchRestApiFlags] })
      if (version === textVersion)
        result.value = parseSportlineSearchResult(answer, settings.parseSportlineSettings, streamAccess.value)
    } catch (error) {
      logger.warn('The sport search failed', error)
      if (version === textVersion) hasSearchFailed.value = true
    }
  }

  const scheduleSearch = debounce(search, SEARCH_DEBOUNCE_MS)
  onScopeDispose(() => scheduleSearch.cancel())

  function setSearchText(text: string) {
    textVersion += 1
    searchText.value = getNormalizedSearchQuery(text)
    result.value = undefined
    hasSearchFailed.value = false
    if (isSearchAvailable.value) void scheduleSearch()
    else scheduleSearch.cancel()
  }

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
    setSearchType: (type: SearchType) => void (searchType = type),
    sendMetrics,
  }
})
