/*
 * Puts an answer of top events into the merged or the split slot of a new holder and leaves the
 * other slot null. Each list passes through `reuseEventsResponse` with the held list of the same
 * form, so after a change of form there is nothing to reuse. The caller passes in what it holds
 * now and stores the result in its place.
 */
import { type AnyHeadlineResponse, UNEXPECTED_SHAPE } from '@/sportline/data/answers/headlineAnswers'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'

export interface MergedHeadlineResponse {
  events: ResolvedEventsResponse
  total?: number | null
}

export interface SplitHeadlineResponse {
  live: ResolvedEventsResponse
  prematch: ResolvedEventsResponse
  liveTotal?: number | null
  prematchTotal?: number | null
}

/** The top events as they are held: in one of the two forms at most. */
export interface HeldHeadlineResponses {
  rawMergedSportEventsResponse: MergedHeadlineResponse | null
  rawSplitSportEventsResponse: SplitHeadlineResponse | null
}

export const noHeadlineResponses: HeldHeadlineResponses = {
  rawMergedSportEventsResponse: null,
  rawSplitSportEventsResponse: null,
}

/** Sorts a full or a changes answer into its form, made of `held`'s own records where nothing changed. */
export function handleRawSportEventsResponse(
  answer?: AnyHeadlineResponse | null,
  held: HeldHeadlineResponses = noHeadlineResponses,
): HeldHeadlineResponses {
  // The shared empty object comes back here, so a ref that already holds it is not triggered.
  if (!answer) return noHeadlineResponses
  const { events, total, live, prematch, liveTotal, prematchTotal } = answer

  // `events` decides: an answer that carries it counts as merged, even if `live` and `prematch`
  // came too.
  if (events) {
    const merged = { events: reuseEventsResponse(held.rawMergedSportEventsResponse?.events, events), total }
    return { ...noHeadlineResponses, rawMergedSportEventsResponse: Object.freeze(merged) }
  }

  // One split list without the other throws before anything is returned, so the caller's held
  // value stays as it was.
  if (!live || !prematch) throw new Error(UNEXPECTED_SHAPE)
  const split = {
    live: reuseEventsResponse(held.rawSplitSportEventsResponse?.live, live),
    prematch: reuseEventsResponse(held.rawSplitSportEventsResponse?.prematch, prematch),
    liveTotal,
    prematchTotal,
  }
  return { ...noHeadlineResponses, rawSplitSportEventsResponse: Object.freeze(split) }
}
