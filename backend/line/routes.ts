/*
 * Answers GET requests about the line under /api-2, with a table that maps each path to a function
 * returning a plain object. The registration at the end loops over that table, turns down an
 * outdated catalogue tag before the function runs, and writes the result as JSON. Most answers
 * first choose events by the query and then turn them into records in the one envelope that lists
 * and changes share. Version tags are issued with each such list and checked when a client comes
 * back for changes.
 */
import { partition } from 'lodash-es'
import { BetlineFlag, BetlineType } from '@/sportline/data/wire/betline'
import type {
  GetCountersResponse,
  GetLeagueResponse,
  GetRegionResponse,
  RestMatchOfTheDayItem,
  SportEventsChangesResponse,
  SportEventsResponse,
} from '@/sportline/data/wire/envelopes'
import type { Routes } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { useRootSettings } from '@backend/system/rootSettings'
import { leagueCounters, leagueFields, regionRecord, sportRecord, sportsTree } from './answers/catalogRecords'
import { filterEvents, type Query, splitList } from './answers/eventFilters'
import { eventRecord, eventRecords } from './answers/eventRecords'
import {
  dailyCombos,
  featuredEvents,
  headlineEvents,
  leagueHighlights,
  relatedEvents,
  searchEvents,
} from './answers/showcases'
import { isKnownVersionTag, issueVersionTag } from './answers/versionTags'
import type { Region } from './catalog/leagues'
import { sports } from './catalog/sports'
import { isLive, type LineEvent } from './lineEvent'
import { hasZeroMargin } from './markets/markets'
import { useLine } from './seedLine'
import { findEvent, findLeague } from './selections'

/** `target` is the last segment of the path, where the resource has one. */
type Resource = (call: Call, query: Query, target: string) => object

/**
 * What a request with an unknown version tag gets instead of events: a normal reply, not an error,
 * whose own tag is "invalid".
 */
const UNSERVABLE = { enabled: true, vtag: 'invalid', totalCount: 0 }

/**
 * Turns a failed lookup into a 404, so that the callers can go on with a value that is surely
 * there.
 */
function found<Thing>(thing: Thing | undefined, kind: string): Thing {
  if (!thing) throw new OperationError('MISSING', `No such ${kind}`, { code: 404 })
  return thing
}

function list(call: Call, query: Query, events: readonly LineEvent[]): SportEventsResponse {
  const records = eventRecords(call, events, splitList(query.flags))
  return { enabled: true, vtag: issueVersionTag(call), totalCount: records.length, events: records }
}

/**
 * Sends the whole filtered list again under `data`, with a new tag, and not just the difference
 * since the old one. The tag only decides whether there is an answer at all.
 */
function changes(call: Call, query: Query, events: readonly LineEvent[], tag?: string): SportEventsChangesResponse {
  if (!isKnownVersionTag(call, tag)) return { ...UNSERVABLE, data: [] }
  const { events: data, ...envelope } = list(call, query, events)
  return { ...envelope, data }
}

/**
 * Merged, there is one list with one tag; otherwise live and prematch are written apart, each
 * under its own tag key. The key tells the changes route which query field holds the tag of that
 * part, while the plain route ignores it.
 */
function headlines<List>(call: Call, isMerged: boolean, write: (events: LineEvent[], tagKey: string) => List) {
  const events = headlineEvents(call)
  if (isMerged) return { total: events.length, events: write(events, 'allVtag') }
  const [live, prematch] = partition(events, isLive)
  return {
    liveTotal: live.length,
    prematchTotal: prematch.length,
    live: write(live, 'inplayHeadlineVtag'),
    prematch: write(prematch, 'prematchHeadlineVtag'),
  }
}

const regionAnswer = (region: Region): GetRegionResponse => ({
  ...regionRecord(region),
  sport: sportRecord(region.sport),
})

/**
 * The keys are route patterns below /api-2. The third argument is named after what the last
 * segment means for that path: a betline, a sport, or the id of a region or league.
 */
