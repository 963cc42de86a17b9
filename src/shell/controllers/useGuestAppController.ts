/*
 * Prepares the shell for a guest: the callback handed to useFirstBatch runs the guest steps and
 * starts the experiments. On an app start it also schedules a redirect, whose code is fetched only
 * once the first content is shown.
 */
import { effectScope } from 'vue'
import { useAbTestExperiments } from '@/analytics/experiments/useAbTestExperiments'
import { importComponent } from '@/routing/lazy/importComponent'
import { useAppRouter } from '@/routing/useAppRouter'
import { GUEST_STEPS } from '@/shell/modules/featureHooks'
import { afterFirstContent } from '@/stores/first-content/useIsFirstContentShown'
import { type AppControllerEmits, type AppControllerProps, useFirstBatch } from './useFirstBatch'

export function useGuestAppController({ isAppInit }: AppControllerProps, emit: AppControllerEmits): void {
  const router = useAppRouter()
  const scope = effectScope()

  async function scheduleRedirect() {
    const { useGuestRedirect } = await importComponent(() => import('./useGuestRedirect'))
    // After the await no scope is current, so the watcher and the cleanup inside useGuestRedirect
    // are tied to this one; if it has been stopped meanwhile, nothing starts.
    if (scope.active) scope.run(() => useGuestRedirect().redirect())
  }

  function afterLoad() {
    if (isAppInit) afterFirstContent(() => void scheduleRedirect())
    for (const step of GUEST_STEPS) step(router)
    useAbTestExperiments()
  }

  useFirstBatch({ isAppInit, afterLoad }, emit)
}
