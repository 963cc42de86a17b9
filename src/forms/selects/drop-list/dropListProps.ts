import type { HTMLAttributes } from 'vue'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import type { DropDirection } from '@/forms/selects/dropdown/dropdownGeometry'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { DropListOptions } from './dropListOptions'

export interface DropListFloatingProps {
  /** The floating list lies beneath open modal windows. */
  isBehindModals?: boolean
  /** The side that it opens to. */
  dropDirection?: DropDirection
  /** A further class of its box. */
  dropdownClass?: HTMLAttributes['class']
}

export interface DropListSelectProps extends InputHintProps, DropListFloatingProps {
  /** The options, or groups of them. */
  options?: DropListOptions
  /** The chosen value; a list of them in multi-select mode. */
  selected?: string | readonly string[]
  /** Shown while nothing is chosen. */
  placeholder?: string
  label?: string
  /** The caption stands above the button. */
  isLabelOutside?: boolean
  /** Takes no input and shows a lock. */
  disabled?: boolean
  /** Takes the focus when it is or becomes true. */
  autofocus?: boolean
  /** Opens the list in a full-height modal. */
  modalDropdown?: boolean
  /** Shows a search field. */
  searchEnabled?: boolean
  /** The placeholder of the search field. */
  searchLabel?: string
  /** Reports the search text instead of filtering by it. */
  isSearchByApiQuery?: boolean
  /** Shows a spinner instead of the options. */
  isLoadingOptions?: boolean
  /** How many options are rendered at a time; all when absent. */
  itemsToRender?: number
  /** Several values can be chosen. */
  isMultiselectMode?: boolean
  /** Adds the main button below the list. */
  primaryButtonLabel?: string
  /** Adds the second button below the list. */
  secondaryButtonLabel?: string
  /** The button shows the chosen option's picture. */
  showSelectedIcon?: boolean
  /** The button's icon otherwise. */
  placeholderIcon?: IconName
  /** A picture in place of that icon. */
  placeholderImg?: string
  /** Rows do not change under a pointer. */
  disableHoverFilter?: boolean
}

export interface DropListSelectEvents {
  'item-click': [value: string]
  'primary-button-click': [selected: string[]]
  'secondary-button-click': [selectedAtOpening: string[]]
  'search-input': [text: string]
  focus: []
  blur: []
}

export interface DropListContainerProps {
  /** Shows the `search` slot. */
  searchEnabled?: boolean
  /** Shows the `footer` slot. */
  isFooterShown?: boolean
}

export interface DropListContainerSlots {
  search?: () => unknown
  content?: (container: { mounted: () => void; onContentRedraw: () => unknown }) => unknown
  footer?: () => unknown
}
