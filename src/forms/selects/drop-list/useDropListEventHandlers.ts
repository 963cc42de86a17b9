/*
 * Turns key presses and hovering into moves of one preselected row, and passes the focus between
 * the button, the search field and the footer buttons. The rows themselves never take the focus:
 * while they are being walked it stays on the button, whose key handler moves the preselection.
 * The owner supplies the options and the actions for opening, closing and choosing. It must also
 * fill the returned refs for the scrollbar, search field and footer buttons, since an empty ref
 * counts as a part that is not there.
 */
import { computed, ref, shallowRef, type ComponentPublicInstance, type Ref } from 'vue'
import { usePreselectionScroll } from '@/forms/selects/dropdown/usePreselectionScroll'
import { DropdownKeyCode as Key, getDropdownKeyCode } from '@/forms/selects/DropdownKeyCode'
import { resolveElement } from '@/kernel/observers/elementTarget'
import type { ScrollOperations } from '@/ui-kit/scroll/useVScrollbar'
import type { DropListSelectOption } from './dropListOptions'

/**
 * Keys not listed here, such as Enter, keep their native effect on a footer button.
 */
const FOOTER_KEYS = new Set([Key.Tab, Key.ArrowUp, Key.ArrowDown, Key.ArrowLeft, Key.ArrowRight])

interface DropList {
  listId: string
  isOpen: Ref<boolean>
  allOptions: Readonly<Ref<readonly DropListSelectOption[]>>
  open(): void
  close(): void
  choose(value: string): void
  focusButton(): void
  reachIndex(index: number): void
}

function focusComponent(component: ComponentPublicInstance) {
  const element = resolveElement(component)
  if (element instanceof HTMLElement) element.focus()
}

/** Moves the preselection, and the focus between the button, the search field and the footer. */
export function useDropListEventHandlers(list: DropList) {
  // Kept as a value rather than an index, so the same option stays preselected when a search
  // shifts the rows. This needs option values to be distinct.
  const preselectedId = ref<string>()
  // It is -1 when nothing is preselected or the option has been filtered out; moving down then
  // starts at row 0.
  const preselectedIndex = computed(() => list.allOptions.value.findIndex(({ value }) => value === preselectedId.value))
  const scrollbar = shallowRef<ScrollOperations | null>()
  const searchField = shallowRef<{ focus(): void } | null>()
  const primaryButton = shallowRef<ComponentPublicInstance | null>()
  const secondaryButton = shallowRef<ComponentPublicInstance | null>()
  const { scrollToRow, isScrolling } = usePreselectionScroll(list.listId, () => scrollbar.value)

  function clearPreselection() {
    preselectedId.value = undefined
  }

  function preselect(index: number) {
    // One row ahead, so that the last rendered row already has a next one.
    list.reachIndex(index + 1)
    preselectedId.value = list.allOptions.value[index]?.value
    scrollToRow(index)
  }

  // From row 0 this goes to the search field if there is one. With no preselected row it does
  // nothing.
  function moveUp() {
    const current = preselectedIndex.value
    if (current > 0) preselect(current - 1)
    else if (current === 0 && searchField.value) searchField.value.focus()
    else if (current === 0) scrollbar.value?.scrollTop()
  }

  // After the last row come the footer buttons, the primary one first; without a footer the list
  // just scrolls to its end.
  function moveDown() {
    const next = preselectedIndex.value + 1
    const footerButton = primaryButton.value ?? secondaryButton.value
    if (next < list.allOptions.value.length) preselect(next)
    else if (footerButton) focusComponent(footerButton)
    else scrollbar.value?.scrollDown()
  }

  function onOptionHover(value: string) {
    // While the list scrolls, rows pass beneath a resting pointer, and their hover events would
    // override the row chosen by key.
    if (!isScrolling()) preselectedId.value = value
  }

  function onPreselect() {
    const option = list.allOptions.value[preselectedIndex.value]
    if (option) list.choose(option.value)
    else list.close()
  }

  function closeByKey(event: KeyboardEvent) {
    // A window around the select closes on Escape too.
    event.stopPropagation()
    list.close()
  }

  function onButtonKeydown(event: KeyboardEvent) {
    const key = getDropdownKeyCode(event)
    // A closed list reacts to the up and down arrows alone, so Enter and Space still click the
    // button natively.
    if (!list.isOpen.value && key !== Key.ArrowUp && key !== Key.ArrowDown) return
    // With the list open this also stops the native click of Enter or Space, which would toggle
    // the list on top of the choice.
    event.preventDefault()
    if (!list.isOpen.value) list.open()
    else if (key === Key.Enter || key === Key.Space) onPreselect()
    else if (key === Key.ArrowDown || key === Key.Tab) moveDown()
    else if (key === Key.ArrowUp) moveUp()
    else if (key === Key.Escape) closeByKey(event)
  }

  function onSearchKeydown(event: KeyboardEvent) {
    const key = getDropdownKeyCode(event)
    if (key === Key.Escape) return closeByKey(event)
    if (key !== Key.ArrowDown && key !== Key.Tab && key !== Key.Enter) return
    event.preventDefault()
    // Enter is swallowed without further effect, which keeps it from submitting a form around the
    // field.
    if (key === Key.Enter) return
    // The focus must leave the field first, because the next arrow keys are handled on the button.
    list.focusButton()
    moveDown()
  }

  function onFooterKeydown(event: KeyboardEvent, isPrimary: boolean) {
    const key = getDropdownKeyCode(event)
    if (!key || !FOOTER_KEYS.has(key)) return
    event.preventDefault()
    const isBackwards = key === Key.ArrowUp || key === Key.ArrowLeft
    // From the primary button, right, down and Tab lead to the secondary; from the secondary, left
    // and up lead back.
    const neighbour = isPrimary ? !isBackwards && secondaryButton.value : isBackwards && primaryButton.value
    if (neighbour) return focusComponent(neighbour)

    // Tab past the last button returns to the button and keeps the preselection, while up goes on
    // to the last row. Other keys without a neighbour leave the focus where it is.
    if (key === Key.ArrowUp || key === Key.Tab) list.focusButton()
    const lastIndex = list.allOptions.value.length - 1
    if (key === Key.ArrowUp && lastIndex >= 0) preselect(lastIndex)
  }

  return {
    preselectedId,
    preselectedIndex,
    scrollbar,
    searchField,
    primaryButton,
    secondaryButton,
    clearPreselection,
    onOptionHover,
    onButtonKeydown,
    onSearchKeydown,
    onFooterKeydown,
  }
}
