import { computed } from 'vue'
import { openInSystem } from '@/native/links/openAddress'
import type { IconName } from '@/vocabulary/icons/IconName'
import { toggleSideMenu } from './toggleSideMenu'

export interface SidebarMenuItemProps {
  /** The text, unless the default slot is given. */
  label?: string
  /** The address of a page of the app; the owner navigates, on `click`. */
  url?: string
  /** An outside address, which the row itself opens in the phone's browser. */
  externalUrl?: string
  /** The icon before the text. */
  iconName?: IconName
  /** A picture, for a row without an icon. */
  iconCdnSrc?: string
  /** A count after the text. */
  count?: string
  /** The row is an entry of a list. */
  isListItem?: boolean
  /** No chevron at the end. */
  hideChevron?: boolean
  /** No fill. */
  isHiddenBackground?: boolean
  /** Green text. */
  isGreenButton?: boolean
  /** The look of the reward centre's row. */
  isRewardCenter?: boolean
  /** The look of the referral programme's row. */
  isReferralPage?: boolean
  /** The look of the bonus calendar's row. */
  isBonusCalendar?: boolean
  /** The text of the bonus calendar's badge. */
  bonusCalendarBadge?: string
  /** The look of a championship's row. */
  isLandingEuro?: boolean
}

export function useSidebarMenuItem(props: SidebarMenuItemProps, emitClick: () => void) {
  const href = computed(() => props.externalUrl || props.url)

  function onClick(event: MouseEvent) {
    event.preventDefault()
    if (!props.externalUrl) {
      emitClick()
      return
    }
    // The handler of all the page's links would open the address a second time.
    event.stopPropagation()
    openInSystem(props.externalUrl)
    toggleSideMenu()
  }

  return { href, onClick }
}
