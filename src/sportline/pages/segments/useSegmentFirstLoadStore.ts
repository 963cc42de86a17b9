import { defineStore } from 'pinia'
import { shallowReactive } from 'vue'
import { whileAwaited } from '@/api/connection/whileAwaited'
import { useRouterStore } from '@/routing/useRouterStore'

export interface SegmentStore {
  initialRequests: () => Promise<void>
  setBackgroundUpdateEnabled: (isEnabled: boolean) => void
}

/** The first loads of the live and the cyber-sport page, by route name. A page opens without waiting for its own. */
export const useSegmentFirstLoadStore = defineStore('sportline-segment-first-load', () => {
  const routerStore = useRouterStore()
  const loads = shallowReactive(new Map<string, Promise<void>>())

  async function run(routeName: string, store: SegmentStore): Promise<void> {
    try {
      await whileAwaited(store.initialRequests)
    } finally {
      loads.delete(routeName)
      // The load has switched the polls on, though the navigation may have been abandoned meanwhile.
      if (routerStore.currentRouteName !== routeName) store.setBackgroundUpdateEnabled(false)
    }
  }

  function load(routeName: string, store: SegmentStore): Promise<void> {
    const running = loads.get(routeName) ?? run(routeName, store)
    loads.set(routeName, running)
    return running
  }

  return {
    load,
    isLoading: (routeName: string) => loads.has(routeName),
    whenLoaded: async (routeName: string) => loads.get(routeName),
  }
})
