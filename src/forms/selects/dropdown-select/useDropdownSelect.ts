/*
 * Joins the button, search text, option list and keyboard of a dropdown select into one set of
 * bindings. Opening clears the old query, shows the list and then moves the focus to the search
 * field; a choice clears the query, closes the list and reports the value. The button's open flag
 * is the state by which the other parts tell whether the list is showing.
 */
import { computed, nextTick, useId, type EmitFn } from 'vue'
import { useDropdownButton } from '@/forms/selects/dropdown/useDropdownButton'
import { getOptionId } from '@/forms/selects/dropdown/usePreselectionScroll'
import { useSelectEvents } from '@/forms/selects/useSelectEvents'
import type { DropdownSelectEvents, DropdownSelectProps } from './dropdownSelectProps'
import { useDropdownKeyboard } from './useDropdownKeyboard'
import { useDropdownOptions } from './useDropdownOptions'
import { useDropdownSearch } from './useDropdownSearch'

type FaceElements = { button: HTMLButtonElement | null; submit: HTMLButtonElement | null } | null

export function useDropdownSelect(props: DropdownSelectProps, emit: EmitFn<DropdownSelectEvents>) {
  const button = useDropdownButton(props, { ignoreScroll: props.ignoreScroll })
  const search = useDropdownSearch()
  const list = useDropdownOptions(() => props, search.searchQuery)
  const { emitChange, emitFocus, emitBlur } = useSelectEvents(props, emit)
  const { isDropdownShown } = button
  const isSearchActive = computed(() => isDropdownShown.value && !!props.enableSearch)
  const listId = useId()
  // Not reactive on purpose of use: it is read only at the moment `submitForm` runs, so nothing
  // has to redraw when it changes.
  let submitButton: HTMLButtonElement | null | undefined

  function setRefs(face: FaceElements) {
    button.setDropdownButton(face?.button)
    submitButton = face?.submit
  }

  function open() {
    // A second call while open would wipe the typed query and emit `open` again.
    if (isDropdownShown.value) return
    search.clearSearchQuery()
    button.openDropdown()
    emit('open')
    // The field is looked up after the next tick, because it may not be rendered until the open
    // flag has taken effect.
    if (props.enableSearch) void nextTick(() => search.searchField.value?.focus())
  }

  function close() {
    void button.closeDropdown()
    list.resetPaging()
    emit('close')
  }

  function onChange(value: string) {
    search.clearSearchQuery()
    // The open flag drops before the change is emitted, so a listener finds the list already shut.
    close()
    emitChange(value)
  }

  const keyboard = useDropdownKeyboard(props, {
    isOpen: isDropdownShown,
    searchQuery: search.searchQuery,
    options: list.allPossibleOptions,
    open,
    close,
    select: onChange,
    submitForm: () => submitButton?.click(),
    reachIndex: list.reachIndex,
  })

  /** Ties the button, or the search field, to the open list. */
  const listAttrs = computed(() => {
    if (!isDropdownShown.value) return {}
    const index = keyboard.preselectedListIndex.value
    // An index without an option to render, such as -1, gives no id, so the attribute never names
    // a row that is not there.
    const activeId = list.optionsToRender.value[index] ? getOptionId(listId, index) : undefined
    return { 'aria-controls': listId, 'aria-activedescendant': activeId }
  })

  return {
    ...button,
    ...search,
    ...list,
    ...keyboard,
    listId,
    listAttrs,
    isSearchActive,
    setRefs,
    close,
    onChange,
    toggleOpen: () => (isDropdownShown.value ? close() : open()),
    onFocus: emitFocus,
    onBlur: emitBlur,
    // While searching, the focus has only moved into the search field.
    onButtonBlur: () => isSearchActive.value || emitBlur(),
  }
}