const RESOURCES: Record<string, Resource> = {
  '/betline/ctag': (call) => ({ ctag: useRootSettings(call).ctag }),
  '/betline/events/:target': (call, query, betline) => list(call, query, filterEvents(call, [betline], query)),
  '/betline/changes/:target': (call, query, betline) =>
    changes(call, query, filterEvents(call, [betline], query), query.vtag),

  '/betline/count/:target'(call, query, betline): GetCountersResponse {
    // The option is blanked for the filter, so the total does not depend on it; the second number
    // is then counted among the same events, and is 0 unless it was asked for.
    const events = filterEvents(call, [betline], { ...query, zeroMarginMarkets: undefined })
    const zeroMarginMarkets = query.zeroMarginMarkets === 'true' ? events.filter(hasZeroMargin).length : 0
    return { hideClosed: events.length, zeroMarginMarkets }
  },

  '/betline/event/:target'(call, query) {
    // Looks only among the events now in the line. A missing or malformed id becomes 0 or NaN,
    // finds nothing and ends in the 404.
    const event = found(useLine(call).events.get(Number(query.eventId)), 'event')
    return eventRecord(call, event, { flags: splitList(query.flags), isDetailed: true })
  },

  '/betline/related/:target'(call, query) {
    // The tag is optional here: without one the list is served, and only a tag that is sent but
    // unknown is turned down.
    if (query.vtag && !isKnownVersionTag(call, query.vtag)) return { ...UNSERVABLE, events: [] }
    // Unlike the single event above, this also finds one that has left the line, and an unknown id
    // gives an empty list rather than a 404.
    const event = findEvent(call, query.eventId ?? '')
    return list(call, query, event ? relatedEvents(call, event) : [])
  },

  '/betline/sports': (call, query) =>
    sportsTree(filterEvents(call, splitList(query.betlines || BetlineType.All), { ...query, hideClosed: 'true' })),

  '/betline/sport/:target'(_call, _query, name) {
    // The segment may be the numeric id or the family name, in upper or lower case.
    const sport = sports.find(({ id, family }) => [String(id), family.toLowerCase()].includes(name.toLowerCase()))
    return sportRecord(found(sport, 'sport'))
  },

  '/betline/region/:target': (call, _query, id) =>
    regionAnswer(
      found(
        useLine(call).leagues.find(({ region }) => String(region.id) === id),
        'region',
      ).region,
    ),

  '/betline/league/:target'(call, _query, id): GetLeagueResponse {
    const league = found(findLeague(call, id), 'league')
    // The counters cover all betlines without closed events, whatever the request's own query
    // says.
    const events = filterEvents(call, [BetlineType.All], { league_id: id, hideClosed: 'true' })
    return { ...leagueFields(league), ...leagueCounters(events), region: regionAnswer(league.region) }
  },

  '/betline/league-matches/:target': (call, query, id) => list(call, query, leagueHighlights(call, Number(id))),

  '/betline/search': (call, { q = '', flags }) =>
    searchEvents(call, q).map((event) => eventRecord(call, event, { flags: splitList(flags) })),

  '/betline/headline-matches': (call, query) =>
    headlines(call, query.merged === 'true', (events) => list(call, query, events)),
  '/betline/headline-matches/changes': (call, query) =>
    headlines(call, !!query.allVtag, (events, tagKey) => changes(call, query, events, query[tagKey])),

  '/betline/daily-combo': (call, { flags }) =>
    dailyCombos(call, splitList(flags).includes(BetlineFlag.AmericanOddsType)),

  '/matches-of-the-day': (call, { limit, betlineFlags }): RestMatchOfTheDayItem[] =>
    featuredEvents(call)
      .slice(0, Number(limit) || undefined)
      .map((event) => ({
        id: `match-${event.id}`,
        event: eventRecord(call, event, { flags: splitList(betlineFlags) }),
      })),
}

export function serveLine(app: Routes): void {
  for (const [path, answer] of Object.entries(RESOURCES)) {
    app.get(`/api-2${path}`, (c) => {
      const { call } = c.var
      const query: Query = c.req.query()
      // A request that sends no tag passes, so a client can ask for the current one first.
      if (query.ctag && query.ctag !== useRootSettings(call).ctag) {
        throw new OperationError('INVALID_CODE', 'The catalogue has changed', { code: 400 })
      }
      // Paths without a target segment hand on an empty string, which their functions do not read.
      return c.body(JSON.stringify(answer(call, query, c.req.param('target') ?? '')), 200, {
        'content-type': 'application/json',
      })
    })
  }
}
