import type { NavigationGroup } from './NavigationGroup'

/** What an item does or shows beside leading to its route. Each menu knows some of these, and ignores the rest. */
export type NavigationItemFlag =
  // Tab bar
  | 'isBetSlip'
  | 'isDeposit'
  | 'isESport'
  | 'isHideForSmallScreen'
  | 'isMenu'
  // Side menu
  | 'hideChevron'
  | 'isBonusCalendar'
  | 'isDiagnostics'
  | 'isEGSTab'
  | 'isGeneric'
  | 'isGreenButton'
  | 'isLandingEuro'
  | 'isPrimary'
  | 'isPromo'
  | 'isPromoTab'
  | 'isSearch'
  | 'isSportTab'
  | 'isThemeSwitcher'
  | 'isVipClub'
  // Profile and settings
  | 'checkAchievementsAvailability'
  | 'isAndroidAppLink'
  | 'isCacheCleaner'
  | 'isFingerprintAuthSwitcher'
  | 'isHiddenBalance'
  | 'isLanguageSelector'
  | 'isLiveChatSwitcher'
  | 'isNewsSubscriptionSwitcher'
  | 'isOddsAvailable'
  | 'isPersonalLink'
  | 'isPinCode'
  | 'isReferralPage'
  | 'isRewardCenter'
  | 'isThemeSelector'
  | 'isZeraDuro'
  // Tabs above a page
  | 'isChampionship'
  | 'isSportline'

export interface NavigationItemProps extends Partial<Record<NavigationItemFlag, string | boolean>> {
  /** The route's parameters, as a JSON text. */
  routeParams?: string
  /** The click-map target of the item. */
  metrics?: string
  /** The `CategoryType` of a promotion category. */
  type?: string
  badge?: string
  bonusCalendarBadge?: string
  /** Of a showcase tile. */
  className?: string
  /** In the showcase a JSON text with the CSS of each theme, and in the profile the CSS itself. */
  iconStyle?: string
  /** Such a JSON text, for a showcase tile. */
  routerLinkStyle?: string
}

export interface NavigationItem {
  id: string
  caption?: string
  /** "CATEGORY" marks a sub-category of the promotions. */
  type?: string
  /** A short mark beside the caption. */
  label?: string
  routeName?: string
  /** A fixed address, which wins over the route. */
  url?: string
  props?: NavigationItemProps
  /** Further routes on which the item counts as active. */
  navigatedFrom?: string[]
  children?: NavigationItem[]
  /** When the server sends it, it wins over the current route. */
  isActive?: boolean
  /** The tab bar makes the item stand out. */
  asModal?: boolean
  /** Nothing is left to do behind the row, so it has no chevron. */
  done?: boolean
  /** What stands at the right of the row: a "VBadge", or a "span" with a count. */
  suffix?: { component?: string; label?: string }
  icon?: { name: string; size?: string }
  iconCdn?: { src: string; width: number; height: number }
}

export type NavigationConfig = Readonly<Partial<Record<NavigationGroup, readonly NavigationItem[]>>>
