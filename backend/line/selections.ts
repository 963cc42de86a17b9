/*
 * Looks up events, leagues and selections in a world's line, and tells the state and the outcome
 * of a selection. A selection is found in steps: the ids give the event, the event and market id
 * give a market key, and from that key the market is built anew with its present prices. The state
 * and the outcome are worked out on each request and not stored, so callers see the line as it is
 * at that moment.
 */
import type { DailyComboSlipEntryResponse } from '@/sportline/data/wire/dailyComboResponse'
import type { CoreMarketResponse, CoreMarketRunnerResponse } from '@/sportline/data/wire/marketResponses'
import type { World } from '@backend/core/world'
import { betlineOf, competitorsOf } from './answers/eventRecords'
import { type SelectionIds, toUrlName } from './fixtures'
import { hasStarted, isEnded, type LineEvent, rulesOf, takesBets } from './lineEvent'
import { marketIdOf, runnerIndexOf } from './markets/marketIds'
import { chancesOf, createMarket, keyOf } from './markets/markets'
import { formatOdds } from './markets/odds'
import { offersOf } from './markets/offers'
import { formatScore } from './play/outlook'
import { useLine } from './seedLine'

// What the other subjects ask of the line.

export interface Selection {
  event: LineEvent
  market: CoreMarketResponse
  /** With the price that the lists show now. */
  runner: CoreMarketRunnerResponse
  /** Closed: the event has ended or left the line, or it does not offer this market any more. */
  state: 'open' | 'suspended' | 'closed'
}

/** Also an event that has lately left the line. */
export function findEvent(world: World, id: number | string): LineEvent | undefined {
  // The maps are keyed by number, while ids may arrive as text from a path or query; text that is
  // no number finds nothing.
  const { events, past } = useLine(world)
  return events.get(Number(id)) ?? past.get(Number(id))
}

export function findLeague(world: World, id: number | string) {
  return useLine(world).leagues.find((league) => league.id === Number(id))
}

/**
 * An event that has ended counts as out, even while the map still holds it.
 */
export const isInLine = (world: World, event: LineEvent) => useLine(world).events.has(event.id) && !isEnded(event)

/** "2:1"; nothing before the start. */
export function scoreOf(event: LineEvent): string | undefined {
  return hasStarted(event) ? formatScore(rulesOf(event).score(event.play)) : undefined
}

/**
 * The shared first step of finding and settling: gives nothing if the event is unknown or the
 * market id does not fit it.
 */
function findMarketKey(world: World, ids: SelectionIds) {
  const event = findEvent(world, ids.event)
  const key = event && keyOf(event, ids.market)
  return event && key && { event, key }
}

export function findSelection(world: World, ids: SelectionIds): Selection | undefined {
  const found = findMarketKey(world, ids)
  if (!found) return undefined
  const { event, key } = found
  // Built from the key alone, whether or not the event still offers it, so a closed selection
  // keeps its names and can still be shown.
  const market = createMarket(event, key)
  const runner = market.runners.find(({ id }) => id === ids.runner)
  if (!runner) return undefined
  // The market has to be among the present offers, compared by id. After a goal that decides a
  // total, its market is no longer offered and the selection is closed.
  const isOffered = isInLine(world, event) && offersOf(event).some((offer) => marketIdOf(event.id, offer) === market.id)
  // Event, market and runner must each take bets; if one does not, an offered selection is
  // suspended. This has no effect once the market is gone, as closed goes first.
  const isOpen = takesBets(event) && market.open && runner.open
  return { event, market, runner, state: isOffered ? (isOpen ? 'open' : 'suspended') : 'closed' }
}

/** Nothing until the event has ended. Void returns the stake. */
export function outcomeOf(world: World, ids: SelectionIds): 'won' | 'lost' | 'void' | undefined {
  const found = findMarketKey(world, ids)
  if (!found || !isEnded(found.event)) return undefined
  const chances = chancesOf(found.event, found.key)
  // No chances means that there was nothing to decide, as for the third set of a tennis match that
  // ended 2:0.
  if (!chances) return 'void'
  // The outcome comes from the same chances that belong to the market, now taken for the ended
  // event, so no separate rule for each market is needed here.
  return (chances[runnerIndexOf(ids.runner)] ?? 0) > 0.5 ? 'won' : 'lost'
}

/** A selection in the fields that the daily combo and the slip share. */
export function describeSelection(world: World, { event, market, runner }: Selection, isAmerican = false) {
  const { league } = event
  // Listed twice in the result, once as plain names and once with id and logo, in the same order.
  const competitors = competitorsOf(world, event)
  return {
    event: event.id,
    market: market.id,
    runner: runner.id,
    odds: runner.price,
    oddsStr: formatOdds(runner.price, isAmerican),
    eventName: event.isOutright ? `${league.name} - ${event.name}` : event.name,
    marketName: market.name,
    runnerName: runner.name,
    sportName: league.region.sport.name,
    regionName: league.region.name,
    leagueName: league.name,
    betline: betlineOf(event),
    kickoff: event.kickoff,
    zeroMargin: !!market.hasZeroMargin,
    isPrimaryMarket: market.primary,
    runnerTags: runner.tags,
    marketTypeIdentifier: String(market.marketTypeId),
    marketTypeTag: market.typeTag,
    originalSpecifiers: market.specifiers,
    currentSpecifiers: market.specifiers,
    competitors: competitors.map(({ name }) => name),
    competitorsWithLogo: competitors.map(({ id, name, logo }) => ({ id, name, logo })),
    score: scoreOf(event),
    urlName: toUrlName(event.name),
    regionUrlName: toUrlName(league.region.name),
    leagueUrlName: toUrlName(league.name),
    family: league.region.sport.family.toLowerCase(),
  } satisfies DailyComboSlipEntryResponse
}
