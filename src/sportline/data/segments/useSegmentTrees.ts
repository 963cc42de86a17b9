/*
 * Builds the element trees of a segment page from two held responses, live and coming. Each tree
 * is a computed that runs a response through SportlineFactory, and the coming one is first cut to
 * the limits in the settings. The compiled tree also depends on the live tree, whose counters
 * decide whether it gets any events.
 */
import { computed, type Ref } from 'vue'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import {
  type SliceEventsLimits,
  SportEventsResponseChangeUtils,
} from '@/sportline/data/answers/SportEventsResponseChangeUtils'
import type { SportlineFactoryOptions } from '@/sportline/data/factories/AbstractLineFactory'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { SportElement } from '@/sportline/data/model/elements'
import type { SegmentSettingsSource } from './segmentStoreSettings'
import type { HeldList } from './segmentStoreState'

export interface SegmentTreesSource extends SegmentSettingsSource {
  parseSportlineSettings: Readonly<Ref<ParseSportlineSettings>>
  rawLiveEventsResponse: HeldList
  comingResponseWithoutLive: HeldList
}

/** The lists of a segment page. Its tabs are sports or regions, and the limits of the coming events count by them. */
export function useSegmentTrees(
  source: SegmentTreesSource,
  { entity, factoryOptions }: { entity: 'sport' | 'region'; factoryOptions: SportlineFactoryOptions },
) {
  const { sportSegmentsSettings: settings, comingResponseWithoutLive: coming } = source

  function useTree(getResponse: () => ResolvedEventsResponse | null) {
    // Vue passes in the last result, undefined on the first run, and build receives it along with
    // the new data.
    return computed<readonly SportElement[]>((previous) =>
      new SportlineFactory(getResponse(), source.parseSportlineSettings.value, factoryOptions).build(previous),
    )
  }

  // The same two numbers limit sports or regions, depending on what the tabs are. A limit left out
  // is passed on as undefined.
  function cutComing({ entities, eventsInEntity }: { entities?: number; eventsInEntity?: number }) {
    const limits: SliceEventsLimits =
      entity === 'sport'
        ? { sports: entities, eventsInSport: eventsInEntity }
        : { regions: entities, eventsInRegion: eventsInEntity }
    return coming.value && SportEventsResponseChangeUtils.sliceEvents(coming.value, limits)
  }

  const liveTree = useTree(() => source.rawLiveEventsResponse.value)
  const isLiveShort = computed(() => {
    const liveCount = liveTree.value.reduce((sum, { counters }) => sum + counters.live, 0)
    // With a maximum of 20, a page with 20 live events still gets the block and one with 21 does
    // not. Without a maximum the comparison is with Infinity, so the block is open at any count.
    return liveCount <= (settings.value.maximumLiveToShowCompiledComingBlock ?? Infinity)
  })

  return {
    liveTree,
    comingTree: useTree(() => cutComing({ eventsInEntity: settings.value.maximumComingEventsInEntityTab })),
    /** A taste of what is coming, for a page that has few live events to show. */
    compiledComingTree: useTree(() =>
      isLiveShort.value
        ? cutComing({
            entities: settings.value.maximumEntitiesInCompiledComingBlock,
            eventsInEntity: settings.value.maximumComingEventsInEntityInCompiledBlock,
          })
        : null,
    ),
  }
}
