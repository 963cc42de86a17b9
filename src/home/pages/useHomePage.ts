import { computed, onBeforeMount, ref } from 'vue'
import { onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { useFavoritesEventsStore } from '@/sportline/data/favorites/events/useFavoritesEventsStore'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import type { HomeData } from './data/homeData'

/** What every home page does: it keeps its data fresh while it is shown, and offers a failed first load again. */
export function useHomePage(home: HomeData, routeName: string) {
  const top = useSportlineTopStore()
  const favorites = useFavoritesEventsStore()
  const navigation = useRootNavigationStore()
  const isFirstLoad = () => !!navigation.isRouteContentLoading[routeName]
  const isRetrying = ref(false)

  async function retry(): Promise<void> {
    isRetrying.value = true
    await home.initialRequests()
    isRetrying.value = false
  }

  onBeforeMount(() => favorites.initialRequests())
  // Switched on during the first load, the refresh would ask for the same events a second time.
  watchWhenActive(isFirstLoad, (isWaiting) => isWaiting || home.setBackgroundUpdateEnabled(true), { immediate: true })
  onComponentDeactivated(() => home.setBackgroundUpdateEnabled(false))

  return {
    /** The odds wait for none of the page's other data. */
    hasTopEvents: computed(() => top.isReady),
    isLoading: computed(() => isRetrying.value || isFirstLoad()),
    retry,
  }
}
