import { onScopeDispose, readonly, ref } from 'vue'
import { ServerDate } from '@/kernel/time/ServerDate'
import { noop } from '@/kernel/values/functions'
import { Countdown } from './Countdown'
import { onEverySecond } from './ticks'
import { formatTimeUnit } from './timeUnits'

export enum CountdownType {
  /** From the largest unit that is left down to minutes, and to seconds near the end. */
  DEFAULT = 'default',
  HOURS_AND_MINUTES = 'hours-and-minutes',
}

export interface VCountdownProps {
  /** The deadline on the server's clock, in milliseconds since the epoch. */
  expirationDate?: number
  /** Use `minutesShortLabel` in place of `minutesLabel`. */
  isShortNames?: boolean
  daysLabel?: string
  hoursLabel?: string
  minutesLabel?: string
  minutesShortLabel?: string
  secondsLabel?: string
  countdownType?: CountdownType
}

export interface VCountdownEmits {
  (event: 'countdown-change', label: string): void
  (event: 'countdown-end'): void
}

function formatLabel(countdown: Countdown, props: VCountdownProps): string {
  const { days, hours } = countdown.getTimeLeft()
  const displayed = countdown.getDisplayedTimeLeft()
  const { daysLabel = '', hoursLabel = '', secondsLabel = '' } = props
  const minutes = displayed.minutes + ((props.isShortNames ? props.minutesShortLabel : props.minutesLabel) ?? '')

  if (props.countdownType === CountdownType.HOURS_AND_MINUTES) {
    return `${formatTimeUnit(days * 24 + hours, true)}${hoursLabel} ${minutes}`
  }
  return [
    days > 0 && displayed.days + daysLabel,
    days + hours > 0 && displayed.hours + hoursLabel,
    minutes,
    displayed.seconds && displayed.seconds + secondsLabel,
  ]
    .filter(Boolean)
    .join(' ')
}

/** A countdown label that ticks by itself, from `updateNow(true)` until it ends or is cleared. */
export function useVCountdown(props: VCountdownProps, emit: VCountdownEmits) {
  const timeLabel = ref('')
  let now: number | undefined
  let stopTicks = noop
  let hasEnded = false

  const tick = () => updateNow()
  const clearTimer = () => stopTicks()

  /** Lets the next tick be the last. */
  function clearNow() {
    now = undefined
  }

  function advanceLabel(): string {
    if (!now || !props.expirationDate) return ''
    const countdown = new Countdown(props.expirationDate, now)
    const hadEnded = hasEnded
    hasEnded = Object.values(countdown.getTimeLeft()).every((unit) => unit === 0)
    if (!hasEnded) return formatLabel(countdown, props)
    clearTimer()
    if (!hadEnded) emit('countdown-end')
    return ''
  }

  function updateNow(force = false) {
    if (force || now) {
      now = ServerDate.now()
      stopTicks = onEverySecond(tick)
    } else {
      clearTimer()
    }
    timeLabel.value = advanceLabel()
    emit('countdown-change', timeLabel.value)
  }

  onScopeDispose(clearTimer, true)

  return { timeLabel: readonly(timeLabel), updateNow, clearNow, clearTimer }
}
