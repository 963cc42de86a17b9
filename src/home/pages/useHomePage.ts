import { computed, onBeforeMount, ref } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useFavoritesEventsStore } from '@/sportline/data/favorites/events/useFavoritesEventsStore'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import type { HomeData } from './data/homeData'

/** What every home page does: it keeps its data fresh while it is shown, and offers a failed first load again. */
export function useHomePage(home: HomeData, routeName: string) {
  const top = useSportlineTopStore()
  const favorites = useFavoritesEventsStore()
  const navigation = useRootNavigationStore()
  const isRetrying = ref(false)

  async function retry(): Promise<void> {
    isRetrying.value = true
    await home.initialRequests()
    isRetrying.value = false
  }

  onBeforeMount(() => favorites.initialRequests())
  onComponentActivated(() => home.setBackgroundUpdateEnabled(true))
  onComponentDeactivated(() => home.setBackgroundUpdateEnabled(false))

  return {
    /** The odds wait for none of the page's other data. */
    hasTopEvents: computed(() => top.isReady),
    isLoading: computed(() => isRetrying.value || !!navigation.isRouteContentLoading[routeName]),
    retry,
  }
}
