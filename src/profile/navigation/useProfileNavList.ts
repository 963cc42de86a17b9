/*
 * Works out what a row of the profile menu shows and what a click on it does. The labels come from
 * the row itself where it has them, and otherwise from the stores of notifications, bonuses and
 * loyalty. A click is reported first, then followed by navigation, and then passed on through
 * emit, except for the one redirect in onClick.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useBenefitProgramStore } from '@/bonuses/loyalty/useBenefitProgramStore'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { getNavigationItemIconLocation } from '@/kernel/media/assets'
import { getOptionalString } from '@/kernel/text/conversions'
import { useCustomerNotificationsUnreadCounter } from '@/notifications/centre/useCustomerNotificationsUnreadCounter'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { bonusCurrency } from '@/stores/money/Currency'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemRouteLocation } from '@/stores/navigation/navigationItemRoutes'
import { useRootStore } from '@/stores/root/useRootStore'
import { useTheme } from '@/stores/theme/useTheme'
import { findIconName } from '@/ui-kit/icons/findIconName'
import {
  TargetParamHistory,
  TargetParamNavigation,
  TargetParamWithdrawal,
} from '@/vocabulary/analytics/clickMapTargets'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { Tag } from '@/vocabulary/Tag'

const BENEFITS_ROW_ID = 'profile-benefits-program'

/**
 * Looked up by route name in reportClick. A route without an entry sends no click-map event.
 */
const CLICK_MAP_ENTRIES: Partial<Record<string, object>> = {
  [RouteName.WITHDRAWALS]: { withdrawal: TargetParamWithdrawal.USER_PROFILE },
  [RouteName.CUSTOMER_TRANSACTIONS_HISTORY]: { history: TargetParamHistory.USER_PROFILE },
  [RouteName.PROMOTIONS]: { promo: TargetParamNavigation.LINK_IN_PROFILE },
}

const AFFILIATE_CLICK_TEXTS: Partial<Record<string, string>> = {
  [RouteName.AFFILIATE_REGISTRATIONS]: 'Registrations history',
  [RouteName.AFFILIATE_BONUS_CODES]: 'Manage bonus codes',
  [RouteName.AFFILIATE_HISTORY_OPERATIONS]: 'Transactions history',
}

/**
 * A row without a route gets the empty name, which is in neither table, so its click goes
 * unreported.
 */
function reportClick({ routeName = '' }: NavigationItem) {
  const analytics = useAnalyticsService()
  const entry = CLICK_MAP_ENTRIES[routeName]
  const text = AFFILIATE_CLICK_TEXTS[routeName]
  if (entry) analytics.clickMap(entry)
  if (text) {
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      click_text: text,
      event_action: 'Profile partner account details click',
    })
  }
}

export const getIconSettings = ({ icon }: NavigationItem) => findIconName(icon?.name)

/**
 * Only a label in a span counts here. One in a 'VBadge' is left to getBadgeLabel, so a suffix is
 * not shown twice.
 */
const getCounterLabel = ({ suffix }: NavigationItem) => (suffix?.component === Tag.SPAN && suffix.label) || ''

/** Only an empty label says that nothing is new. */
const checkHasNewNotifications = ({ id, suffix }: NavigationItem) =>
  id === RouteName.CUSTOMER_NOTIFICATIONS && suffix?.label !== ''

export function useProfileNavList(emit: (event: 'click', item: NavigationItem) => void) {
  const router = useAppRouter()
  const root = useRootStore()
  const bonuses = useProfileBonusesStore()
  const benefitProgram = useBenefitProgramStore()
  const formatMoney = useFormatMoney()
  const { theme } = useTheme()
  const { unreadCounter } = useCustomerNotificationsUnreadCounter()

  function getBadgeLabel(item: NavigationItem): string {
    const { props, suffix } = item
    // The order decides when a row has several sources: with a badge of '3' and a 'VBadge' suffix
    // of 'New', the label is '3'.
    if (props?.badge) return props.badge
    if (suffix?.component === 'VBadge') return suffix.label ?? ''
    // The row is recognised by its icon and not by its id, so any row with the bell shows the
    // unread counter.
    if (getIconSettings(item) === CommonIconName.BELL) return unreadCounter.value
    const isCasinoLevel = item.routeName === CasinoRouteName.CASINO_LOYALTY_PROGRAM
    // The casino store is asked for only when the row is the casino level, as the check before it
    // stops the expression for others.
    return (isCasinoLevel && useCasinoLoyaltyStore().currentLevelData?.name) || ''
  }

  function getIconCdn({ iconCdn }: NavigationItem) {
    // The location depends on the theme, so it is worked out at each call. The result is a copy,
    // which leaves the menu item as it was; without a location there is no icon at all.
    const src = getNavigationItemIconLocation(iconCdn?.src, theme.value, root.imageCdnUrl)
    return src ? { ...iconCdn, src } : undefined
  }

  /** Asks for the store only here: its first use starts a poll, which a menu without this row does not need. */
  function getPoints(): string {
    // Taken from the store at each call. Read once at set-up, these two would be plain values that
    // no longer change.
    const { isParticipating, amountNumber } = useBonusLoyaltyStore()
    return isParticipating ? formatMoney(amountNumber, { currency: bonusCurrency }) : ''
  }

  function getBonusesValue({ routeName }: NavigationItem) {
    // A customer who does not take part gets an empty text here, while rows that have no value get
    // undefined.
    if (routeName === RouteName.LOYALTY_PROGRAM) return getPoints()
    return routeName === RouteName.BONUSES ? getOptionalString(bonuses.totalBonusesLength) : undefined
  }

  function onClick(item: NavigationItem) {
    reportClick(item)
    // Until the programme is confirmed, its row leads to the family page, if the application has
    // one. The return skips the emit, so the parent does not hear of this click.
    if (item.id === BENEFITS_ROW_ID && !benefitProgram.confirmed && isRouteRegistered(RouteName.FAMILY)) {
      void router.push({ name: RouteName.FAMILY })
      return
    }
    // The route wins when a row has both a route and a url. A row with neither only emits.
    if (item.routeName) void router.push(getNavigationItemRouteLocation(item, 'useProfileNavList'))
    else if (item.url) void router.push(item.url)
    emit('click', item)
  }

  return {
    getIconSettings,
    getIconCdn,
    getBadgeLabel,
    checkHasNewNotifications,
    getCounterLabel,
    getBonusesValue,
    onClick,
  }
}
