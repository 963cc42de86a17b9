import { computed } from 'vue'
import { useAppRoute } from '@/routing/useAppRouter'

/** Which layout the current route asks for. */
export function useLayoutInfo() {
  const route = useAppRoute()
  return {
    isLanding: computed(() => Boolean(route.meta.isLanding)),
    isBlank: computed(() => Boolean(route.meta.isBlank)),
  }
}
