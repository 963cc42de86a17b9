import { computed, watch } from 'vue'
import { formatTimeLeft, getDistance, splitDistance } from '@/kernel/countdown/timeUnits'

export interface CustomLabelsCountdownProps {
  /** The owner's clock: this countdown runs none of its own. */
  now: number
  /** The end, on the same clock. */
  expirationDate: number
  /** Follows the days. */
  daysLabel?: string
  /** Follows the hours. */
  hoursLabel?: string
  /** Follows the minutes. */
  minutesLabel?: string
  /** Follows the seconds. */
  secondsLabel?: string
  /** Seconds show once fewer minutes than this are left; always when absent. */
  displaySecondsOnMaxMinutes?: number
  /** A blank between each value and its label. */
  separateValueAndLabel?: boolean
  /** Keeps the days and the hours when none are left. */
  showExpiredUnits?: boolean
}

export function useCustomLabelsCountdown(props: CustomLabelsCountdownProps, onEnd: () => void) {
  const distance = computed(() => getDistance(props.expirationDate, props.now))

  const text = computed(() => {
    const left = splitDistance(distance.value)
    const shown = formatTimeLeft(left, props.displaySecondsOnMaxMinutes ?? false, true)
    const hasDays = props.showExpiredUnits || left.days > 0
    const write = (value: string, label = '') => [value, label].join(props.separateValueAndLabel ? ' ' : '')
    return [
      hasDays && write(shown.days, props.daysLabel),
      (hasDays || left.hours > 0) && write(shown.hours, props.hoursLabel),
      write(shown.minutes, props.minutesLabel),
      shown.seconds && write(shown.seconds, props.secondsLabel),
    ]
      .filter(Boolean)
      .join(' ')
  })

  watch(distance, (left) => left === 0 && onEnd(), { immediate: true })

  return { text }
}
