/*
 * Gives components a reactive flag for showing the widget's entry point, and an opener that uses
 * the default deep link.
 */
import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { openSmarticoWidget } from './openSmarticoWidget'

export function useSmarticoWidget() {
  const siteConfig = useSiteConfigStore()
  return {
    isEntryPointVisible: computed(() => !!siteConfig.smarticoWidget?.isEnabled),
    openWidget: () => openSmarticoWidget(),
  }
}
