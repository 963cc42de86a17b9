/*
 * Gives a FAQ page its search text and marks the matches in the operator's HTML. The text lives in
 * the store and outlasts components, so it is cleared on unmount; otherwise the next page would
 * open already filtered.
 */
import { useSupportFaqStore } from './useSupportFaqStore'
import { computed, onUnmounted } from 'vue'
import { HighLighter } from '@/kernel/html/HighLighter'
import { prepareSiteConfigHtml } from '@/kernel/dom/prepareSiteConfigHtml'

/** The search text of a FAQ page, which ends with the page. */
export function useSearchText() {
  const store = useSupportFaqStore()
  onUnmounted(() => store.setSearchText(''))

  return {
    searchText: computed(() => store.searchText),
    setSearchText: store.setSearchText,
    highlightedText: (html: string) => HighLighter.highlight(prepareSiteConfigHtml(html), store.searchText.trim()),
  }
}

/**
 * One matching field is enough; without fields the result is false.
 */
export function hasMatch(searchText: string, ...fields: string[]): boolean {
  return fields.some((html) => HighLighter.isHighlighted(html, searchText))
}
