const MAX_DELAY = 60_000
const MAX_JITTER = 0.25

export interface BackoffOptions {
  baseDelay: number
  failuresInRow: number
  random?: () => number
}

/** Doubles from the second failure on, with a random extra so that clients do not all come back at once. */
export function getBackoffDelay({ baseDelay, failuresInRow, random = Math.random }: BackoffOptions): number {
  if (Number.isNaN(failuresInRow) || failuresInRow <= 1 || baseDelay <= 0) return baseDelay
  const capped = Math.min(Math.max(baseDelay, MAX_DELAY), baseDelay * 2 ** (failuresInRow - 1))
  return Math.round(capped * (1 + MAX_JITTER * random()))
}
