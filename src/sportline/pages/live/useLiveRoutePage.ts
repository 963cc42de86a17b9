/*
 * Turns the lists of the live store into what the live page draws. Each sport becomes a group with
 * its live and coming parts; the shared segment page takes these groups and gives back the filter
 * being shown. That filter decides the sections: foldable ones for all events or streams, or the
 * two parts of a single sport. The filter items are built from the same groups, so tabs and
 * sections agree on the sports.
 */
import { computed } from 'vue'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportElement } from '@/sportline/data/model/elements'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { sportLineToSportMap } from '@/sportline/data/model/treeTransforms'
import { createSportIcon } from '@/sportline/pages/icons/navigationIcon'
import { computedFilterItems, getSegmentFilterItems } from '@/sportline/pages/segments/segmentFilterItems'
import { createEntityGroup } from '@/sportline/pages/segments/segmentGroups'
import type { SegmentSection } from '@/sportline/pages/segments/segmentSection'
import { useSegmentPage } from '@/sportline/pages/segments/useSegmentPage'
import { resolveLivePageLink } from '@/sportline/presentation/links/pageLinks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSportlineLiveStore } from './useSportlineLiveStore'

/**
 * The part belongs to the key because one sport can be in both lists: 'live-soccer' and
 * 'coming-soccer' are separate sections. `look` is spread last and can override the fields before
 * it.
 */
function toSection(part: 'live' | 'coming', sportElement: SportElement, look: Partial<SegmentSection>): SegmentSection {
  return { key: `${part}-${sportElement.sport.family}`, sportElement, isComing: part === 'coming', ...look }
}

/**
 * Going through the map gives one section for each sport.
 */
function toFoldable(part: 'live' | 'coming', sports: readonly SportElement[]): SegmentSection[] {
  return [...sportLineToSportMap(sports).values()].map((element) => toSection(part, element, { isFoldable: true }))
}

export function useLiveRoutePage() {
  const store = useSportlineLiveStore()

  /** In the order of the sports tree. A sport can reach the list a poll before it reaches the tree. */
  const sportGroups = computed(() => {
    const live = sportLineToSportMap(store.liveSportsList)
    const coming = sportLineToSportMap(store.comingSportsList)
    // Sports of the tree come first, then live ones it lacks. A tree of football and tennis with
    // live tennis and hockey gives football, tennis, hockey. A sport found only among the coming
    // events gets no group.
    const sports = sportLineToSportMap([...store.sportElementsList, ...live.values()])
    return [...sports].map(([urlName, filterElement]) =>
      createEntityGroup({
        key: urlName,
        transitionId: urlName,
        isActive: isSportFamilyEquals(filterElement.sport, store.selectedFilter),
        filterElement,
        liveElement: live.get(urlName),
        prematchElement: coming.get(urlName),
      }),
    )
  })

  const page = useSegmentPage({
    routeName: RouteName.SPORTLINE_LIVE_EVENTS,
    persistKey: 'live',
    store,
    hasLists: () => store.isReady,
    // Coming events do not count here.
    hasEvents: () => store.liveSportsList.length > 0,
    hasStreams: () => store.hasStreams,
    entityGroups: sportGroups,
  })

  // Until a sport is active, all three values are null.
  useSeoMetaParameters(() => {
    const sport = store.activeSportElement?.sport
    return {
      sport: sport?.name ?? null,
      sportFamily: sport?.navigationParameters.urlName ?? null,
      sportEmoji: sport?.representation.emoji ?? null,
    }
  })

  const sections = computed((): SegmentSection[] => {
    // Sections follow the filter that the page shows, while `isActive` of a group follows the one
    // selected in the store.
    const filter = page.shownFilter.value
    if (filter === CustomFilter.AllEvents) return toFoldable('live', store.liveSportsList)
    if (filter === CustomFilter.Stream) return toFoldable('live', store.streamSportsList)

    // A filter that matches no group falls back to an empty object, and so to no sections.
    const { liveElement, prematchElement, showComingName } =
      sportGroups.value.find(({ filterElement }) => isSportFamilyEquals(filterElement?.sport, filter)) ?? {}
    // Live comes before coming, and a part that is missing adds nothing.
    return [
      ...(liveElement ? [toSection('live', liveElement, {})] : []),
      ...(prematchElement ? [toSection('coming', prematchElement, { showComingName })] : []),
    ]
  })

  return {
    ...page,
    store,
    sections,
    compiledComingSections: computed(() =>
      page.shownFilter.value === CustomFilter.AllEvents ? toFoldable('coming', store.compiledComingSportsList) : [],
    ),
    filterItems: computedFilterItems(() =>
      getSegmentFilterItems({
        customGroups: page.customGroups.value,
        groups: sportGroups.value,
        describe: ({ filterElement: { sport } }) => ({
          title: sport.name,
          icon: createSportIcon(sport.representation.icon),
        }),
        // The group may be undefined, and the link is then resolved without a sport.
        resolveLocation: (group) => resolveLivePageLink({ urlName: group?.transitionId }),
        onChange: page.changeFilter,
      }),
    ),
  }
}
