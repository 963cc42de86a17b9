/*
 * Turns the time left until a deadline into pairs of digits with labels, and emits an event when
 * the deadline is reached. The timestamp becomes a distance, the distance becomes text per unit,
 * and each text is split into two numbers.
 */
import { computed } from 'vue'
import { useCountdown } from '@/kernel/countdown/useCountdown'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { useI18n } from '@/stores/i18n/useI18n'

export enum AdventMapCountdownSize {
  LARGE = 'large',
  SMALL = 'small',
}

export enum AdventMapDigitKind {
  REEL = 'reel',
  FLIP = 'flip',
}

export interface AdventMapCountdownProps {
  /** The end, by the server's clock. 0 means none. */
  timestamp: number
  /** A title above the digits. */
  label?: string
  /** The small one has neither days nor labels. */
  size?: AdventMapCountdownSize
  /** How a digit changes. */
  digitKind?: AdventMapDigitKind
}

/**
 * Days must stay first: the small size drops them by skipping the first entry.
 */
const UNITS = [
  ['days', 'TOVU_LANDING_ADVENT_TIMER_DAYS'],
  ['hours', 'TOVU_LANDING_ADVENT_TIMER_HOURS'],
  ['minutes', 'TOVU_LANDING_ADVENT_TIMER_MINUTES'],
  ['seconds', 'TOVU_LANDING_ADVENT_TIMER_SECONDS'],
] as const

/**
 * Pads a single character, so "7" gives 0 and 7.
 */
function toDigits(text: string): [tens: number, units: number] {
  const padded = text.padStart(2, '0')
  return [Number(padded[0]), Number(padded[1])]
}

export function useAdventMapCountdown(props: AdventMapCountdownProps, emit: (event: 'timer-ended') => void) {
  const { $t } = useI18n()
  const distance = useDeadline(
    () => props.timestamp,
    () => emit('timer-ended'),
  )
  const { displayedTimeLeft } = useCountdown(distance, 0, { useLeadingZero: true, displaySecondsOnMaxMinutes: false })
  // A missing size counts as large.
  const hasLabels = computed(() => props.size !== AdventMapCountdownSize.SMALL)

  // A unit with no text yet shows as 0 and 0, so the groups keep their number while the countdown
  // has no value.
  const groups = computed(() =>
    UNITS.slice(hasLabels.value ? 0 : 1).map(([key, label]) => ({
      key,
      digits: toDigits(displayedTimeLeft.value[key] || '0'),
      label: $t(label),
    })),
  )

  return { groups, hasLabels }
}
