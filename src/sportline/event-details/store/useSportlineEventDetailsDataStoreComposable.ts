import { computed } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { safeParseInt } from '@/kernel/values/numbers'
import {
  patchEventRunner,
  type RunnerPatch,
  toPricePatch,
  toStatusPatch,
} from '@/sportline/data/broadcast/applyRunnerChanges'
import type { RunnerChanges } from '@/sportline/data/broadcast/runnerChanges'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import {
  type RawSportEventDetails,
  useSportlineEventDetailsDataStore,
} from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'
import { buildSportlineSportElement } from '@/sportline/data/factories/DetailsAdapter'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { createFetchDetailsMethod } from './createFetchDetailsMethod'
import type { RequestStatusBehaviours } from './requestBehaviours'
import { useEventResponseMock } from './useEventResponseMock'

interface DataOptions {
  fireRequestStatus: RequestStatusBehaviours['fireRequestStatus']
  onDetailsStored: (details: RawSportEventDetails) => void
}

/** The details of the page's event, and the request that loads them. */
export function useSportlineEventDetailsDataStoreComposable(options: DataOptions) {
  const data = useSportlineEventDetailsDataStore()
  const broadcast = useBroadcastSelected()
  const parseSettings = useParseSportlineSettingsRef()

  const isOnPage = (eventId?: string) => eventId === data.pageIdentifier.sportEventId

  function setRawDetails(details: RawSportEventDetails): void {
    data.setRawSportEventDetails(details)
    options.onDetailsStored(details)
  }

  function changeHeldEvent(change: Partial<CoreSportEventResponse>): void {
    if (data.rawSportEventDetails) setRawDetails({ ...data.rawSportEventDetails, ...change })
  }

  function acceptAnswer(answer: CoreSportEventResponse): void {
    data.setIsShowingLoadingIndicator(false)
    setRawDetails(answer)
    const events = [data.rawSportEventDetails || answer]
    broadcast.updateDataInStorageByResponse({ response: { enabled: true, vtag: '', events, totalCount: 1 } })
  }

  const fetchEvent = createFetchDetailsMethod(useSportlineApiService(), {
    fireRequestStatus: options.fireRequestStatus,
    proceedResponse: useEventResponseMock().proceedResponse,
    beforeRequest() {
      if (!data.isLoaded) data.setIsShowingLoadingIndicator(true)
    },
    onMissingEvent(eventId) {
      if (isOnPage(eventId)) data.setIsShowingLoadingIndicator(false)
      broadcast.removeEventsDataInStorage([eventId])
    },
  })

  async function fetchDetails({ silent }: SilentInput = {}): Promise<void> {
    const eventId = data.pageIdentifier.sportEventId
    try {
      const answer = await fetchEvent({ silent, eventId })
      if (answer && isOnPage(eventId)) acceptAnswer(answer)
    } finally {
      if (isOnPage(eventId)) data.setLastLoadedId(safeParseInt(eventId))
    }
  }

  function createChangesListener<Change>(toPatch: (change: Change) => RunnerPatch) {
    return ({ events, source }: RunnerChanges<Change>): void => {
      const held = data.rawSportEventDetails
      if (source === 'line' || !held) return
      const changed = events.reduce((event, change) => patchEventRunner(event, toPatch(change)), held)
      if (changed !== held) data.setRawSportEventDetails(changed)
    }
  }

  /** Keeps the prices in step with what the slip learns between two polls. */
  function onInit(): void {
    const bus = useEventsBus()
    bus.on(BusEvent.SPORT_EVENTS_STATUS_CHANGED, createChangesListener(toStatusPatch))
    bus.on(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, createChangesListener(toPricePatch))
  }

  const sportElement = computed(() =>
    data.rawSportEventDetails ? buildSportlineSportElement(data.rawSportEventDetails, parseSettings.value) : null,
  )

  return { sportElement, setRawDetails, changeHeldEvent, fetchDetails, onInit }
}
