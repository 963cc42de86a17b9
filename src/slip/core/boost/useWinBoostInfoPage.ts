/*
 * Supplies the win boost page with its translated description and table rows, and logs its opening
 * and closing with that description as the message. The text follows the boost's values, so the
 * two logged messages can differ if those change in between.
 */
import { computed, onBeforeUnmount, onMounted } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { winBoostPercentageString } from './boostPercentages'
import { useAccumulatorBoostStore } from './useAccumulatorBoostStore'

export function useWinBoostInfoPage() {
  const { $t } = useI18n()
  const boost = useAccumulatorBoostStore()

  const descriptionText = computed(() =>
    $t('TOVU_WIN_BOOST_INFO_MODAL_DESCRIPTION', {
      minCount: String(boost.minCount),
      minOdds: boost.formattedAccumulatorBoostMinOdds,
      minBoost: winBoostPercentageString(boost.minAccumulatorBoostMultiplier),
      maxBoost: winBoostPercentageString(boost.maxAccumulatorBoostMultiplier),
    }),
  )

  onMounted(() => boost.logBoostInfoDialogShown(descriptionText.value))
  onBeforeUnmount(() => boost.logBoostInfoDialogClosed(descriptionText.value))

  return { descriptionText, tableRows: computed(() => boost.winBoostInfoRows) }
}
