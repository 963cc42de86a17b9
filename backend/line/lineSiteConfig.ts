/*
 * Builds one constant patch of site settings that switches on the sportsbook's features, sets how
 * often its lists are polled and gives eight page types the same version. Nothing is worked out
 * per request. The one derived part is the clock configuration, which reads its sport families
 * from the fixtures, so the settings and the line name the same sports.
 */
import { SportsbookUIVersion, TimerMode } from '@/api/enums/settings'
import { ProgressBar, SportFilterKickoffPeriod } from '@/api/enums/sportline'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { SPORTS } from './fixtures'

/**
 * Taken out of the enum once, because each page version at the end of the patch uses this same
 * member.
 */
const { DEFAULT } = SportsbookUIVersion

/**
 * The object is built while the module loads and maps over two entries of SPORTS at that moment.
 * The fixtures must therefore be loaded first: an import cycle that leads from them back to here
 * would fail at startup.
 */
export const lineSiteConfig: SiteConfigPatch = {
  sportLine: {
    sportlineEnabled: true,
    oddsFormatSwitcherEnabled: true,
    virtualListEnabled: true,
    zeroMarginEnabled: true,
    cybersportV2Enabled: true,
    topEventsEnabled: true,
    topEventsLogosEnabled: true,
    dailyComboEnabled: true,
    cmsMainMarketsUsageEnabled: true,
    marketTypesSelectionEnabled: true,
    listMarketsDropdownEnabled: true,
    listMarketsDropdownLimit: 3,
    marketGroupsTabsEnabled: true,
    marketSubgroupsStatusEnabled: true,
    noMarketsBlockedBtnEnabled: true,
    timeReversedIndicatorEnabled: true,
    prematchFavoriteEnabled: true,
    customerFavoriteMarketsEnabled: true,
    eventChangeSubscriptionEnabled: true,
    liveStreamEnabled: true,
    relatedEventsLimit: 5,
    sportUrlMapping: [],
    // The clocks of these sports tick between polls; the others show whole minutes.
    sportConfigurationV2: [SPORTS.football, SPORTS.basketball].map(({ family }) => ({
      sportFamily: family,
      config: { timerMode: TimerMode.SECONDS, widgetType: 'NONE', progressBar: ProgressBar.LINEAR_PROGRESS },
    })),
  },
  sportEvents: {
    sportLineUpdateInterval: 10,
    sportLineLiveUpdateInterval: 10_000,
    activatedSportUpdateInterval: 5000,
    sportLinePrematchUpdateInterval: 60_000,
    sportLineSidebarSportsUpdateInterval: 60_000,
    sportFiltersEnabled: true,
    comingEventsEnabled: true,
    comingEventsKickoffFilter: SportFilterKickoffPeriod.THREEHOURS,
    comingEventsLimit: 5,
  },
  sportsbook: {
    sportsbookUIVersion: {
      sportsbookUITopPageVersion: DEFAULT,
      sportsbookUINavigationVersion: DEFAULT,
      sportsbookUIEventDetailsPageVersion: DEFAULT,
      sportsbookUIEventListVersion: DEFAULT,
      sportsbookUILeaguePageVersion: DEFAULT,
      sportsbookUIRegionPageVersion: DEFAULT,
      sportsbookUISportsPageVersion: DEFAULT,
      sportsbookUILivePageVersion: DEFAULT,
    },
  },
}
