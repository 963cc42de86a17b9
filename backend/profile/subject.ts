import { defineSubject, type NavigationItem } from '@backend/core/defineSubject'
import { link, setting } from '@backend/frame/menuItems'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Other subjects fill the empty sections, which are not sent while they stay empty. */
const profileMenu: NavigationItem[] = [
  { id: 'profile-money', children: [] },
  { id: 'profile-rewards', children: [] },
  {
    id: 'profile-account',
    children: [
      link('profile-history', 'History', RouteName.CUSTOMER_TRANSACTIONS_HISTORY, CommonIconName.HISTORY),
      link('profile-settings', 'Settings', RouteName.CUSTOMER_SETTINGS, CommonIconName.COG_OUTLINE),
      link(
        'profile-responsible',
        'Responsible gambling',
        RouteName.RESPONSIBLE_GAMBLING_TOVU,
        CommonIconName.SHIELD_OUTLINE,
      ),
    ],
  },
  { id: 'profile-help', children: [] },
]

const information: NavigationItem[] = [
  link('settings-rules', 'Betting rules', RouteName.SPORT_BETTING_RULES_TOVU, CommonIconName.DOCUMENT),
  link('settings-about', 'About us', RouteName.ABOUT_COMPANY_TOVU, CommonIconName.INFO_OUTLINE),
  link('settings-contacts', 'Contacts', RouteName.CONTACTS, CommonIconName.MAIL),
]

const settingsMenu: NavigationItem[] = [
  {
    id: 'settings-display',
    children: [
      { id: 'settings-language', props: { isLanguageSelector: true } },
      setting('settings-theme', 'Theme', 'isThemeSelector', CommonIconName.NIGHT),
      setting('settings-odds', 'Odds format', 'isOddsAvailable', CommonIconName.ODDS),
      setting('settings-balance', 'Hide balance in the header', 'isHiddenBalance', CommonIconName.VISIBILITY_OFF),
    ],
  },
  {
    id: 'settings-security',
    children: [
      setting('settings-pin-code', 'PIN', 'isPinCode', CommonIconName.LOCK),
      link('settings-two-factor', 'Two-factor authentication', RouteName.TWO_FACTOR_AUTHENTICATION, CommonIconName.KEY),
    ],
  },
  {
    id: 'settings-other',
    children: [
      {
        id: 'settings-information',
        caption: 'Information',
        icon: { name: CommonIconName.INFO_OUTLINE },
        children: information,
      },
      setting('settings-cache', 'Clear cache', 'isCacheCleaner', CommonIconName.BIN_OUTLINE),
    ],
  },
]

/** The menus of the profile and of its settings page. */
export const profile = defineSubject({
  name: 'profile',
  navigation: { PROFILE_NAVIGATION: profileMenu, PROFILE_SETTINGS_NAVIGATION: settingsMenu },
  siteConfig: { login: { isLogoutEnabled: true }, settings: { themeFooterSwitcherEnabled: true } },
})
