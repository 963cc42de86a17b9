/*
 * Holds the state of an address field that is either typed into or, with disallowUserInput, filled
 * from a modal. The listeners keep inputText, start searches and emit records built by getRecord,
 * while the suggestions and the preselected row live in useAddressSuggestions. Choosing by key or
 * by click goes through the same function, which fills the field and closes the modal.
 */
import { computed, nextTick, ref, watch, type EmitFn } from 'vue'
import type { BaseInputEvents, InputValueEvent } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps } from '@/forms/inputs/core/inputProps'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import { DropdownKeyCode, getDropdownKeyCode } from '@/forms/selects/DropdownKeyCode'
import { useFocusableElement } from '@/kernel/dom/focus'
import type { AddressOption } from './AddressOption'
import { useAddressSuggestions, type AddressScope } from './useAddressSuggestions'
import { useNearbyCitiesSearch } from './useNearbyCitiesSearch'

export interface AutocompleteAddressProps extends Omit<BaseInputProps, 'readonly'>, InputHintProps, AddressScope {
  /** A regular expression that the text must match. */
  regexp?: string
  /** The field is a button that opens a search modal, and only a suggestion can fill it. */
  disallowUserInput?: boolean
  /** The title of that modal. */
  modalCaption?: string
  /** The placeholder of its search field. */
  modalPlaceholder?: string
}

export function useAutocompleteAddress(props: AutocompleteAddressProps, emit: EmitFn<BaseInputEvents>) {
  // The props are passed on whole, so that the search reads the current country and city and its
  // watcher notices their changes.
  const found = useAddressSuggestions(props)
  const { suggestions, preselectedIndex } = found
  const { nearbyCities, loadNearbyCities } = useNearbyCitiesSearch()
  const { focusable, focus } = useFocusableElement()
  const inputText = ref(props.value ?? '')
  const isFocused = ref(false)
  const isModalOpen = ref(false)

  // Set by setOption alone; in modal mode it decides whether getRecord may report the text.
  let isChosen = false

  function getRecord(): InputValueEvent {
    const value = props.disallowUserInput && !isChosen ? '' : inputText.value
    return { target: { name: props.name ?? '', value } }
  }

  // Runs on focus and when the modal opens. A value already given is searched for at once, without
  // the typing pause.
  function prepare() {
    if (props.disallowUserInput) void loadNearbyCities()
    if (props.value) void found.search(props.value)
  }

  function openModal() {
    if (!props.disallowUserInput) return
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
    isModalOpen.value = true
    prepare()
  }

  async function closeModal() {
    isModalOpen.value = false
    if (!inputText.value) found.clearSuggestions()
    // Waits until the closing has been rendered before the focus moves back.
    await nextTick()
    focus()
  }

  /** Fills the field with a suggestion, or empties it. */
  function setOption(option?: AddressOption) {
    // This also cancels a search still waiting or running, so no late answer can refill the list.
    found.clearSuggestions()
    inputText.value = option?.primaryText ?? ''
    // Must be set before the emit, as getRecord reads it.
    isChosen = !!option
    emit('input', getRecord())
  }

  function choose(option: AddressOption) {
    setOption(option)
    void closeModal()
  }

  function onKeydown(event: KeyboardEvent) {
    const count = suggestions.value.length
    if (count === 0) return
    const key = getDropdownKeyCode(event)
    const index = preselectedIndex.value
    const preselected = suggestions.value[index]

    // With three rows, ArrowDown goes from -1 to 0 and from 2 back to 0; ArrowUp goes from -1 or 0
    // to 2.
    if (key === DropdownKeyCode.ArrowDown) preselectedIndex.value = (index + 1) % count
    else if (key === DropdownKeyCode.ArrowUp) preselectedIndex.value = (index > 0 ? index : count) - 1
    else if (key === DropdownKeyCode.Enter && preselected) choose(preselected)
    else return
    // Reached only if the key was used; Enter without a preselected row keeps its usual effect.
    event.preventDefault()
  }

  const listeners = {
    input({ target }: InputValueEvent) {
      inputText.value = target.value
      found.scheduleSearch(target.value)
      emit('input', getRecord())
    },
    change({ target }: InputValueEvent) {
      inputText.value = target.value
      emit('change', getRecord())
    },
    focus() {
      isFocused.value = true
      emit('focus', getRecord())
      prepare()
    },
    blur() {
      isFocused.value = false
      // A row marked earlier must not be chosen by Enter after the field is entered again.
      preselectedIndex.value = -1
      emit('blur', getRecord())
    },
    // The arrow function keeps an event argument from being taken for an option.
    clear: () => setOption(),
    click: openModal,
    keydown: onKeydown,
  }

  watch(
    () => props.value,
    (value) => (inputText.value = value ?? ''),
  )

  return {
    ...found,
    focusable,
    inputText,
    nearbyCities,
    isModalOpen,
    isListOpen: computed(() => !props.disallowUserInput && isFocused.value && suggestions.value.length > 0),
    listeners,
    choose,
    closeModal,
  }
}
