import { DateTime } from './DateTime'
import { HOUR_MS } from './durations'

type Bound = number | string | DateTime

const toDateTime = (bound: Bound) => (bound instanceof DateTime ? bound : new DateTime(bound))

export class DateTimeInterval {
  readonly from: DateTime
  readonly to: DateTime

  constructor(from: Bound, to: Bound) {
    this.from = toDateTime(from)
    this.to = toDateTime(to)
  }

  /** The clock of every factory below. A derived class puts the server's in its place. */
  static getNow(): number {
    return Date.now()
  }

  static fromNowPlusHours(hours = 1): DateTimeInterval {
    const now = this.getNow()
    return new this(now, now + hours * HOUR_MS)
  }

  static fromNowUntilTheEndOfTheDay(): DateTimeInterval {
    const now = this.getNow()
    return new this(now, DateTime.roundToDayEnd(now))
  }

  static today(): DateTimeInterval {
    return this.wholeDay(0)
  }

  static tomorrow(): DateTimeInterval {
    return this.wholeDay(1)
  }

  static afterTomorrow(): DateTimeInterval {
    return this.wholeDay(2)
  }

  private static wholeDay(daysAhead: number): DateTimeInterval {
    // By the calendar: the day on which the clocks change is not 24 hours long.
    const day = new Date(this.getNow())
    day.setDate(day.getDate() + daysAhead)
    return new this(DateTime.roundToDayStart(day), DateTime.roundToDayEnd(day))
  }

  toObject(): { from: number; to: number } {
    return { from: this.from.timestamp, to: this.to.timestamp }
  }
}
