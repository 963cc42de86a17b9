import { computed } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { type TimeUnit, useCashbackTimeCountdown } from './useCashbackTimeCountdown'

export interface PromotionCountdownProps {
  /** The moment that it counts to. */
  timestamp: number
  /** That moment is the start. */
  isBeforeStart?: boolean
  /** No title line. */
  hiddenTitle?: boolean
  /** It belongs to a round of the cashback. */
  isCashback?: boolean
  /** Short words for the units. */
  isAltTimeName?: boolean
  /** That moment is the end of a bonus's wagering. */
  isWagerExpiredAtTimer?: boolean
  /** Smaller, and in the colour of its owner's text: for a picture or a widget. */
  isCompact?: boolean
}

function getTitleKey({ isBeforeStart, isCashback, isWagerExpiredAtTimer }: PromotionCountdownProps): string {
  if (isBeforeStart) return isCashback ? 'TOVU_CASHBACK_BEFORE_START' : 'TOVU_PROMOTION_BEFORE_START'
  if (isWagerExpiredAtTimer) return 'TOVU_PROMOTION_WAGER_BEFORE_END'
  return isCashback ? 'TOVU_CASHBACK_BEFORE_END' : 'TOVU_PROMOTION_BEFORE_END'
}

export function usePromotionCountdown(props: PromotionCountdownProps, emit: (event: 'send') => void) {
  const { $t } = useI18n()
  const countdown = useCashbackTimeCountdown(
    () => props.timestamp,
    () => !!props.isCashback,
    () => emit('send'),
  )

  const units = computed(() => {
    const timeLeft = countdown.timeLeft.value
    const words = props.isAltTimeName ? countdown.timeNameAlternative.value : countdown.timeName.value
    const describe = (unit: TimeUnit, digits = 2) => ({
      unit,
      value: String(timeLeft[unit]).padStart(digits, '0'),
      word: words?.[unit],
    })
    return [
      timeLeft.days > 0 && describe('days', 1),
      countdown.isHourShown.value && describe('hours'),
      countdown.isMinutesShown.value && describe('minutes'),
      describe('seconds'),
    ].filter((unit) => unit !== false)
  })

  return { ...countdown, units, counterTitle: computed(() => $t(getTitleKey(props))) }
}
