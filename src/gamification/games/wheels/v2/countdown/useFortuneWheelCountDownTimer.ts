/*
 * Shows the time left until a deadline, second by second, and calls `onEnd` when none is left.
 * `start` and `stop` own a single subscription to the shared ticks, which follows the component on
 * and off screen. After the end it stays silent until a future deadline, a corrected clock or a
 * return to the screen starts it again.
 */
import { ref, watch } from 'vue'
import { onEverySecond } from '@/kernel/countdown/ticks'
import { splitDistance } from '@/kernel/countdown/timeUnits'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { DAY_MS, SECOND_MS } from '@/kernel/time/durations'
import { getLongTimerString } from '@/kernel/time/getTimerString'
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { addLeadingZero } from '@/kernel/values/numbers'
import { useI18n } from '@/stores/i18n/useI18n'

/** Counts on the server's clock while its component is on screen. The text is empty until the first tick. */
export function useFortuneWheelCountDownTimer(getTimestamp: () => number, onEnd: () => void) {
  const { $t } = useI18n()
  const formattedTime = ref('')
  let stop = noop
  let isOnScreen = false

  function tick() {
    // A tick that comes after the deadline shows zero and not a negative time.
    const left = Math.max(0, getTimestamp() - ServerDate.now())
    const { days } = splitDistance(left)
    const dayPart = days > 0 ? `${addLeadingZero(days, 2)}${$t('TOVU_FORTUNE_WHEEL_TIMER_DAYS_LABEL')} ` : ''
    formattedTime.value = dayPart + getLongTimerString((left % DAY_MS) / SECOND_MS)
    if (left > 0) return
    // Ends the ticks first, or `onEnd` would be called again every second.
    stop()
    onEnd()
  }

  function start() {
    // Drops the running subscription, so a restart never leaves two ticking at once.
    stop()
    stop = onEverySecond(tick)
  }

  onComponentActivated(() => {
    isOnScreen = true
    start()
  })
  onComponentDeactivated(() => {
    isOnScreen = false
    stop()
  })
  // Afresh also when the time turns out to have been wrong.
  watch(
    () => [getTimestamp(), ServerDate.getTimeShift()],
    () => isOnScreen && getTimestamp() > ServerDate.now() && start(),
  )

  return { formattedTime }
}
