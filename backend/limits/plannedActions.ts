/*
 * Records an action planned for a customer's account and takes it back on request. The plan lives
 * in two fields of the customer data, so there is one at a time and a new one replaces it.
 */
import { PostponeActionType } from '@/api/enums/customer'
import { type Customer, requireCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'

/** A break begins by itself. Nothing here deletes an account: the customer only sees that it is planned. */
export function planAction({ data }: Customer, type: PostponeActionType, startsAt: number): void {
  Object.assign(data, { postponeActionType: type, postponeActionTimeMs: startsAt })
}

export function takeBackAction(call: Call) {
  const { data } = requireCustomer(call)
  const { postponeActionType: type, postponeActionTimeMs: startsAt } = data
  if (!type) throw new OperationError('NOTHING_PLANNED', 'Nothing is planned for your account.')
  // The start time matters for breaks alone, and a break without one counts as begun. Other
  // planned actions can be taken back at any time.
  if (type === PostponeActionType.COOL_OFF && (startsAt ?? 0) <= call.now())
    throw new OperationError('BREAK_HAS_BEGUN', 'A break that has begun cannot be taken back.')
  Object.assign(data, { postponeActionType: null, postponeActionTimeMs: null })
  return { result: 'OK' }
}
