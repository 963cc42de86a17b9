/*
 * Picks the events that are shown off outside the plain lists: headlines, highlights, featured and
 * related matches, search results and the daily combinations. The choices start from listEvents
 * with a test of their own, then regroup, sort again or cut short. The combinations go further:
 * they look up the selections, price them as a bet slip would, and add the boost before the odds
 * become text.
 */
import { sortBy, uniq } from 'lodash-es'
import type { DailyComboResponse, DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import { priceBuilder } from '@backend/bets/pricing/betBuilder'
import { boostOdds } from '@backend/bets/pricing/boostOdds'
import { accumulatorOf, combineOdds } from '@backend/bets/pricing/layouts'
import { readSlipConfig } from '@backend/bets/slipSiteConfig'
import type { World } from '@backend/core/world'
import { esports } from '@backend/line/catalog/sports'
import { selectionOf, type SelectionIds } from '@backend/line/fixtures'
import { itemAt } from '@backend/line/itemAt'
import { hasStarted, isEnded, type LineEvent } from '@backend/line/lineEvent'
import { MarketKind } from '@backend/line/markets/marketIds'
import { formatOdds } from '@backend/line/markets/odds'
import { hasBetBuilder } from '@backend/line/markets/offers'
import { describeSelection, findSelection, type Selection } from '@backend/line/selections'
import { isOpenMatch, isVirtual, listEvents } from './eventFilters'

const HEADLINES_IN_LEAGUE = 2
const RELATED_EVENTS = 10
const SEARCH_RESULTS = 50
const COMBO_LENGTH = 5
const COMBO_BOOST = 1.15

/**
 * A league without a topOrder is no top league. Esports are left out even if their league has one.
 */
function topMatches(world: World): LineEvent[] {
  return listEvents(
    world,
    (event) => isOpenMatch(event) && !!event.league.topOrder && event.league.region.sport !== esports,
  )
}

/**
 * Groups follow the first appearance of their league, and the events keep their order within each
 * group.
 */
function byLeague(events: LineEvent[]): LineEvent[][] {
  return uniq(events.map(({ league }) => league)).map((league) => events.filter((event) => event.league === league))
}

/** The first matches of each top league. */
export function headlineEvents(world: World): LineEvent[] {
  return byLeague(topMatches(world)).flatMap((events) => events.slice(0, HEADLINES_IN_LEAGUE))
}

export function leagueHighlights(world: World, leagueId: number): LineEvent[] {
  return listEvents(world, (event) => isOpenMatch(event) && event.league.id === leagueId).slice(0, 3)
}

export function featuredEvents(world: World): LineEvent[] {
  // The key is false for a fixture, and false sorts before true, so fixtures lead; within each
  // half the earliest kick-off comes first.
  return sortBy(topMatches(world).filter(hasBetBuilder), ({ isFixture }) => !isFixture, 'kickoff')
}

/** Other matches of the same sport that are, like this one, running or yet to come. */
export function relatedEvents(world: World, event: LineEvent): LineEvent[] {
  const isAlike = (other: LineEvent) =>
    other.league.region.sport === event.league.region.sport && hasStarted(other) === hasStarted(event)
  // The event itself is shut out by identity, and the cut comes last, so it doesn't use up one of
  // the ten places.
  return listEvents(world, (other) => other !== event && isOpenMatch(other) && isAlike(other)).slice(0, RELATED_EVENTS)
}

/** Each word must stand somewhere in the name of the event or of its league. Running matches come first, then the next. */
export function searchEvents(world: World, text: string): LineEvent[] {
  const words = text.toLowerCase().split(/\s+/).filter(Boolean)
  const isFound = (event: LineEvent) =>
    words.every((word) => `${event.name} ${event.league.name}`.toLowerCase().includes(word))
  // every() is true for an empty list of words, so without this line a blank text would match the
  // whole line instead of nothing.
  if (!words.length) return []
  const found = listEvents(world, (event) => !isEnded(event) && !isVirtual(event) && isFound(event))
  // The sort is stable: running matches share the key 0 and keep their order by sport and league,
  // while the others are sorted by kick-off across all sports.
  return sortBy(found, (event) => (hasStarted(event) ? 0 : event.kickoff)).slice(0, SEARCH_RESULTS)
}

/** What the slip will ask for them before any boost. Nothing when they make no combination. */
function totalOddsOf(selections: readonly Selection[]): number | undefined {
  // A single selection is not a combination, so at least two are needed.
  const [first, second] = selections
  if (!first || !second) return undefined
  // Looking at two selections is enough, because the callers pass either selections of one match
  // or one match from each league.
  if (first.event === second.event) {
    const price = priceBuilder(first.event, selections)
    // The builder may answer with something other than a number, and then there is no combination
    // to offer.
    return typeof price === 'number' ? price : undefined
  }
  // Selections from different matches are priced as one accumulator over all of them, with no
  // bankers.
  const factors = selections.map(({ runner }) => ({ value: runner.price, isBanker: false }))
  return combineOdds(factors, accumulatorOf(factors.length))
}

export function dailyCombos(world: World, isAmerican: boolean): DailyComboResponse {
  const isWinBoost = !!readSlipConfig(world).accumulatorBoostIsWinBoost
  // A selection that can't be found disappears through the empty array, and one that is not open
  // is filtered out after it.
  const open = (ids: SelectionIds[]) =>
    ids.flatMap((each) => findSelection(world, each) ?? []).filter(({ state }) => state === 'open')

  function combo(comboDaySettingId: number, ids: SelectionIds[], accumulatorBoost?: number): DailyComboSlipResponse[] {
    // Cuts only after the closed selections are gone, so the next league moves up: with seven
    // leagues and one selection suspended, the combination still has five entries.
    const selections = open(ids).slice(0, COMBO_LENGTH)
    const oddsWithoutBoost = totalOddsOf(selections)
    // An empty array lets the caller spread the result, so a combination without a price simply
    // drops out of the answer.
    if (!oddsWithoutBoost) return []
    // The price stands beside the boost, so it is the one that the slip will show.
    const total = boostOdds(oddsWithoutBoost, accumulatorBoost ? { value: accumulatorBoost, isWinBoost } : undefined)
    const entries = selections.map((selection) => describeSelection(world, selection, isAmerican))
    return [{ comboDaySettingId, accumulatorBoost, totalOddsStr: formatOdds(total, isAmerican), entries }]
  }

  // The next match of each top league in which the hosts are the favourites.
  const backed = topMatches(world).filter((event) => !hasStarted(event) && event.play.edge > 0.1)
  // These matches have not started and are sorted by kick-off within a league, so the first of
  // each group is the next one. Groups are never empty, which makes index 0 valid.
  const favourites = byLeague(backed).map((events) => selectionOf(itemAt(events, 0)))
  // slice copes with a world without featured events: no selections follow, and the second
  // combination is left out.
  const ofOneMatch = featuredEvents(world)
    .slice(0, 1)
    .flatMap((event) => [
      selectionOf(event, 0, MarketKind.DoubleChance),
      selectionOf(event, 0, MarketKind.Total, { line: 2.5 }),
      selectionOf(event, 0, MarketKind.BothToScore),
    ])
  // Only the first combination is boosted. The second passes no boost, so its accumulatorBoost
  // stays undefined and its total is worked out without one.
  return { dailyComboInfo: [...combo(1, favourites, COMBO_BOOST), ...combo(2, ofOneMatch)] }
}
