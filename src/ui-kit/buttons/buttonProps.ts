import type { RouteLocationRaw } from 'vue-router'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'
import { Tag } from '@/vocabulary/Tag'
import type { ButtonTextColor } from './ButtonTextColor'
import { ButtonType } from './ButtonType'

export interface BaseButtonProps {
  /** What a screen reader calls the button; an icon-only button needs one. */
  ariaLabel?: string
  /** Takes no clicks, whatever the tag. */
  disabled?: boolean
  /** The control that a label tag belongs to. */
  for?: string
  /** Takes the full width. */
  fullWidth?: boolean
  /** The address of an `a` tag, or the target of a router link. */
  href?: RouteLocationRaw
  /** The icon beside the label. */
  iconName?: IconName
  /** Puts the icon after the label. */
  iconRight?: boolean
  /** Takes the focus when mounted. */
  isAutofocus?: boolean
  /** Shows a spinner in place of the icon and takes no clicks. */
  isLoading?: boolean
  /** The text, unless the default slot is given. */
  label?: string
  /** The role of the element. */
  role?: string
  /** The element to render. */
  tag?: Tag
  /** The place in the tab order. */
  tabindex?: number
  /** Where an `a` tag opens. */
  target?: string
  /** The type of a `button` tag. */
  type?: ButtonType
  /** The id of the element. */
  id?: string
}

export interface VButtonProps extends BaseButtonProps {
  /** Fully round ends. */
  rounded?: boolean
  /** The colours. */
  kind?: ButtonKind
  /** The height, with the type size that suits it. */
  height?: ButtonHeight
  /** Overrides the text colour of the kind. */
  textColor?: ButtonTextColor
  /** Shows the label in upper case. */
  isUppercase?: boolean
  /** The size of the icon; 16 pixels by default. */
  iconSize?: IconSize
  /** Takes the button out of the flow; the caller places it. */
  isAbsolutePosition?: boolean
  /** The test name of the icon. */
  dataTestEl?: string
  /** No inner spacing. */
  isNoPaddings?: boolean
}

export type JButtonKind =
  | 'primary'
  | 'secondary'
  | 'secondary-outline'
  | 'tertiary-primary'
  | 'tertiary-secondary'
  | 'quaternary-primary'
  | 'quaternary-secondary'
  | 'quinary-primary'
  | 'quinary-secondary'
  | 'quinary-tertiary'

export type JButtonSize = 'xsmall' | 'small' | 'medium' | 'large' | 'xlarge'

export interface JButtonProps extends BaseButtonProps {
  /** The colours. */
  kind?: JButtonKind | ButtonKind
  /** The height and the size of the icon. */
  size?: JButtonSize
  /** Whether what the button opens is open; absent when it opens nothing. */
  ariaExpanded?: boolean
}

/** What a button can be listened to for. The listeners fall through to its element, so it hears only what somebody asked for. */
export interface ButtonListeners {
  onClick?: (event: MouseEvent) => unknown
  onKeydown?: (event: KeyboardEvent) => unknown
  onMousedown?: (event: MouseEvent) => unknown
  onMouseenter?: (event: MouseEvent) => unknown
  onMouseleave?: (event: MouseEvent) => unknown
  onTouchstart?: (event: TouchEvent) => unknown
  onTouchend?: (event: TouchEvent) => unknown
  onTouchcancel?: (event: TouchEvent) => unknown
  onFocus?: (event: FocusEvent) => unknown
  onBlur?: (event: FocusEvent) => unknown
}

export interface ButtonSlots {
  default?: () => unknown
  icon?: () => unknown
}

export function getButtonDefaultProps() {
  return {
    tag: Tag.BUTTON,
    label: '',
    kind: ButtonKind.PRIMARY,
    type: ButtonType.BUTTON,
    role: 'button',
    height: ButtonHeight.LARGE,
  }
}
