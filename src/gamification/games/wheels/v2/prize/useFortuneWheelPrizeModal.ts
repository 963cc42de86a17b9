/*
 * Gives the prize modal the name of the won reward and its two ways out, closing it or going on to
 * the customer's bonuses. Both report the click and then emit 'close'; the button also raises a
 * flag in the store first and navigates last.
 */
import { computed } from 'vue'
import type { FortuneWheelReward } from '@/api/types/gamification/fortuneWheels'
import { getRewardCategory } from '@/bonuses/my-bonuses/getRewardCategory'
import { useWheelAnalytics } from '@/gamification/games/wheels/v2/page/useWheelAnalytics'
import { useFortuneWheelV2Store } from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useRewardTexts } from './useRewardTexts'

export interface FortuneWheelPrizeModalProps {
  /** What has been won; absent when the round does not list it. */
  rewardDetails?: FortuneWheelReward
  /** The wheel rests. */
  isSpinButtonDisabled: boolean
  /** Lower buttons. */
  isSmall?: boolean
}

export function useFortuneWheelPrizeModal(props: FortuneWheelPrizeModalProps, emit: (event: 'close') => void) {
  const { $t } = useI18n()
  const store = useFortuneWheelV2Store()
  const { reportWinClick } = useWheelAnalytics()
  const { goToMyBonuses } = useLandingButtonsClickHandlers()
  const getTexts = useRewardTexts()

  // Empty when the reward is absent or of an unknown type.
  const rewardText = computed(() => getTexts(props.rewardDetails).name)

  function closeWith(event: CommonEvent, clickText: string) {
    reportWinClick(event, clickText, props.isSpinButtonDisabled, rewardText.value)
    emit('close')
  }

  return {
    rewardText,
    onClose: (clickText: string) => closeWith(CommonEvent.ACTION_BUTTON, clickText),
    async onButtonClick() {
      // Raised before 'close' is emitted, because the page's closePrizeModal reads it after its
      // reload: while it is up, no load problem is shown over the page the customer is going to.
      // That method also lowers it again.
      store.setGetBonusButtonStatus(true)
      closeWith(CommonEvent.CTA_BUTTON, $t('TOVU_FORTUNE_WHEEL_GET_BONUS_NOW'))
      await goToMyBonuses(getRewardCategory(props.rewardDetails?.type))
    },
  }
}
