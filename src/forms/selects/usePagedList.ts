import { computed, ref, type Ref } from 'vue'

/** Hands out a long list a page at a time. Without a page size it hands out all of it. */
export function usePagedList<Item>(items: Readonly<Ref<readonly Item[]>>, getPageSize: () => number | undefined) {
  const page = ref(1)
  const renderedCount = computed(() => Math.min(items.value.length, page.value * (getPageSize() || Infinity)))
  const renderedItems = computed(() => items.value.slice(0, renderedCount.value))
  const isComplete = computed(() => renderedCount.value === items.value.length)

  function renderMoreItems() {
    if (!isComplete.value) page.value++
  }

  /** Adds the pages up to the one that holds `index`. */
  function reachIndex(index: number) {
    page.value = Math.max(page.value, Math.ceil((index + 1) / (getPageSize() || Infinity)))
  }

  function resetPaging() {
    page.value = 1
  }

  return { renderedCount, renderedItems, isComplete, renderMoreItems, reachIndex, resetPaging }
}
