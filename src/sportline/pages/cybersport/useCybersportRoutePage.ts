/*
 * Assembles the state of the cyber-sport page from its store. Each region of the sport becomes a
 * tab group joined with its live and its coming events, and the shared segment page logic works on
 * these groups to decide which filter is shown. That filter in turn selects the groups from which
 * the sections are built. While the page is active it also marks cyber sport as the current
 * navigation section.
 */
import { computed } from 'vue'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import type { DisciplinesMap } from '@/sportline/data/cybersport/useCybersportResponseMappingStoreComposable'
import { useSportlineCybersportStore } from '@/sportline/data/cybersport/useSportlineCybersportStore'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import {
  SportlineNavigationSection,
  useSportlineNavigationStore,
} from '@/sportline/data/navigation/useSportlineNavigationStore'
import { createEntityGroup, hasGroupEvents } from '@/sportline/pages/segments/segmentGroups'
import { useSegmentPage } from '@/sportline/pages/segments/useSegmentPage'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { toDisciplineSections } from './cybersportSections'

/**
 * Searches the values by region id, so the result does not depend on how the map is keyed. It is
 * undefined when the discipline has no entry, for example with coming events but no live ones.
 */
const findDiscipline = (disciplines: DisciplinesMap, id: string) =>
  Object.values(disciplines).find(({ region }) => region.id === id)

export function useCybersportRoutePage() {
  const store = useSportlineCybersportStore()
  const navigation = useSportlineNavigationStore()
  const disciplineGroups = computed(() =>
    (store.sportElement?.regions ?? []).map((filterElement) => {
      // The `urlName` in lower case is the group's `transitionId`, the value that the shown filter
      // is compared with in `sections`; change both together, and the prefetch that lower-cases
      // the address too.
      const { id, urlName } = filterElement.region.navigationParameters
      return createEntityGroup({
        key: `${id}_${urlName}`,
        transitionId: urlName.toLowerCase(),
        isActive: store.activeRegionElement?.region.id === id,
        filterElement,
        liveElement: findDiscipline(store.liveDisciplinesMap, id),
        prematchElement: findDiscipline(store.comingDisciplinesMap, id),
      })
    }),
  )

  const page = useSegmentPage({
    routeName: RouteName.SPORTLINE_CYBERSPORT,
    persistKey: 'cybersport',
    store,
    // Not the store's `isReady`, which also waits for the tree at the foot of the first tab.
    hasLists: () => store.filterIsReady && store.rawLiveEventsResponse !== null,
    // One discipline with events is enough; the groups already hold both the live and the coming
    // element.
    hasEvents: () => disciplineGroups.value.some(hasGroupEvents),
    hasStreams: () => store.customerStreamsDisciplinesList.length > 0,
    entityGroups: disciplineGroups,
  })

  useSeoMetaParameters(() => ({
    sport: store.sportElement?.sport.name ?? null,
    region: store.activeRegionElement?.region.name ?? null,
  }))
  onComponentActivated(() => navigation.setSportlineNavigationSection(SportlineNavigationSection.CyberSport))
  // Resets the section on leaving, or the navigation would still point to cyber sport on the next
  // page.
  onComponentDeactivated(() => navigation.setSportlineNavigationSection(null))

  /** Of the streams tab and of a discipline's. */
  const sections = computed(() => {
    // The filter decided by the segment page, not the one in the address, so that the sections
    // agree with the tab on show.
    const filter = page.shownFilter.value
    if (filter === CustomFilter.Stream) {
      return toDisciplineSections(store.sportElement, store.customerStreamsDisciplinesList, { isFoldable: true })
    }
    // A filter that is no discipline, such as the one of the first tab, finds no group. The empty
    // object then leaves both elements undefined and the list of sections empty.
    const { liveElement, prematchElement, showComingName } =
      disciplineGroups.value.find(({ transitionId }) => transitionId === filter) ?? {}
    // Live comes before coming. An undefined element yields no section, so a discipline with only
    // coming events gets exactly one.
    return [
      ...toDisciplineSections(store.sportElement, [liveElement], {}),
      ...toDisciplineSections(store.sportElement, [prematchElement], { isComing: true, showComingName }),
    ]
  })

  return { ...page, store, disciplineGroups, sections }
}
