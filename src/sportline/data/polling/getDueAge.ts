const SLACK = 0.1

/**
 * The age from which a load is due for a poll with this period. A poll comes round one period after its last load, to
 * the millisecond, and must not be sent away for another one.
 */
export function getDueAge(period: number): number {
  return period * (1 - SLACK)
}
