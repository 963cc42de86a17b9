/*
 * Turns the end of a ban into a time text and a flag. Both derive from the same count of seconds,
 * so isBanned turns false as soon as that count reaches zero.
 */
import { computed } from 'vue'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { toSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import { getTimerString } from '@/kernel/time/getTimerString'

export enum PinCountDownAction {
  RESET_PIN_CODE = 'RESET_PIN_CODE',
  ENTER_PIN_CODE = 'ENTER_PIN_CODE',
}

export function usePinCountDown(getBannedUntil: () => number) {
  const distance = useDeadline(getBannedUntil)
  const secondsLeft = computed(() => toSecondsLeft(distance.value))

  return { isBanned: computed(() => secondsLeft.value > 0), time: computed(() => getTimerString(secondsLeft.value)) }
}
