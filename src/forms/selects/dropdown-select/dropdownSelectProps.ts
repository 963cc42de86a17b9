import type { BaseSelectProps, SelectEvents } from '@/forms/selects/selectProps'

export interface DropdownSelectProps extends BaseSelectProps {
  /** A search field replaces the button while the list is open. */
  enableSearch?: boolean
  /** Leaves the chosen option out of a list without search; on by default. */
  hideSelectedOption?: boolean
  /** The list is as wide as the button. */
  matchParentWidth?: boolean
  /** How many options are rendered at a time. */
  itemsPerPage?: number
  /** The open list does not follow the scrolling page. */
  ignoreScroll?: boolean
}

export interface DropdownSelectEvents extends SelectEvents {
  open: []
  close: []
}
