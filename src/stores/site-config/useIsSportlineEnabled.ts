/*
 * Tells whether the sports line is on; a missing block reads as off.
 */
import { computed, type ComputedRef } from 'vue'
import { useSiteConfigStore } from './useSiteConfigStore'

export function useIsSportlineEnabled(): ComputedRef<boolean> {
  const siteConfig = useSiteConfigStore()
  return computed(() => siteConfig.sportLineBlock?.sportlineEnabled === true)
}
