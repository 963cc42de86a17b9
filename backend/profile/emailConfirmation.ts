/*
 * Confirms e-mail addresses by a mailed link or a mailed code. Sending and redeeming build the
 * same envelope of address and purpose, and verifyEmail tries the token first as a link of any
 * customer, then as a code of the current one. A right token ends in acceptContact, which decides
 * whether the address counts at once.
 */
import { PinCodePlace } from '@/api/enums/auth'
import {
  currentCustomer,
  type Customer,
  defineCustomerState,
  findCustomer,
  requireCustomer,
  useCustomers,
} from '@backend/accounts/customers'
import { redeemSecret, sendCode, sendLink } from '@backend/auth/codes/outbox'
import { requirePinGrant } from '@backend/auth/pin-code/pinCode'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { acceptContact } from './contactChanges'

const OK = { result: 'OK' }
const RESEND_PAUSE = 60_000

/**
 * codeSentTo remembers the address under proof, which is not yet the customer's own and is needed
 * again when the code comes back.
 */
const useLetters = defineCustomerState(() => ({ nextLinkAt: 0, codeSentTo: '' }))

const linkEnvelope = ({ login, data }: Customer) => ({ to: data.email, purpose: `e-mail link of account ${login}` })
const codeEnvelope = (customer: Customer) => ({
  to: useLetters(customer).codeSentTo,
  purpose: `e-mail confirmation of account ${customer.login}`,
})

/**
 * False when nobody has the address or when its holder is this same customer.
 */
export const isEmailTaken = (call: Call, customer: Customer, email: string) =>
  (findCustomer(call, email) ?? customer) !== customer

export function mailConfirmationLink(call: Call, customer: Customer): void {
  // Starts the pause but does not check it; resendVerificationEmail does. A first address saved in
  // the profile is therefore mailed without waiting.
  useLetters(customer).nextLinkAt = call.now() + RESEND_PAUSE
  sendLink(call, linkEnvelope(customer), (token) => `/verify-email/${token}`)
}

function mailCode(call: Call, customer: Customer, email: string) {
  // Has to come before codeEnvelope, which reads the address from this state. A code sent to
  // another address replaces it.
  useLetters(customer).codeSentTo = email
  sendCode(call, codeEnvelope(customer))
  return OK
}

export const emailOperations = {
  resendVerificationEmail(_, call) {
    const customer = requireCustomer(call)
    if (call.now() < useLetters(customer).nextLinkAt) {
      throw new OperationError('EMAIL_VERIFICATION_SENT_TOO_OFTEN', 'The e-mail has just been sent')
    }
    mailConfirmationLink(call, customer)
    return OK
  },

  resendVerificationEmailV2: (_, call) => mailCode(call, requireCustomer(call), requireCustomer(call).data.email),

  sendConfirmationCodeEmail({ email }, call) {
    requirePinGrant(call, PinCodePlace.PROFILE_SETTINGS)
    return mailCode(call, requireCustomer(call), email)
  },

  /** Takes a link's token from anybody, and a code from its customer. */
  verifyEmail({ token }, call) {
    // The envelope uses the address the account has now, so a link is looked up under the current
    // address and not the one it was mailed to.
    const owner = useCustomers(call).find((candidate) => redeemSecret(call, linkEnvelope(candidate), token))
    if (owner) return acceptContact(owner, { email: owner.data.email })

    const customer = currentCustomer(call)
    // A guest can redeem a link above but no code, since a code needs the customer whose envelope
    // it was sent with.
    if (!customer || !redeemSecret(call, codeEnvelope(customer), token)) {
      throw new OperationError('INVALID_VERIFICATION_TOKEN', 'This code is not valid')
    }
    // Told only to whoever has read the letter, so that addresses cannot be probed.
    const email = useLetters(customer).codeSentTo
    if (isEmailTaken(call, customer, email)) {
      throw new OperationError('DUPLICATE_EMAIL', 'This address belongs to another account')
    }
    return acceptContact(customer, { email })
  },
} satisfies Handlers
