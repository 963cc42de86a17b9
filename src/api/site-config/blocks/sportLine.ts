/*
 * Describes three blocks for the sports part: the line's switches and limits, the update periods
 * of its event lists, and the layouts of its pages. `siteConfigShape` derives the query and the
 * data type from them. `sportsbook` is also one of the `settingBlocks`, whose fields are offered
 * by their own names; `sportLine` and `sportEvents` are not, so their fields are read through the
 * block. The enum types are imported for checking at compile time and leave no trace in the query.
 */
import type { SportsbookUIVersion, TimerMode } from '@/api/enums/settings'
import type { ProgressBar, SportFilterKickoffPeriod, VirtualSportTournament } from '@/api/enums/sportline'
import { flag, number, text, typed } from '@/api/site-config/shape'

/**
 * `sportUrlMapping` allows `sportId` as number or text, so convert both sides before comparing: 1
 * === '1' is false. `sportConfigurationV2` is a list of records and is selected as
 * `sportConfigurationV2 { sportFamily config { timerMode widgetType progressBar } }`; a member
 * added to `config` joins the query without further changes. `typed` checks nothing at run time,
 * so a value outside the enum still reaches the reader.
 */
export const sportLineShape = {
  sportlineEnabled: flag,
  /** The back-office page that a developer's Ctrl-click opens. */
  sportlineCatalogUrl: text,
  oddsFormatSwitcherEnabled: flag,
  liveOutrightsEnabled: flag,
  virtualSportLiveEventsEnabled: flag,
  displayPrematchEventsInLiveEnabled: flag,
  zeroMarginEnabled: flag,
  cybersportV2Enabled: flag,
  cmsMainMarketsUsageEnabled: flag,
  runnersCountDisplayEnabled: flag,
  doRemoveDuplicateEvents: flag,
  marketSubgroupsStatusEnabled: flag,
  doUseRelativeTimeForSportline: flag,
  marketGroupsTabsEnabled: flag,
  marketTypesSelectionEnabled: flag,
  timeReversedIndicatorEnabled: flag,
  topEventsEnabled: flag,
  topEventsLogosEnabled: flag,
  topEventsJackpotsSectionEnabled: flag,
  dailyComboEnabled: flag,
  /** Milliseconds. */
  dailyComboUpdateInterval: number,
  prematchFavoriteEnabled: flag,
  customerFavoriteMarketsEnabled: flag,
  eventChangeSubscriptionEnabled: flag,
  familyFilterResetEnabled: flag,
  noMarketsBlockedBtnEnabled: flag,
  virtualListEnabled: flag,
  onlyActivatedSportUpdateEnabled: flag,
  onlyActivatedSportUpdateOnChangeEnabled: flag,
  sportEventStatisticsEnabled: flag,
  leagueHeaderDataRequestEnabled: flag,
  sportLeagueStatisticsEnabled: flag,
  liveStreamEnabled: flag,
  betsInStreamEnabled: flag,
  betgeniusWidgetEnabled: flag,
  lsportsWidgetEnabled: flag,
  liveStreamWidgetFloatingEnabled: flag,
  sportRadarWidgetFloatingEnabled: flag,
  betBuilderUiEnabled: flag,
  /** Milliseconds, like the next two. */
  slipEventsUpdateInterval: number,
  pendingBetsUpdateInterval: number,
  deleteClosedEventTimeout: number,
  stakeInputValidationTimeout: number,
  listMarketsDropdownEnabled: flag,
  filterTransitionFadeEffectEnabled: flag,
  /** Milliseconds, like the next. */
  filterTransitionFadeOutDuration: number,
  filterTransitionFadeInDuration: number,
  listMarketsDropdownLimit: number,
  maxTopLeaguesInTab: number,
  maxTopLeaguesTabsInSidebar: number,
  relatedEventsLimit: number,
  eventDateFormat: text,
  sportUrlMapping: [{ sportId: typed<number | string>(), sportUrl: text }],
  sportConfigurationV2: [
    {
      sportFamily: text,
      config: { timerMode: typed<TimerMode>(), widgetType: text, progressBar: typed<ProgressBar>() },
    },
  ],
}

/**
 * The first interval differs in unit from its neighbours: 30 in `sportLineUpdateInterval` lasts as
 * long as 30000 in `sportLineLiveUpdateInterval`, so the two cannot share a timer helper without
 * conversion. The template type of `comingEventsKickoffFilter` turns the enum's members into their
 * plain text values, which lets them be compared with string literals, and adds 'ALL' beside them.
 */
export const sportEventsShape = {
  /** Seconds. */
  sportLineUpdateInterval: number,
  /** Milliseconds, like the other intervals below. */
  sportLineLiveUpdateInterval: number,
  sportLinePrematchUpdateInterval: number,
  sportLineSidebarSportsUpdateInterval: number,
  activatedSportUpdateInterval: number,
  sportFiltersEnabled: flag,
  comingEventsEnabled: flag,
  comingEventsKickoffFilter: typed<`${SportFilterKickoffPeriod}` | 'ALL'>(),
  comingEventsLimit: number,
}

/** The layouts and showcases of the sports pages. */
export const sportsbookShape = {
  sportsbookUIVersion: {
    sportsbookUITopPageVersion: typed<SportsbookUIVersion>(),
    sportsbookUINavigationVersion: typed<SportsbookUIVersion>(),
    sportsbookUIEventDetailsPageVersion: typed<SportsbookUIVersion>(),
    sportsbookUIEventListVersion: typed<SportsbookUIVersion>(),
    sportsbookUILeaguePageVersion: typed<SportsbookUIVersion>(),
    sportsbookUIRegionPageVersion: typed<SportsbookUIVersion>(),
    sportsbookUISportsPageVersion: typed<SportsbookUIVersion>(),
    sportsbookUILivePageVersion: typed<SportsbookUIVersion>(),
  },
  sportlineSportbarV2Enabled: flag,
  isMatchOfTheDayEnabled: flag,
  isTopLeaguesCarouselEnabled: flag,
  virtualSport: {
    enabled: flag,
    providerUrl: text,
    items: [
      { id: typed<VirtualSportTournament>(), clientId: text, urlName: text, selectedByDefault: flag, order: number },
    ],
  },
}
