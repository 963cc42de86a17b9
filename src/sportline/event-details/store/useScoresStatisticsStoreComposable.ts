/*
 * Joins the statistics store to the event page: it passes on the store's state and methods, and
 * wraps the store's first requests so that the sport is looked up in the tree beforehand.
 */
import { noop } from '@/kernel/values/functions'
import { storeToRefs } from 'pinia'
import type { Ref } from 'vue'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'
import { useSportlineTreeElementForPageIdentifier } from '@/sportline/pages/addresses/useSportlineTreeElementForPageIdentifier'

/** What the page's store needs of the statistics store. */
export function useScoresStatisticsStoreComposable({
  pageIdentifier,
}: {
  pageIdentifier: Readonly<Ref<SportEventsPageIdentifier>>
}) {
  const store = useSportlineEventStatisticStore()
  const tree = useSportlineTreeElementForPageIdentifier({ pageIdentifier })
  // `storeToRefs` keeps these values reactive after destructuring; the methods are taken from the
  // store itself.
  const { isSportEventStatisticEnabled, hasPostMatchStatistics, isPostMatchStatisticLoaded, postMatchStatistics } =
    storeToRefs(store)

  async function initialStatisticsRequests(): Promise<void> {
    if (!isSportEventStatisticEnabled.value) return
    // Read before the wait, to be compared with the page's id after it.
    const { sportEventId } = pageIdentifier.value
    // Only the tree tells cyber sport apart when the event itself is gone.
    await tree.initialRequests().catch(noop)
    // The customer may have moved on during the wait, and the tree would then describe the sport
    // of another event.
    if (sportEventId !== pageIdentifier.value.sportEventId) return
    // A sport that is not found in the tree is passed as null.
    await store.initialRequests({ currentSportSegmentId: tree.sportElement.value?.sport.segment.id ?? null })
  }

  return {
    isSportEventStatisticEnabled,
    hasPostMatchStatistics,
    isPostMatchStatisticLoaded,
    postMatchStatistics,
    initialStatisticsRequests,
    setStatisticsBackgroundUpdateEnabled: store.setBackgroundUpdateEnabled,
    startLoadingPostMatchStatistics: store.startLoadingPostMatchStatistics,
    setCurrentLoadedMatchIdentifier: store.setCurrentLoadedMatchIdentifier,
    clearMatchStatistics: store.clearStatistic,
  }
}
