import { TimeLeft } from './TimeLeft'
import {
  DEFAULT_SECONDS_LIMIT,
  formatTimeLeft,
  splitDistance,
  type DisplayedTimeLeft,
  type SecondsLimit,
  type TimeLeftValue,
} from './timeUnits'

interface DisplayOptions {
  displaySecondsOn?: { maxMinutes?: SecondsLimit }
}

/** The time left until a deadline at a fixed moment. */
export class Countdown {
  constructor(
    /** The deadline. */
    readonly value: number,
    readonly now = Date.now(),
  ) {}

  getTimeLeft(): TimeLeftValue {
    return splitDistance(new TimeLeft(this.value, this.now).distance ?? 0)
  }

  /** Options that name no limit show the seconds always. */
  getDisplayedTimeLeft(
    options: DisplayOptions = { displaySecondsOn: { maxMinutes: DEFAULT_SECONDS_LIMIT } },
  ): DisplayedTimeLeft {
    return formatTimeLeft(this.getTimeLeft(), options.displaySecondsOn?.maxMinutes ?? false, true)
  }
}
