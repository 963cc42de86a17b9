import type { RouteLocationNormalized, Router } from 'vue-router'
import { Timer } from '@/kernel/time/Timer'
import { ForceBackResult } from './ForceBackResult'

const JUMP_TIMEOUT = 5000

/** Reports, once, how the navigation caused by the next move of the history ends. */
export function resolveOnceNavigationSettled(router: Router, done: (result: ForceBackResult) => void): void {
  let target: { fullPath: string; from: RouteLocationNormalized } | undefined

  // Other navigations may end while the jump is under way.
  function isJump(to: RouteLocationNormalized, from: RouteLocationNormalized) {
    return target?.from === from && [to.fullPath, to.redirectedFrom?.fullPath].includes(target.fullPath)
  }

  const timer = Timer.setTimeout(() => finish(ForceBackResult.TIMEOUT), JUMP_TIMEOUT)
  const removers = [
    router.options.history.listen((location) => {
      target ??= { fullPath: router.resolve(location).fullPath, from: router.currentRoute.value }
    }),
    router.afterEach((to, from, failure) => {
      if (isJump(to, from)) finish(failure ? ForceBackResult.FAILED : ForceBackResult.TRAVERSED)
    }),
    router.onError((_error, to, from) => {
      if (isJump(to, from)) finish(ForceBackResult.FAILED)
    }),
  ]

  function finish(result: ForceBackResult) {
    Timer.clearTimeout(timer)
    for (const remove of removers) remove()
    done(result)
  }
}

/** Jumps through the history and waits for the page. It never hangs, even if there is no such entry. */
export function goAsync(router: Router, delta: number): Promise<ForceBackResult> {
  return new Promise((resolve) => {
    resolveOnceNavigationSettled(router, resolve)
    router.go(delta)
  })
}
