import { computed, onBeforeUnmount, ref, watch } from 'vue'
import type { CouponDetailsStage } from '@/api/types/promotions/coupons'
import { useCountdown } from '@/kernel/countdown/useCountdown'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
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

/** A longer delay overflows, and the timer would fire at once. */
const LONGEST_DELAY = 2 ** 31 - 1

/** Counts to the start, then to the end of the last collection; `onEnd` comes at both, and after the last draw. */
export function usePromoCouponCountdownTimer(props: CouponCountdownProps, onEnd: () => void) {
  const { $t } = useI18n()
  const now = ref(ServerDate.now())
  let timer: number | undefined

  const lastStage = computed(() => props.stages.at(-1))
  const collectionEnd = computed(() => lastStage.value?.couponGenerationEnd ?? 0)
  const isFinished = computed(() => isCouponPromotionFinished(props.stages, now.value))
  const isStarted = computed(() => props.isPromoCouponStarted || (props.startDate > 0 && now.value >= props.startDate))
  const target = computed(() => (isStarted.value ? collectionEnd.value : props.startDate))
  const isCountdownShown = computed(() => !isFinished.value && now.value < Math.min(collectionEnd.value, target.value))

  function schedule() {
    Timer.clearTimeout(timer)
    now.value = ServerDate.now()
    if (isFinished.value) return
    const isCounting = isCountdownShown.value
    // The draw is over only after its last millisecond.
    const moment = isCounting ? target.value : (lastStage.value?.translationEnd ?? 0) + 1
    timer = Timer.setTimeout(
      () => {
        schedule()
        if (now.value >= moment) onEnd()
      },
      isCounting ? SECOND_MS : Math.min(moment - now.value, LONGEST_DELAY),
    )
  }

  watch(target, schedule, { immediate: true })
  onBeforeUnmount(() => Timer.clearTimeout(timer))

  const label = computed(() => {
    if (!isStarted.value) return $t('TOVU_PROMO_COUPON_WILL_START')
    if (isCountdownShown.value) return $t('TOVU_PROMO_COUPON_WILL_FINISH')
    return $t(props.stages.length === 1 ? 'TOVU_PROMO_COUPON_WILL_HAPPEN_ONE_STAGE' : 'TOVU_PROMO_COUPON_WILL_HAPPEN')
  })

  return { lastStage, isFinished, isCountdownShown, label, timeLeft: useCountdown(target, now).timeLeftValue }
}
