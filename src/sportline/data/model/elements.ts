import type { League, Region, Sport } from './catalog'
import type { SportDateTimeFilter } from './dateTimeFilter'
import type { MarketColumn, MarketType } from './market'
import type { SportEvent } from './sportEvent'

/** Each event counts in exactly one of the first four. */
export interface SportEventsCounters {
  live: number
  prematch: number
  liveOutright: number
  outright: number
  total: number
}

export interface SportEventElement {
  sportEvent: SportEvent
}

export interface LeagueElement {
  /** `<block number>_<league id>`: a list can come back to a league. */
  key: string
  league: League
  marketTypes: readonly MarketType[]
  sportEvents: readonly SportEventElement[]
  outrightEvents: readonly SportEventElement[]
  counters: SportEventsCounters
  /** The date filter by which the league's events were split. */
  usedFilter?: SportDateTimeFilter
}

export interface RegionElement {
  /** `<block number>_<region id>`. */
  key: string
  region: Region
  marketTypes: readonly MarketType[]
  leagues: readonly LeagueElement[]
  counters: SportEventsCounters
}

export interface SportElement {
  /** The sport's id. */
  key: string
  sport: Sport
  regions: readonly RegionElement[]
  marketTypes: readonly MarketType[]
  marketsColumns: readonly MarketColumn[]
  counters: SportEventsCounters
}

export interface SportsTreeLeagueElement {
  league: League
  region: Region
  counters: SportEventsCounters
}

export interface SportsTreeRegionElement {
  region: Region
  leagues: readonly SportsTreeLeagueElement[]
  counters: SportEventsCounters
}

/** A sport of the navigation menus: counts, and no events. */
export interface SportsTreeSportElement {
  sport: Sport
  leaguesCount: number
  regions: readonly SportsTreeRegionElement[]
  counters: SportEventsCounters
}
