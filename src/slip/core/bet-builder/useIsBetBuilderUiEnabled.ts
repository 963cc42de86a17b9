/*
 * Tells reactively whether the bet builder interface is on. A site config without the block or the
 * flag counts as off.
 */
import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export function useIsBetBuilderUiEnabled() {
  const siteConfig = useSiteConfigStore()
  return { isBetBuilderUiEnabled: computed(() => siteConfig.sportLineBlock?.betBuilderUiEnabled ?? false) }
}
