/*
 * Picks leagues out of the sports tree and returns each with its region, sport and counters. Both
 * named extractors only supply a condition to extractTopLeaguesByCondition, which does the walking
 * and the limiting. Results keep the order of the tree until a caller sorts them with
 * sortTopLeagueElementsASC.
 */
import { compare } from '@/kernel/values/comparators'
import type { League, Region, Sport } from './catalog'
import type { SportEventsCounters } from './elements'

export interface TopLeagueElement {
  league: League
  region: Region
  sport: Sport
  counters: SportEventsCounters
}

// What a list of events and the sports tree have in common.
interface LeagueNode {
  league: League
  counters: SportEventsCounters
}

interface RegionNode {
  region: Region
  leagues: readonly LeagueNode[]
}

interface SportNode {
  sport?: Sport | null
  regions: readonly RegionNode[]
}

type Sports = SportNode | readonly SportNode[] | null | undefined

export interface ExtractTopLeaguesOptions {
  /** For each sport. */
  maxCount?: number
}

export function extractTopLeaguesByCondition(
  sports: Sports,
  condition?: ((league: LeagueNode, region: RegionNode, sport: SportNode) => boolean) | null,
  { maxCount }: ExtractTopLeaguesOptions = {},
): TopLeagueElement[] {
  // Wrapping and then flattening lets a single sport, a list and null share one path; null becomes
  // an empty list.
  return [sports ?? []].flat().flatMap((sportNode) => {
    const { sport, regions } = sportNode
    // A node without its sport is skipped whole, since the result must name one.
    if (!sport) return []
    const found = regions.flatMap((regionNode) =>
      regionNode.leagues
        .filter((leagueNode) => condition?.(leagueNode, regionNode, sportNode) ?? true)
        .map(({ league, counters }) => ({ league, region: regionNode.region, sport, counters })),
    )
    // The limit cuts in tree order, before any sorting, so a league with a better top order can be
    // lost. A maxCount of 0 means no limit.
    return maxCount ? found.slice(0, maxCount) : found
  })
}

export function extractTopLeagues(sports: Sports, options?: ExtractTopLeaguesOptions): TopLeagueElement[] {
  return extractTopLeaguesByCondition(sports, ({ league }) => league.top, options)
}

/** The leagues that have live events, top or not. */
export function extractLiveTopLeagues(sports: Sports, options?: ExtractTopLeaguesOptions): TopLeagueElement[] {
  return extractTopLeaguesByCondition(sports, ({ counters }) => counters.live > 0, options)
}

/** A comparator by `topOrder`; leagues without one go last. */
export function sortTopLeagueElementsASC(a: { league: League }, b: { league: League }): number {
  return compare(a.league.topOrder, b.league.topOrder)
}
