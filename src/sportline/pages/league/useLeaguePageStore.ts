/*
 * Keeps the data of the league page: the league record, its events and its top matches, all bound
 * to one id. The shared catalog state loads the first two, while the top matches have a poll and a
 * period of their own. The computed values then build the league, region and sport from the
 * record, and split the events into matches and outrights. Loading and background updates are
 * wrapped here so that both polls move together.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { isEmptyFilter } from '@/sportline/data/date-filter/filterValues'
import { splitSportElementLeaguesByDateFilter } from '@/sportline/data/date-filter/splitByFilters'
import { extractBuildSportOptions } from '@/sportline/data/factories/extractBuildSportOptions'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import {
  useLeagueFieldRef,
  useRegionFieldRef,
  useSportFieldRef,
} from '@/sportline/data/model/accessors/elementAccessors'
import { type SportDateTimeFilter, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import { parseLeagueResponse, parseRegionResponse, parseSportResponse } from '@/sportline/data/parsing/parseCatalog'
import {
  useLeagueEventsSportlineUpdateTimeout,
  useLeagueTopMatchesSportlineUpdateTimeout,
} from '@/sportline/data/polling/pageUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import { separateOutrights } from '@/sportline/pages/catalog-page/separateOutrights'
import { useCatalogPageState } from '@/sportline/pages/catalog-page/useCatalogPageState'
import { useEventsOfId } from '@/sportline/pages/catalog-page/useEventsOfId'

/**
 * Always the first filter in `matches`, which puts live matches at the head of the list.
 */
const liveFilter: SportDateTimeFilter = {
  activeKickoffPeriod: SportlineFilterKickoffPeriod.ALL,
  sportlineType: SportlineType.Live,
}

/** One league with its top matches, its matches and its outrights. */
export const useLeaguePageStore = defineStore('sportline-league-page-store', () => {
  const api = useSportlineApiService()
  const parseSettings = useParseSportlineSettingsRef()

  const { id, record, eventsList, setConfig, page } = useCatalogPageState({
    consumerKey: CustomerBasedIdsBackgroundUpdateKey.LEAGUE,
    period: useLeagueEventsSportlineUpdateTimeout().timeout,
    loadRecord: api.loadLeague,
    // The shared state calls the key `id`, the request calls it `leagueId`; the rest of the input
    // passes through.
    loadEvents: ({ id: leagueId, ...input }) => api.loadLeagueEvents({ leagueId, ...input }),
  })

  // Uses the same `id` ref as the main state, so the top matches belong to the league that is set
  // there.
  const topMatches = useEventsOfId(id, api.loadLeagueMatches)
  const topMatchesPoll = usePolledAction({
    name: 'topMatches',
    period: useLeagueTopMatchesSportlineUpdateTimeout().timeout,
    load: topMatches.load,
    getEvents: topMatches.getEvents,
  })

  // League, region and sport all come out of one record, as the response nests the sport in the
  // region and the region in the league. They are merged into a single object that the field
  // accessors read. It is null until the record is there.
  const place = computed(() => {
    const leagueResponse = record.value
    if (!leagueResponse) return null
    const options = extractBuildSportOptions(parseSettings.value)
    const { region: regionResponse } = leagueResponse
    const context = { leagueResponse, regionResponse, sportResponse: regionResponse.sport, ...options }
    return {
      ...parseLeagueResponse(context),
      ...parseRegionResponse(context),
      ...parseSportResponse(regionResponse.sport, options),
    }
  })

  // Separated once, for both `matches` and `outrightEvents`.
  const lists = computed(() => separateOutrights(eventsList.value))

  /** The live matches, then those of the carried filter, then the others. */
  const matches = computed(() => {
    // An empty filter counts as none. A filter with values splits the list in three: live,
    // carried, others. Otherwise it is split in two: live and others.
    const carried = page.filter.value
    const filters = carried && !isEmptyFilter(carried) ? [liveFilter, carried] : [liveFilter]
    // Only the first sport is taken, since the events are those of one league.
    const split = splitSportElementLeaguesByDateFilter(lists.value.matches[0], filters)
    // The part for the others is there even when it is empty.
    return filterSportsListEvents(split ? [split] : [], () => true)[0] ?? null
  })

  // Both loads start together, and a failure of either rejects the whole.
  async function initialRequests(): Promise<void> {
    await Promise.all([page.initialRequests(), topMatchesPoll.syncBackgroundRequests({ silent: true, force: true })])
  }

  // Top matches must be switched along with the page, or their poll would go on after the page's
  // own has stopped.
  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    page.setBackgroundUpdateEnabled(isEnabled)
    void topMatchesPoll.setBackgroundUpdateEnabled(isEnabled)
  }

  // `page` is spread first so that the two functions defined above replace its own of the same
  // names. Spread last, it would leave the top matches out of loading and polling.
  return {
    ...page,
    currentLeagueId: id,
    league: useLeagueFieldRef(place),
    region: useRegionFieldRef(place),
    sport: useSportFieldRef(place),
    topMatches: topMatches.list,
    matches,
    outrightEvents: computed(() => lists.value.outrights),
    setConfigForLeagueLoading: setConfig,
    initialRequests,
    setBackgroundUpdateEnabled,
  }
})
