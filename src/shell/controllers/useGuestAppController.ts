import { useAbTestExperiments } from '@/analytics/experiments/useAbTestExperiments'
import { useAppRouter } from '@/routing/useAppRouter'
import { GUEST_STEPS } from '@/shell/modules/featureHooks'
import { type AppControllerEmits, type AppControllerProps, useFirstBatch } from './useFirstBatch'
import { useGuestRedirect } from './useGuestRedirect'

export function useGuestAppController({ isAppInit }: AppControllerProps, emit: AppControllerEmits): void {
  const router = useAppRouter()
  const { redirect } = useGuestRedirect()

  function afterLoad() {
    if (isAppInit) redirect()
    for (const step of GUEST_STEPS) step(router)
    useAbTestExperiments()
  }

  useFirstBatch({ isAppInit, afterLoad }, emit)
}
