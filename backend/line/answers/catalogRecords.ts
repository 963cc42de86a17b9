/*
 * Turns the sports, regions and leagues of the catalogue into the records that the client reads.
 * Small writers for each level are combined in two ways: league by league, where repeated branches
 * shrink to references, or as a tree built from a list of events. The tree has no order of its own
 * but takes it from the events, so callers have to sort them first.
 */
import { countBy, memoize, uniq } from 'lodash-es'
import type {
  CoreLeagueResponse,
  CoreRegionResponse,
  CoreSportResponse,
  LeagueFieldsResponse,
  ReferenceResponse,
  ResolvedLeagueResponse,
} from '@/sportline/data/wire/catalogResponses'
import type { GetSportsResponse } from '@/sportline/data/wire/envelopes'
import type { League, Region } from '@backend/line/catalog/leagues'
import { type Sport, sports } from '@backend/line/catalog/sports'
import { toUrlName } from '@backend/line/fixtures'
import { isLive, type LineEvent } from '@backend/line/lineEvent'
import { hasZeroMargin } from '@backend/line/markets/markets'
import { marketColumnsOf, marketGroupsOf } from '@backend/line/markets/sportMarkets'

const TOP_WEIGHT = 10_000

/**
 * The cached object is shared by the answers that include it, so it must not be changed in place.
 * Earlier sports weigh more: the first has 10,000, the third 9,998.
 */
export const sportRecord = memoize((sport: Sport): CoreSportResponse => ({
  id: sport.id,
  name: sport.name,
  family: sport.family,
  weight: TOP_WEIGHT - sports.indexOf(sport),
  virtual: sport.isVirtual,
  mainMarkets: marketColumnsOf(sport),
  marketGroups: marketGroupsOf(sport),
}))

export function regionRecord({ id, name, family }: Region): CoreRegionResponse {
  return { id, name, nameDefault: name, url: toUrlName(name), family }
}

/**
 * A league with topOrder 2 is a top league of weight 9,998. Without a topOrder, or with 0, it is
 * no top league and weighs 0.
 */
export function leagueFields({ id, name, topOrder }: League): LeagueFieldsResponse {
  return {
    id,
    name,
    nameDefault: name,
    url: toUrlName(name),
    top: !!topOrder,
    topOrder,
    weight: topOrder ? TOP_WEIGHT - topOrder : 0,
  }
}

export function leagueRecord(league: League): ResolvedLeagueResponse {
  return { ...leagueFields(league), region: regionRecord(league.region), sport: sportRecord(league.region.sport) }
}

/** For one answer: writes each league, region and sport in full the first time, and as a reference after that. */
export function createLeagueWriter(): (league: League) => CoreLeagueResponse | ReferenceResponse {
  const written = new Set<object>()
  // Remembers the objects themselves, not their ids, so a league and a region with equal ids don't
  // get mixed up.
  function firstTime<Full>(thing: ReferenceResponse, write: () => Full): Full | ReferenceResponse {
    if (written.has(thing)) return { id: thing.id }
    written.add(thing)
    return write()
  }
  // Region and sport are looked at only while the league is written in full, so they count as
  // written just when they really stand in the answer.
  return (league) =>
    firstTime(league, () => ({
      ...leagueFields(league),
      region: firstTime(league.region, () => regionRecord(league.region)),
      sport: firstTime(league.region.sport, () => sportRecord(league.region.sport)),
    }))
}

export function leagueCounters(events: readonly LineEvent[]) {
  // Outright is tested first, so such an event never counts as a match. Whatever is neither
  // outright nor live falls under prematch.
  const counts = countBy(events, (event) => (event.isOutright ? 'outright' : isLive(event) ? 'inplay' : 'prematch'))
  // countBy leaves out kinds without events, so the zeros come first: two live matches alone give
  // inplay 2, prematch 0, outright 0.
  return { inplay: 0, prematch: 0, outright: 0, ...counts, hasZeroMarginEvents: events.some(hasZeroMargin) }
}

/** The branches that hold some of these events, in the order of the events. */
export function sportsTree(events: readonly LineEvent[]): GetSportsResponse {
  // uniq keeps the first occurrence, which carries the order of the events over to the leagues,
  // and from there to regions and sports.
  const leagues = uniq(events.map(({ league }) => league))
  const regions = uniq(leagues.map(({ region }) => region))
  return uniq(regions.map(({ sport }) => sport)).map((sport) => ({
    ...sportRecord(sport),
    regions: regions
      .filter((region) => region.sport === sport)
      .map((region) => ({
        ...regionRecord(region),
        leagues: leagues
          .filter((league) => league.region === region)
          .map((league) => ({
            ...leagueFields(league),
            ...leagueCounters(events.filter((event) => event.league === league)),
          })),
      })),
  }))
}
