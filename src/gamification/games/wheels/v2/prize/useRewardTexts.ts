/*
 * Turns a reward into the texts for its wedge, the prize modal and analytics. The composable takes
 * its helpers once and returns a plain function that can be called for any reward, so the three
 * places share one set of fallbacks.
 */
import { FortuneWheelRewardType } from '@/api/enums/bonusGames'
import type { FortuneWheelReward } from '@/api/types/gamification/fortuneWheels'
import { useFreespinWord } from '@/gamification/games/wheels/shared/useFreespinWord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

interface RewardTexts {
  /** On its wedge. */
  value: string
  /** In the prize modal. */
  name: string
  /** For analytics, in English. */
  description: string
}

export function useRewardTexts(): (reward?: FortuneWheelReward) => RewardTexts {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const getFreespinWord = useFreespinWord()

  return (reward) => {
    const details = reward?.details
    // Computed before the type is known, so missing amounts become 0; a missing or an empty
    // currency becomes USD.
    const money = formatMoney(details?.bonusAmount ?? 0, { currency: details?.currency || 'USD' })
    const count = details?.freespinCount ?? 0
    const percent = `${details?.bonusAmountPercent ?? 0}%`

    switch (reward?.type) {
      case FortuneWheelRewardType.BONUS:
        return { value: money, name: `${$t('TOVU_FORTUNE_WHEEL_BONUS_LABEL')} ${money}`, description: `Bonus ${money}` }
      case FortuneWheelRewardType.FREEBET:
        return {
          value: money,
          name: `${$t('TOVU_FORTUNE_WHEEL_FREEBET_LABEL')} ${money}`,
          description: `Freebet ${money}`,
        }
      // A count of 20 gives the value '20' and the description '20 Freespin'; only the name takes
      // its word from getFreespinWord.
      case FortuneWheelRewardType.FREESPIN:
        return { value: String(count), name: `${count} ${getFreespinWord(count)}`, description: `${count} Freespin` }
      case FortuneWheelRewardType.RELOAD:
        return { value: percent, name: `${$t('TOVU_FORTUNE_WHEEL_BONUS_PERCENT_LABEL')} ${percent}`, description: '' }
      // Callers read the texts without a check, so an absent reward gets empty strings too.
      default:
        return { value: '', name: '', description: '' }
    }
  }
}
