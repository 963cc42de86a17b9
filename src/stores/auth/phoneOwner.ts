import type { CustomerData } from '@/api/types/customer/customerData'
import { logger } from '@/kernel/logging/logger'
import { type CustomerNames, getPhoneOwner, isOwnerOfPhone, setPhoneOwner } from '@/native/sessions/owner'
import { noteSession } from '@/native/sessions/sessions'

/** What the phone keeps for a customer goes when another appears. Until it has gone, nobody is logged in with it. */
export async function takeOverPhone(customer: CustomerNames): Promise<void> {
  if (!isOwnerOfPhone(customer)) {
    noteSession('foundOther')
    const { dropOthersCredentials, dropOwnersThings } = await import('./dropOwnersThings')
    // What features stored before anybody was known is the newcomer's own, from their visit as a guest.
    await (getPhoneOwner() ? dropOwnersThings() : dropOthersCredentials(customer))
  }
  setPhoneOwner(customer)
}

/** For every way into a session: the server has told whose it is. `enteredName` is the one that was typed. Never fails. */
export async function recogniseCustomer(customer: CustomerData, enteredName?: string | null): Promise<void> {
  const { customerLogin: account, email, phone } = customer
  noteSession('found')
  try {
    await takeOverPhone({ account, others: [email, phone, enteredName] })
  } catch (error) {
    logger.warn("Unable to drop another customer's credentials", error)
  }
}
