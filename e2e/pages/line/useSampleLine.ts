/*
 * Loads three sport lists from the back end again and again and offers them as reactive values.
 * Each list keeps its last answer, sends that answer's version tag with the next request, and
 * rebuilds its sport elements when the answer or the parse settings change. The lists live in one
 * Pinia store, so a page and its parts share the same polling, while lookups by event id and the
 * outright filter are derived on top.
 */
import { defineStore, storeToRefs } from 'pinia'
import { computed, shallowRef } from 'vue'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportElement } from '@/sportline/data/model/elements'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import { filterSportsListEvents } from '@/sportline/data/model/treeTransforms'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import { useCustomerStreamIdsService } from '@/sportline/data/streams/streamAccessors'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import { useSyncState } from '@/stores/sync/useSyncState'
import { LEAGUES } from '@backend/line/fixtures'

const POLL_INTERVAL = 1000

/**
 * The first load starts at once and is not awaited, so the list is built from an undefined answer
 * until data arrives. Call this inside a store or component setup, because it relies on other
 * composables.
 */
function usePolledList(load: (vTag?: string) => Promise<AnySportEventsResponse>) {
  const parseSettings = useParseSportlineSettingsRef()
  const broadcast = useBroadcastSelected()
  const held = shallowRef<ResolvedEventsResponse>()

  async function poll() {
    // On the first call nothing is held and the tag is undefined; later calls pass the tag of the
    // held answer.
    const answer = await load(held.value?.vtag)
    held.value = reuseEventsResponse(held.value, answer)
    broadcast.updateDataInStorageByResponse({ response: held.value })
  }
  void poll()
  useSyncState(poll, () => POLL_INTERVAL)

  // Vue hands the getter its own last result, undefined on the first run, so that the factory can
  // build upon the previous elements.
  return computed<readonly SportElement[]>((previous) =>
    new SportlineFactory(held.value, parseSettings.value).build(previous),
  )
}

/**
 * A setup store runs its body once per Pinia instance, so using the sample line in several
 * components does not multiply the requests.
 */
const useSampleLineStore = defineStore('sample-line', () => {
  const api = useSportlineApiService()
  useCustomerStreamIdsService().setIsBackgroundIdsUpdateAvailable(CustomerBasedIdsBackgroundUpdateKey.HOME, true)
  return {
    liveSports: usePolledList((vTag) => api.loadLiveEvents({ vTag })),
    comingSports: usePolledList((vTag) => api.loadComingEvents({ vTag, sportFamily: 'Soccer' })),
    leagueSports: usePolledList((vTag) => api.loadLeagueEvents({ vTag, leagueId: LEAGUES.premier.id })),
  }
})

/** The live line, the coming football and an outright of the local back end, polled every second. */
export function useSampleLine() {
  const { liveSports, comingSports, leagueSports } = storeToRefs(useSampleLineStore())

  /** The events with these ids, each with its sport element and its parents. */
  function findEvents(...ids: number[]): { sportElement: SportElement; event: SportEventDetails }[] {
    const all = [...liveSports.value, ...comingSports.value].flatMap((sportElement) =>
      sportElement.regions.flatMap(({ region, leagues }) =>
        leagues.flatMap(({ league, sportEvents, outrightEvents }) =>
          [...sportEvents, ...outrightEvents].map(({ sportEvent }) => ({
            sportElement,
            event: { ...sportEvent, sport: sportElement.sport, region, league },
          })),
        ),
      ),
    )
    // The result follows the order of the ids, and an id that is not found is dropped, so it can
    // be shorter than the arguments. Live events are searched before coming ones; the league list
    // is not searched.
    return ids.flatMap((id) => all.find(({ event }) => event.id === String(id)) ?? [])
  }

  const outrightSports = computed(() => filterSportsListEvents(leagueSports.value, ({ isOutright }) => isOutright))

  return { liveSports, comingSports, outrightSports, findEvents }
}
