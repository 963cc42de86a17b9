/*
 * Builds the sport trees of the live page from two held responses, one live and one of coming
 * events. Coming events are cut to the limits of the settings before a tree is built, so the
 * factory handles only what will be shown. The stream values are derived from the finished live
 * tree, not from a response. Everything is computed, so a new response or setting renews what
 * depends on it.
 */
import { computed, type Ref } from 'vue'
import type { ResolvedEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import {
  type SliceEventsLimits,
  SportEventsResponseChangeUtils,
} from '@/sportline/data/answers/SportEventsResponseChangeUtils'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import type { SportElement } from '@/sportline/data/model/elements'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import type { SegmentSettingsSource } from '@/sportline/data/segments/segmentStoreSettings'
import type { HeldList } from '@/sportline/data/segments/segmentStoreState'
import { checkMatchStreamIndicator } from '@/sportline/data/streams/matchStreamAccess'
import { useMatchStreamAccess } from '@/sportline/data/streams/streamAccessors'

interface LiveTreesOptions extends SegmentSettingsSource {
  parseSportlineSettings: Readonly<Ref<ParseSportlineSettings>>
  rawLiveEventsResponse: HeldList
  comingResponseWithoutLive: HeldList
}

/**
 * Shared by the live and the coming trees.
 */
const FACTORY_OPTIONS = { keepLiveOutrightsInList: true }

/** The live and the coming events, by sport. */
export function useLiveTrees({
  sportSegmentsSettings: settings,
  parseSportlineSettings,
  rawLiveEventsResponse: live,
  comingResponseWithoutLive: coming,
}: LiveTreesOptions) {
  const streamAccess = useMatchStreamAccess()

  // `getResponse` is called inside the computed, which makes the responses and limits it reads
  // dependencies. The former list goes to `build`, and is undefined the first time.
  function useTree(getResponse: () => ResolvedEventsResponse | null) {
    return computed<readonly SportElement[]>((previous) =>
      new SportlineFactory(getResponse(), parseSportlineSettings.value, FACTORY_OPTIONS).build(previous),
    )
  }

  // While there is no coming response, the result is empty and nothing is sliced.
  const cutComing = (limits: SliceEventsLimits) =>
    coming.value && SportEventsResponseChangeUtils.sliceEvents(coming.value, limits)

  const liveSportsList = useTree(() => live.value)
  // The limit itself still counts as short: with a limit of 20, 20 live events are short and 21
  // are not. Without a limit the list is always short, and a missing response counts as 0 events.
  const isLiveShort = computed(
    () => (live.value?.events.length ?? 0) <= (settings.value.maximumLiveToShowCompiledComingBlock ?? Infinity),
  )

  // A sport's own tab limits only the events in each sport; the compiled block limits the number
  // of sports as well. When enough is live, the compiled tree gets null instead of a response and
  // stays empty. `hasStreams` stops at the first match, whereas `streamSportsList` filters the
  // whole tree.
  return {
    liveSportsList,
    comingSportsList: useTree(() => cutComing({ eventsInSport: settings.value.maximumComingEventsInEntityTab })),
    /** A taste of what is coming, for a page that has few live events to show. */
    compiledComingSportsList: useTree(() =>
      isLiveShort.value
        ? cutComing({
            sports: settings.value.maximumEntitiesInCompiledComingBlock,
            eventsInSport: settings.value.maximumComingEventsInEntityInCompiledBlock,
          })
        : null,
    ),
    /** Answers without building the list of streams, which only their own tab needs. */
    hasStreams: computed(() =>
      liveSportsList.value.some(({ regions }) =>
        regions.some(({ leagues }) =>
          leagues.some(({ sportEvents }) =>
            sportEvents.some(({ sportEvent }) => checkMatchStreamIndicator(streamAccess.value, sportEvent)),
          ),
        ),
      ),
    ),
    streamSportsList: computed(() =>
      filterSportsListEvents(liveSportsList.value, (event) => checkMatchStreamIndicator(streamAccess.value, event)),
    ),
  }
}
