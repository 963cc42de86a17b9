import { RandomIntervals } from '@/kernel/async/RandomIntervals'
import { RequestAnimationFrame } from '@/kernel/async/RequestAnimationFrame'
import { roundToPrecision } from '@/kernel/values/numbers'

export interface NumberRange {
  min: number
  max: number
}

export interface AmountAnimatorOptions {
  /** The milliseconds between two jumps. */
  timeRange: NumberRange
  duration: number
  values: { from: number; to: number }
  /** Called in every frame. */
  callback: (value: number, isFinished: boolean) => void
}

/** Climbs from one amount towards another, in jumps at random moments. It ends a little short. */
export class AmountAnimator {
  private readonly options: AmountAnimatorOptions
  private readonly loop: RequestAnimationFrame
  private from: number
  private currentValue: number
  private isFinished = false

  constructor(options: AmountAnimatorOptions) {
    const { timeRange, duration, values } = options
    const breakpoints = new RandomIntervals(timeRange.min, timeRange.max, duration)
    this.options = options
    this.from = this.currentValue = values.from
    this.loop = new RequestAnimationFrame({
      duration,
      timing: (progress) => {
        this.isFinished = progress === 1
        return breakpoints.query(progress)
      },
      draw: (share) => this.draw(share),
    })
  }

  start(): void {
    this.loop.start()
  }

  /** The next start climbs on from here, over the full duration again. */
  stop(): void {
    this.loop.stop()
    this.from = this.currentValue
  }

  private draw(share: number): void {
    const { from, options } = this
    this.currentValue = share === 0 ? from : roundToPrecision(from + (options.values.to - from) * share, 2)
    options.callback(this.currentValue, this.isFinished)
  }
}
