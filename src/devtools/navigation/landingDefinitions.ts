/*
 * Holds a fixed table of landing pages, each with its route name, its path and the conditions that
 * open it. The table is plain data: it registers no routes and decides nothing by itself.
 * useLandingsTab reads it, combines the build's flag with the site's switch and offers the
 * landings in the order given here.
 */
import { RouteName } from '@/vocabulary/routes/routeNames'

/**
 * The keys are read straight from the site configuration store, so each must name a property
 * there. The union makes a misspelt key in the table a type error.
 */
type LandingSwitch =
  | 'isLandingFestivalEnabled'
  | 'isLandingVipEnabled'
  | 'isLandingPrevipEnabled'
  | 'isAdventCalendarEnabled'
  | 'isLoyaltyEnabled'
  | 'isLandingWcEnabled'

/**
 * Without a siteConfigKey the build's flag decides alone. Coupons has true and no key, so it is
 * available; VIP has true and also needs isLandingVipEnabled; Euro 2024 has false and stays away
 * whatever the site says.
 */
export interface LandingDefinition {
  /**
   * Shown together with the path in the option's label, as in 'Coupons (/my-coupons/:id?)'.
   */
  name: string
  /**
   * Serves as the option's value and as the target of the navigation. The selection is matched by
   * it, so two landings must not share one.
   */
  routeName: string
  /**
   * Used for the label only. Navigation goes by routeName, so a path that differs from the
   * router's own would misinform the reader without changing which page opens.
   */
  path: string
  /** What governs the landing when the application is built; only a text to look for. */
  featureFlag: string
  /**
   * False rules the landing out before the site's switch is looked at. It is then listed among the
   * unavailable ones, not dropped.
   */
  featureFlagEnabled: boolean
  /** The site's own switch, which must be on too. */
  siteConfigKey?: LandingSwitch
}

/** The pages that campaigns link to, those of other builds included. */
export const LANDING_DEFINITIONS: readonly LandingDefinition[] = [
  {
    name: 'Coupons',
    routeName: RouteName.COUPONS,
    path: '/my-coupons/:id?',
    featureFlag: 'UI_APP_FEATURE_LANDING_COUPONS_ENABLED',
    featureFlagEnabled: true,
  },
  {
    name: 'Euro 2024',
    routeName: RouteName.EURO_2024,
    path: '/euro-2024',
    featureFlag: 'UI_APP_FEATURE_EURO_2024_LANDING_ENABLED',
    featureFlagEnabled: false,
    siteConfigKey: 'isLandingFestivalEnabled',
  },
  {
    name: 'Euro 2024 Battle Pass',
    routeName: RouteName.EURO_2024_BATTLE_PASS,
    path: '/euro-2024/battle-pass',
    featureFlag: 'UI_APP_FEATURE_EURO_2024_LANDING_ENABLED',
    featureFlagEnabled: false,
    siteConfigKey: 'isLandingFestivalEnabled',
  },
  {
    name: 'Euro 2024 Bonus Info',
    routeName: RouteName.EURO_2024_BONUS_INFO,
    path: '/euro-2024/battle-pass/bonus-info',
    featureFlag: 'UI_APP_FEATURE_EURO_2024_LANDING_BONUS_INFO_ENABLED',
    featureFlagEnabled: false,
    siteConfigKey: 'isLandingFestivalEnabled',
  },
  {
    name: 'Android',
    routeName: RouteName.ANDROID,
    path: '/android',
    featureFlag: 'UI_APP_FEATURE_APP_DOWNLOAD_ENABLED',
    featureFlagEnabled: false,
  },
  {
    name: 'VIP',
    routeName: RouteName.VIP,
    path: '/vip',
    featureFlag: 'UI_APP_FEATURE_LANDING_VIP_ENABLED',
    featureFlagEnabled: true,
    siteConfigKey: 'isLandingVipEnabled',
  },
  {
    name: 'Pre-VIP',
    routeName: RouteName.PRE_VIP,
    path: '/previp',
    featureFlag: 'UI_APP_FEATURE_LANDING_PRE_VIP_ENABLED',
    featureFlagEnabled: true,
    siteConfigKey: 'isLandingPrevipEnabled',
  },
  {
    name: 'Bonus Calendar',
    routeName: RouteName.BONUS_CALENDAR,
    path: '/bonus-calendar',
    featureFlag: 'UI_APP_FEATURE_LANDING_ADVENT_CALENDAR_ENABLED',
    featureFlagEnabled: true,
    siteConfigKey: 'isAdventCalendarEnabled',
  },
  {
    name: 'Bonus Calendar Prizes',
    routeName: RouteName.BONUS_CALENDAR_PRIZES,
    path: '/bonus-calendar/prizes',
    featureFlag: 'UI_APP_FEATURE_LANDING_ADVENT_CALENDAR_ENABLED',
    featureFlagEnabled: true,
    siteConfigKey: 'isAdventCalendarEnabled',
  },
  {
    name: 'Loyalty Family',
    routeName: RouteName.FAMILY,
    path: '/landing/family',
    featureFlag: 'UI_APP_FEATURE_BENEFITS_PROGRAM_ENABLED',
    featureFlagEnabled: false,
    siteConfigKey: 'isLoyaltyEnabled',
  },
  {
    name: 'Loyalty Family Details',
    routeName: RouteName.FAMILY_DETAILS,
    path: '/landing/family/details',
    featureFlag: 'UI_APP_FEATURE_BENEFITS_PROGRAM_ENABLED',
    featureFlagEnabled: false,
    siteConfigKey: 'isLoyaltyEnabled',
  },
  {
    name: 'Path to VIP',
    routeName: RouteName.PATH_TO_VIP,
    path: '/loyalty',
    featureFlag: 'UI_APP_FEATURE_PATH_TO_VIP_ENABLED',
    featureFlagEnabled: true,
  },
  {
    name: 'Plain Survey',
    routeName: RouteName.PLAIN_SURVEY,
    path: '/survey',
    featureFlag: 'UI_APP_FEATURE_PLAIN_LANDING_ENABLED',
    featureFlagEnabled: true,
  },
  {
    name: 'World Cup 2026',
    routeName: RouteName.WORLD_CUP,
    path: '/world-cup-2026',
    featureFlag: 'UI_APP_FEATURE_LANDING_WORLD_CUP_ENABLED',
    featureFlagEnabled: false,
    siteConfigKey: 'isLandingWcEnabled',
  },
]
