import { computed } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { winBoostPercentageString } from './boostPercentages'
import { useAccumulatorBoostSettings } from './useAccumulatorBoostSettings'

/** Whether the page that explains the win boost exists, and its title. */
export function useWinInfoRoute() {
  const { $t } = useI18n()
  const { isWinBoostOffered, bounds } = useAccumulatorBoostSettings()
  return {
    isWinInfoRouteEnabled: isWinBoostOffered,
    winInfoRouteCaption: computed(() =>
      $t('TOVU_WIN_BOOST_INFO_MODAL_CAPTION', { max: winBoostPercentageString(bounds.value.maxBoost) }),
    ),
  }
}
