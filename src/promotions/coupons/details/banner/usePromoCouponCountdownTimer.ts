import { computed, watch } from 'vue'
import type { CouponDetailsStage } from '@/api/types/promotions/coupons'
import { useCountdown } from '@/kernel/countdown/useCountdown'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { isCouponPromotionFinished } from '@/promotions/coupons/couponStages'
import { useI18n } from '@/stores/i18n/useI18n'

export interface CouponCountdownProps {
  /** Only the last one is read. */
  stages: readonly CouponDetailsStage[]
  /** Of the campaign; 0 when it is not known. */
  startDate: number
  /** The owner already counts the campaign as started. */
  isPromoCouponStarted: boolean
}

/** Counts to the start, then to the end of the last collection; `onEnd` comes at both, and after the last draw. */
export function usePromoCouponCountdownTimer(props: CouponCountdownProps, onEnd: () => void) {
  const { $t } = useI18n()
  const now = useServerClock((time) => !isCouponPromotionFinished(props.stages, time))

  const lastStage = computed(() => props.stages.at(-1))
  const collectionEnd = computed(() => lastStage.value?.couponGenerationEnd ?? 0)
  const isFinished = computed(() => isCouponPromotionFinished(props.stages, now.value))
  const isStarted = computed(() => props.isPromoCouponStarted || (props.startDate > 0 && now.value >= props.startDate))
  const target = computed(() => (isStarted.value ? collectionEnd.value : props.startDate))
  const isCountdownShown = computed(() => !isFinished.value && now.value < Math.min(collectionEnd.value, target.value))

  watch(now, (time, before) => {
    // The draw is over only after its last millisecond.
    const moments = [props.startDate, collectionEnd.value, (lastStage.value?.translationEnd ?? 0) + 1]
    if (moments.some((moment) => before < moment && moment <= time)) onEnd()
  })

  const label = computed(() => {
    if (!isStarted.value) return $t('TOVU_PROMO_COUPON_WILL_START')
    if (isCountdownShown.value) return $t('TOVU_PROMO_COUPON_WILL_FINISH')
    return $t(props.stages.length === 1 ? 'TOVU_PROMO_COUPON_WILL_HAPPEN_ONE_STAGE' : 'TOVU_PROMO_COUPON_WILL_HAPPEN')
  })

  return { lastStage, isFinished, isCountdownShown, label, timeLeft: useCountdown(target, now).timeLeftValue }
}
