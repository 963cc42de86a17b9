import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'
import type { SportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { CoreSportEventResponse, ResolvedSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { ResponseMappings } from '@/sportline/data/wire/ResponseMappings'
import type { ResolvedEventsResponse } from './reuseEventsResponse'
import { SliceEventsResponseError } from './SliceEventsResponseError'

type OptionalList<Event = CoreSportEventResponse> = SportEventsResponse<Event> | null | undefined

/** A limit that is missing, null or 0 is no limit. */
export type SliceEventsLimits = Partial<
  Record<'sports' | 'eventsInSport' | 'regions' | 'eventsInRegion', number | null>
>

function withEvents<Event>(
  response: SportEventsResponse<unknown>,
  events: readonly Event[],
): SportEventsResponse<Event> {
  return { ...response, events, totalCount: events.length }
}

function writeOutEvents(events: readonly CoreSportEventResponse[]) {
  const mappings = new ResponseMappings()
  const resolved: ResolvedSportEventResponse[] = []
  const failed: { event: CoreSportEventResponse; error: Error }[] = []
  for (const event of events) {
    try {
      resolved.push(mappings.writeOut(event))
    } catch (error) {
      failed.push({ event, error: normalizeError(error) })
    }
  }
  return { resolved, failed }
}

/** Room for so many groups of so many events each. */
function createQuota(maxGroups?: number | null, maxInGroup?: number | null) {
  const taken = new Map<number, number>()
  return {
    hasRoom(id: number): boolean {
      const count = taken.get(id)
      return count === undefined ? !maxGroups || taken.size < maxGroups : !maxInGroup || count < maxInGroup
    },
    take(id: number): void {
      taken.set(id, (taken.get(id) ?? 0) + 1)
    },
  }
}

/** Writes every event's references out, so that the list can be cut and joined. An event without any stays as it is. */
function normalizeDuplicatesResponse(response: OptionalList): ResolvedEventsResponse | null {
  if (!response) return null
  const { resolved, failed } = writeOutEvents(response.events)
  for (const { error } of failed) logger.error(error)
  return withEvents(response, resolved)
}

/** The events taken are written out, since the cut may drop the one that they referred to. */
function sliceEvents(response: SportEventsResponse, limits: SliceEventsLimits): ResolvedEventsResponse {
  const { resolved, failed } = writeOutEvents(response.events)
  if (failed.length > 0) logger.error(new SliceEventsResponseError({ silent: true, payload: { failed, limits } }))

  const sports = createQuota(limits.sports, limits.eventsInSport)
  const regions = createQuota(limits.regions, limits.eventsInRegion)
  const events = resolved.filter(({ league: { sport, region } }) => {
    if (!sports.hasRoom(sport.id) || !regions.hasRoom(region.id)) return false
    sports.take(sport.id)
    regions.take(region.id)
    return true
  })
  return withEvents(response, events)
}

function excludeResponses<Event extends CoreSportEventResponse>(
  response: OptionalList<Event>,
  excluded: OptionalList,
): SportEventsResponse<Event> | null {
  if (!response || !excluded) return response ?? null
  const ids = new Set(excluded.events.map(({ id }) => id))
  return withEvents(
    response,
    response.events.filter(({ id }) => !ids.has(id)),
  )
}

/** The last version tag wins, and `totalCount` is the sum of the lists' own, not a recount. */
function concatResponses<Event extends CoreSportEventResponse>(
  responses: readonly OptionalList<Event>[],
): SportEventsResponse<Event> {
  let joined: SportEventsResponse<Event> = { enabled: true, vtag: '', events: [], totalCount: 0 }
  for (const response of responses) {
    if (!response) continue
    joined = {
      enabled: joined.enabled && !!response.enabled,
      vtag: response.vtag || joined.vtag,
      events: joined.events.concat(response.events),
      totalCount: joined.totalCount + response.totalCount,
    }
  }
  return joined
}

function isSomeIdsInList(
  response: OptionalList,
  { eventsIds, leaguesIds }: Partial<Record<'eventsIds' | 'leaguesIds', readonly string[] | null>>,
): boolean {
  const events = new Set(eventsIds)
  const leagues = new Set(leaguesIds)
  return !!response?.events.some(({ id, league }) => events.has(String(id)) || leagues.has(String(league.id)))
}

/** Cuts and joins lists of events. Events that are written out keep their identity through all of these. */
export const SportEventsResponseChangeUtils = {
  normalizeDuplicatesResponse,
  sliceEvents,
  excludeResponses,
  concatResponses,
  isSomeIdsInList,
}
