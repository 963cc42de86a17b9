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

/** For what asks the line for odds: the line and the slip must write them alike. */
export function useIsAmericanOdds() {
  const { currentOddsType } = useOddsSettings()
  return { isAmericanOdds: computed(() => currentOddsType.value === OddsType.AMERICA) }
}
