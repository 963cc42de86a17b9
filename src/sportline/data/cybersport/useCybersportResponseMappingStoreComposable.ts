import { computed, type Ref } from 'vue'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import {
  type SliceEventsLimits,
  SportEventsResponseChangeUtils,
} from '@/sportline/data/answers/SportEventsResponseChangeUtils'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { RegionElement, SportElement } from '@/sportline/data/model/elements'
import type { SegmentSettingsSource } from '@/sportline/data/segments/segmentStoreSettings'
import type { HeldList } from '@/sportline/data/segments/segmentStoreState'
import { disciplinesMapFactoryOptions } from './cybersportElements'

/** By the key of the region element, in the order of the answer. */
export type DisciplinesMap = Readonly<Record<string, RegionElement>>

interface ResponseMappingOptions extends SegmentSettingsSource {
  parseSportlineSettings: Readonly<Ref<ParseSportlineSettings>>
  rawLiveEventsResponse: HeldList
  comingResponseWithoutLive: HeldList
}

const noRegions: readonly RegionElement[] = []
const getRegions = (tree: readonly SportElement[]) => tree[0]?.regions ?? noRegions

function toDisciplinesMap(tree: readonly SportElement[]): DisciplinesMap {
  return Object.fromEntries(getRegions(tree).map((element) => [element.key, element]))
}

/** The live and the coming events, by discipline. */
export function useCybersportResponseMappingStoreComposable({
  sportSegmentsSettings: settings,
  parseSportlineSettings,
  rawLiveEventsResponse,
  comingResponseWithoutLive: coming,
}: ResponseMappingOptions) {
  function useTree(getResponse: () => ResolvedEventsResponse | null) {
    return computed<readonly SportElement[]>((previous) =>
      new SportlineFactory(getResponse(), parseSportlineSettings.value, disciplinesMapFactoryOptions).build(previous),
    )
  }

  const cutComing = (limits: SliceEventsLimits) =>
    coming.value && SportEventsResponseChangeUtils.sliceEvents(coming.value, limits)

  const liveTree = useTree(() => rawLiveEventsResponse.value)
  const comingTree = useTree(() => cutComing({ eventsInRegion: settings.value.maximumComingEventsInEntityTab }))
  const compiledTree = useTree(() =>
    cutComing({
      regions: settings.value.maximumEntitiesInCompiledComingBlock,
      eventsInRegion: settings.value.maximumComingEventsInEntityInCompiledBlock,
    }),
  )

  /** A taste of what is coming, for a page that has few live events to show. */
  const compiledComingDisciplinesList = computed(() => {
    const maximumLive = settings.value.maximumLiveToShowCompiledComingBlock ?? Infinity
    const liveCount = getRegions(liveTree.value).reduce((sum, { counters }) => sum + counters.live, 0)
    return liveCount > maximumLive ? noRegions : getRegions(compiledTree.value)
  })

  return {
    liveDisciplinesMap: computed(() => toDisciplinesMap(liveTree.value)),
    comingDisciplinesMap: computed(() => toDisciplinesMap(comingTree.value)),
    sportListForDisciplines: computed(() => [...liveTree.value, ...comingTree.value]),
    compiledComingDisciplinesList,
  }
}
