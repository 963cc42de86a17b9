import { onBeforeUnmount, onMounted, ref } from 'vue'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'

const MAX_TIMER_END_RETRIES = 3
const TIMER_END_RETRY_DELAY_MS = 5000

/** Asks for the festival's state when the page opens, and when one of its countdowns has run out. */
export function useFestivalRefresh(isFestivalEnded: () => boolean) {
  const store = useAdventStore()
  const isRefreshing = ref(false)
  const chains = createLatestGuard()
  let retryTimer = 0

  async function refresh() {
    isRefreshing.value = true
    try {
      await store.setFestivalDate()
      if (store.isLoggedIn && !store.isBeforeStart) await store.fetchPacks()
    } catch (error) {
      logger.error('Advent map: failed to refresh the promotion state', error)
    }
    isRefreshing.value = false
  }

  /** The server may move on a little later, so it is asked a few times, until it names another moment. */
  function refreshUntilChanged(readMoment: () => number) {
    const endedAt = readMoment()
    const isLatest = chains.start()
    Timer.clearTimeout(retryTimer)

    async function attempt(retriesLeft: number) {
      await refresh()
      if (!isLatest() || isFestivalEnded() || readMoment() !== endedAt || retriesLeft === 0) return
      retryTimer = Timer.setTimeout(() => void attempt(retriesLeft - 1), TIMER_END_RETRY_DELAY_MS)
    }
    void attempt(MAX_TIMER_END_RETRIES)
  }

  onMounted(() => store.isActionDataLoading || refresh())
  onBeforeUnmount(() => {
    chains.cancel()
    Timer.clearTimeout(retryTimer)
  })

  return { isRefreshing, refresh, refreshUntilChanged }
}
