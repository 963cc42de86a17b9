import { BetlineReplaceResponse } from '@/sportline/data/answers/BetlineReplaceResponse'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { AnySportEventsResponse, SportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'

/** What a tab of a segment page selects: a sport on the live page, a discipline on the cyber-sport page. */
export interface SegmentEntity {
  /** The server's family (`sport.representation.family`), not the url name that the settings may give the sport. */
  sportFamily?: string | null
  regionId?: string | null
}

/** The next held list: `answer` in the place of the entity's events, or of the whole list when there is no entity. */
export function updateSegmentEventsResponse(
  held: ResolvedEventsResponse | null,
  answer: AnySportEventsResponse | null | undefined,
  { sportFamily, regionId }: SegmentEntity = {},
): ResolvedEventsResponse | null {
  const replace = new BetlineReplaceResponse(held)
  let next = answer
  if (sportFamily) next = replace.replaceSportByResponse(answer, sportFamily)
  else if (regionId) next = replace.replaceRegionByResponse(answer, Number(regionId))
  return next ? reuseEventsResponse(held, next) : null
}

export function filterEventsResponseByTypes<Event extends CoreSportEventResponse>(
  response: SportEventsResponse<Event>,
  betlines: readonly BetlineType[],
): SportEventsResponse<Event> {
  const events = response.events.filter(({ betline }) => betlines.includes(betline))
  return { ...response, events, totalCount: events.length }
}

/** The prematch events of an answer, made of `held`'s own records where nothing changed. */
export function normalizeComingResponse({
  response,
  held,
}: {
  response?: AnySportEventsResponse | null
  held?: ResolvedEventsResponse | null
}): ResolvedEventsResponse | null {
  if (!response) return null
  // References first: an event that is dropped may carry the only full record of its league.
  const all = reuseEventsResponse(held, response)
  const prematch = filterEventsResponseByTypes(all, [BetlineType.Prematch])
  return prematch.totalCount === all.totalCount ? all : reuseEventsResponse(held, prematch)
}
