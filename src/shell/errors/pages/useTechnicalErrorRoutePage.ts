import { pushLocationHash, reloadLocation } from '@/kernel/dom/pageNavigation'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRootStore } from '@/stores/root/useRootStore'

export function useTechnicalErrorRoutePage() {
  const router = useAppRouter()
  const root = useRootStore()

  function refresh() {
    if (root.isAppMainContentLoaded) return router.back()
    // The address is set directly: a navigation would still be under way when the page reloads.
    pushLocationHash(router.getPrevHistoryUrl() ?? '/')
    reloadLocation()
  }

  return { refresh }
}
