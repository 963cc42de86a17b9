/*
 * Turns the answer for an opened box into what the prize step shows: a description, a button label
 * and whether the picture has loaded. The description is worked out from the reward type and its
 * details, and the label depends on whether there is a description, so both follow the data prop.
 * A click is reported with the label then on display before it is passed on.
 */
import { computed, ref } from 'vue'
import { RewardType } from '@/api/enums/loyalty'
import type { OpenLootboxResult } from '@/api/types/gamification/lootboxes'
import { useLootboxReports } from '@/gamification/lootboxes/useLootboxReports'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface LootboxesPrizeProps {
  /** The kind of box. */
  type: string | null
  data: OpenLootboxResult | null
  /** The box was seen closed, so its picture stands in until that of the open box has loaded. */
  hasAnimation: boolean
}

export function useLootboxesPrize(props: LootboxesPrizeProps, emit: (event: 'click') => void) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const { reportClick } = useLootboxReports()
  const imageIsLoaded = ref(false)

  /** Nothing for an empty box, or for a prize that this version does not know. */
  const description = computed(() => {
    const details = props.data?.rewardDetails ?? {}
    // A missing amount is formatted as 0, and an empty currency is handed over as undefined
    // instead of an empty code.
    const formatAmount = (amount?: number | null) =>
      formatMoney(amount ?? 0, { currency: details.currency || undefined })

    switch (props.data?.rewardType) {
      case RewardType.FREESPIN:
        return $t('TOVU_LOOTBOX_PRIZE_DESCRIPTION_FS', {
          count: `${details.freespinCount ?? 0}`,
          value: formatAmount(details.freespinValue),
        })
      case RewardType.FREEBET:
        return $t('TOVU_LOOTBOX_PRIZE_DESCRIPTION_FB', { value: formatAmount(details.bonusAmount) })
      case RewardType.BONUS:
        return $t('TOVU_LOOTBOX_PRIZE_DESCRIPTION_BONUS', { value: formatAmount(details.bonusAmount) })
      // The value is a bare percentage, so it skips the money format: 50 is passed as "50".
      case RewardType.RELOAD:
        return $t('TOVU_LOOTBOX_PRIZE_DESCRIPTION_RELOAD', { value: `${details.bonusAmountPercent ?? 0}` })
      case RewardType.LOYALTY_POINTS:
        return $t('TOVU_LOOTBOX_PRIZE_DESCRIPTION_POINTS', { value: `${details.pointsNumber ?? 0}` })
      // The button label relies on this undefined: without a description it offers to close
      // instead of to collect.
      default:
        return undefined
    }
  })

  const buttonLabel = computed(() => {
    if (!description.value) return $t('TOVU_LOOTBOX_ERROR_BUTTON_CLOSE')
    if (props.data?.rewardType === RewardType.LOYALTY_POINTS) return $t('TOVU_LOOTBOX_ERROR_BUTTON_POINTS')
    return $t('TOVU_LOOTBOX_ERROR_BUTTON_COLLECT')
  })

  // For an unknown reward type, or before there is data, hasPrize is true although description is
  // undefined.
  return {
    hasPrize: computed(() => props.data?.rewardType !== RewardType.EMPTY),
    description,
    buttonLabel,
    imageIsLoaded,
    handleImageLoaded: () => void (imageIsLoaded.value = true),
    handleClick() {
      reportClick(CommonEvent.CTA_BUTTON, buttonLabel.value)
      emit('click')
    },
  }
}
