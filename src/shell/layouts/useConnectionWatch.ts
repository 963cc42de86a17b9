import { computed, onScopeDispose, watch } from 'vue'
import { whenConnected } from '@/api/connection/whenConnected'
import { getBackoffDelay } from '@/kernel/async/getBackoffDelay'
import { sleep } from '@/kernel/async/sleep'
import { SECOND_MS } from '@/kernel/time/durations'
import { useFreshnessWatch } from '@/sportline/data/freshness/useFreshnessWatch'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'

/** Before the first look, so that the customer can read the notice, and answer it. */
const BASE_PAUSE = 3 * SECOND_MS
/** What fails later than this after it was asked for again has failed anew. */
const LONGEST_ROUND = 90 * SECOND_MS

/** Looks out for the API while answers are missing, and then has everything asked for again. */
export function useConnectionWatch() {
  const snackbars = useSnackbarsStore()
  const forceSyncStateAll = useForceSyncStateAll()
  const { hasOldOdds } = useFreshnessWatch()
  const isAnswerMissing = computed(() => hasOldOdds.value || snackbars.isResumeDue)
  let isWatching = false
  let isOver = false
  let round = 0
  let lastRoundAt = 0

  async function watchOut(): Promise<void> {
    if (isWatching) return
    isWatching = true
    while (isAnswerMissing.value && !isOver) {
      // An API that answers the probe may still fail these requests, and must not be flooded with them.
      round = performance.now() - lastRoundAt < LONGEST_ROUND ? round + 1 : 1
      await sleep(getBackoffDelay({ baseDelay: BASE_PAUSE, failuresInRow: round }))
      await whenConnected()
      lastRoundAt = performance.now()
      if (snackbars.isResumeDue) snackbars.resume()
      if (hasOldOdds.value) forceSyncStateAll()
    }
    isWatching = false
  }

  watch(isAnswerMissing, (isMissing) => isMissing && watchOut(), { immediate: true })
  onScopeDispose(() => (isOver = true))

  return { hasOldOdds }
}
