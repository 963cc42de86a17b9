import { computed } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Crawlers do not scroll, so a prerendered lobby pages by links. */
export function useEgsBotsPaginationEnabled() {
  const siteConfig = useSiteConfigStore()
  return { isEnabled: computed(() => isPrerendering() && !!siteConfig.externalGames?.prerenderPaginationEnabled) }
}
