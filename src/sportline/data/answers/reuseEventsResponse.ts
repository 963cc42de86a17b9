import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import { isListEquals } from '@/kernel/values/equality'
import type {
  CoreLeagueResponse,
  CoreRegionResponse,
  CoreSportResponse,
  ResolvedLeagueResponse,
} from '@/sportline/data/wire/catalogResponses'
import type { AnySportEventsResponse, SportEventsResponse } from '@/sportline/data/wire/envelopes'
import {
  type CoreSportEventResponse,
  isResolvedEventResponse,
  type ResolvedSportEventResponse,
} from '@/sportline/data/wire/eventResponse'
import { ResponseMappings } from '@/sportline/data/wire/ResponseMappings'
import { normalizeEventsChangesResponseToDefaultResponse } from './listForm'
import { reuseUnchanged } from './reuseUnchanged'

/** A list as the stores hold it: every event stands on its own. */
export type ResolvedEventsResponse = SportEventsResponse<ResolvedSportEventResponse>

/** The held records of one kind, by id. */
class HeldRecords<Item extends { id: number }> {
  private readonly held = new Map<number, Item>()
  private readonly settled = new Map<number, Item>()

  add(record: Item): void {
    this.held.set(record.id, record)
  }

  /** Compares the first fresh record of an id, and answers for the later ones with the same result. */
  reuse(fresh: Item): Item {
    let record = this.settled.get(fresh.id)
    if (!record) {
      record = reuseUnchanged(this.held.get(fresh.id), fresh)
      this.settled.set(fresh.id, record)
    }
    return record
  }
}

/** Gives each league of a fresh answer once, written out, with what did not change taken from the held events. */
function createLeagueResolver(heldEvents: readonly CoreSportEventResponse[]) {
  const sports = new HeldRecords<CoreSportResponse>()
  const regions = new HeldRecords<CoreRegionResponse>()
  const leagues = new HeldRecords<ResolvedLeagueResponse>()
  let lastLeague: unknown
  for (const event of heldEvents) {
    if (event.league === lastLeague || !isResolvedEventResponse(event)) continue
    lastLeague = event.league
    leagues.add(event.league)
    regions.add(event.league.region)
    sports.add(event.league.sport)
  }

  const mappings = new ResponseMappings()
  const resolved = new Map<CoreLeagueResponse, ResolvedLeagueResponse>()
  return (event: CoreSportEventResponse): ResolvedLeagueResponse => {
    const { leagueResponse, regionResponse, sportResponse } = mappings.resolve(event)
    let league = resolved.get(leagueResponse)
    if (!league) {
      league = leagues.reuse({
        ...leagueResponse,
        region: regions.reuse(regionResponse),
        sport: sports.reuse(sportResponse),
      })
      resolved.set(leagueResponse, league)
    }
    return league
  }
}

/**
 * What a store holds in place of `fresh`, which may be a list or a changes answer: the same events with their
 * references resolved, and every sport, region, league, event, market and runner that did not change being `held`'s own
 * record. Each poll parses new JSON, and all the caches further on go by identity, so this is what lets them hit.
 *
 * Content decides, not `lastUpdated`. An event whose references lead nowhere is dropped and logged.
 */
export function reuseEventsResponse(
  held: ResolvedEventsResponse | null | undefined,
  fresh: AnySportEventsResponse,
): ResolvedEventsResponse {
  const list = normalizeEventsChangesResponseToDefaultResponse(fresh)
  const heldEvents = held?.events ?? []
  const heldById = new Map<number, ResolvedSportEventResponse>()
  for (const event of heldEvents) heldById.set(event.id, event)
  const resolveLeague = createLeagueResolver(heldEvents)

  const events: ResolvedSportEventResponse[] = []
  for (const event of list.events) {
    try {
      events.push(reuseUnchanged(heldById.get(event.id), { ...event, league: resolveLeague(event) }))
    } catch (error) {
      logger.error(normalizeError(error))
    }
  }

  const isSameEvents = isListEquals(events, heldEvents)
  if (held && isSameEvents && held.vtag === list.vtag && held.enabled === list.enabled) return held
  // Frozen, so that Vue never wraps the records: a proxy is not the record that the caches know.
  return Object.freeze({ ...list, events: isSameEvents ? heldEvents : events, totalCount: events.length })
}
