import { DateTime } from './DateTime'
import { ServerDate } from './ServerDate'

export enum DateInputCustomDate {
  None = 'none',
  Now = 'now',
}

export enum DateInputRoundDateTo {
  None = 'none',
  DayStart = 'daystart',
  DayEnd = 'dayend',
}

/** A date input's limit as a timestamp: "now" is the current time, and any other text means no limit. */
function resolveLimit(limit?: number | string): number | undefined {
  if (typeof limit !== 'string') return limit
  return limit === DateInputCustomDate.Now ? ServerDate.now() : undefined
}

export const getMinDate = resolveLimit
export const getMaxDate = resolveLimit

/** Clamps a timestamp, then rounds it within its day as far as the limits allow. A limit of 0 is no limit. */
export function applyLimitationsTo(
  value: number,
  min?: number,
  max?: number,
  roundTo?: `${DateInputRoundDateTo}`,
): number {
  const earliest = min || -Infinity
  const latest = max || Infinity
  const clamped = Math.min(Math.max(value, earliest), latest)
  if (roundTo === DateInputRoundDateTo.DayStart) return Math.max(DateTime.roundToDayStart(clamped), earliest)
  if (roundTo === DateInputRoundDateTo.DayEnd) return Math.min(DateTime.roundToDayEnd(clamped), latest)
  return clamped
}
