/*
 * Repeats the request for the page's event at an interval and tracks how fresh the held event is.
 * The life cycle, the sync and the freshness work with one timeout, and the life cycle's flag
 * tells the other two whether polling is on. A round runs `eventDetails`, which fetches and then
 * tells the freshness and the stopwatch.
 */
import { whileAwaited } from '@/api/connection/whileAwaited'
import { BackgroundUpdateStopwatch } from '@/kernel/background-updates/BackgroundUpdateStopwatch'
import { useBackgroundRequestsLifeCycle } from '@/kernel/background-updates/useBackgroundRequestsLifeCycle'
import { useSportlineEventDetailsDataStore } from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'
import { useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import { useEventDetailsSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { useSyncSportline } from '@/sportline/data/polling/useSyncSportline'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

interface RefreshOptions extends SilentInput {
  skip?: boolean
}

/** The poll of the page's event. */
export function useDetailsBackgroundUpdates(fetchDetails: (options: SilentInput) => Promise<void>) {
  const data = useSportlineEventDetailsDataStore()
  const { timeout } = useEventDetailsSportlineUpdateTimeout()

  // A failed fetch throws before the two notes at the end, so only a round that has fetched or
  // skipped counts as an update.
  async function eventDetails({ silent, skip }: RefreshOptions): Promise<void> {
    if (!skip && data.rawSportEventDetails !== false) await fetchDetails({ silent })
    // `freshness` and `lastUpdate` are declared further down, so this must not be reached before
    // the setup has got past them.
    freshness.noteAnswer()
    lastUpdate.update('eventDetails')
  }

  const lastUpdate = new BackgroundUpdateStopwatch<'eventDetails', RefreshOptions>({ eventDetails })
  const lifeCycle = useBackgroundRequestsLifeCycle<'eventDetails', RefreshOptions>({
    lastUpdate,
    updateInterval: timeout,
  })
  useSyncSportline((silent) => lifeCycle.syncState({ silent }), timeout, {
    condition: lifeCycle.isBackgroundUpdateEnabled,
  })

  const freshness = useListFreshness({
    period: timeout,
    isPolled: lifeCycle.isBackgroundUpdateEnabled,
    // Both null and false mean that there is no event whose age could be watched.
    getEvents: () => (data.rawSportEventDetails ? [data.rawSportEventDetails] : []),
  })

  function setBackgroundUpdateEnabled(isEnabled: boolean): Promise<void> {
    // The first request for an event is the guard's to make.
    const skip = data.sportEventDetailsLoadedId !== data.pageIdentifier.sportEventId
    return lifeCycle.setBackgroundUpdateEnabled(isEnabled, { eventDetails: { skip } })
  }

  return { initialRequests: () => whileAwaited(lifeCycle.initialRequests), setBackgroundUpdateEnabled }
}
