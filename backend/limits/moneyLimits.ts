/*
 * Holds the bet and deposit limits of a customer and measures spending against them. Spendings are
 * logged with their time, and standingOf sums those of the current calendar period whenever a
 * figure is needed, so nothing has to be reset when a period ends. Both explainExcess and
 * describeLimits read from it. Saving checks the whole input before it writes, then locks the
 * changed periods for a day.
 */
import { PinCodePlace } from '@/api/enums/auth'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import type { LimitAmounts, LimitPeriod, LimitsResult } from '@/api/types/customer/limits'
import { DAY_MS } from '@/kernel/time/durations'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { writeMoney } from '@backend/accounts/writeMoney'
import { requirePinGrant } from '@backend/auth/pin-code/pinCode'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { markLimit } from './markLimit'

export type MoneyLimitType = ResponsibleGamingLimitType.BET_LIMIT | ResponsibleGamingLimitType.DEPOSIT_LIMIT

const PERIODS = ['daily', 'weekly', 'monthly'] as const
const LOCK_TIME = DAY_MS

/**
 * A period that is missing from the limits and one that holds null both mean no limit. Spendings
 * are kept as whole cents.
 */
const createBook = () => ({
  limits: new Map<LimitPeriod, number | null>(),
  lockedUntil: new Map<LimitPeriod, number>(),
  spendings: [] as { at: number; cents: number }[],
})

const useBooks = defineCustomerState(() => ({
  [ResponsibleGamingLimitType.BET_LIMIT]: createBook(),
  [ResponsibleGamingLimitType.DEPOSIT_LIMIT]: createBook(),
}))

/**
 * Whole cents keep sums exact where fractions would not: 0.1 and 0.2 become 10 and 20, which make
 * 30.
 */
const toCents = (amount: number) => Math.round(amount * 100)

/** The calendar's day, week from Monday, or month, in UTC. */
function spanOf(period: LimitPeriod, now: number): [start: number, end: number] {
  const date = new Date(now)
  const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()]
  // Date.UTC carries a month past December over into January of the next year.
  if (period === 'monthly') return [Date.UTC(year, month), Date.UTC(year, month + 1)]
  const today = Date.UTC(year, month, date.getUTCDate())
  if (period === 'daily') return [today, today + DAY_MS]
  // getUTCDay counts Sunday as 0, so the shift makes Monday 0 and Sunday 6. A Wednesday, 3, gives
  // (3 + 6) % 7 = 2 days back.
  const monday = today - ((date.getUTCDay() + 6) % 7) * DAY_MS
  return [monday, monday + 7 * DAY_MS]
}

function standingOf(world: World, customer: Customer, type: MoneyLimitType, period: LimitPeriod) {
  const { limits, spendings } = useBooks(customer)[type]
  const limit = limits.get(period)
  if (!limit) return undefined
  const [start, endAt] = spanOf(period, world.now())
  // Only the start is compared, because spendings are stamped with the time they are counted and
  // so do not lie ahead of it.
  const spent = spendings.reduce((sum, { at, cents }) => (at >= start ? sum + cents : sum), 0)
  // Lowering a limit below what is already spent would make this negative, so it stops at 0.
  const left = Math.max(0, toCents(limit) - spent) / 100
  // The percentage is the share still left: 30 of 50 gives 60.
  return { limit, left, endAt, percent: Math.round((left / limit) * 100) }
}

/**
 * Logged even when no limit is set, so a limit chosen later already takes in what was spent
 * earlier in the same period.
 */
export function countSpending(world: World, customer: Customer, type: MoneyLimitType, amount: number): void {
  useBooks(customer)[type].spendings.push({ at: world.now(), cents: toCents(amount) })
}

/** Says which limit the amount would break, if any. */
export function explainExcess(world: World, customer: Customer, type: MoneyLimitType, amount: number) {
  const noun = type === ResponsibleGamingLimitType.BET_LIMIT ? 'bet' : 'deposit'
  // Goes from the shortest period to the longest and reports the first one exceeded. An amount
  // equal to what is left is allowed.
  for (const period of PERIODS) {
    const left = standingOf(world, customer, type, period)?.left
    if (left === undefined || toCents(amount) <= toCents(left)) continue
    return `This is more than your ${period} ${noun} limit allows. ${writeMoney(customer, left)} is left.`
  }
  return undefined
}

export function describeLimits(call: Call, type: MoneyLimitType): LimitsResult {
  const customer = requireCustomer(call)
  const limits: LimitsResult['limits'] = { dailyLimit: null, weeklyLimit: null, monthlyLimit: null }
  const limitsUpdatableAt: LimitsResult['limitsUpdatableAt'] = {}
  for (const period of PERIODS) {
    const standing = standingOf(call, customer, type, period)
    limits[`${period}Limit`] = standing?.limit ?? null
    limits[`${period}Left`] = standing?.left
    limits[`${period}Percent`] = standing?.percent
    limits[`${period}EndAt`] = standing?.endAt
    limitsUpdatableAt[`${period}UpdatableAt`] = useBooks(customer)[type].lockedUntil.get(period)
  }
  return { limits, limitsUpdatableAt }
}

/**
 * Expects the amounts from the shortest period to the longest. Null is skipped, so 10, null, 50
 * compares 50 with 10 and passes, while 20, 10 is refused. Equal amounts pass; undefined, NaN and
 * 0 do not.
 */
function assertSound(amounts: readonly unknown[]): void {
  let shorter = 0
  for (const amount of amounts.filter((given) => given !== null)) {
    if (typeof amount !== 'number' || !(amount > 0))
      throw new OperationError('INVALID_LIMIT', 'A limit must be above 0.')
    if (amount < shorter) {
      throw new OperationError('INVALID_LIMIT', 'The limit of a shorter period cannot be above that of a longer one.')
    }
    shorter = amount
  }
}

export function saveLimits(call: Call, type: MoneyLimitType, input: LimitAmounts) {
  const customer = requireCustomer(call)
  const { limits, lockedUntil } = useBooks(customer)[type]
  const amounts = PERIODS.map((period) => input[`${period}Limit`])
  // A period never set reads as null here, so sending null for it is no change and does not lock
  // it.
  const changed = PERIODS.filter((period) => input[`${period}Limit`] !== (limits.get(period) ?? null))

  assertSound(amounts)
  // Only the changed periods are tested, so a locked one may be sent along with its old value.
  // This and the other checks come before the first write, so a refused request leaves the book as
  // it was.
  if (changed.some((period) => (lockedUntil.get(period) ?? 0) > call.now())) {
    throw new OperationError('LIMIT_LOCKED', 'A limit can be changed only once in 24 hours.')
  }
  requirePinGrant(call, PinCodePlace.SELF_EXCLUSION)

  for (const period of changed) {
    limits.set(period, input[`${period}Limit`])
    lockedUntil.set(period, call.now() + LOCK_TIME)
  }
  // The summary stays on as long as at least one period still has a limit.
  markLimit(customer, type, amounts.some(Boolean))
  return { result: 'OK', ...describeLimits(call, type) }
}
