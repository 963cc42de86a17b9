/*
 * Offers the ways back that must also step over history entries the router did not make. Each way
 * works out a delta from the state stored with the current entry, and opens a fallback, the home
 * page by default, where the router has nothing to go back to. The modal operations first ask the
 * registered listeners whether closing is allowed.
 */
import type { RouteLocationRaw, Router } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import { ForceBackResult } from '@/routing/history/ForceBackResult'
import { goAsync } from '@/routing/history/goAsync'
import { getHistoryState } from '@/routing/history/historyState'
import { useRouterStore } from '@/routing/useRouterStore'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useRouterState } from './routerState'

/** Those on top of the page's own: frames and plain links make them, and the router does not know them. */
function countForeignEntries(): number {
  // With a stored length of 5 and 7 entries now, 2 are foreign. A state without a length gives 0,
  // and an entry without any state counts as 1 itself.
  const state = getHistoryState()
  return state ? Math.max(0, window.history.length - (state.historyLength ?? Infinity)) : 1
}

const isUnderForeignEntries = () => countForeignEntries() > 0 && getHistoryState()?.back !== null

async function preventCloseModalEvents(): Promise<boolean> {
  let isPrevented = false
  const event = { preventDefault: () => void (isPrevented = true) }
  // All listeners run and are awaited, and a single one that prevents is enough.
  await Promise.all(useDesktopModalStore().closeModalEvents.map(async (listener) => listener(event)))
  return isPrevented
}

/** The ways back through the history. `replace` is the wrapper's. */
export function createHistoryOperations(router: Router, replace: AppRouter['replace']) {
  const state = useRouterState()
  const store = useRouterStore()

  const openFallback = (fallback?: RouteLocationRaw | null) => replace(fallback ?? { name: RouteName.HOME })

  async function jumpBack(delta: number): Promise<ForceBackResult> {
    // One page back under 2 foreign entries is a jump of -3. A delta of 0 moves nothing, foreign
    // entries or not.
    return delta < 0 ? goAsync(router, delta - countForeignEntries()) : ForceBackResult.NONE
  }

  function back(fallback?: RouteLocationRaw | null) {
    if (getHistoryState()?.back) router.back()
    else void openFallback(fallback)
  }

  async function backAsync(fallback?: RouteLocationRaw | null) {
    if (getHistoryState()?.back) await jumpBack(-1)
    else await openFallback(fallback)
  }

  function forceBack(fallback?: RouteLocationRaw | null) {
    if (isUnderForeignEntries()) router.go(-1 - countForeignEntries())
    else back(fallback)
  }

  async function closeModal() {
    if (await preventCloseModalEvents()) return true
    await jumpBack(store.getModalRouteHistoryDelta())
    return false
  }

  async function replaceModal(location: RouteLocationRaw) {
    state.isModalReplace = store.isPassingPages = true
    try {
      const isPrevented = await preventCloseModalEvents()
      // One entry less than closing takes: a modal delta of -3 jumps by -2, and the replacement
      // then overwrites the entry reached. A listener that prevents closing only skips the jump.
      const result = isPrevented ? ForceBackResult.NONE : await jumpBack(store.getModalRouteHistoryDelta() + 1)
      if (result === ForceBackResult.TIMEOUT) state.isModalReplace = false
      else await replace(location)
    } finally {
      // Reset even when a step throws, since the store is shared.
      store.isPassingPages = false
    }
  }

  return {
    back,
    backAsync,
    forceBack,
    forceBackAsync: () => jumpBack(isUnderForeignEntries() ? -1 : 0),
    closeModal,
    replaceModal,
  }
}
