import { useTimeoutFn } from '@vueuse/core'
import { type InjectionKey, reactive, ref, shallowRef } from 'vue'
import { findByKey, type JsonPath, pathKey } from './jsonTree'

const HIGHLIGHT_DURATION_MS = 1500

/** What a tree's nodes share: which are open, and which the search has just found. */
export function useJsonView() {
  const expanded = reactive(new Set<string>())
  // A new object for every find, so that the same row scrolls into view again.
  const highlighted = shallowRef<{ key: string }>()
  const { start: clearHighlightLater } = useTimeoutFn(() => (highlighted.value = undefined), HIGHLIGHT_DURATION_MS, {
    immediate: false,
  })
  const matchCount = ref(0)
  /** Counts from 1. */
  const matchPosition = ref(0)
  let lastQuery = ''

  function reveal(path: JsonPath): void {
    for (let depth = 1; depth < path.length; depth += 1) expanded.add(pathKey(path.slice(0, depth)))
    highlighted.value = { key: pathKey(path) }
    clearHighlightLater()
  }

  /** Goes to the first node with the text in its key; the same text again goes to the next one, and round. */
  function findAndReveal(data: unknown, text: string): void {
    const query = text.trim().toLowerCase()
    if (!query) return
    // Searched anew each time, for the data may have been fetched again.
    const matches = findByKey(data, query)
    const index = query === lastQuery && matches.length > 0 ? matchPosition.value % matches.length : 0
    const match = matches[index]
    lastQuery = query
    matchCount.value = matches.length
    matchPosition.value = match ? index + 1 : 0
    if (match) reveal(match)
  }

  function resetSearch(): void {
    lastQuery = ''
    matchCount.value = 0
    matchPosition.value = 0
  }

  return {
    matchCount,
    matchPosition,
    findAndReveal,
    resetSearch,
    isExpanded: (key: string) => expanded.has(key),
    toggle: (key: string) => void (expanded.delete(key) || expanded.add(key)),
    isHighlighted: (key: string) => highlighted.value?.key === key,
  }
}

export const jsonViewKey: InjectionKey<ReturnType<typeof useJsonView>> = Symbol('json-view')
