import { onMounted } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useHomePageType } from '@/stores/site-config/useHomePageType'

/** For a page that only starts something in the slip. It takes its own entry out of the history. */
export function useGoToSportHome(): void {
  const router = useAppRouter()
  const { routeNameToSportLine } = useHomePageType()

  onMounted(() => router.replace({ name: routeNameToSportLine.value }))
}
