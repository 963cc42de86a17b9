/*
 * Translates keys on the select into opening, closing, choosing and moving a preselected index.
 * Each key is first mapped to an action, and a key that has one is kept from the browser and from
 * outer handlers. Typed characters gather in a prefix that finds an option by its label and lapses
 * after a pause. The index refers to the whole offered list, so the row is requested through
 * reachIndex before it is preselected.
 */
import { nextTick, ref, watch, type Ref } from 'vue'
import { useRestartableTimer } from '@/forms/selects/dropdown/useRestartableTimer'
import { DropdownKeyCode, getDropdownKeyCode } from '@/forms/selects/DropdownKeyCode'
import type { VSelectOption } from '@/forms/selects/VSelectOption'
import type { DropdownSelectProps } from './dropdownSelectProps'

const PREFIX_LIFETIME_MS = 1000
const LOOK_AHEAD_ROWS = 2

interface KeyboardSelect {
  isOpen: Ref<boolean>
  searchQuery: Ref<string>
  options: Readonly<Ref<readonly VSelectOption[]>>
  open(): void
  close(): void
  select(value: string): void
  submitForm(): void
  reachIndex(index: number): void
}

export function useDropdownKeyboard(props: DropdownSelectProps, select: KeyboardSelect) {
  const { isOpen, options } = select
  // Gives -1 when nothing is chosen or the chosen option is left out of the list.
  const findSelected = () => options.value.findIndex(({ value }) => value === props.selectedValue)
  const preselectedListIndex = ref(findSelected())
  const prefixTimer = useRestartableTimer(PREFIX_LIFETIME_MS)
  let prefix = ''

  function setPreselectedIndex(index: number) {
    preselectedListIndex.value = index
  }

  function move(isDown: boolean) {
    if (!isOpen.value) return select.open()
    const current = preselectedListIndex.value
    const last = options.value.length - 1
    // Both directions wrap. With four options, down from 3 gives 0, and up from 0 or -1 gives 3.
    const below = current >= last ? 0 : current + 1
    const above = current <= 0 ? last : current - 1
    // Down asks for two rows more, so the next rows are there before the keys reach them.
    select.reachIndex(isDown ? below + LOOK_AHEAD_ROWS : above)
    setPreselectedIndex(isDown ? below : above)
  }

  function onEnter() {
    // The key's default is already prevented, so a closed select with a value has to submit the
    // form itself.
    if (!isOpen.value) return props.selectedValue ? select.submitForm() : select.open()
    const option = options.value[preselectedListIndex.value]
    if (option) select.select(option.value)
  }

  function findByTyping(key: string) {
    // A timer left from the previous key would clear the prefix in the middle of a word.
    prefixTimer.cancel()
    // When Backspace removes the last character, the empty prefix matches the first option.
    prefix = key === 'Backspace' ? prefix.slice(0, -1) : prefix + key.toLowerCase()
    const index = options.value.findIndex(({ label }) => label.toLowerCase().startsWith(prefix))
    if (index === -1) {
      prefix = ''
      return
    }
    select.reachIndex(index)
    setPreselectedIndex(index)
    prefixTimer.restart(() => (prefix = ''))
  }

  function findAction(event: KeyboardEvent): (() => void) | undefined {
    const code = getDropdownKeyCode(event)
    // In an open list Space falls through to typing, so labels that contain blanks can be found.
    if (code === DropdownKeyCode.Space && !isOpen.value) return select.open
    if (code === DropdownKeyCode.Escape) return select.close
    if (code === DropdownKeyCode.Enter) return onEnter
    if (code === DropdownKeyCode.ArrowDown) return () => move(true)
    if (code === DropdownKeyCode.ArrowUp) return () => move(false)
    // The focus stays with an open list.
    if (code === DropdownKeyCode.Tab && isOpen.value) return () => (prefix = '')
    // Printable keys have a one-character name, unlike "Shift" or "F1". With search enabled they
    // are left to the search field.
    const isTyping = event.key.length === 1 || code === DropdownKeyCode.Backspace
    return isTyping && !props.enableSearch ? () => findByTyping(event.key) : undefined
  }

  function handleKeyDown(event: KeyboardEvent) {
    const action = findAction(event)
    // Unhandled keys keep their native effect, for example Tab on a closed select.
    if (!action) return
    event.stopPropagation()
    event.preventDefault()
    action()
  }

  // New search text preselects the first match, ready for Enter; clearing the text leaves the
  // index alone.
  watch(select.searchQuery, (query) => query && options.value.length > 0 && setPreselectedIndex(0))
  watch(isOpen, async (isNowOpen) => {
    if (isNowOpen) return
    // By then the owner has handed the new value back.
    await nextTick()
    setPreselectedIndex(findSelected())
  })

  return { preselectedListIndex, setPreselectedIndex, handleKeyDown }
}
