/*
 * Fetches the headline matches, whose answer is either merged, with one list under `events`, or
 * split into `live` and `prematch`. Both requests filter every list present and keep the answer's
 * shape, so a caller that wants a single list passes the result on to the mapper at the end. The
 * mapper takes full answers and changes alike.
 */
import { useSportlineApi } from '@/sportline/data/wire/createSportlineApi'
import type {
  AnySportEventsResponse,
  HeadlineMatchesChangesResponse,
  HeadlineMatchesResponse,
  HeadlineResponse,
} from '@/sportline/data/wire/envelopes'
import type { HeadlineMatchesChangesInput, HeadlineMatchesInput } from '@/sportline/data/wire/requestInputs'
import {
  filterCorruptedEventsInChangesResponse,
  filterCorruptedEventsInResponse,
  logCorruptedEventsIds,
} from './filterCorruptedEvents'
import { normalizeEventsChangesResponseToDefaultResponse } from './listForm'
import {
  assertUnknownGetHeadlineChangesEventsResponse,
  assertUnknownGetHeadlineEventsResponse,
  parseResponseOrFallback,
} from './responseChecks'

export type AnyHeadlineResponse = HeadlineMatchesResponse | HeadlineMatchesChangesResponse

export const UNEXPECTED_SHAPE = 'Unexpected headline response'

/** Throws for an answer that is neither merged nor split. */
function mapLists<List, Mapped>(answer: HeadlineResponse<List>, map: (list: List) => Mapped): HeadlineResponse<Mapped> {
  // A split answer needs both lists, even if one is empty. Inside `check` this throw ends in the
  // empty fallback.
  if (!answer.events && !(answer.live && answer.prematch)) throw new Error(UNEXPECTED_SHAPE)
  const mapPresent = (list?: List | null) => (list ? map(list) : undefined)
  return {
    ...answer,
    events: mapPresent(answer.events),
    live: mapPresent(answer.live),
    prematch: mapPresent(answer.prematch),
  }
}

export async function getHeadlineMatches(input: HeadlineMatchesInput): Promise<HeadlineMatchesResponse> {
  const answer = await useSportlineApi().headlineMatches(input)
  function check() {
    assertUnknownGetHeadlineEventsResponse(answer)
    // Each list is filtered with its own record of leagues, regions and sports, so a prematch
    // event cannot refer to a record written out in the live list. Bad events in both lists make
    // two log calls.
    return mapLists(answer, (list) => filterCorruptedEventsInResponse(list, logCorruptedEventsIds))
  }
  // The fallback has the merged shape, so the mapper accepts it and returns its empty list.
  return parseResponseOrFallback('getHeadlineMatches', check, { total: 0, events: { totalCount: 0, events: [] } })
}

export async function getHeadlineMatchesChanges(
  input: HeadlineMatchesChangesInput,
): Promise<HeadlineMatchesChangesResponse> {
  const answer = await useSportlineApi().headlineMatchesChanges(input)
  function check() {
    assertUnknownGetHeadlineChangesEventsResponse(answer)
    return mapLists(answer, (list) => filterCorruptedEventsInChangesResponse(list, logCorruptedEventsIds))
  }
  return parseResponseOrFallback('getHeadlineMatchesChanges', check, { total: 0, events: { totalCount: 0, data: [] } })
}

/** All top events as one list, the live ones first. A split answer's `totalCount` is the sum of the server's totals. */
export function mapHeadlineMatchesToSportEventsResponse(
  answer?: HeadlineResponse<AnySportEventsResponse> | null,
): AnySportEventsResponse | undefined {
  if (!answer) return undefined
  const { events, live, prematch, liveTotal, prematchTotal } = answer
  // A merged answer is returned as it came, so its events may still be under `data`.
  if (events) return events
  if (!live || !prematch) throw new Error(UNEXPECTED_SHAPE)
  return {
    events: [live, prematch].flatMap((list) => normalizeEventsChangesResponseToDefaultResponse(list).events),
    totalCount: (liveTotal ?? 0) + (prematchTotal ?? 0),
  }
}
