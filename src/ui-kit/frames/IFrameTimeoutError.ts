/**
 * Emitted, not thrown, when a shown frame has not loaded in time.
 */
export class IFrameTimeoutError extends Error {
  override readonly name = 'IFrameTimeoutError'

  constructor() {
    super('IFrame load timeout exceeded')
  }
}
