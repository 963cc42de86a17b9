const FALLBACK_IDLE_PERIOD = 50

/** The platform's idle callback, or a short timer where there is none. */
export function requestIdleCallback(callback: IdleRequestCallback, options?: IdleRequestOptions): number {
  if (typeof globalThis.requestIdleCallback === 'function') return globalThis.requestIdleCallback(callback, options)

  const requestedAt = Date.now()
  const timeRemaining = () => Math.max(0, FALLBACK_IDLE_PERIOD - (Date.now() - requestedAt))
  return Number(setTimeout(() => callback({ didTimeout: false, timeRemaining }), 1))
}
