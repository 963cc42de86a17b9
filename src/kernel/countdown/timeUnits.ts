export interface TimeLeftValue {
  days: number
  hours: number
  minutes: number
  seconds: number
}

export interface DisplayedTimeLeft {
  days: string
  hours: string
  minutes: string
  /** False while the end is too far off for seconds to matter. */
  seconds: string | false
}

/** Seconds show once fewer minutes than this are left; false shows them always. */
export type SecondsLimit = number | false

export const DEFAULT_SECONDS_LIMIT = 5

/** Milliseconds until the deadline, never negative. */
export function getDistance(deadline: number, now: number): number {
  return deadline > now ? deadline - now : 0
}

export function splitDistance(distance: number): TimeLeftValue {
  return {
    days: Math.floor(distance / 86_400_000),
    hours: Math.floor(distance / 3_600_000) % 24,
    minutes: Math.floor(distance / 60_000) % 60,
    seconds: Math.floor(distance / 1000) % 60,
  }
}

/** A unit in at most two digits, which is all the room that a countdown has. */
export function formatTimeUnit(value: number, useLeadingZero: boolean): string {
  return String(Math.min(Math.max(value, 0), 99)).padStart(useLeadingZero ? 2 : 1, '0')
}

export function formatTimeLeft(
  { days, hours, minutes, seconds }: TimeLeftValue,
  secondsLimit: SecondsLimit,
  useLeadingZero: boolean,
): DisplayedTimeLeft {
  const showsSeconds = secondsLimit === false || (days === 0 && hours === 0 && minutes < secondsLimit)
  return {
    days: formatTimeUnit(days, useLeadingZero),
    hours: formatTimeUnit(hours, useLeadingZero),
    minutes: formatTimeUnit(minutes, useLeadingZero),
    seconds: showsSeconds && formatTimeUnit(seconds, useLeadingZero),
  }
}
