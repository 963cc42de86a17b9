/*
 * Gives the event page its state and the parameters for its head, drawn from the details store,
 * the post-match statistics and the route. The parameters come from the event while there is one,
 * and from the statistics once it is gone. The store does the loading; this code only reads it and
 * passes on its retry.
 */
import { storeToRefs } from 'pinia'
import { computed } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { useSportlineEventId } from '@/sportline/data/model/accessors/eventAccessors'
import { usePostMatchStatisticRef } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { clearDataOnLeavingPage } from '@/sportline/event-details/store/clearDataOnLeavingPage'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { getSportEventSeoMetaInfo } from '@/sportline/pages/addresses/getSportEventSeoMetaInfo'
import { getSportEventDetailsSeoMetaInfoFromPostStatistic } from './getSportEventDetailsSeoMetaInfoFromPostStatistic'

export function useSportlineEventDetailsRoutePage() {
  const store = useSportlineEventDetailsStore()
  const { sportEventDetails: sportlineEvent, isLoaded, isReadyToDisplayContent } = storeToRefs(store)
  const postMatchStatistic = usePostMatchStatisticRef()
  const route = useAppRoute()

  // Every poll gives a new event, but seldom new parameters.
  const metaParameters = computedByContent((): object => {
    // Until loading has ended, a missing event does not yet mean a gone one, so no parameters are
    // given rather than those of the fallback.
    if (!isLoaded.value || !isReadyToDisplayContent.value) return {}
    const sportEvent = sportlineEvent.value
    if (!sportEvent) {
      return getSportEventDetailsSeoMetaInfoFromPostStatistic(postMatchStatistic.value, { url: route.fullPath })
    }
    const { sport, region, league } = sportEvent
    return getSportEventSeoMetaInfo({ sportEvent, sport, region, league })
  })

  // A failure counts only while there is nothing to display: when a request fails after the
  // content is ready, `hasFailed` stays false and the page keeps its content.
  return {
    sportlineEvent,
    sportlineEventId: useSportlineEventId(sportlineEvent),
    /** Also known while the event is loading or gone. */
    pageEventId: computed(() => store.pageIdentifier.sportEventId),
    isLoaded,
    isReadyToDisplayContent,
    hasFailed: computed(() => store.hasFailed && !store.isReadyToDisplayContent),
    retry: store.initialRequests,
    metaParameters,
    clearDataOnLeavingPage,
  }
}
