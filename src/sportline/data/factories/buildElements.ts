/*
 * Turns nested blocks of sports, regions and leagues into the element tree, holding each node
 * against its counterpart in the previous tree. `buildSportElements` starts the descent and
 * `buildList` pairs blocks with earlier elements at each level, so a node is settled only after
 * its children. Sameness travels upwards: when the leagues come back as they were, their list does
 * too, and the region and sport above can follow. Event elements stand outside this descent and
 * are shared through a weak map.
 */
import { isListEquals } from '@/kernel/values/equality'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import type { League, Region } from '@/sportline/data/model/catalog'
import { getSportEventElementsListCounters, reduceListWithSportEventsCounters } from '@/sportline/data/model/counters'
import type { LeagueElement, RegionElement, SportElement, SportEventElement } from '@/sportline/data/model/elements'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import type { SportEntry } from '@/sportline/data/parsing/parseCatalog'
import { collectMarketTypes, mergeMarketTypes } from './marketTypes'

// Each builder takes the element's predecessor and returns it, or its parts, where they still hold. A price that moves
// thus renews one league, one region and one sport, and the rows beside it get the very props that they had.

export interface LeagueBlock {
  key: string
  league: League
  sportEvents: SportEventElement[]
  outrightEvents: SportEventElement[]
}

export interface RegionBlock {
  key: string
  region: Region
  leagues: LeagueBlock[]
}

export interface SportBlock extends SportEntry {
  key: string
  regions: RegionBlock[]
}

/**
 * An unchanged event has to bring back the same wrapper, or a league's lists would hold new
 * objects after each build. The weak key lets the wrapper go together with its event.
 */
const eventElements = new WeakMap<SportEvent, SportEventElement>()

export function getSportEventElement(sportEvent: SportEvent): SportEventElement {
  let element = eventElements.get(sportEvent)
  if (!element) {
    element = { sportEvent }
    eventElements.set(sportEvent, element)
  }
  return element
}

export function reuseList<Item>(previous: readonly Item[] | undefined, list: readonly Item[]): readonly Item[] {
  return previous && isListEquals(previous, list) ? previous : list
}

export function buildList<Block extends { key: string }, Element extends { key: string }>(
  blocks: readonly Block[],
  previous: readonly Element[] | undefined,
  build: (block: Block, previous?: Element) => Element,
): readonly Element[] {
  const elements = blocks.map((block, index) => {
    // A block that kept its place finds its predecessor by index, and only a moved or new one is
    // searched for by key. With earlier keys a, b, c and blocks b, c, block b misses at index 0
    // and is then found at index 1.
    const inPlace = previous?.[index]
    return build(block, inPlace?.key === block.key ? inPlace : previous?.find(({ key }) => key === block.key))
  })
  return reuseList(previous, elements)
}

function buildLeagueElement(block: LeagueBlock, previous?: LeagueElement): LeagueElement {
  const { key, league } = block
  const sportEvents = reuseList(previous?.sportEvents, block.sportEvents)
  const outrightEvents = reuseList(previous?.outrightEvents, block.outrightEvents)
  // `reuseList` has already put the held lists in place of equal ones, so comparing by identity is
  // enough here.
  if (previous?.league === league && previous.sportEvents === sportEvents && previous.outrightEvents === outrightEvents)
    return previous

  const events = sportEvents.concat(outrightEvents)
  return {
    key,
    league,
    marketTypes: reuseUnchanged(previous?.marketTypes, collectMarketTypes(events)),
    sportEvents,
    outrightEvents,
    counters: reuseUnchanged(previous?.counters, getSportEventElementsListCounters(events)),
  }
}

/**
 * Works from the children's own totals and not from their events, so a region or sport never walks
 * the event lists again.
 */
function sumUp(children: readonly (LeagueElement | RegionElement)[], previous?: RegionElement | SportElement) {
  return {
    marketTypes: reuseUnchanged(previous?.marketTypes, mergeMarketTypes(children)),
    counters: reuseUnchanged(previous?.counters, reduceListWithSportEventsCounters(children)),
  }
}

function buildRegionElement(block: RegionBlock, previous?: RegionElement): RegionElement {
  const { key, region } = block
  const leagues = buildList(block.leagues, previous?.leagues, buildLeagueElement)
  if (previous?.region === region && previous.leagues === leagues) return previous
  return { key, region, leagues, ...sumUp(leagues, previous) }
}

function buildSportElement(block: SportBlock, previous?: SportElement): SportElement {
  const { key, sport, marketsColumns } = block
  const regions = buildList(block.regions, previous?.regions, buildRegionElement)
  if (previous?.sport === sport && previous.regions === regions) return previous
  return { key, sport, regions, marketsColumns, ...sumUp(regions, previous) }
}

export function buildSportElements(
  blocks: readonly SportBlock[],
  previous?: readonly SportElement[],
): readonly SportElement[] {
  return buildList(blocks, previous, buildSportElement)
}
