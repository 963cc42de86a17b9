/*
 * Holds what differs between onboardings, keyed by id, and finds out which id a route stands for.
 * The page and its top bar look up the same entry, so the two agree on where the onboarding exits.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { CustomerConfig } from '@/api/enums/customer'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/**
 * Each field is optional, and leaving one out has a meaning: no flag is saved, the exit goes back,
 * or the top bar has no info link or title.
 */
export interface OnboardingConfig {
  /** The flag that says that it has been shown. */
  customerConfig?: CustomerConfig
  /** Where it exits; back in the history unless given. */
  routeBack?: string
  infoLinkRouteName?: string
  /** A translation key. */
  topBarTitleVIZ?: string
}

/**
 * A Map finds only the keys put in here, so an id from the address such as "constructor" matches
 * nothing inherited.
 */
const CONFIGS = new Map<string, OnboardingConfig>([
  [
    OnboardingIdsEnum.REFERRAL_PROGRAM,
    {
      customerConfig: CustomerConfig.IS_REFERRAL_PROGRAM_ONBOARDING_SHOWN,
      infoLinkRouteName: RouteName.REFERRAL_PROGRAM_INFO,
      topBarTitleVIZ: 'TOVU_REFFERAL_PROGRAM_INVITE',
    },
  ],
  [
    OnboardingIdsEnum.RESPONSIBLE_GAMBLING,
    {
      customerConfig: CustomerConfig.IS_RESPONSIBLE_GAMBLING_ONBOARDING_SHOWN,
      routeBack: RouteName.RESPONSIBLE_GAMBLING_OPTIONS,
    },
  ],
  [OnboardingIdsEnum.BONUSES, { customerConfig: CustomerConfig.HIDE_ON_BOARDING_PAGE, routeBack: RouteName.BONUSES }],
  [
    OnboardingIdsEnum.ZERADURO,
    { customerConfig: CustomerConfig.HIDE_ON_BOARDING_ON_ORVO_SHOP_PAGE, routeBack: RouteName.LOYALTY_PROGRAM },
  ],
  [
    OnboardingIdsEnum.EGS_LOYALTY_PROGRAM,
    {
      customerConfig: CustomerConfig.HIDE_EGS_LOYALTY_ON_BOARDING_PAGE,
      routeBack: CasinoRouteName.CASINO_LOYALTY_PROGRAM,
    },
  ],
  [
    OnboardingIdsEnum.ACHIEVEMENTS_MAIN,
    { customerConfig: CustomerConfig.IS_ACHIEVEMENTS_MAIN_ONBOARDING_SHOWN, routeBack: RouteName.ACHIEVEMENTS },
  ],
  [
    OnboardingIdsEnum.PATH_TO_VIP,
    { customerConfig: CustomerConfig.IS_PATH_TO_VIP_ONBOARDING_SHOWN, routeBack: RouteName.PATH_TO_VIP },
  ],
])

/**
 * An unknown id gets an empty config instead of undefined, so callers can destructure the result
 * without a check.
 */
export function getOnboardingConfig(id: string): OnboardingConfig {
  return CONFIGS.get(id) ?? {}
}

/**
 * The loyalty path has no id parameter, so its route name decides. The prefetch and the top bar
 * get their id here, as they read the route and not the page's props.
 */
export function getOnboardingId({ name, params }: Pick<RouteLocationNormalized, 'name' | 'params'>): string {
  return name === RouteName.LOYALTY_ONBOARDING ? OnboardingIdsEnum.PATH_TO_VIP : String(params.id ?? '')
}
