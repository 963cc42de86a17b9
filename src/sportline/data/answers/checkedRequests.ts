/*
 * Wraps the API client's calls so that callers get checked data. Each list request first awaits
 * the client, then passes a `check` closure to `parseResponseOrFallback`: the closure throws on a
 * wrong envelope, which yields the empty fallback, and otherwise drops and logs the bad items. The
 * requests for single records, counters and the like go straight through to the client.
 */
import { isArray, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { useSportlineApi } from '@/sportline/data/wire/createSportlineApi'
import type {
  RestMatchOfTheDayItem,
  SportEventsChangesResponse,
  SportEventsResponse,
} from '@/sportline/data/wire/envelopes'
import { type CoreSportEventResponse, isCoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import type {
  GetChangesInput,
  GetDailyComboInput,
  GetEventInput,
  GetEventsInput,
  GetLeagueInput,
  GetRegionInput,
  GetRelatedEventsInput,
  GetSportInput,
  GetSportsInput,
  MatchOfTheDayInput,
  SearchEventsInput,
  SilentInput,
} from '@/sportline/data/wire/requestInputs'
import {
  filterCorruptedEvents,
  filterCorruptedEventsInChangesResponse,
  filterCorruptedEventsInResponse,
  logCorruptedEventsIds,
} from './filterCorruptedEvents'
import {
  assertUnknownGetEventsChangesResponse,
  assertUnknownGetEventsResponse,
  parseResponseOrFallback,
} from './responseChecks'

// The line's requests as the rest of the application makes them. A bad event costs only itself and a malformed list
// comes back empty; a failure of the request itself reaches the caller.

function checkEventList(name: string, answer: unknown): SportEventsResponse {
  // The assertion has to come first: the filter reads `answer.events` as a list, and the assertion
  // is also what narrows the answer from `unknown`.
  function check() {
    assertUnknownGetEventsResponse(answer)
    return filterCorruptedEventsInResponse(answer, logCorruptedEventsIds)
  }
  // The name becomes part of the logged message, as in `apiClient getEvents response corrupted`,
  // so each request passes its own.
  return parseResponseOrFallback(name, check, { totalCount: 0, events: [] })
}

export async function getEvents(input: GetEventsInput): Promise<SportEventsResponse> {
  // The await finishes before `checkEventList` is entered, so a failed request rejects here and is
  // never mistaken for an empty list.
  return checkEventList('getEvents', await useSportlineApi().getEvents(input))
}

export async function getRelatedEvents(input: GetRelatedEventsInput): Promise<SportEventsResponse> {
  return checkEventList('getRelatedEvents', await useSportlineApi().getRelatedEvents(input))
}

export async function getLeagueMatches(input: GetLeagueInput): Promise<SportEventsResponse> {
  return checkEventList('getLeagueMatches', await useSportlineApi().getLeagueMatches(input))
}

export async function getEventsChanges(input: GetChangesInput): Promise<SportEventsChangesResponse> {
  const answer = await useSportlineApi().getChanges(input)
  // Changes carry their events under `data` instead of `events`, hence a separate assertion,
  // filter and fallback.
  function check() {
    assertUnknownGetEventsChangesResponse(answer)
    return filterCorruptedEventsInChangesResponse(answer, logCorruptedEventsIds)
  }
  return parseResponseOrFallback('getEventsChanges', check, { totalCount: 0, data: [] })
}

export async function searchEvents(input: SearchEventsInput): Promise<CoreSportEventResponse[]> {
  const answer = await useSportlineApi().searchEvents(input)
  function check() {
    // A bare list has no envelope to assert. This throw is what leads to the empty fallback, so it
    // must stay inside `check`.
    if (!isArray(answer)) throw new TypeError('searchEvents response is not an array')
    return filterCorruptedEvents(answer, logCorruptedEventsIds)
  }
  return parseResponseOrFallback('searchEvents', check, [])
}

/**
 * The string `id` belongs to the wrapping item and is separate from the id of the event within it.
 */
export const isRestMatchOfTheDayItem = bindIsValidInterface<RestMatchOfTheDayItem>({
  id: isString,
  event: isCoreSportEventResponse,
})

export async function getMatchOfTheDay(input: MatchOfTheDayInput): Promise<SportEventsResponse<RestMatchOfTheDayItem>> {
  const answer = await useSportlineApi().matchOfTheDay(input)
  function check() {
    if (!isArray(answer)) throw new TypeError('getMatchOfTheDay response is not an array')
    // Items are judged one by one on their shape. References between events are not resolved or
    // written out here, as `filterCorruptedEvents` would do.
    const events = answer.filter(isRestMatchOfTheDayItem)
    // Logs once for all bad items, by the wrapper's id. Of two items where one has the numeric id
    // 5, the log gets `[5]` and `totalCount` becomes 1.
    if (events.length < answer.length) logCorruptedEventsIds(answer.filter((item) => !isRestMatchOfTheDayItem(item)))
    return { totalCount: events.length, events }
  }
  return parseResponseOrFallback('getMatchOfTheDay', check, { totalCount: 0, events: [] })
}

// These answers are judged whole by their request's guard, so a malformed one fails the request.

export const getCTag = (input?: SilentInput) => useSportlineApi().getCTag(input)
export const getCounters = (input: GetEventsInput) => useSportlineApi().getCounters(input)
export const getEvent = (input: GetEventInput) => useSportlineApi().getEvent(input)
export const getSports = (input: GetSportsInput) => useSportlineApi().getSports(input)
export const getSport = (input: GetSportInput) => useSportlineApi().getSport(input)
export const getRegion = (input: GetRegionInput) => useSportlineApi().getRegion(input)
export const getLeague = (input: GetLeagueInput) => useSportlineApi().getLeague(input)
/**
 * A single malformed entry rejects the whole combo with an `ApiTechnicalError`, so callers have to
 * handle failure and not just an empty result.
 */
export const getDailyCombo = (input: GetDailyComboInput) => useSportlineApi().getDailyCombo(input)
