/*
 * Lets a caller wait until the router store shows the page of a given location.
 */
import { toRef } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useRef } from '@/kernel/lifecycle/useRef'
import { useAppRouter } from './useAppRouter'
import { useRouterStore } from './useRouterStore'

export function useWaitForPageHref() {
  const router = useAppRouter()
  const routerStore = useRouterStore()

  /** Resolves when the location's page is the one shown. */
  async function waitForPageHref(location: RouteLocationRaw): Promise<void> {
    const { path } = router.resolve(location)
    // Only paths are compared, so a page that differs just in query or hash counts as reached.
    await useRef(toRef(() => routerStore.currentRoute?.path === path))
  }

  return { waitForPageHref }
}
