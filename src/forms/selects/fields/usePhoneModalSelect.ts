/*
 * Runs a phone select whose list opens in a modal, joining the open flag, the search text and the
 * paged options. Opening starts from an empty query; a choice clears the query, closes the modal
 * and reports the value, while closing without a choice resets the paging.
 */
import type { EmitFn } from 'vue'
import { useDropdownOptions } from '@/forms/selects/dropdown-select/useDropdownOptions'
import { useDropdownSearch } from '@/forms/selects/dropdown-select/useDropdownSearch'
import { useDropdownButton } from '@/forms/selects/dropdown/useDropdownButton'
import type { SelectEvents } from '@/forms/selects/selectProps'
import { useSelectEvents } from '@/forms/selects/useSelectEvents'
import type { PhoneModalSelectProps } from './selectFieldProps'

export function usePhoneModalSelect(props: PhoneModalSelectProps, emit: EmitFn<SelectEvents>) {
  // Since nothing is measured here, scrolling and resizing have no position to refresh, and their
  // subscriptions are left out as well.
  const { isDropdownShown, setDropdownButton, openDropdown, closeDropdown } = useDropdownButton(props, {
    doNotCalculateCoreDropdownProps: true,
    ignoreScroll: true,
    ignoreResize: true,
  })
  const { searchQuery, handleSearchInput, clearSearchQuery } = useDropdownSearch()
  // A getter, so that each call reads the current props instead of a copy made at setup.
  const { optionsToRender, renderMoreItems, resetPaging } = useDropdownOptions(
    () => ({
      options: props.options,
      selectedValue: props.selectedValue,
      itemsPerPage: props.itemsPerPage,
      enableSearch: true,
    }),
    searchQuery,
  )
  const { emitChange, emitFocus, emitBlur } = useSelectEvents(props, emit)

  function open() {
    clearSearchQuery()
    openDropdown()
  }

  function select(value: string) {
    clearSearchQuery()
    // Not awaited: the flag drops at once, and only the focus returns to the button a tick later.
    void closeDropdown()
    emitChange(value)
  }

  function close() {
    void closeDropdown()
    resetPaging()
  }

  return {
    isDropdownShown,
    searchQuery,
    optionsToRender,
    setDropdownButton,
    handleSearchInput,
    renderMoreItems,
    open,
    select,
    close,
    emitFocus,
    emitBlur,
  }
}
