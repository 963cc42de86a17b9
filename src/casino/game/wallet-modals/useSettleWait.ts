import { useRouterStore } from '@/routing/useRouterStore'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { computed, onScopeDispose } from 'vue'
import { isCasinoGameRouteName } from '@/routing/routePredicates'
import { sleep } from '@/kernel/async/sleep'
import { useRef } from '@/kernel/lifecycle/useRef'

export const LOW_BALANCE_MODAL_SETTLE_MAX_ATTEMPTS = 3

/** A balance dips with every stake, so an offer waits until it has stood still, and is still low then. */
export function useSettleWait(getBalance: () => number, getThreshold: () => number) {
  const routerStore = useRouterStore()
  const latest = createLatestGuard()
  const isOnGameRoute = computed(() => isCasinoGameRouteName(routerStore.currentRouteName))

  /** Takes the place of the wait that is under way. */
  async function start(delay: number | undefined, openOffer: () => void): Promise<void> {
    const isCurrent = latest.start()
    for (let attempt = 0; attempt < LOW_BALANCE_MODAL_SETTLE_MAX_ATTEMPTS; attempt += 1) {
      const before = getBalance()
      await sleep(delay ?? 0)
      if (!isCurrent()) return
      if (getBalance() === before) break
    }
    await useRef(isOnGameRoute)
    if (isCurrent() && getBalance() <= getThreshold()) openOffer()
  }

  onScopeDispose(latest.cancel)
  return { start, abort: latest.cancel }
}
