import { onMounted, onUnmounted, type Component } from 'vue'
import { whenClientNetworkIdle } from '@/kernel/idle/whenClientNetworkIdle'
import { noop } from '@/kernel/values/functions'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'

const LONGEST_WAIT_MS = 5000

/** A component that stays out of the first screen's way, yet is usually there by the time it is wanted. */
export function usePreloadedComponent<Loaded extends Component>(loader: () => Promise<{ default: Loaded }>): Loaded {
  let isGone = false

  onMounted(async () => {
    await whenClientNetworkIdle({ timeout: LONGEST_WAIT_MS })
    // The first use loads it again, with retries and a report.
    if (!isGone) loader().catch(noop)
  })
  onUnmounted(() => (isGone = true))

  return getAsyncComponent(loader)
}
