/*
 * Chooses and sorts the events that a request asks for. The query arrives as text; its betlines,
 * time window, ids and switches become tests that an event must pass together, and the survivors
 * are sorted and then cut to the limit. Other answers skip the query and hand listEvents a test of
 * their own, so they share its order.
 */
import { sortBy } from 'lodash-es'
import { MINUTE_MS } from '@/kernel/time/durations'
import { BetlineOrder, BetlineType } from '@/sportline/data/wire/betline'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { sports } from '@backend/line/catalog/sports'
import { favoritesOf } from '@backend/line/favorites'
import { hasStarted, isEnded, isLive, type LineEvent } from '@backend/line/lineEvent'
import { hasZeroMargin } from '@backend/line/markets/markets'
import { useLine } from '@backend/line/seedLine'

export type Query = Partial<Record<string, string>>
type EventTest = (event: LineEvent) => boolean

/** A bound below this counts minutes from now; any other is a time stamp. */
const LARGEST_MINUTES = 1e9
const UPCOMING_MS = 30 * MINUTE_MS

const sportOf = (event: LineEvent) => event.league.region.sport
export const isVirtual: EventTest = (event) => !!sportOf(event).isVirtual
const isComing: EventTest = (event) => !hasStarted(event) && !event.isOutright

/**
 * Drops empty parts: an absent or empty list gives [] instead of [''], and '1,,2' gives two
 * entries.
 */
export const splitList = (list = '') => list.split(',').filter(Boolean)

function isOnLine(event: LineEvent, betline: string, now: number): boolean {
  // Has no lower bound, so a match whose kick-off has passed without a start still counts as
  // upcoming. One that begins in 20 minutes is in, one in 31 minutes is not.
  const isLiveOrUpcoming = hasStarted(event) || (isComing(event) && event.kickoff <= now + UPCOMING_MS)
  switch (betline) {
    case BetlineType.All:
      return true
    case BetlineType.Live:
    case BetlineType.ExtraLive:
      return hasStarted(event)
    case BetlineType.UpcomingLive:
    case BetlineType.UpcomingExtraLive:
      return isLiveOrUpcoming
    case BetlineType.Prematch:
      return isComing(event)
    case BetlineType.Outright:
      return event.isOutright
    case BetlineType.Virtual:
      return isVirtual(event)
    // An unknown betline matches no event and raises no error.
    default:
      return false
  }
}

/**
 * Keeps virtual events out of broad lists. They are let in by one of three betlines, or when the
 * query is already narrowed, for instance to a league or to favourites.
 */
function asksForVirtual(betlines: readonly string[], query: Query): boolean {
  const virtualLines: string[] = [BetlineType.Virtual, BetlineType.ExtraLive, BetlineType.UpcomingExtraLive]
  const isNarrowed =
    query.league_id ?? query.region_id ?? query.sport_id ?? query.family ?? query.favorite ?? query.favoriteLeagues
  return !!isNarrowed || betlines.some((betline) => virtualLines.includes(betline))
}

/** A running match counts as being played now, so a window that begins now holds it. */
function inWindow({ from, to }: Query, now: number): EventTest {
  // With '180' the bound is three hours from now, while a value of 1e9 or more is taken as it
  // stands. The text '0' is not empty, so it does count as a bound and means now.
  const toTime = (bound: string) => (Number(bound) < LARGEST_MINUTES ? now + Number(bound) * MINUTE_MS : Number(bound))
  const start = from ? toTime(from) : -Infinity
  const end = to ? toTime(to) : Infinity
  // A running match is out if the window begins after now, even when its kick-off lies before the
  // end.
  return (event) =>
    hasStarted(event) ? start <= now && event.kickoff <= end : event.kickoff >= start && event.kickoff <= end
}

/** By sport and league; in a league the running matches first, then by kick-off, the outrights last. */
export function listEvents(world: World, test: EventTest, order?: string): LineEvent[] {
  const { events, leagues } = useLine(world)
  const places = new Map(leagues.map((league, index) => [league, index]))
  // Later keys only settle ties of the earlier ones. The 0 puts running matches before those to
  // come, and the id at the end keeps the order the same from one request to the next.
  return sortBy([...events.values()].filter(test), [
    (event) => sports.indexOf(sportOf(event)),
    (event) => (order === BetlineOrder.SportThenKickoff ? event.kickoff : places.get(event.league)),
    (event) => (hasStarted(event) ? 0 : event.kickoff),
    (event) => event.id,
  ])
}

/** The events that a request of the list family, or of the tree, asks for. */
export function filterEvents(call: Call, betlines: readonly string[], query: Query): LineEvent[] {
  const now = call.now()
  const favorites = favoritesOf(call)
  const isOn = (key: string) => query[key] === 'true'
  // A parameter that is absent or empty lets each event pass. Both sides are compared as
  // lower-case text, so numeric ids match and 'csgo' finds 'CSGO'.
  const matches = (key: string, value: number | string) =>
    !query[key] || query[key]?.toLowerCase() === String(value).toLowerCase()
  // The window and the virtual switch are worked out once, so the whole list is judged by the same
  // moment.
  const isInWindow = inWindow(query, now)
  const hasVirtual = asksForVirtual(betlines, query)

  const events = listEvents(
    call,
    (event) =>
      betlines.some((betline) => isOnLine(event, betline, now)) &&
      (hasVirtual || !isVirtual(event)) &&
      isInWindow(event) &&
      matches('league_id', event.league.id) &&
      matches('region_id', event.league.region.id) &&
      matches('sport_id', sportOf(event).id) &&
      matches('family', sportOf(event).family) &&
      !(isOn('hideClosed') && isEnded(event)) &&
      (!isOn('zeroMarginMarkets') || hasZeroMargin(event)) &&
      (!isOn('favorite') || !!favorites?.events.has(event.id)) &&
      (!isOn('favoriteLeagues') || !!favorites?.leagues.has(event.league.id)),
    query.order,
  )
  // Cuts after sorting, so the limit keeps the first events. A missing limit becomes NaN and then
  // undefined, which returns the whole list; a limit of 0 does the same.
  return events.slice(0, Number(query.limit) || undefined)
}

/**
 * The second test matters for a match that ended without ever having started.
 */
export const isOpenMatch: EventTest = (event) => isLive(event) || (isComing(event) && !isEnded(event))
