import { roundToPrecision } from '@/kernel/values/numbers'
import { randomInRange } from '@/kernel/values/random'

/** A step curve for animated counters: `total` is cut into random steps between `min` and `max`. */
export class RandomIntervals {
  /** Rising cut points between 0 and 1. */
  readonly intervals: number[] = [0]

  constructor(min: number, max: number, total: number) {
    // Steps that cannot advance would never reach the total.
    if (max <= 0 || min + max <= 0) return
    let position = 0
    while (position + max < total) {
      position += randomInRange(min, max)
      this.intervals.push(roundToPrecision(position / total, 2))
    }
  }

  /** The last cut point that `progress` has reached. */
  query(progress: number): number {
    for (let index = this.intervals.length - 1; index >= 0; index--) {
      const point = this.intervals[index]
      if (point !== undefined && point <= progress) return point
    }
    return 1
  }
}
