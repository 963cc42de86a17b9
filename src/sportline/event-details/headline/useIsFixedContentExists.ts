/*
 * Answers from the active slide and the event in the store. Slides other than the information
 * count as having something to pin, even before the event has loaded.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { isLiveSportlineEvent } from '@/sportline/data/model/sportEvent'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { HeadlineSlideName } from './HeadlineSlideName'

/** Whether the slide has anything to pin under the top bar. */
export function useIsFixedContentExists(activeSlideId: MaybeRefOrGetter<HeadlineSlideName>) {
  const store = useSportlineEventDetailsStore()
  return computed(() => {
    if (toValue(activeSlideId) !== HeadlineSlideName.Info) return true
    const event = store.sportEventDetails
    if (!event) return false
    // A live match pins its progress, though an outright does not; comments are enough for any
    // event.
    return (isLiveSportlineEvent(event) && !!event.matchProgress && !event.isOutright) || !!event.eventComments?.length
  })
}
