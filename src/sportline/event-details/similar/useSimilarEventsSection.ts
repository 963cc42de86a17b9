/*
 * Decides what the section of similar events shows on the page of an event. It takes the related
 * sport from the store, removes the open event from it, and derives from the remaining counts
 * whether the block and its title appear.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useSportlineEventId } from '@/sportline/data/model/accessors/eventAccessors'
import { getSportElementEventsCounters } from '@/sportline/data/model/elementCounters'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'

export function useSimilarEventsSection({
  doNotSplitOutrightList,
}: {
  doNotSplitOutrightList: MaybeRefOrGetter<boolean>
}) {
  const store = useSportlineEventDetailsStore()
  const activeId = useSportlineEventId(() => store.sportEventDetails)
  const isOnlyOutrightShown = computed(() => !toValue(doNotSplitOutrightList) && !!store.sportEventDetails?.isOutright)

  const sportElement = computed(() => {
    // Filtering may leave nothing, when the open event was the only one; the missing first element
    // then becomes null and the block is hidden.
    const related = store.relatedSportListElement
    return (related && filterSportsListEvents([related], ({ id }) => id !== activeId.value)[0]) ?? null
  })

  const shown = computed(() => {
    if (!sportElement.value) return { inBlock: 0, underTitle: 0 }
    const { live, prematch, outright, liveOutright, total } = getSportElementEventsCounters(sportElement.value)
    if (isOnlyOutrightShown.value) return { inBlock: outright + liveOutright, underTitle: outright + liveOutright }
    // The title covers only ordinary events when outrights are split off. With live 0, prematch 0,
    // outright 4 and total 4, `inBlock` is 4 and `underTitle` 0: the block shows, but without the
    // title.
    return { inBlock: total, underTitle: toValue(doNotSplitOutrightList) ? total : live + prematch }
  })

  return {
    activeId,
    isOnlyOutrightShown,
    sportElement,
    doShowBlock: computed(() => shown.value.inBlock > 0),
    doShowTitle: computed(() => shown.value.underTitle > 0),
  }
}
