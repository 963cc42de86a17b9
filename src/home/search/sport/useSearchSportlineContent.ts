import { computed, onMounted, onUnmounted, watch, type EmitFn } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { SearchContentEvents } from '@/home/search/searchContent'
import { useAppRouter } from '@/routing/useAppRouter'
import { searchClickEventDetailsLinkGTMEventLabel } from '@/sportline/presentation/analytics/pageGtmTexts'
import { useProvideEventDetailsLinkClickAnalytics } from '@/sportline/presentation/analytics/listHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { SearchSportlineEvent } from './searchResults'
import { SearchType, useSearchSportlineStore } from './useSearchSportlineStore'

export function useSearchSportlineContent(emit: EmitFn<SearchContentEvents>) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const store = useSearchSportlineStore()
  useProvideEventDetailsLinkClickAnalytics(searchClickEventDetailsLinkGTMEventLabel)

  let isEventClicked = false
  let hasTyped = false

  const searchTags = computed(() => siteConfig.popularSearchQueries ?? [])
  const isNoResultsBlockVisible = computed(
    () => !store.isSearchInProgress && (!store.isSearchAvailable || store.isNoSearchResults),
  )
  const noResultsText = computed(() => (store.isSearchAvailable ? $t('JAVA_SEARCH_NORESULTS') : $t('TOVU_SEARCH_BY')))

  function onInput(text: string, type = SearchType.MANUAL) {
    hasTyped = true
    emit('search-text', text)
    store.setSearchType(type)
    store.setSearchText(text)
  }

  /** The screen clears as it opens, so each visit starts with one goal for the empty or left-over text. */
  function onInputClear() {
    store.sendMetrics(false)
    onInput('')
  }

  function onTagClick(tag: string) {
    onInput(tag, SearchType.POPULAR)
    emit('focus')
    analytics.pushDL(CommonEvent.ACTION_BUTTON, { event_action: 'Search popular tags click', click_text: tag })
  }

  function onEventClick(event: SearchSportlineEvent) {
    isEventClicked = true
    emit('item-click', event)
    store.sendMetrics(true)
    void router.push({ name: RouteName.SPORT_EVENT_DETAILS, params: { ...event.navigationParameters } })
  }

  watch(
    () => store.isNoSearchResults,
    (isEmpty) => emit('no-results', isEmpty),
    { immediate: true },
  )
  onMounted(() => emit('search-text', store.searchText))
  onUnmounted(() => {
    if (hasTyped && !isEventClicked) store.sendMetrics(false)
    // Also after a click, or the other tab would lead back to an old search.
    store.setSearchText('')
  })

  return {
    searchText: computed(() => store.searchText),
    liveEvents: computed(() => store.liveEvents ?? []),
    prematchEvents: computed(() => store.prematchEvents ?? []),
    isLoading: computed(() => store.isSearchInProgress),
    hasSearchResults: computed(() => !store.isSearchInProgress && !store.isNoSearchResults),
    hasSearchFailed: computed(() => store.hasSearchFailed),
    isTagsVisible: computed(() => isNoResultsBlockVisible.value && searchTags.value.length > 0),
    isNoResultsBlockVisible,
    noResultsText,
    searchTags,
    retrySearch: store.retrySearch,
    onInput,
    onInputClear,
    onTagClick,
    onEventClick,
    getAnalyticsData: () => ({ event_label: store.eventLabelForAnalytic }),
  }
}
