/*
 * Joins the top leagues and the zero-margin events into one set of requests, which
 * useSportlineHome merges with those of its own stores.
 */
import { computed } from 'vue'
import { useSportlineLayoutSettings } from '@/sportline/data/settings/useSportlineLayoutSettings'
import { useSportlineTopLeaguesStore } from '@/sportline/data/sports-tree/useSportlineTopLeaguesStore'
import { useSportlineTopZeroMarginStore } from '@/sportline/data/top/useSportlineTopZeroMarginStore'

/** What only the card layout of the top events shows. Under the other layout it is ready and asks for nothing. */
export function useBetSwipeCardsData() {
  const { isBetSwipeTopEventsLayoutEnabled } = useSportlineLayoutSettings()
  const leagues = useSportlineTopLeaguesStore()
  const zeroMargin = useSportlineTopZeroMarginStore()
  // Read anew at each call, so a change of layout counts from the next request on, and `isReady`
  // follows it by itself.
  const getStores = () => (isBetSwipeTopEventsLayoutEnabled.value ? [leagues, zeroMargin] : [])

  // An empty list of stores makes `every` true and lets `Promise.all` resolve at once, so callers
  // need not ask which layout is on.
  return {
    isReady: computed(() => getStores().every((store) => store.isReady)),
    topLeagues: computed(() => leagues.topLeagues),
    zeroMarginEventsList: computed(() => zeroMargin.zeroMarginEventsList),
    initialRequests: () => Promise.all(getStores().map((store) => store.initialRequests())),
    syncBackgroundRequests: () => Promise.all(getStores().map((store) => store.syncBackgroundRequests())),
    setBackgroundUpdateEnabled: (isEnabled: boolean) =>
      Promise.all(getStores().map((store) => store.setBackgroundUpdateEnabled(isEnabled))),
  }
}
