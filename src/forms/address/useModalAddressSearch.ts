import { computed, ref, type EmitFn } from 'vue'
import { DropdownKeyCode, getDropdownKeyCode } from '@/forms/selects/DropdownKeyCode'
import type { AddressOption } from './AddressOption'

export interface ModalAddressSearchProps {
  /** The search text to start with. */
  currentValue?: string
  options: readonly AddressOption[]
  /** The cities nearby. */
  predefinedOptions: readonly AddressOption[]
  /** A search is running. */
  isPending?: boolean
  /** The placeholder of the search field. */
  placeholder?: string
  modalCaption?: string
  /** The row that Enter would choose, counted through both lists. */
  preselectedIndex?: number
  /** Shown before anything is typed. */
  emptyLabel?: string
  /** Shown when a search finds nothing. */
  nothingFoundLabel?: string
  /** The caption of the suggestions. */
  mandatoryChooseLabel?: string
  /** The caption of the cities nearby. */
  predefinedOptionsLabel?: string
}

export interface ModalAddressSearchEvents {
  search: [text: string]
  'select-option': [option: AddressOption]
  'set-preselected-index': [index: number]
  close: []
}

export function useModalAddressSearch(props: ModalAddressSearchProps, emit: EmitFn<ModalAddressSearchEvents>) {
  const searchText = ref(props.currentValue ?? '')
  const sections = computed(() =>
    [
      { id: 'found', caption: props.mandatoryChooseLabel, rows: props.options, firstIndex: 0 },
      {
        id: 'nearby',
        caption: props.predefinedOptionsLabel,
        rows: props.predefinedOptions,
        firstIndex: props.options.length,
      },
    ].filter(({ rows }) => rows.length > 0),
  )

  function setSearchText(text: string) {
    searchText.value = text
    emit('search', text)
  }

  function choose(option: AddressOption) {
    emit('select-option', option)
    emit('close')
  }

  function onKeydown(event: KeyboardEvent) {
    const rows = [...props.options, ...props.predefinedOptions]
    const key = getDropdownKeyCode(event)
    const index = props.preselectedIndex ?? -1
    const preselected = rows[index]

    if (key === DropdownKeyCode.ArrowDown && rows[index + 1]) emit('set-preselected-index', index + 1)
    if (key === DropdownKeyCode.ArrowUp && rows[index - 1]) emit('set-preselected-index', index - 1)
    if (key === DropdownKeyCode.Enter && preselected) {
      event.preventDefault()
      choose(preselected)
    }
  }

  return { searchText, sections, setSearchText, choose, onKeydown }
}
