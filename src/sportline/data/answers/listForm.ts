import type { AnySportEventsResponse, SportEventsResponse } from '@/sportline/data/wire/envelopes'

/** A changes answer in the form of a list. A list, or no answer, is returned as it is. */
export function normalizeEventsChangesResponseToDefaultResponse(response: AnySportEventsResponse): SportEventsResponse
export function normalizeEventsChangesResponseToDefaultResponse<None extends null | undefined>(
  response: AnySportEventsResponse | None,
): SportEventsResponse | None
export function normalizeEventsChangesResponseToDefaultResponse(response?: AnySportEventsResponse | null) {
  if (!response || 'events' in response) return response
  const { enabled, data, vtag } = response
  return { enabled, events: data, vtag, totalCount: data.length }
}
