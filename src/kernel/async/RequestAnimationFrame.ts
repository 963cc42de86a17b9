export interface AnimationOptions {
  /** In ms. */
  duration: number
  /** Turns the progress, from 0 to 1, into the value to draw. */
  timing: (progress: number) => number
  draw: (value: number) => void
}

/** One animation, drawn frame by frame. It stops itself at the end. */
export class RequestAnimationFrame {
  /** 0 while not running. */
  animationId = 0
  readonly options: AnimationOptions

  constructor(options: AnimationOptions) {
    this.options = options
  }

  start(): void {
    if (this.animationId) return
    const { duration, timing, draw } = this.options
    const startedAt = performance.now()

    const drawFrame = (time: number) => {
      const frameId = this.animationId
      const progress = duration > 0 ? Math.min(Math.max((time - startedAt) / duration, 0), 1) : 1
      draw(timing(progress))
      // `draw` may have stopped or restarted the animation.
      if (this.animationId !== frameId) return
      this.animationId = progress < 1 ? requestAnimationFrame(drawFrame) : 0
    }

    this.animationId = requestAnimationFrame(drawFrame)
  }

  stop(): void {
    cancelAnimationFrame(this.animationId)
    this.animationId = 0
  }
}
