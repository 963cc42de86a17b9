/*
 * Shuts a customer out for a chosen period or for a planned break of a week, both kept as one
 * start and end. Whether an exclusion holds is decided by comparing its end with the clock, so it
 * runs out without being cleared. The copy in the customer data does not follow by itself:
 * publishExclusion has to be called to bring it up to date, also after beginBreakIfDue.
 */
import { PinCodePlace } from '@/api/enums/auth'
import { PostponeActionType, SelfExclusionTimeUnitType } from '@/api/enums/customer'
import type { FlexibleExclusionInput, SelfExclusion } from '@/api/types/customer/limits'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { requirePinGrant } from '@backend/auth/pin-code/pinCode'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'

const BREAK_TIME = 7 * DAY_MS

const useExclusion = defineCustomerState((): { from?: number; until?: number } => ({}))

/**
 * The end itself is no longer excluded, and a customer without an end never was.
 */
export const isExcluded = (world: World, customer: Customer) => (useExclusion(customer).until ?? 0) > world.now()

export function describeExclusion(world: World, customer: Customer): SelfExclusion {
  return isExcluded(world, customer) ? { isSelfExcluded: true, ...useExclusion(customer) } : { isSelfExcluded: false }
}

/** Keeps the customer data true, also once an exclusion has run out. */
export function publishExclusion(world: World, customer: Customer): void {
  // The end is kept after it has passed, so a finished exclusion still gets through here and is
  // published as false. A customer who never had one is left untouched.
  if (!useExclusion(customer).until) return
  const { isSelfExcluded, until } = describeExclusion(world, customer)
  Object.assign(customer.data, { isSelfExcluded, selfExclusionUntil: until })
}

/** A break is a short exclusion, which support has planned. */
export function beginBreakIfDue(world: World, customer: Customer): void {
  const { postponeActionType: type, postponeActionTimeMs: from } = customer.data
  if (type !== PostponeActionType.COOL_OFF || !from || from > world.now()) return
  // Counted from the planned start, not from now, so a break noticed two days late still ends on
  // time.
  const until = from + BREAK_TIME
  // The plan is cleared only once the break is over. While it runs the plan stays, which lets
  // takeBackAction see that it has begun. An exclusion already in force is not replaced.
  if (until <= world.now()) Object.assign(customer.data, { postponeActionType: null, postponeActionTimeMs: null })
  else if (!isExcluded(world, customer)) Object.assign(useExclusion(customer), { from, until })
}

/**
 * Any unit other than hours is read as calendar months, and setUTCMonth carries over the year:
 * three months from 10 November end on 10 February.
 */
function endOf(now: number, { timeUnitType, timeUnitAmount }: FlexibleExclusionInput): number {
  if (timeUnitType === SelfExclusionTimeUnitType.HOURS) return now + timeUnitAmount * HOUR_MS
  const date = new Date(now)
  return date.setUTCMonth(date.getUTCMonth() + timeUnitAmount)
}

export function exclude(call: Call, period: FlexibleExclusionInput) {
  const customer = requireCustomer(call)
  const until = endOf(call.now(), period)
  // An amount of 0 ends at this very moment and is refused, as are negative, fractional and
  // non-numeric ones.
  if (!Number.isInteger(period.timeUnitAmount) || !(until > call.now())) {
    throw new OperationError('INVALID_PERIOD', 'Please choose a period.')
  }
  requirePinGrant(call, PinCodePlace.SELF_EXCLUSION)

  const exclusion = useExclusion(customer)
  // A running exclusion keeps its original start when it is extended.
  if (!isExcluded(call, customer)) exclusion.from = call.now()
  // The later end wins, so asking for one month while six are running changes nothing.
  exclusion.until = Math.max(exclusion.until ?? 0, until)
  publishExclusion(call, customer)
  return { result: 'OK', selfExclusion: describeExclusion(call, customer) }
}
