import type { Ref } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'

/** The stores behind a home page, as one. */
export interface HomeData {
  isReady: Readonly<Ref<boolean>>
  /** Never fails. */
  initialRequests(): Promise<void>
  /** Refreshes what is older than its period. Never fails. */
  syncBackgroundRequests(): Promise<void>
  setBackgroundUpdateEnabled(isEnabled: boolean): Promise<void>
}

/** The first load of a home route, or a refresh of data that is already there. */
export async function prefetchHomeData(home: HomeData, routeName: string): Promise<void> {
  const navigation = useRootNavigationStore()
  if (home.isReady.value) {
    void home.syncBackgroundRequests()
  } else {
    navigation.setOnlyFirstRouteContentLoading(routeName)
    await home.initialRequests()
    // The first load starts the poll, which no page would end if the visitor has gone elsewhere instead.
    if (useRouterStore().currentRouteName !== routeName) void home.setBackgroundUpdateEnabled(false)
  }
  navigation.setRouteContentLoaded(routeName)
}
