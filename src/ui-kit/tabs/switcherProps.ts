import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'
import type { TabId } from './tabsProps'

export enum SwitcherKind {
  /** On the page. */
  DEFAULT = 'default',
  TRANSPARENT = 'transparent',
  TRANSPARENT_WHITE = 'transparent-white',
  /** With the accent on the chosen option. */
  PRIMARY = 'primary',
  /** On a card or a sheet. */
  SECONDARY = 'secondary',
  TERTIARY = 'tertiary',
  /** On a picture. */
  DARK_OPACITY = 'dark-opacity',
}

export interface SwitcherOption<Id extends TabId = TabId> {
  id: Id
  label?: string
  iconName?: IconName
  iconSize?: IconSize
  badgeLabel?: string | number
}

export interface VSwitcherProps<Id extends TabId = TabId> {
  /** The options, in order. */
  options?: readonly SwitcherOption<Id>[]
  /** The chosen option; the first when it names none. */
  activeId?: TabId | null
  /** The colours. */
  kind?: SwitcherKind
  /** Lower, with smaller type. */
  isSmall?: boolean
  /** Starts each word with a capital. */
  isCapitalize?: boolean
  /** Fully round ends. */
  isRounded?: boolean
  /** Takes taps a little above and below as well. */
  isWideClickZone?: boolean
  /** No change under a pointer. */
  disableHover?: boolean
  /** Lines between the options that are not chosen. */
  showDivider?: boolean
  /** The test name of each option. */
  optionTestEl?: string
}
