/*
 * Derives the disciplines of the page from the segment filter's full sports list and adds them to
 * that filter's own members. The list is narrowed to e-sport elements, the first of these to its
 * regions that have events, and the selected filter then picks one region.
 */
import { computed, watch } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { isCustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SegmentEntity } from '@/sportline/data/segments/segmentResponses'
import {
  type SegmentFilterOptions,
  useSegmentStoreFilterRequestsComposable,
} from '@/sportline/data/segments/useSegmentStoreFilterRequestsComposable'
import { createCybersportSportElements, CYBERSPORT_SPORT_FAMILY } from './cybersportElements'

/** The tabs of the cyber-sport page: one for each discipline. */
export function useCybersportFilterStoreComposable(options: SegmentFilterOptions) {
  const filter = useSegmentStoreFilterRequestsComposable(options)

  // Compared by content, so a poll that brings an equal tree keeps the same elements and the
  // values derived from them.
  const sportElements = computedByContent(() => createCybersportSportElements(filter.fullSportsList.value))
  const activeSportElement = computed(() => sportElements.value[0] ?? null)
  // Live outrights alone keep a discipline: counts of 0 live, 1 live outright and 0 prematch add
  // up to 1.
  const disciplines = computed(() =>
    (activeSportElement.value?.regions ?? []).filter(
      ({ counters }) => counters.live + counters.liveOutright + counters.prematch > 0,
    ),
  )

  // Only the url name is lowercased, so the selected value must be in lower case already. Null
  // also when the selected discipline has no events left.
  const activeRegionElement = computed(() => {
    const selected = filter.selectedFilter.value
    if (isCustomFilter(selected)) return null
    return (
      disciplines.value.find(({ region }) => region.navigationParameters.urlName.toLowerCase() === selected) ?? null
    )
  })

  watch(
    () => sportElements.value.length,
    (count) => {
      // Further sports are only logged; the tabs come from the first.
      if (count < 2) return
      logger.warn(`Segment Filter: More then one "${CYBERSPORT_SPORT_FAMILY}" sport is presented`, {
        sportIds: sportElements.value.map(({ sport }) => sport.id),
      })
    },
    { immediate: true },
  )

  return {
    ...filter,
    activeSportElement,
    activeRegionElement,
    filterOptionsIds: computed(() => disciplines.value.map(({ region }) => region.id)),
    selectedEntityId: computed((): SegmentEntity => ({ regionId: activeRegionElement.value?.region.id })),
  }
}
