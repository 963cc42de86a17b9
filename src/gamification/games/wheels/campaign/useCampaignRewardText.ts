/*
 * Turns the details of a won reward into one translated sentence. The composable collects the
 * translator, the money formatter and the free-spin word up front, and the function it returns
 * chooses a message key by reward type and fills in the quantity.
 */
import { BonusGameRewardType } from '@/api/enums/bonusGames'
import type { BonusGameRewardDetails } from '@/api/types/gamification/fortuneWheels'
import { useFreespinWord } from '@/gamification/games/wheels/shared/useFreespinWord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export function useCampaignRewardText(): (details: BonusGameRewardDetails) => string {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const getFreespinWord = useFreespinWord()

  return (details) => {
    // Built anew on each call, so the game name and word that a free-spin reward writes here
    // cannot leak into the next text. `tell` copies these fields when it is called, so they must
    // be set before it.
    const params = { rewardType: details.rewardType ?? '', rewardNameGame: '', rewardFreespinTextInner: '' }
    const tell = (key: string, quantity: number | string) => $t(key, { ...params, rewardQuantity: String(quantity) })

    switch (details.rewardType) {
      case BonusGameRewardType.FREESPIN:
        params.rewardNameGame = details.game?.name ?? ''
        params.rewardFreespinTextInner = getFreespinWord(details.freespinCount ?? 0)
        return tell('TOVU_PROMOTIONS_FORTUNE_WHEEL_REWARD_TEXT', details.freespinCount ?? 0)
      case BonusGameRewardType.MULTIPLIER:
        return tell('TOVU_PROMOTIONS_FORTUNE_WHEEL_REWARD_TEXT_MULTIPLIER', details.bonusPointMultiplier ?? 0)
      case BonusGameRewardType.BONUS:
      case BonusGameRewardType.FREEBET: {
        const money = formatMoney(details.bonusAmount ?? 0, { currency: details.customerCurrency || 'CAN' })
        return tell('TOVU_PROMOTIONS_FORTUNE_WHEEL_REWARD_TEXT_FREEBET', money)
      }
      // A missing or unlisted type gets the money text with a bare "0", which has not been through
      // `formatMoney`.
      default:
        return tell('TOVU_PROMOTIONS_FORTUNE_WHEEL_REWARD_TEXT_FREEBET', 0)
    }
  }
}
