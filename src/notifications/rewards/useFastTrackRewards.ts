/*
 * Turns the site's rewards setting into a live yes or no, which is no while its block is absent.
 */
import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export function useFastTrackRewards() {
  const siteConfig = useSiteConfigStore()
  return { isEnabled: computed(() => Boolean(siteConfig.fastTrackBlock?.rewardsEnabled)) }
}
