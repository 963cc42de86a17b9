/*
 * Loads the sports tree of a segment page, makes the tabs from it and holds the selected one. A
 * poll stores its answer in `tree`, from which `fullSportsList` and then `sportElementsList` are
 * derived. The selection stands apart from this: it is a plain string that is not checked against
 * the loaded sports. Polling begins with `onInit`, at the same period as the live list.
 */
import { computed, type Ref, ref, shallowRef } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import type { DateTimeRange } from '@/sportline/data/date-filter/dateTimeRanges'
import { SportsListAdapter } from '@/sportline/data/factories/SportsListAdapter'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { SportElement, SportsTreeSportElement } from '@/sportline/data/model/elements'
import { useBackgroundAction } from '@/sportline/data/polling/usePolledAction'
import type { GetSportsLeagueResponse, GetSportsResponse } from '@/sportline/data/wire/envelopes'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { type LiveIntervalsSource, useLiveUpdateInterval } from './segmentStoreSettings'

export interface SegmentFilterOptions extends LiveIntervalsSource {
  comingEventsKickoffPeriod: Readonly<Ref<DateTimeRange>>
  parseSportlineSettings: Readonly<Ref<ParseSportlineSettings>>
}

const customTabs = [CustomFilter.AllEvents, CustomFilter.Favorites, CustomFilter.Stream]

/** Addresses hold the special tabs in lower case. */
export function chooseFilterValue(text: string): string {
  // Text that is no special tab, such as a family or a region id, comes back unchanged.
  return customTabs.find((tab) => tab.toLowerCase() === text.toLowerCase()) ?? text
}

/**
 * A missing count is taken as 0: no `inplay` and a `prematch` of 3 passes, while two missing
 * counts do not.
 */
const hasMatches = ({ inplay, prematch }: GetSportsLeagueResponse) => (inplay ?? 0) + (prematch ?? 0) > 0

/** The tabs of a segment page: the sports tree that feeds them, and which one is selected. */
export function useSegmentStoreFilterRequestsComposable(options: SegmentFilterOptions) {
  const { comingEventsKickoffPeriod, parseSportlineSettings } = options
  const api = useSportlineApiService()
  const filterUpdateInterval = useLiveUpdateInterval(options)

  // Stands until the first choice. An empty value given to `setSelectedFilter` leads to
  // `AllEvents`.
  const selectedFilter = ref<string>(CustomFilter.None)
  const tree = shallowRef<GetSportsResponse | null>(null)

  const fullSportsList = computed((): readonly SportsTreeSportElement[] => {
    // Written after the spread, so this filter replaces any `responseFilters` among the settings.
    const settings = { ...parseSportlineSettings.value, responseFilters: { league: [hasMatches] } }
    // Before the first answer this is an empty list, just as for an empty tree; `isReady` tells
    // the two apart.
    return new SportsListAdapter(tree.value ?? [], settings).getSports().filter(({ leaguesCount }) => leaguesCount > 0)
  })

  const sportElementsList = computedByContent((): readonly SportElement[] =>
    fullSportsList.value.map(({ sport, counters }) => ({
      key: sport.id,
      sport,
      regions: [],
      marketTypes: [],
      marketsColumns: [],
      counters,
    })),
  )

  function setSelectedFilter(value?: string | null): void {
    const wanted = value || CustomFilter.AllEvents
    // A value that differs from the held one in case alone changes nothing, so a lower-case
    // address does not wake the watchers of the tab.
    if (wanted.toLowerCase() !== selectedFilter.value.toLowerCase()) selectedFilter.value = chooseFilterValue(wanted)
  }

  async function load({ silent }: SilentInput): Promise<void> {
    // Sends the end of the coming period but not its start. It is read at each load, so it moves
    // with the clock.
    const answer = await api.loadLiveFiltersSportsTree({ dateTime: { to: comingEventsKickoffPeriod.value.to }, silent })
    tree.value = reuseUnchanged(tree.value, answer)
  }

  const action = useBackgroundAction({ name: 'filterOptions', period: filterUpdateInterval, load })

  return {
    selectedFilter,
    rawFullSportsListResponse: tree,
    isReady: computed(() => tree.value !== null),
    fullSportsList,
    sportElementsList,
    filterUpdateInterval,
    setSelectedFilter,
    initialRequests: action.initialRequests,
    syncBackgroundRequests: action.syncBackgroundRequests,
    setBackgroundUpdateEnabled: action.setBackgroundUpdateEnabled,
    // `void` drops the result of `startPolling`, so the caller gets nothing to wait for.
    onInit: () => void action.startPolling(),
  }
}
