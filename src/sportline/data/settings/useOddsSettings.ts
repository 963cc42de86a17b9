import { computed } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { OddsType, useOddsStore } from './useOddsStore'

/** The odds format in force: the customer's choice counts only while the site offers one. */
export function useOddsSettings() {
  const siteConfig = useSiteConfigStore()
  const odds = useOddsStore()
  const isOddsFormatSwitcherEnabled = computed(() => siteConfig.sportLineBlock?.oddsFormatSwitcherEnabled ?? false)
  const currentOddsType = computed(() => (isOddsFormatSwitcherEnabled.value ? odds.currentOddsType : OddsType.CLASSIC))
  return { isOddsFormatSwitcherEnabled, currentOddsType }
}
