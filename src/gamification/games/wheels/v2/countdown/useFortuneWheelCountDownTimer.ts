import { ref, watch } from 'vue'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { DAY_MS, HOUR_MS, MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import { useI18n } from '@/stores/i18n/useI18n'

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')

/** Counts on the server's clock while its component is on screen. The text is empty until the first tick. */
export function useFortuneWheelCountDownTimer(getTimestamp: () => number, onEnd: () => void) {
  const { $t } = useI18n()
  const formattedTime = ref('')
  let interval: number | undefined
  let isOnScreen = false

  const stop = () => Timer.clearInterval(interval)

  function tick() {
    const left = Math.max(0, getTimestamp() - ServerDate.now())
    const clock = [(left / HOUR_MS) % 24, (left / MINUTE_MS) % 60, (left / SECOND_MS) % 60].map(twoDigits).join(':')
    const days = left >= DAY_MS ? `${twoDigits(left / DAY_MS)}${$t('TOVU_FORTUNE_WHEEL_TIMER_DAYS_LABEL')} ` : ''
    formattedTime.value = days + clock
    if (left > 0) return
    stop()
    onEnd()
  }

  function start() {
    stop()
    interval = Timer.setInterval(tick, SECOND_MS)
  }

  onComponentActivated(() => {
    isOnScreen = true
    start()
  })
  onComponentDeactivated(() => {
    isOnScreen = false
    stop()
  })
  watch(getTimestamp, (timestamp) => isOnScreen && timestamp > ServerDate.now() && start())

  return { formattedTime }
}
