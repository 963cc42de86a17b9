import { formatTimeUnit, getDistance, splitDistance } from './timeUnits'

const UNITS = ['days', 'hours', 'minutes', 'seconds'] as const

/** One unit of the time left at a fixed moment. It reads as its two-digit text, and counts as its number. */
export class TimeLeft {
  constructor(
    /** The deadline. */
    readonly value: number,
    readonly now = Date.now(),
    /** The unit, from 0 for days to 3 for seconds. */
    readonly step: 0 | 1 | 2 | 3 = 3,
  ) {}

  static days(value: number, now?: number): TimeLeft {
    return new TimeLeft(value, now, 0)
  }

  static hours(value: number, now?: number): TimeLeft {
    return new TimeLeft(value, now, 1)
  }

  static minutes(value: number, now?: number): TimeLeft {
    return new TimeLeft(value, now, 2)
  }

  static seconds(value: number, now?: number): TimeLeft {
    return new TimeLeft(value, now, 3)
  }

  /** Nothing while the clock has not started, that is, while `now` is 0. */
  get distance(): number | undefined {
    return this.now ? getDistance(this.value, this.now) : undefined
  }

  get timeLeft(): number {
    return splitDistance(this.distance ?? 0)[UNITS[this.step]]
  }

  toPretty(): string {
    return formatTimeUnit(this.timeLeft, true)
  }

  toString(): string {
    return this.toPretty()
  }

  valueOf(): number {
    return this.timeLeft
  }
}
