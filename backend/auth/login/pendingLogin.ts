import { currentCustomer, type Customer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import { type Call, defineSessionState } from '@backend/core/sessions'

export type LoginStep = 'tfaCode' | 'pinCode'

/** A login that has passed the password and waits for a further code. */
export const usePendingLogin = defineSessionState((): { customer?: Customer; step?: LoginStep } => ({}))

export function setPendingLogin(call: Call, customer?: Customer, step?: LoginStep): void {
  Object.assign(usePendingLogin(call), { customer, step })
}

/** The customer whose login stands at this step. */
export function requirePendingCustomer(call: Call, expectedStep: LoginStep): Customer {
  const { customer, step } = usePendingLogin(call)
  if (!customer || step !== expectedStep) throw new OperationError('SESSION', 'Please log in again')
  return customer
}

/** The PIN is also managed by a customer whose login waits for it. */
export function requirePinOwner(call: Call): Customer {
  return currentCustomer(call) ?? requirePendingCustomer(call, 'pinCode')
}
