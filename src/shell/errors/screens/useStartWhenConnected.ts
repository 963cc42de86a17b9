import { onScopeDispose } from 'vue'
import { isAnswering } from '@/api/connection/originProbes'
import { sleep } from '@/kernel/async/sleep'
import { getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { SECOND_MS } from '@/kernel/time/durations'

/** For a start that failed without a connection: begins anew when there is one. */
export function useStartWhenConnected(): void {
  let isLeft = false
  onScopeDispose(() => (isLeft = true))

  async function watchOut() {
    // An API that answers from the first is not what was missing, and the page would reload for ever.
    let wasAway = false
    while (!isLeft && !(await isAnswering(getNativeAppOrigin()))) {
      wasAway = true
      await sleep(3 * SECOND_MS)
    }
    if (wasAway && !isLeft) reloadLocation()
  }

  void watchOut()
}
