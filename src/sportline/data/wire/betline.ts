/** The part of the line that a request asks for. */
export enum BetlineType {
  All = 'all',
  ExtraLive = 'inplayall',
  Live = 'inplay',
  Outright = 'outright',
  Prematch = 'prematch',
  Planed = 'planed',
  Virtual = 'virtual',
  UpcomingLive = 'inplayupcoming',
  UpcomingExtraLive = 'inplayupcomingall',
}

/** The lines that an event can belong to. The other three only join lines for a request. */
export type EventBetlineType = Exclude<
  BetlineType,
  BetlineType.ExtraLive | BetlineType.UpcomingLive | BetlineType.UpcomingExtraLive
>

const eventBetlines: readonly unknown[] = [
  BetlineType.All,
  BetlineType.Live,
  BetlineType.Prematch,
  BetlineType.Outright,
  BetlineType.Planed,
  BetlineType.Virtual,
]

export function isBetlineType(value: unknown): value is EventBetlineType {
  return eventBetlines.includes(value)
}

export enum BetlineOrder {
  Structured = 'STRUCTURED',
  Unsorted = 'UNSORTED',
  SportLeagueKickoff = 'sport-league-kickoff',
  SportKickoff = 'sport-kickoff',
  SportThenKickoff = 'SPORT_THEN_KICKOFF',
}

/** What a request asks the server to add to its answer, or to write differently. */
export enum BetlineFlag {
  WithSportMarketGroupsV2 = 'smgv2',
  UseSportMarketTypesForMainMarkets = 'mm2',
  UseFullHandicapsInMainMarkets = 'mm3',
  RegionFullInfo = 'reg',
  UseRunnersCount = 'rrc',
  NoDuplicate = 'nodup',
  UrlNamesV2 = 'urlv2',
  AllowedWidgetsVersion4 = 'wd4',
  ThemeDark = 'dark',
  ThemeLight = 'light',
  OutrightExtendedMarketLayout = 'outv2',
  AmericanOddsType = 'AMERICAN_ODDS_TYPE',
  OutrightNameV2 = 'orn2',
  CmsMarketGrouping = 'cmg',
  CompetitorNameList = 'cn',
  ShortRunnerName = 'ssn',
}
