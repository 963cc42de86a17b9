import type { SnackBarType } from '@/kernel/enums/SnackBarType'
import type { VButtonProps } from '@/ui-kit/buttons/buttonProps'
import type { ImageSource } from '@/ui-kit/images/imageSource'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface SnackbarContentProps {
  /** Colours the icon. */
  type?: SnackBarType
  /** The bold first line. */
  title?: string
  /** The message, as HTML. */
  text?: string
  /** Always takes the two-line layout. */
  isFomo?: boolean
  /** A picture on the left. */
  image?: ImageSource
  /** An icon on the left. */
  iconName?: IconName
  /** Offers the cross; a single line with buttons has no room for it. */
  hasClose?: boolean
  /** The label of the primary button, over that of `primaryButton`. */
  buttonLabel?: string
  primaryButton?: VButtonProps
  /** The button beside it. */
  secondaryButton?: VButtonProps
  /** A link in a row of its own. */
  linkButton?: VButtonProps
  /** Puts a check mark on the primary button. */
  isPrimaryButtonDone?: boolean
  /** Puts a check mark on the secondary button. */
  isSecondaryButtonDone?: boolean
  /** Seconds until `click-close` is emitted unasked. */
  duration?: number
}

export interface VSnackBarProps extends SnackbarContentProps {
  /** Stands at the very bottom, where the tab bar would be. */
  isTabBarHidden?: boolean
  /** Lies above modal windows. */
  isTooltipZIndex?: boolean
  /** Lies above everything. */
  isMaxZIndex?: boolean
  /** Stays inside the modal window that holds it. */
  isDesktopInModal?: boolean
  /** Takes its room at the end of the page, which can so be scrolled clear of it. */
  isPageEnd?: boolean
}

export type SnackbarEvents = {
  click: [event: MouseEvent]
  'click-secondary': [event: MouseEvent]
  'click-link': [event: MouseEvent]
  'click-close': [event: MouseEvent]
}
