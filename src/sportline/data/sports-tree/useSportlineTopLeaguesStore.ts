/*
 * Derives the top leagues from the shared sports tree and polls that tree for the pages that show
 * them. It keeps no list of its own: loads go to the tree store, and the leagues are computed from
 * what arrives there.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { extractTopLeagues } from '@/sportline/data/model/topLeagues'
import { useTopLeaguesSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useSportsTreeStore } from './useSportsTreeStore'

/** The top leagues of the sports tree, in its order. */
export const useSportlineTopLeaguesStore = defineStore('sportline-top-leagues', () => {
  const tree = useSportsTreeStore()
  const { timeout: period } = useTopLeaguesSportlineUpdateTimeout()

  const { initialRequests, setBackgroundUpdateEnabled, syncBackgroundRequests } = usePolledAction({
    name: 'sportsList',
    period,
    // The polling period is also the age at which the tree counts as stale, so a recent load by
    // another reader can spare this one its request.
    load: ({ silent }) => tree.reloadFullSportsList({ silent, invalidateAfterInterval: period.value }),
  })

  return {
    isReady: computed(() => tree.isLoaded),
    topLeagues: computed(() => extractTopLeagues(tree.fullSportsList)),
    initialRequests,
    setBackgroundUpdateEnabled,
    syncBackgroundRequests: () => syncBackgroundRequests({ silent: true }),
  }
})
