/*
 * Changes the prices and the start of one event in place, and touches it each time so that the
 * change is noticed.
 */
import type { SelectionIds } from './fixtures'
import { hasStarted, type LineEvent, touch } from './lineEvent'
import { runnerIndexOf } from './markets/marketIds'
import { chancesOf, fairPriceOf, keyOf } from './markets/markets'
import { startPeriod } from './play/play'

export function setPrice(event: LineEvent, { market, runner }: SelectionIds, price: number, now: number): void {
  const key = keyOf(event, market)
  const chance = key && chancesOf(event, key)?.[runnerIndexOf(runner)]
  // A chance of 0 still counts as a runner; only a missing one is refused.
  if (!key || chance === undefined) throw new Error(`"${event.name}" has no runner ${runner}`)
  event.setPrices.set(runner, { price, fair: fairPriceOf(event, key, chance) })
  touch(event, now)
}

/** After a change of the score every price is worked out afresh. */
export function reprice(event: LineEvent, now: number): void {
  // This also drops prices set by hand.
  event.setPrices.clear()
  touch(event, now)
}

export function kickOff(event: LineEvent, now: number): void {
  if (event.isOutright) throw new Error('An outright has no kick-off')
  if (hasStarted(event)) return
  startPeriod(event.play)
  // An early start moves the kick-off to now, while one already past stays.
  event.kickoff = Math.min(event.kickoff, now)
  event.clockTime = now
  touch(event, now)
}
