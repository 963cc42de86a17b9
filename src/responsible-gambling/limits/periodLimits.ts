import type { LimitAmounts, LimitPeriod, LimitsResult } from '@/api/types/customer/limits'
import { isNumber, isTimestamp } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { LimitName } from '@/responsible-gambling/responsibleGamblingEnums'

export type LimitKind = 'deposit' | 'bet'
export type LimitField = keyof LimitAmounts

export interface PeriodLimit {
  name: LimitName
  field: LimitField
  /** Null is no limit. */
  limit: number | null
  left?: number
  endAt?: number
  /** The server's time before which it cannot be changed. */
  updatableAt?: number
}

/** Shortest first. */
const PERIODS: readonly [LimitName, LimitPeriod][] = [
  [LimitName.DAILY, 'daily'],
  [LimitName.WEEKLY, 'weekly'],
  [LimitName.MONTHLY, 'monthly'],
]

const isLimit = (value: unknown) => value === null || isNumber(value)

/** Throws unless the answer names each period's limit, or says outright that there is none. */
export function readPeriodLimits(answer: LimitsResult | null | undefined): PeriodLimit[] {
  const { limits, limitsUpdatableAt } = readRecord(answer)
  return PERIODS.map(([name, period]) => {
    const field = `${period}Limit` as const
    const { limit, ...details } = readRecord(
      {
        limit: readRecord(limits)[field],
        left: limits[`${period}Left`] ?? undefined,
        endAt: limits[`${period}EndAt`] ?? undefined,
        updatableAt: limitsUpdatableAt?.[`${period}UpdatableAt`] ?? undefined,
      },
      { limit: isLimit, left: optional(isNumber), endAt: optional(isTimestamp), updatableAt: optional(isTimestamp) },
    )
    return { name, field, limit, ...details }
  })
}

/** The server takes all limits at once: those that are not changed go as they stand. */
export function changeLimits(periods: readonly PeriodLimit[], changes: Partial<LimitAmounts>): LimitAmounts {
  const amounts: LimitAmounts = { dailyLimit: null, weeklyLimit: null, monthlyLimit: null }
  for (const { field, limit } of periods) amounts[field] = limit
  return { ...amounts, ...changes }
}

/** A server may put a change off, and answer with the limits that hold until then. */
export function areInForce(changes: Partial<LimitAmounts>, periods: readonly PeriodLimit[]): boolean {
  return periods.every(({ field, limit }) => !(field in changes) || changes[field] === limit)
}

/** The amount that a field's text stands for: `null` for no limit, and `NaN` when it can be read in two ways or in none. */
export function readLimitText(text: string): number | null {
  if (!text) return null
  return /^\d+(\.\d{1,2})?$/.test(text) ? Number(text) : Number.NaN
}

export type AmountFault = 'unclear' | 'zero' | 'above-longer' | 'below-shorter'

/** A clash of two periods is laid at the shorter one's door, unless the customer cannot change that. */
export function findAmountFaults(amounts: LimitAmounts, isLocked: (field: LimitField) => boolean) {
  const faults = new Map<LimitField, AmountFault>()
  let shorter: { field: LimitField; amount: number } | undefined

  for (const [, period] of PERIODS) {
    const field = `${period}Limit` as const
    const amount = amounts[field]
    if (amount === null) continue
    if (!(amount > 0)) {
      faults.set(field, amount === 0 ? 'zero' : 'unclear')
      continue
    }
    if (shorter && shorter.amount > amount) {
      if (isLocked(shorter.field)) faults.set(field, 'below-shorter')
      else faults.set(shorter.field, 'above-longer')
    }
    shorter = { field, amount }
  }
  return faults
}
