/*
 * Keeps one response of live events and feeds it from two sides: loads run by the background life
 * cycle, and changes that the listeners write in. A pass starts in runWith, which chooses between
 * the whole list and the selected tab; load then merges the answer into what is held, broadcasts
 * it and stamps the stopwatch. Those stamps steer the next choice, so a load of one tab must leave
 * the stamp of the whole list alone. Listening and regular syncing begin with onInit.
 */
import { computed, type MaybeRefOrGetter, shallowRef, toValue } from 'vue'
import { BackgroundUpdateStopwatch } from '@/kernel/background-updates/BackgroundUpdateStopwatch'
import { useBackgroundRequestsLifeCycle } from '@/kernel/background-updates/useBackgroundRequestsLifeCycle'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { normalizeEventsChangesResponseToDefaultResponse } from '@/sportline/data/answers/listForm'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useSportlineEventsChangesListeners } from '@/sportline/data/broadcast/useSportlineEventsChangesListeners'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import { invalidateWithOddsFormat } from '@/sportline/data/polling/invalidateWithOddsFormat'
import { useSyncSportline } from '@/sportline/data/polling/useSyncSportline'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { type SegmentEntity, updateSegmentEventsResponse } from './segmentResponses'
import { type LiveIntervalsSource, useLiveUpdateInterval } from './segmentStoreSettings'

const ACTION = 'segmentLiveEvents'

type LoadOptions = SilentInput & SegmentEntity

interface SegmentLiveOptions extends LiveIntervalsSource {
  selectedEntityId: MaybeRefOrGetter<SegmentEntity>
  /** The families or the region ids of all the tabs. */
  filterOptionsIds: MaybeRefOrGetter<readonly string[]>
  /** For a page that is about one sport. */
  segmentSportFamily?: MaybeRefOrGetter<string | undefined>
}

/**
 * An empty string counts as no value, so { sportFamily: '', regionId: '7' } gives '7' and {} gives
 * undefined, which stands for the whole list.
 */
const getGroup = ({ sportFamily, regionId }: SegmentEntity) => sportFamily || regionId || undefined

/** The held records of the events that `answer` brought. */
function pickAnswered(held: ResolvedEventsResponse, answer: AnySportEventsResponse): ResolvedEventsResponse {
  const ids = new Set(normalizeEventsChangesResponseToDefaultResponse(answer).events.map(({ id }) => id))
  // The records come from the held response, not from the answer: held 1, 2, 3 and an answer with
  // 2 give the held record of 2.
  return { ...held, events: held.events.filter(({ id }) => ids.has(id)) }
}

/** The live events of a segment page. Where the settings allow it, the open tab is refreshed more often than the rest. */
export function useSegmentStoreLiveComposable(options: SegmentLiveOptions) {
  const { sportSegmentsSettings: settings, allLiveTabUpdateInterval } = options
  const api = useSportlineApiService()
  const broadcast = useBroadcastSelected()
  const liveListUpdateInterval = useLiveUpdateInterval(options)

  // Shallow, so a change shows only when the whole response is replaced, not when an event inside
  // it is altered.
  const response = shallowRef<ResolvedEventsResponse | null>(null)
  const listeners = useSportlineEventsChangesListeners({
    getResponse: () => response.value,
    setResponse: (changed) => (response.value = changed),
  })

  const unlessOvertaken = createOvertakingGuard()

  async function load({ silent, ...entity }: LoadOptions): Promise<void> {
    // The family of the page goes into the request alone. The entity stays empty, so such a load
    // still counts as one of the whole list.
    const request = api.loadLiveEvents({
      vTag: response.value?.vtag,
      sportFamily: entity.sportFamily || toValue(options.segmentSportFamily),
      regionId: entity.regionId,
      doAddUpcoming: settings.value.isUpcomingEventsEnabled,
      silent,
    })
    const answer = await unlessOvertaken(request)
    // Both freshness and lastUpdate are constants declared further down, so load must not run
    // before the set-up has passed them.
    freshness.noteAnswer()
    // Not recorded, so what it was to refresh is still due.
    if (!answer) return
    const held = updateSegmentEventsResponse(response.value, answer, entity)
    response.value = held

    const group = getGroup(entity)
    // The other tabs' events may be a minute old, and would take newer prices out of the cache and the slip.
    broadcast.updateDataInStorageByResponse({ response: group && held ? pickAnswered(held, answer) : held })
    // A load of one tab stamps that tab; a load of the whole list stamps every id in
    // filterOptionsIds and, below, the action itself. Stamping the action after a partial load
    // would keep putting off the whole list.
    lastUpdate.updateGroup(ACTION, group ?? toValue(options.filterOptionsIds))
    if (!group) lastUpdate.update(ACTION)
  }

  const lastUpdate = new BackgroundUpdateStopwatch<typeof ACTION, LoadOptions>({ [ACTION]: load })
  invalidateWithOddsFormat(lastUpdate)
  const lifeCycle = useBackgroundRequestsLifeCycle<typeof ACTION, LoadOptions>({
    lastUpdate,
    updateInterval: liveListUpdateInterval,
  })

  const freshness = useListFreshness({
    period: liveListUpdateInterval,
    isPolled: lifeCycle.isBackgroundUpdateEnabled,
    getEvents: () => response.value?.events,
  })

  /** The selected entity, or none when it is the turn of the whole list. */
  function chooseEntity(): SegmentEntity {
    const { isUpdateOnlyActiveEntityEnabled, isUpdateOnlyActiveEntityOnChangeEnabled } = settings.value
    // With an interval of 60,000 ms, a whole load 40 seconds ago still lets the selected tab go
    // alone; after 70 seconds the result is {} and everything is loaded.
    const isWholeFresh = !lastUpdate.isIntervalElapsed(ACTION, allLiveTabUpdateInterval.value)
    const isPartEnough = isUpdateOnlyActiveEntityEnabled && isUpdateOnlyActiveEntityOnChangeEnabled && isWholeFresh
    return isPartEnough ? toValue(options.selectedEntityId) : {}
  }

  function runWith(pass: typeof lifeCycle.syncState, { silent }: SilentInput = {}): Promise<void> {
    // Chosen once per pass, so that the group checked for freshness and the input given to load
    // speak of the same tab.
    const entity = chooseEntity()
    return pass({ silent, groups: { [ACTION]: getGroup(entity) } }, { [ACTION]: entity })
  }

  function onInit(): void {
    listeners.onInit()
    useSyncSportline((silent) => runWith(lifeCycle.syncState, { silent }), liveListUpdateInterval)
  }

  return {
    rawLiveEventsResponse: response,
    isReady: computed(() => response.value !== null),
    liveListUpdateInterval,
    initialRequests: () => lifeCycle.initialRequests(),
    setBackgroundUpdateEnabled: (isEnabled: boolean) => lifeCycle.setBackgroundUpdateEnabled(isEnabled),
    syncBackgroundRequests: (input?: SilentInput) => runWith(lifeCycle.syncBackgroundRequests, input),
    onInit,
  }
}
