import type { HTMLAttributes } from 'vue'
import type { TestLocator } from '@/ui-kit/directives/vDataTest'
import type { VIconProps } from '@/ui-kit/icons/useVIcon'
import type { VBadgeProps } from '@/ui-kit/status/badgeProps'

/** One chip draws most of them: no capitals, and an outline only where a strip stands below another. */
export enum TabsType {
  SMALL = 'small',
  UPPERCASE = 'uppercase',
  NORMAL = 'normal',
  LARGE = 'large',
  BORDERED = 'bordered',
  PROMO = 'promo',
}

export type TabId = string | number

export interface TabsButtonProps {
  /** What `click` reports. */
  id?: TabId
  /** The chosen tab. */
  active?: boolean
  /** The size and the look. */
  type?: TabsType
  /** "bet-swipe" has half-round corners. */
  version?: string
  /** Takes the width that it is given. */
  flexible?: boolean
  /** The only tab of its strip: a heading rather than a choice. */
  single?: boolean
  /** As the type of that name. */
  isBordered?: boolean
  /** A framed button with the corners of a control. */
  isRoundedFrame?: boolean
  /** As the type of that name. */
  isUppercase?: boolean
  /** The case of the caption. */
  capitalization?: 'none' | 'unset' | 'capitalize'
  disabled?: boolean
  /** Looks quieter, and still takes clicks. */
  isDimmed?: boolean
  /** A link instead of a tab; its owner navigates. */
  isNavigation?: boolean
  /** The address of the link. */
  href?: string
  /** What a screen reader calls the tab. */
  ariaLabel?: string
  /** Has no effect on the button: the strip draws it into the content. */
  ntBadge?: string
}

export interface TabItem<Id extends TabId = TabId> extends TabsButtonProps {
  id: Id
  label?: string
  /** The strip shows icons instead of captions when its first item has one. */
  icon?: VIconProps
  /** Shown in strips of the normal type only. */
  badge?: VBadgeProps
  isPromotionsHighlighted?: boolean
  /** Takes the place of the strip's own test locator. */
  locator?: TestLocator
  isChampionship?: boolean
}

export interface VTabsProps<Id extends TabId = TabId> {
  /** The tabs, in order. */
  items?: readonly TabItem<Id>[]
  /** The chosen tab; the owner changes it on `tab-click`. */
  activeId?: TabId | null
  /** A row of links instead of a tab list. */
  isNavigation?: boolean
  /** The size and the look of every tab. */
  type?: TabsType
  /** The tabs share the whole width. */
  fullWidth?: boolean
  /** Wider gaps. */
  withGap?: boolean
  /** Framed buttons with the corners of a control. */
  isRoundedFrameButton?: boolean
  /** The strip has one tab only. */
  single?: boolean
  /** Replaces the strip's own classes on the element that scrolls. */
  swiperWrapperClass?: HTMLAttributes['class']
  /** Has no effect. */
  jTabButtonKind?: string
  /** Has no effect. */
  badgeNumber?: number
}
