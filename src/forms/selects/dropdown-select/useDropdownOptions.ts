/*
 * Decides which options are offered, from the search text and the chosen value, and hands them to
 * the paging, which renders them a page at a time.
 */
import { computed, type Ref } from 'vue'
import { usePagedList } from '@/forms/selects/usePagedList'
import { searchSelectOptions } from '@/kernel/text/search'
import type { DropdownSelectProps } from './dropdownSelectProps'

const DEFAULT_PAGE_SIZE = 20

type Settings = Pick<
  DropdownSelectProps,
  'options' | 'selectedValue' | 'enableSearch' | 'hideSelectedOption' | 'itemsPerPage'
>

/** Which options a select offers, and which of those it has rendered so far. */
export function useDropdownOptions(getSettings: () => Settings, searchQuery: Ref<string>) {
  const allPossibleOptions = computed(() => {
    // The default of hideSelectedOption has to be filled in by the caller; undefined keeps the
    // chosen option in the list.
    const { options = [], selectedValue, enableSearch, hideSelectedOption } = getSettings()
    if (enableSearch && searchQuery.value) return searchSelectOptions(options, searchQuery.value)

    const others = options.filter(({ value }) => value !== selectedValue)
    // With "c" chosen, a, b, c becomes c, a, b until something is typed.
    if (enableSearch) return [...options.filter(({ value }) => value === selectedValue), ...others]
    return hideSelectedOption ? others : options
  })
  // A page size of 0 falls back to the default just as a missing one does.
  const { renderedItems, renderMoreItems, reachIndex, resetPaging } = usePagedList(
    allPossibleOptions,
    () => getSettings().itemsPerPage || DEFAULT_PAGE_SIZE,
  )

  return { allPossibleOptions, optionsToRender: renderedItems, renderMoreItems, reachIndex, resetPaging }
}
