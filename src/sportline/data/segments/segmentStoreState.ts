import { computed, type MaybeRefOrGetter, type Ref, toValue } from 'vue'
import { isListEquals } from '@/kernel/values/equality'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { SportEventsResponseChangeUtils } from '@/sportline/data/answers/SportEventsResponseChangeUtils'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'

export type HeldList = Readonly<Ref<ResolvedEventsResponse | null>>

export function useSegmentStoreResponsesComposable({
  rawLiveEventsResponse: live,
  rawComingEventsResponse: coming,
}: Record<'rawLiveEventsResponse' | 'rawComingEventsResponse', HeldList>) {
  const { excludeResponses, concatResponses } = SportEventsResponseChangeUtils

  /** The coming list is polled less often, so it still holds events that have started. */
  const comingResponseWithoutLive = computed<ResolvedEventsResponse | null>((previous) => {
    const next = excludeResponses(coming.value, live.value)
    // Most live polls change nothing here, and must not have the coming trees built again.
    const isSame = previous && next && previous.vtag === next.vtag && isListEquals(previous.events, next.events)
    return isSame ? previous : next
  })

  return {
    comingResponseWithoutLive,
    fullEventsResponse: computed(() => concatResponses([live.value, comingResponseWithoutLive.value])),
  }
}

export function useSegmentStoreReadyStateComposable({
  liveIsReady,
  filterIsReady,
}: Record<'liveIsReady' | 'filterIsReady', MaybeRefOrGetter<boolean>>) {
  return { isReady: computed(() => toValue(liveIsReady) && toValue(filterIsReady)) }
}

interface OptimisticCheckOptions extends Record<
  'rawLiveEventsResponse' | 'comingResponseWithoutLive' | 'fullEventsResponse',
  HeldList
> {
  filterEventsListBySportlineType?: SportlineType
}

/** The events among which a star makes the page offer its favourites tab. */
export function useSegmentStoreOptimisticCheckComposable(options: OptimisticCheckOptions) {
  const type = options.filterEventsListBySportlineType
  const listOfType = {
    [SportlineType.Live]: options.rawLiveEventsResponse,
    [SportlineType.Prematch]: options.comingResponseWithoutLive,
  }
  return { eventsResponseForOptimisticCheck: type ? listOfType[type] : options.fullEventsResponse }
}
