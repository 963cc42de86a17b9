/*
 * Narrows the options in two steps: the search text decides which remain, then paging decides how
 * many of those are rendered. Keyboard moves work on the full result in allOptions, while the
 * template gets the groups cut to the rendered count.
 */
import { computed, ref, type EmitFn } from 'vue'
import { usePagedList } from '@/forms/selects/usePagedList'
import { flattenGroups, getOptionGroupsLimitedByCount, searchInGroups, toOptionGroups } from './dropListOptions'
import type { DropListSelectEvents, DropListSelectProps } from './dropListProps'

/** The search text, and the options that it and the paging leave. */
export function useDropListSearchQuery(props: DropListSelectProps, emit: EmitFn<DropListSelectEvents>) {
  const searchQuery = ref('')
  // With isSearchByApiQuery the typed text is not applied here; the owner is expected to pass new
  // options instead.
  const optionGroups = computed(() =>
    searchInGroups(toOptionGroups(props.options ?? []), props.isSearchByApiQuery ? '' : searchQuery.value),
  )
  const allOptions = computed(() => flattenGroups(optionGroups.value))
  const paging = usePagedList(allOptions, () => props.itemsToRender)

  // Paging starts over, as a count grown for the old result means nothing for the new one.
  function setSearchQuery(text: string) {
    searchQuery.value = text
    paging.resetPaging()
    if (props.isSearchByApiQuery) emit('search-input', text)
  }

  return {
    searchQuery,
    allOptions,
    renderedGroups: computed(() => getOptionGroupsLimitedByCount(optionGroups.value, paging.renderedCount.value)),
    renderedCount: paging.renderedCount,
    isRenderComplete: paging.isComplete,
    isEmptySearch: computed(() => !!searchQuery.value && !props.isLoadingOptions && allOptions.value.length === 0),
    setSearchQuery,
    increasePaginationCount: paging.renderMoreItems,
    reachIndex: paging.reachIndex,
  }
}
