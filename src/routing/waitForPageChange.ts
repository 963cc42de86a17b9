import { until } from '@vueuse/core'
import { nextTick } from 'vue'
import { SECOND_MS } from '@/kernel/time/durations'
import { useRouterStore } from './useRouterStore'

const LONGEST_WAIT = 10 * SECOND_MS

/**
 * Resolves once a page that is being left has gone, and otherwise at once. The next page's loads queue behind a mutation,
 * so its answer comes just before the change, and what is shown for it on the old page would vanish unread.
 */
export async function waitForPageChange(): Promise<void> {
  const store = useRouterStore()
  const isLeaving = () => !!store.nextRouteName && store.nextRouteName !== store.currentRouteName
  if (!isLeaving()) return
  await until(isLeaving).toBe(false, { timeout: LONGEST_WAIT })
  await nextTick()
}
