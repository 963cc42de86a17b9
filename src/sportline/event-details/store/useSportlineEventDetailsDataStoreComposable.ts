/*
 * Loads the page's event and keeps its raw details in the data store, from which the sport element
 * is computed. `fetchDetails` remembers the event id, sends the request through the overtaking
 * guard and stores the answer only if that event is still on the page. An accepted answer also
 * goes into the broadcast storage. Runner patches and changes made by the page alter the held
 * details without a request.
 */
import { computed, ref } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { safeParseInt } from '@/kernel/values/numbers'
import { patchEventRunner, type RunnerPatch } from '@/sportline/data/broadcast/applyRunnerChanges'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { listenToRunnerPatches } from '@/sportline/data/broadcast/useSportlineEventsChangesListeners'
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

  /** The last request for the page's event has failed. */
  const hasFailed = ref(false)
  const unlessOvertaken = createOvertakingGuard()

  const isOnPage = (eventId?: string) => eventId === data.pageIdentifier.sportEventId

  // Serves both answers and the page's own changes, so either one clears an earlier failure and
  // reaches `onDetailsStored`.
  function setRawDetails(details: RawSportEventDetails): void {
    hasFailed.value = false
    data.setRawSportEventDetails(details)
    options.onDetailsStored(details)
  }

  function changeHeldEvent(change: Partial<CoreSportEventResponse>): void {
    // While null or false is held there is nothing to change, and the change is dropped.
    if (data.rawSportEventDetails) setRawDetails({ ...data.rawSportEventDetails, ...change })
  }

  function acceptAnswer(answer: CoreSportEventResponse): void {
    data.setIsShowingLoadingIndicator(false)
    setRawDetails(answer)
    // Read back after storing, so that the broadcast gets what the store holds; the answer is only
    // the fallback.
    const events = [data.rawSportEventDetails || answer]
    broadcast.updateDataInStorageByResponse({ response: { enabled: true, vtag: '', events, totalCount: 1 } })
  }

  const fetchEvent = createFetchDetailsMethod(useSportlineApiService(), {
    fireRequestStatus: options.fireRequestStatus,
    proceedResponse: useEventResponseMock().proceedResponse,
    beforeRequest() {
      // A poll of an event that is already loaded does not bring the indicator back.
      if (!data.isLoaded) data.setIsShowingLoadingIndicator(true)
    },
    onMissingEvent(eventId) {
      // A late miss of an earlier event must not end the indicator of the present one, but its
      // broadcast data is removed either way.
      if (isOnPage(eventId)) data.setIsShowingLoadingIndicator(false)
      broadcast.removeEventsDataInStorage([eventId])
    },
  })

  async function fetchDetails({ silent }: SilentInput = {}): Promise<void> {
    const eventId = data.pageIdentifier.sportEventId
    try {
      const answer = await unlessOvertaken(fetchEvent({ silent, eventId }))
      if (answer && isOnPage(eventId)) acceptAnswer(answer)
    } catch (error) {
      if (isOnPage(eventId)) hasFailed.value = true
      throw error
    } finally {
      // Runs after an answer, a miss and a failure alike, so the id is noted even when no details
      // were stored.
      if (isOnPage(eventId)) data.setLastLoadedId(safeParseInt(eventId))
    }
  }

  function patchHeldEvent(patches: RunnerPatch[]): void {
    const held = data.rawSportEventDetails
    if (!held) return
    const changed = patches.reduce((event, patch) => patchEventRunner(event, patch), held)
    // Written to the store directly, so a runner patch neither clears `hasFailed` nor calls
    // `onDetailsStored`. If the patches give back the same object, nothing is written.
    if (changed !== held) data.setRawSportEventDetails(changed)
  }

  const sportElement = computed(() =>
    data.rawSportEventDetails ? buildSportlineSportElement(data.rawSportEventDetails, parseSettings.value) : null,
  )

  return {
    sportElement,
    hasFailed,
    setRawDetails,
    changeHeldEvent,
    fetchDetails,
    onInit: () => listenToRunnerPatches(patchHeldEvent),
  }
}
