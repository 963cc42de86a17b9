/*
 * Loads a list of events and chooses between changes and the full list. A call first looks for an
 * equal load that is running; if there is none, the caller's version decides what to ask for. The
 * two functions passed in settle what is sent and what counts as equal.
 */
import { getEvents, getEventsChanges } from '@/sportline/data/answers/checkedRequests'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { GetEventsInput, SilentInput } from '@/sportline/data/wire/requestInputs'
import { isInvalidVTagError } from '@/sportline/data/wire/SportlineRestErrorCode'
import type { CTagController } from './useCTagController'
import { type ApiPendingParams, useSportlineApiPending } from './useSportlineApiPending'

export interface LoadEventsOptions extends SilentInput {
  /** The version of the list that the caller holds. */
  vTag?: string | null
}

interface PendingApiOptions<Options> extends CTagController {
  getEventsInput: (options: Options) => GetEventsInput
  /**
   * Has to tell apart selections that differ, or a caller would receive the answer to another
   * one's load.
   */
  getPendingParams: (options: Options) => ApiPendingParams
}

/** A list loader: the changes for a caller that holds a version, the full list otherwise. Equal loads share a request. */
export function useSportlinePendingApi<Options extends LoadEventsOptions>({
  tryRequestWithCTag,
  getEventsInput,
  getPendingParams,
}: PendingApiOptions<Options>) {
  const { shareApiPending } = useSportlineApiPending<AnySportEventsResponse>()

  async function load(options: Options): Promise<AnySportEventsResponse> {
    const { vTag: vtag, silent } = options
    const input = { ...getEventsInput(options), silent }
    if (vtag) {
      const changes = await tryRequestWithCTag((ctag) => getEventsChanges({ ...input, ctag, vtag }))
      // Only an invalid version falls through to the full list; a request for changes that fails
      // rejects the load.
      if (!isInvalidVTagError(changes)) return changes
    }
    return tryRequestWithCTag((ctag) => getEvents({ ...input, ctag }))
  }

  return { loadEvents: (options: Options) => shareApiPending(getPendingParams(options), () => load(options)) }
}
