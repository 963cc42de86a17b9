/*
 * Decides whether a proven phone number or e-mail address takes effect at once or waits for a
 * further verification. acceptContact either writes it to the customer or queues it, and
 * applyWaitingContacts later writes the queue.
 */
import { randomUUID } from 'node:crypto'
import { ContactChangeStatus, ProfileVerificationStrategy } from '@/api/enums/verification'
import { type Customer, defineCustomerState } from '@backend/accounts/customers'

type Contact = { phone: string } | { email: string }

interface ContactChanges {
  /** When set, a new contact counts only once it has been verified in this way. */
  strategy?: ProfileVerificationStrategy
  waiting: Contact[]
}

export const useContactChanges = defineCustomerState((): ContactChanges => ({ waiting: [] }))

function apply({ data }: Customer, contact: Contact): void {
  Object.assign(data, contact, 'phone' in contact ? { isPhoneConfirmed: true } : { isEmailConfirmed: true })
}

/** The answer to a right code. */
export function acceptContact(customer: Customer, contact: Contact) {
  const { strategy, waiting } = useContactChanges(customer)
  // Confirming a contact that is already on file changes nothing but its flag, so it skips the
  // extra verification.
  const isOnFile = 'phone' in contact ? contact.phone === customer.data.phone : contact.email === customer.data.email
  if (!strategy || isOnFile) {
    apply(customer, contact)
    return { result: 'OK', status: 'OK' }
  }
  waiting.push(contact)
  const sumsubToken = strategy === ProfileVerificationStrategy.SUMSUB ? { token: randomUUID() } : null
  return { result: 'OK', status: ContactChangeStatus.NEEDS_VERIFICATION, strategy, sumsubToken }
}

export function applyWaitingContacts(customer: Customer): void {
  // Taking everything out with splice keeps a later verdict from applying it again. Of two queued
  // phone numbers, the later one wins.
  for (const contact of useContactChanges(customer).waiting.splice(0)) apply(customer, contact)
}
