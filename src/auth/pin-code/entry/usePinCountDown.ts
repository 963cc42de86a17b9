import { computed, watch } from 'vue'
import { useSecondsLeft } from '@/auth/sms/useSecondsLeft'
import { SECOND_MS } from '@/kernel/time/durations'
import { getTimerString } from '@/kernel/time/getTimerString'
import { ServerDate } from '@/kernel/time/ServerDate'

export enum PinCountDownAction {
  RESET_PIN_CODE = 'RESET_PIN_CODE',
  ENTER_PIN_CODE = 'ENTER_PIN_CODE',
}

export function usePinCountDown(getBannedUntil: () => number) {
  const { secondsLeft, start } = useSecondsLeft()
  watch(getBannedUntil, (end) => start(Math.ceil((end - ServerDate.now()) / SECOND_MS)), { immediate: true })

  return { isBanned: computed(() => secondsLeft.value > 0), time: computed(() => getTimerString(secondsLeft.value)) }
}
