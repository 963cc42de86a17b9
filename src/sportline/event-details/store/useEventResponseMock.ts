import { useEventsResponseMockFromStorage } from '@/sportline/data/settings/useEventsResponseMock'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'

/** Lays the fields that a developer has stored for an event over the server's answer. */
export function useEventResponseMock() {
  const mocks = useEventsResponseMockFromStorage()

  function proceedResponse(answer?: CoreSportEventResponse | null) {
    const mock = mocks.value.find(({ id }) => id === answer?.id)
    return answer && mock ? { ...answer, ...mock } : answer
  }

  return { proceedResponse }
}
