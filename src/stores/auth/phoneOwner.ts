import type { CustomerData } from '@/api/types/customer/customerData'
import { logger } from '@/kernel/logging/logger'
import { getSessionOrigin } from '@/native/sessions/loginsUnderWay'
import {
  type CustomerNames,
  getOwner,
  isOwnerOfPhone,
  isSessionLeft,
  noteNewcomer,
  noteOpenSession,
  noteOwner,
} from '@/native/sessions/sessionEvents'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

/** Another tab has let somebody else in, and this one, which has yet to hear of it, shows the customer before them. */
export function isShownCustomerReplaced(): boolean {
  const { login } = useCustomerDataStore()
  return getOwner() !== '' && !!login && !isOwnerOfPhone({ account: login })
}

/** The session in use was left, or is somebody else's: nothing of the customer on the screen may be sent in it. */
export const isShownCustomerOut = () => isSessionLeft(getSessionOrigin()) || isShownCustomerReplaced()

/** What the phone keeps for a customer goes when another appears. Until it has gone, no session is renewed with it. */
export async function takeOverPhone(customer: CustomerNames): Promise<void> {
  const origin = getSessionOrigin()
  if (!isOwnerOfPhone(customer)) {
    const isOwnerKnown = getOwner() !== ''
    noteNewcomer(origin)
    const { dropOwnersThings } = await import('./dropOwnersThings')
    await dropOwnersThings(customer, isOwnerKnown)
  }
  noteOwner(origin, customer)
}

/** For every way into a session: the server has told whose it is. `enteredName` is the one that was typed. Never fails. */
export async function recogniseCustomer(customer: CustomerData, enteredName?: string | null): Promise<void> {
  const { customerLogin: account, email, phone } = customer
  noteOpenSession(getSessionOrigin())
  try {
    await takeOverPhone({ account, others: [email, phone, enteredName] })
  } catch (error) {
    logger.warn("Unable to drop another customer's credentials", error)
  }
}
