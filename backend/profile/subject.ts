/*
 * Joins the handlers, routes, controls, menus and settings of the profile into one subject.
 * Operations and controls are spread from several tables into one object each, so a name used in
 * two tables would silently keep only the later one. Seeding the linked customer is its start
 * step. Settings here steer code elsewhere in the folder: profileV2Enabled makes the personal data
 * form ask for a token before editing, and verifyContactChanges sets the strategy that
 * acceptContact reads, after which new contacts wait for a successful review.
 */
import { AchievementsPrivateSettingsItemType } from '@/api/enums/achievements'
import { ProfileVerificationPlace, type ProfileVerificationStrategy } from '@/api/enums/verification'
import { customerNamed } from '@backend/accounts/customers'
import { defineSubject, type NavigationItem } from '@backend/core/defineSubject'
import { link, setting } from '@backend/frame/menuItems'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { accessOptionsRow, guestAccessOptionsRow } from './accessOptions'
import { useContactChanges } from './contactChanges'
import { addUploadRoute, documentControls, documentOperations } from './documents'
import { emailOperations } from './emailConfirmation'
import { linkedAccountControls, linkedAccountOperations, seedLinkedCustomer } from './linkedAccounts'
import { addRoomRoute, meetingControls, meetingOperations } from './meetings'
import { personalDataOperations } from './personalData'

/** Other subjects fill the empty sections, which are not sent while they stay empty. */
const profileMenu: NavigationItem[] = [
  { id: 'profile-money', children: [] },
  { id: 'profile-rewards', children: [] },
  {
    id: 'profile-account',
    children: [
      link('profile-history', 'History', RouteName.CUSTOMER_TRANSACTIONS_HISTORY, CommonIconName.HISTORY),
      link('profile-verification', 'Verification', RouteName.CUSTOMER_VERIFICATION, CommonIconName.VERIFICATION),
      link('profile-settings', 'Settings', RouteName.CUSTOMER_SETTINGS, CommonIconName.COG_OUTLINE),
      link(
        'profile-responsible',
        'Responsible gambling',
        RouteName.RESPONSIBLE_GAMBLING_OPTIONS,
        CommonIconName.SHIELD_OUTLINE,
      ),
    ],
  },
  { id: 'profile-help', children: [accessOptionsRow] },
]

/**
 * Kept apart from the settings menu because it forms a second level there: these three links open
 * under the row 'settings-information'. It has to be declared before settingsMenu, which reads it
 * as soon as the module loads.
 */
const information: NavigationItem[] = [
  link('settings-rules', 'Betting rules', RouteName.SPORT_BETTING_RULES_TOVU, CommonIconName.DOCUMENT),
  link('settings-about', 'About us', RouteName.ABOUT_COMPANY_TOVU, CommonIconName.INFO_OUTLINE),
  link('settings-contacts', 'Contacts', RouteName.CONTACTS, CommonIconName.MAIL),
]

/**
 * Rows come in two kinds. A link names the route it leads to, while a setting names a property,
 * such as 'isPinCode' or 'isCacheCleaner', in place of a route. The language row is written out by
 * hand because it carries its property alone, without a caption or an icon. The outer entries are
 * sections: they have an id and children but no caption of their own. Row ids are unique across
 * this menu and the profile menu, so keep new ones distinct.
 */
const settingsMenu: NavigationItem[] = [
  {
    id: 'settings-account',
    children: [
      link('settings-personal-data', 'Personal data', RouteName.CUSTOMER_PERSONAL_DATA, CommonIconName.PERSON),
      link('settings-subscriptions', 'Subscriptions', RouteName.CUSTOMER_SUBSCRIPTIONS, CommonIconName.MAIL),
      link('settings-privacy', 'Privacy', RouteName.PRIVACY, CommonIconName.SHIELD_ACCOUNT_VARIANT),
    ],
  },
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
      link(
        'profile-settings-password-change',
        'Change password',
        RouteName.PASSWORD_CHANGE,
        CommonIconName.SHIELD_LOCK,
      ),
      link('settings-linked-accounts', 'Linked accounts', RouteName.LINKED_ACCOUNTS, CommonIconName.ACCOUNT_BOX),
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

/** The profile with its menus: personal data, contacts, linked accounts and the verification. */
export const profile = defineSubject({
  name: 'profile',
  start: seedLinkedCustomer,
  operations: {
    ...personalDataOperations,
    ...emailOperations,
    ...linkedAccountOperations,
    ...documentOperations,
    ...meetingOperations,
  },

  // Two things do not go through the operations. A document upload arrives as a form with a file
  // in it, and the waiting room is an HTML page that the browser opens by its address. That
  // address is the roomUrl which the meeting operations hand out, so without the second route a
  // booked meeting would lead nowhere.
  routes(app) {
    addUploadRoute(app)
    addRoomRoute(app)
  },

  controls: {
    ...linkedAccountControls,
    ...documentControls,
    ...meetingControls,
    /** From now on, a new phone number or address counts only after a verification of this kind. */
    verifyContactChanges: (world, strategy: ProfileVerificationStrategy, username?: string) =>
      void (useContactChanges(customerNamed(world, username)).strategy = strategy),
  },

  navigation: {
    PROFILE_NAVIGATION: profileMenu,
    PROFILE_SETTINGS_NAVIGATION: settingsMenu,
    SIDEBAR_LEFT_TAB_NAVIGATION: [guestAccessOptionsRow],
  },

  siteConfig: {
    login: { isLogoutEnabled: true },
    settings: { themeFooterSwitcherEnabled: true },
    accessOptions: { isAccessOptionsV1Enabled: true },
    achievements: {
      achievementsPrivateSettings: [
        { type: AchievementsPrivateSettingsItemType.IS_PRIVATE_PROFILE, order: 1 },
        { type: AchievementsPrivateSettingsItemType.IS_HIDDEN_NICKNAME, order: 2 },
      ],
    },
    profile: {
      profileV2Enabled: true,
      profileVerificationPlaces: Object.values(ProfileVerificationPlace),
      isVideoVerificationFeatureEnabled: true,
      isProfilePrivacySettingsPageEnabled: true,
      isLinkedAccountsPageEnabled: true,
      isSubscriptionBlockEnabled: true,
    },
  },
})
