/*
 * Joins the dropdown button, the search, the selection and the key handling into the state and
 * actions of one select. Opening records the current values and preselects the chosen one; closing
 * runs through onClose, which resets the search and the preselection. Two flags outside the
 * reactive state guard this cycle: one blocks reopening for a moment, the other hides internal
 * focus moves from the owner.
 */
import { computed, reactive, useId, type EmitFn } from 'vue'
import { useDropdownButton } from '@/forms/selects/dropdown/useDropdownButton'
import { getOptionId } from '@/forms/selects/dropdown/usePreselectionScroll'
import { useRestartableTimer } from '@/forms/selects/dropdown/useRestartableTimer'
import type { DropListSelectEvents, DropListSelectProps } from './dropListProps'
import { useDropListEventHandlers } from './useDropListEventHandlers'
import { useDropListSearchQuery } from './useDropListSearchQuery'
import { useDropListSelected } from './useDropListSelected'

/** The press that closes the list may end as a click on the button, which must not open it again. */
const REOPEN_GUARD_MS = 300

export function useDropListSelect(props: DropListSelectProps, emit: EmitFn<DropListSelectEvents>) {
  // The computed inside reactive keeps autofocus live, so later changes of the prop reach the
  // button.
  const button = useDropdownButton(reactive({ autofocus: computed(() => props.autofocus), matchParentWidth: true }))
  const search = useDropListSearchQuery(props, emit)
  const selection = useDropListSelected(props)
  const reopenGuard = useRestartableTimer(REOPEN_GUARD_MS)
  const listId = useId()
  const { isDropdownShown } = button
  let valuesAtOpening: string[] = []
  let isJustClosed = false
  /** From the opening until the focus is back: its moves in between are no news to the owner. */
  let isOpenInside = false

  const handlers = useDropListEventHandlers({
    listId,
    isOpen: isDropdownShown,
    allOptions: search.allOptions,
    open: onOpen,
    close: onClose,
    choose: onItemClick,
    focusButton: button.focusOnDropdownButton,
    reachIndex: search.reachIndex,
  })

  function onOpen() {
    if (isDropdownShown.value || isJustClosed) return
    // Keeping the reference is enough, because a choice replaces the array and does not change it
    // in place.
    valuesAtOpening = selection.selectedValues.value
    // Undefined in multi-select mode, so the down arrow starts at the first row there.
    handlers.preselectedId.value = selection.selectedValue.value
    button.openDropdown()
    // Set before the focus call below, or the focus that it causes would be reported.
    isOpenInside = true
    button.focusOnDropdownButton()
  }

  async function onClose() {
    // Set before the wait, since the click that must be ignored can arrive while the list is still
    // closing.
    isJustClosed = true
    reopenGuard.restart(() => (isJustClosed = false))
    await button.closeDropdown()
    search.setSearchQuery('')
    handlers.clearPreselection()
    // Comes last, so that a focus returned during closing is not reported either.
    isOpenInside = false
  }

  function onItemClick(value: string) {
    emit('item-click', value)
    selection.choose(value)
    // In multi-select mode the list stays open for further choices.
    if (!props.isMultiselectMode) void onClose()
  }

  function onPrimaryClick() {
    // The owner gets a copy and can change it without touching the selection.
    emit('primary-button-click', [...selection.selectedValues.value])
    void onClose()
  }

  function onSecondaryClick() {
    emit('secondary-button-click', [...valuesAtOpening])
    void onClose()
  }

  /** Ties the button to the open list. */
  const listAttrs = computed(() => {
    if (!isDropdownShown.value) return {}
    const index = handlers.preselectedIndex.value
    // The id must point to a row that exists in the page. With index 4 preselected and 3 rows
    // rendered, the attribute is left out.
    const isRendered = index >= 0 && index < search.renderedCount.value && !props.isLoadingOptions
    return { 'aria-controls': listId, 'aria-activedescendant': isRendered ? getOptionId(listId, index) : undefined }
  })

  return {
    ...button,
    ...search,
    ...selection,
    ...handlers,
    listId,
    listAttrs,
    isFooterShown: computed(() => !!(props.primaryButtonLabel || props.secondaryButtonLabel)),
    toggleOpen: () => (isDropdownShown.value ? void onClose() : onOpen()),
    onClose,
    onItemClick,
    onPrimaryClick,
    onSecondaryClick,
    // When the flag is true the expression stops there and nothing is emitted.
    onButtonFocus: () => isOpenInside || emit('focus'),
    onButtonBlur: () => isOpenInside || emit('blur'),
  }
}
