import { computed } from 'vue'
import { useRootStore } from './useRootStore'

/** Whether the visitor comes from a developer's address. */
export function useIsDevIP() {
  const root = useRootStore()
  return { isDevIP: computed(() => root.isDevIP) }
}
