/*
 * Keeps the state of a search page: the text, the selected tab and the flags that analytics needs.
 * Typing is passed on to the results component through its template ref, and that side reports
 * back through the returned handlers. The text is mirrored into the history entry, from which a
 * later visit restores it, unless the search stands in another page. A search that is left without
 * a click is reported just before unmounting, so each handler has to keep the click flag and the
 * last typed text current.
 */
import { computed, inject, nextTick, onBeforeUnmount, onMounted, ref, useTemplateRef, watch, type EmitFn } from 'vue'
import type { EgsGroup } from '@/api/types/casino/games'
import { getHistoryState, mergeHistoryState } from '@/routing/history/historyState'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { ScrollbarProvidableContext } from '@/ui-kit/scroll/scrollbarContext'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import type { SearchContentRef, SearchResultItem } from './searchContent'
import { SearchTab } from './SearchTab'
import { useSearchGoogleAnalytics, type SearchSession } from './useSearchGoogleAnalytics'

export interface SearchRoutePageProps {
  /** The tab to open on. */
  defaultTabIndex?: SearchTab
  /** It stands in another page: a game takes that page's place in the history, and the tabs leave the address alone. */
  shouldReplaceItemRoutes?: boolean
}

export type SearchRoutePageEvents = { 'item-click': [] }

/** The page marks its field `ref="field"` and its results `ref="content"`. */
export function useSearchRoutePage(props: SearchRoutePageProps, emit: EmitFn<SearchRoutePageEvents>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const analytics = useSearchGoogleAnalytics()
  const isSportlineEnabled = useIsSportlineEnabled()
  const { performOnLoad } = useOnAppContentLoadedCallback()
  // The default makes a page without a scroll provider count as ready, so autofocus does not wait
  // for one.
  const scrollArea = inject(ScrollbarProvidableContext, { isReady: true, scrollTop: 0 })
  const field = useTemplateRef<{ focusInputElement(): void }>('field')
  const content = useTemplateRef<SearchContentRef>('content')

  // A getter, because it gives the first tab and is also watched below. An explicit prop wins over
  // the sportline flag.
  const getDefaultTab = () => props.defaultTabIndex ?? (isSportlineEnabled.value ? SearchTab.SPORTS : SearchTab.SLOTS)
  const selectedTab = ref(getDefaultTab())
  const isCasinoEnabled = computed(() => !!siteConfig.searchBlock?.searchEgsEnabled)
  const hasSportResults = computed(() => isSportlineEnabled.value && selectedTab.value === SearchTab.SPORTS)
  // Whoever comes back from a result finds the search as it was. The one over a game begins afresh.
  const leftText = (!props.shouldReplaceItemRoutes && getHistoryState()?.searchText) || ''
  const searchText = ref(leftText)
  const isAppLoaded = ref(false)
  /** Outlives a clearing of the field, so that the report on leaving still has its term. */
  let lastTypedText = leftText
  // Until the results report otherwise, a session counts as having found nothing.
  let isNoSearchResult = true
  // A restored text counts as already clicked, so leaving again without typing sends no report.
  let isClicked = !!leftText

  // Copies the flags as they are at the call, so handlers must change them first.
  function getSession(event?: SearchResultItem): SearchSession {
    return {
      event,
      isClicked,
      isNoSearchResult,
      inputPrint: lastTypedText,
      isSportlineEnabled: isSportlineEnabled.value,
      selectedTabIndex: selectedTab.value,
    }
  }

  // New typing opens a new search for the reports: after a click on a result for "abc", typing
  // "abcd" and leaving still sends one.
  function onInput(text: string) {
    searchText.value = lastTypedText = text
    isClicked = false
    content.value?.onInput(text)
  }

  function onClear() {
    searchText.value = ''
    content.value?.onInputClear()
  }

  // The flag is set before the session is built, so the event says "clicked" and the unmount hook
  // stays silent.
  function onItemClick(item?: SearchResultItem) {
    isClicked = true
    emit('item-click')
    analytics.sendAnalyticOnClickGameOrSportEvent(getSession(item))
  }

  function onProviderClick(group: EgsGroup) {
    isClicked = true
    analytics.sendAnalyticProvider(getSession(), group, undefined, true)
  }

  // Waits for the next tick so that the field is looked up after pending DOM updates.
  const focusField = () => void nextTick(() => field.value?.focusInputElement())

  function selectTab(tab: SearchTab) {
    selectedTab.value = tab
    onClear()
    focusField()
  }

  // The tab is selected before the route changes. If the new address then yields this same tab as
  // the default, the watcher below finds them equal and does not clear the field a second time.
  async function onTabChange(tab: SearchTab) {
    const isCasino = tab === SearchTab.SLOTS
    selectTab(tab)
    analytics.sendAnalyticOnTabClick(isCasino ? 'Casino' : 'Sports')
    if (props.shouldReplaceItemRoutes) return
    await router.replace({ name: isCasino ? CasinoRouteName.CASINO_SEARCH : RouteName.SEARCH })
  }

  // The three addresses share the page, which a link from one to another does not make anew.
  watch(getDefaultTab, (tab) => tab === selectedTab.value || selectTab(tab))

  // Clearing is stored as well, so a search that was cleared is not brought back on return.
  watch(searchText, (text) => props.shouldReplaceItemRoutes || mergeHistoryState({ searchText: text }))

  onMounted(() => {
    // Only a fresh search is cleared here; doing it to a restored one would wipe the text just
    // taken from the history.
    if (!leftText) void nextTick(onClear)
    performOnLoad(() => (isAppLoaded.value = true))
  })

  onBeforeUnmount(() => {
    // This must run before unmounting, while the results component is still there to supply its
    // data. Typing "abc", clearing the field and leaving reports the term "abc".
    if (!isClicked && lastTypedText)
      analytics.sendAnalyticGameOrSportEvent(getSession(), content.value?.getAnalyticsData())
  })

  return {
    searchText,
    isAutofocus: computed(() => !leftText && isAppLoaded.value && scrollArea.isReady),
    selectedTab,
    hasTabs: computed(() => isCasinoEnabled.value && isSportlineEnabled.value),
    hasSportResults,
    hasCasinoResults: computed(() => isCasinoEnabled.value && selectedTab.value === SearchTab.SLOTS),
    placeholder: computed(() => {
      if (selectedTab.value === SearchTab.SLOTS) return $t('TOVU_PLACEHOLDER_SEARCH_SLOTS')
      // Undefined when the sports tab is selected but sportline is off.
      return hasSportResults.value ? $t('TOVU_PLACEHOLDER_SEARCH_EVENTS') : undefined
    }),
    onInput,
    onClear,
    onItemClick,
    onProviderClick,
    onTabChange,
    onNoResults: (isEmpty: boolean) => void (isNoSearchResult = isEmpty),
    // Sets the visible text only; the last typed text and the click flag stay as they are until
    // `onInput` runs.
    onTagClick(tag: string) {
      searchText.value = tag
      focusField()
    },
  }
}
