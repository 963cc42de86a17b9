import { computed, onMounted, onUnmounted, watch, type EmitFn } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getFoundText, type SearchContentEvents, type SearchContentProps } from '@/home/search/searchContent'
import { useAppRouter } from '@/routing/useAppRouter'
import { searchClickEventDetailsLinkGTMEventLabel } from '@/sportline/presentation/analytics/pageGtmTexts'
import { useProvideEventDetailsLinkClickAnalytics } from '@/sportline/presentation/analytics/listHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { SearchSportlineEvent } from './searchResults'
import { SearchType, useSearchSportlineStore } from './useSearchSportlineStore'

export type SearchSportlineContentEvents = SearchContentEvents & { 'tag-click': [tag: string] }

export function useSearchSportlineContent(
  { text: textAtStart = '' }: SearchContentProps,
  emit: EmitFn<SearchSportlineContentEvents>,
) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const store = useSearchSportlineStore()
  useProvideEventDetailsLinkClickAnalytics(searchClickEventDetailsLinkGTMEventLabel)

  let isEventClicked = false
  let hasTyped = false
  store.setSearchText(textAtStart)

  const searchTags = computed(() => siteConfig.popularSearchQueries ?? [])
  const isNoResultsBlockVisible = computed(
    () => !store.isSearchInProgress && (!store.isSearchAvailable || store.isNoSearchResults),
  )
  const liveEvents = computed(() => store.liveEvents ?? [])
  const prematchEvents = computed(() => store.prematchEvents ?? [])
  const hasSearchResults = computed(() => !store.isSearchInProgress && !store.isNoSearchResults)
  const foundText = computed(() =>
    hasSearchResults.value
      ? getFoundText({
          [$t('TOVU_SPORTLINE_LIVE_EVENTS')]: liveEvents.value,
          [$t('TOVU_SPORTLINE_PREMATCH_EVENTS')]: prematchEvents.value,
        })
      : '',
  )
  const noResultsText = computed(() => (store.isSearchAvailable ? $t('JAVA_SEARCH_NORESULTS') : $t('TOVU_SEARCH_BY')))

  function onInput(text: string, type = SearchType.MANUAL) {
    hasTyped = true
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
    emit('tag-click', tag)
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
  onMounted(() => store.setBackgroundUpdateEnabled(true))
  onUnmounted(() => {
    if (hasTyped && !isEventClicked) store.sendMetrics(false)
    void store.setBackgroundUpdateEnabled(false)
  })

  return {
    searchText: computed(() => store.searchText),
    liveEvents,
    prematchEvents,
    isLoading: computed(() => store.isSearchInProgress),
    hasSearchResults,
    foundText,
    hasSearchFailed: computed(() => store.hasSearchFailed),
    isTagsVisible: computed(() => isNoResultsBlockVisible.value && searchTags.value.length > 0),
    isNoResultsBlockVisible,
    isLobbyVisible: computed(() => !store.isSearchAvailable),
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
