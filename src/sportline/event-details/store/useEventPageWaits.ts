import { watch } from 'vue'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import { useSportlineEventDetailsDataStore } from '@/sportline/data/event-details/useSportlineEventDetailsDataStore'

function useWait(value: () => boolean, source: string) {
  const { awaitCondition } = useAwaitConditionQueue({ value, condition: Boolean, source })
  return () => awaitCondition()
}

/** Promises of the page's states. Each fails after ten seconds. */
export function useEventPageWaits(isPostMatchStatisticLoaded: () => boolean) {
  const data = useSportlineEventDetailsDataStore()
  let visit = 0

  watch(
    () => data.pageIdentifier.sportEventId,
    () => (visit += 1),
    { flush: 'sync' },
  )

  /** Waits, and tells whether the customer is still with the same event. If not, a failure of the wait is dropped. */
  async function whileOnPage(wait: Promise<unknown>): Promise<boolean> {
    const ownVisit = visit
    try {
      await wait
    } catch (error) {
      if (ownVisit === visit) throw error
    }
    return ownVisit === visit
  }

  return {
    whileOnPage,
    awaitStateIsLoaded: useWait(() => data.isLoaded, 'Sportline event details is loaded'),
    awaitStateIsReady: useWait(() => data.isReady, 'Sportline event details is ready'),
    awaitLeavePage: useWait(() => !data.pageIdentifier.sportEventId, 'Leave sportline event details page'),
    awaitPostMatchStatisticIsLoaded: useWait(isPostMatchStatisticLoaded, 'Sportline event details statistic is loaded'),
  }
}
