/** A promise that is settled from outside, once. `resolve` and `reject` may be handed around as callbacks. */
export class Deferred<T = void> {
  readonly promise: Promise<T>
  private readonly state: { resolved: boolean; rejected: boolean; result?: T } = { resolved: false, rejected: false }
  private settle?: { resolve: (value: T) => void; reject: (reason: unknown) => void }

  constructor() {
    this.promise = new Promise((resolve, reject) => {
      this.settle = { resolve, reject }
    })
  }

  get resolved(): boolean {
    return this.state.resolved
  }

  get rejected(): boolean {
    return this.state.rejected
  }

  get finished(): boolean {
    return this.resolved || this.rejected
  }

  /** The value that it was resolved with. */
  get result(): T | undefined {
    return this.state.result
  }

  readonly resolve = (value: T): void => {
    if (this.finished) return
    this.state.resolved = true
    this.state.result = value
    this.settle?.resolve(value)
  }

  readonly reject = (reason?: unknown): void => {
    if (this.finished) return
    this.state.rejected = true
    this.settle?.reject(reason)
  }
}
