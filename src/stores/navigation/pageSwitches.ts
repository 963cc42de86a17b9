import { getSiteConfigKeysForRoute } from '@/routing/records/siteConfigProtection'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** The pages that ask the site's configuration as they open, beside those whose routes name the flags themselves. */
const SWITCHES: Partial<Record<string, (site: ReturnType<typeof useSiteConfigStore>) => unknown>> = {
  [CasinoRouteName.CASINO_POKER]: (site) => site.externalGames?.pokerStatus && site.externalGames.pokerDefaultGameId,
  [RouteName.BONUS_CODE_ENTER]: (site) => site.bonusCodeInputFormStatus,
  [RouteName.BONUSES]: (site) => site.bonusesEnable,
  [RouteName.FAQ]: (site) => site.faqEnabled,
  [RouteName.SPORTLINE_CYBERSPORT]: (site) => site.sportLineBlock?.cybersportV2Enabled,
  [RouteName.LINKED_ACCOUNTS]: (site) => site.isLinkedAccountsPageEnabled,
  [RouteName.LOYALTY_PROGRAM]: (site) => site.isLoyaltyEnabledMain,
  [RouteName.QUICK_BETS]: (site) => site.fastGamesBlock?.isEnabled,
  [RouteName.REFERRAL_PROGRAM]: (site) => site.isProfileReferralProgramEnabled,
  [RouteName.REWARD_CENTER]: (site) => site.rewardCenter?.enabled,
  [RouteName.SPORTLINE_VIRTUAL_SPORT]: (site) => site.sportsbookBlock?.virtualSport?.enabled,
  [RouteName.SPORTRADAR_LIVESCORE_WIDGET]: (site) => site.isSportradarLiveScoreEnabled,
  [RouteName.SPORTRADAR_STATISTICS_WIDGET]: (site) => site.isSportradarStatisticsEnabled,
}

/** Whether the site has switched the page off, so that a link to it would end on an error. Reactive. */
export function isPageSwitchedOff(routeName: string | undefined): boolean {
  const site = useSiteConfigStore()
  if (!routeName || !site.isLoaded) return false
  const isOn = SWITCHES[routeName]
  return (isOn && !isOn(site)) || !!getSiteConfigKeysForRoute(routeName)?.some((flag) => !site[flag])
}
