import type { StyleValue } from 'vue'
import type { BadgeSize } from '@/ui-kit/status/BadgeSize'
import type { SwitchKind } from '@/ui-kit/switches/SwitchKind'
import type { BadgeKind } from '@/vocabulary/BadgeKind'
import type { ButtonKind } from '@/vocabulary/ButtonKind'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { ListItemSuffixAlign } from './listOptions'

export interface ListItemBodyProps {
  /** The text of the row, unless the `inner` slot is given. */
  title?: string
  /** The icon before the title. */
  iconName?: IconName
  /** A picture in place of that icon. */
  iconCdnSrc?: { src: string; width?: number; height?: number }
  /** The style of the box around that picture. */
  iconCustomStyles?: StyleValue
  /** Paints the icon in the accent. */
  iconColored?: boolean
  /** A dot on the icon. */
  isNew?: boolean
  /** A value after the title. */
  suffixText?: string
  /** A count, shown in place of `suffixText`. */
  counter?: string | number
  /** The weight of that text. */
  suffixWeight?: 'default' | 'medium'
  /** Where the suffix stands beside a title of several lines. */
  suffixAlign?: ListItemSuffixAlign
  /** Paints the suffix in the accent. */
  suffixBrand?: boolean
  /** The text of a badge. */
  badgeLabel?: string | number
  /** The colours of the badge. */
  badgeKind?: BadgeKind
  /** An icon in the badge. */
  badgeIcon?: IconName
  /** The height of the badge. */
  badgeSize?: BadgeSize
  /** Per cent; above 0 it shows a ring and a chevron. */
  progressValue?: number
  /** Shows the ring at 0 too, when there is a suffix. */
  haveProgress?: boolean
  /** A chevron: the row leads somewhere. */
  haveExpand?: boolean
  /** Another icon in the chevron's place. */
  iconSuffixName?: IconName
  /** A switch, in place of the text, the badge and the chevron. */
  haveSwitcher?: boolean
  /** The state of the switch. */
  isSwitchChecked?: boolean
  /** Dims the row and locks the switch. */
  isSwitchDisabled?: boolean
  /** The look of the switch. */
  switchKind?: SwitchKind
  /** The text of a button at the end. */
  buttonLabel?: string
  /** The colours of that button. */
  buttonKind?: ButtonKind
  /** Makes the row a link. */
  href?: string
  /** Cuts the title to one line. */
  noWrap?: boolean
  /** Centres the title of a row without a prefix. */
  isTitleCentered?: boolean
  /** The reward centre's row: an accent badge and no ring. */
  isRewardCenter?: boolean
}

export interface VListItemInnerProps extends ListItemBodyProps {
  /** A full-width picture above the title. */
  customIconSrc?: string
}

export interface VListItemProps extends ListItemBodyProps {
  /** No change when pressed or under a pointer. */
  noHover?: boolean
  /** The chosen row. */
  isActive?: boolean
  /** More space below. */
  isBigMargin?: boolean
  /** The referral programme's row stands out. */
  isReferralPage?: boolean
}

export type ListItemEvents<ButtonPayload> = {
  click: [event: MouseEvent]
  'change-switcher': [checked: boolean]
  'click-switcher': [event: MouseEvent]
  'click-button': [payload: ButtonPayload]
}
