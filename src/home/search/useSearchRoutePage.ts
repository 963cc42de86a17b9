import { computed, inject, nextTick, onBeforeUnmount, onMounted, ref, useTemplateRef, type EmitFn } from 'vue'
import { useOnAppContentLoadedCallback } from '@/stores/root/useOnAppContentLoadedCallback'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { ScrollbarProvidableContext } from '@/ui-kit/scroll/scrollbarContext'
import type { SearchContentRef, SearchResultItem } from './searchContent'
import { SearchTab } from './SearchTab'
import { useSearchGoogleAnalytics, type SearchSession } from './useSearchGoogleAnalytics'

export interface SearchRoutePageProps {
  /** The tab to open on. */
  defaultTabIndex?: SearchTab
}

export type SearchRoutePageEvents = { 'item-click': [] }

/** The page marks its field `ref="field"` and its results `ref="content"`. */
export function useSearchRoutePage(props: SearchRoutePageProps, emit: EmitFn<SearchRoutePageEvents>) {
  const analytics = useSearchGoogleAnalytics()
  const isSportlineEnabled = useIsSportlineEnabled()
  const { performOnLoad } = useOnAppContentLoadedCallback()
  const scrollArea = inject(ScrollbarProvidableContext, { isReady: true, scrollTop: 0 })
  const field = useTemplateRef<{ focusInputElement(): void }>('field')
  const content = useTemplateRef<SearchContentRef>('content')

  const selectedTab = props.defaultTabIndex ?? (isSportlineEnabled.value ? SearchTab.SPORTS : SearchTab.SLOTS)
  const searchText = ref('')
  const isAppLoaded = ref(false)
  /** Outlives a clearing of the field, so that the report on leaving still has its term. */
  let lastTypedText = ''
  let isNoSearchResult = true
  let isClicked = false

  function getSession(event?: SearchResultItem): SearchSession {
    return {
      event,
      isClicked,
      isNoSearchResult,
      inputPrint: lastTypedText,
      isSportlineEnabled: isSportlineEnabled.value,
      selectedTabIndex: selectedTab,
    }
  }

  function onInput(text: string) {
    searchText.value = lastTypedText = text
    content.value?.onInput(text)
  }

  function onClear() {
    searchText.value = ''
    content.value?.onInputClear()
  }

  function onItemClick(item?: SearchResultItem) {
    isClicked = true
    emit('item-click')
    analytics.sendAnalyticOnClickGameOrSportEvent(getSession(item))
  }

  onMounted(() => {
    void nextTick(onClear)
    performOnLoad(() => (isAppLoaded.value = true))
  })

  onBeforeUnmount(() => {
    if (!isClicked && lastTypedText)
      analytics.sendAnalyticGameOrSportEvent(getSession(), content.value?.getAnalyticsData())
  })

  return {
    searchText,
    isAutofocus: computed(() => isAppLoaded.value && scrollArea.isReady),
    hasSportResults: computed(() => isSportlineEnabled.value && selectedTab === SearchTab.SPORTS),
    onInput,
    onClear,
    onItemClick,
    onNoResults: (isEmpty: boolean) => void (isNoSearchResult = isEmpty),
    focusField: () => void nextTick(() => field.value?.focusInputElement()),
  }
}
