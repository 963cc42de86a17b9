import { isObject } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import { isCoreLeagueResponse, isCoreRegionResponse, isCoreSportResponse } from '@/sportline/data/wire/catalogResponses'
import type { SportEventsChangesResponse, SportEventsResponse } from '@/sportline/data/wire/envelopes'
import { type CoreSportEventResponse, isCoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { ResponseMappings } from '@/sportline/data/wire/ResponseMappings'

export type OnCorrupted = (items: unknown[]) => void

export function logCorruptedEventsIds(
  items: readonly unknown[],
  message = 'Event response error occurred and filtered',
): void {
  logger.error(message, { ids: items.map((item) => (isObject(item) && 'id' in item ? item.id : null)) })
}

function isResolvable(event: CoreSportEventResponse, mappings: ResponseMappings): boolean {
  try {
    mappings.resolve(event)
    return true
  } catch {
    return false
  }
}

function toReference(record: unknown): unknown {
  return { id: isObject(record) ? record.id : undefined }
}

/** A dropped event may be the one that wrote out a league, region or sport for those after it. */
function keepValidRecords(dropped: unknown, mappings: ResponseMappings): void {
  if (!isObject(dropped) || !isObject(dropped.league)) return
  const { region, sport } = dropped.league
  if (isCoreRegionResponse(region)) mappings.getRegionResponseOrSetNew(region)
  if (isCoreSportResponse(sport)) mappings.getSportResponseOrSetNew(sport)
  // Judged without its region and sport, which may yet come whole with another event.
  const league = { ...dropped.league, region: toReference(region), sport: toReference(sport) }
  if (isCoreLeagueResponse(league)) mappings.getLeagueResponseOrSetNew(league)
}

/**
 * The events that pass their guard and whose references can be resolved, in their order. `onCorrupted` gets all the
 * others in one call.
 */
export function filterCorruptedEvents(items: readonly unknown[], onCorrupted: OnCorrupted): CoreSportEventResponse[] {
  const mappings = new ResponseMappings()
  const kept: CoreSportEventResponse[] = []
  const dropped: unknown[] = []
  for (const item of items) {
    if (isCoreSportEventResponse(item) && isResolvable(item, mappings)) {
      // After a drop, what a reference points to may no longer be in the list.
      kept.push(dropped.length > 0 ? mappings.writeOut(item) : item)
    } else {
      dropped.push(item)
      keepValidRecords(item, mappings)
    }
  }
  if (dropped.length > 0) onCorrupted(dropped)
  return kept
}

export function filterCorruptedEventsInResponse(
  response: SportEventsResponse<unknown>,
  onCorrupted: OnCorrupted,
): SportEventsResponse {
  const events = filterCorruptedEvents(response.events, onCorrupted)
  return { ...response, events, totalCount: events.length }
}

export function filterCorruptedEventsInChangesResponse(
  response: SportEventsChangesResponse<unknown>,
  onCorrupted: OnCorrupted,
): SportEventsChangesResponse {
  const data = filterCorruptedEvents(response.data, onCorrupted)
  return { ...response, data, totalCount: data.length }
}
