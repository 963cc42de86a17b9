/*
 * Builds the function that asks the API for one event, passes the answer through `proceedResponse`
 * and fires OK, Missing or Error for it. A failure is thrown on to the caller, while a missing
 * event comes back as null.
 */
import type { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { GetEventSubscriptionStatus, type RequestStatusBehaviours } from './requestBehaviours'

type Answer = CoreSportEventResponse | null | undefined

interface FetchHooks {
  fireRequestStatus: RequestStatusBehaviours['fireRequestStatus']
  beforeRequest: () => void
  onMissingEvent: (eventId: string) => void
  proceedResponse: (answer: Answer) => Answer
}

/** One request for an event. Its outcome is reported before the caller has the answer. */
export function createFetchDetailsMethod(
  api: Pick<ReturnType<typeof useSportlineApiService>, 'getEventDetails'>,
  { fireRequestStatus, beforeRequest, onMissingEvent, proceedResponse }: FetchHooks,
) {
  return async ({ silent, eventId }: SilentInput & { eventId?: string }): Promise<CoreSportEventResponse | null> => {
    if (!eventId) return null
    beforeRequest()

    let answer: Answer
    try {
      // `proceedResponse` runs inside the try, so a failure in it is reported as Error too.
      answer = proceedResponse(await api.getEventDetails({ id: eventId, silent, doAddWidgetFlags: true }))
    } catch (error) {
      fireRequestStatus(eventId, GetEventSubscriptionStatus.Error)
      throw error
    }

    if (!answer) {
      fireRequestStatus(eventId, GetEventSubscriptionStatus.Missing)
      onMissingEvent(eventId)
      return null
    }
    // Fired for the id in the answer, not for the one asked: if 12 is asked for and 34 comes back,
    // 34 gets the OK and the caller gets null.
    fireRequestStatus(String(answer.id), GetEventSubscriptionStatus.OK)
    return String(answer.id) === eventId ? answer : null
  }
}
