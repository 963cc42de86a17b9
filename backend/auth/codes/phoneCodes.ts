/*
 * Proves that a customer holds a phone number, by sending a code to it and taking the code back.
 * Each operation builds its envelope through `addressFreeNumber`, so a number held by another
 * account is refused both on sending and on verifying. A right code hands the number to
 * `acceptContact`.
 */
import { PhoneCodeMethod } from '@/api/enums/auth'
import type {
  PhoneNumberInput,
  SendPhoneCodeInput,
  SendPhoneCodeResult,
  VerifyPhoneCodeInput,
  VerifyPhoneCodeResult,
} from '@/api/types/customer/phoneCodes'
import { type Customer, findCustomer, requireCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { acceptContact } from '@backend/profile/contactChanges'
import { type Envelope, redeemSecret, sendCode } from './outbox'

function addressFreeNumber(call: Call, customer: Customer, { prefix, suffix }: PhoneNumberInput): Envelope {
  // Prefix '44' and suffix '7700' give '+447700'.
  const to = `+${prefix}${suffix}`
  // A number that nobody holds falls back to the customer, so it passes just as the customer's own
  // number does.
  if ((findCustomer(call, to) ?? customer) !== customer) {
    throw new OperationError('DUPLICATE_PHONE_NUMBER', 'This number belongs to another account')
  }
  // The login in the purpose keeps codes apart when two accounts ask for the same free number:
  // neither can redeem the other's.
  return { to, purpose: `phone confirmation of account ${customer.login}` }
}

export const phoneCodeOperations = {
  sendPhoneVerificationCode({ phone }: SendPhoneCodeInput, call: Call): SendPhoneCodeResult {
    sendCode(call, addressFreeNumber(call, requireCustomer(call), phone))
    return { phoneCodeMethod: PhoneCodeMethod.SMS, codeDeliveryMethod: PhoneCodeMethod.SMS }
  },

  sendPhoneConfirmationCode(_input: unknown, call: Call) {
    const customer = requireCustomer(call)
    // The plus is taken off because `addressFreeNumber` puts one back: '+447700' becomes '447700'
    // and then '+447700' again.
    sendCode(call, addressFreeNumber(call, customer, { prefix: '', suffix: customer.data.phone.replace('+', '') }))
    return { result: 'OK' }
  },

  verifyPhoneCode({ phone, code }: VerifyPhoneCodeInput, call: Call): VerifyPhoneCodeResult {
    const customer = requireCustomer(call)
    // Checked again here, because another account may have taken the number since the code was
    // sent.
    const envelope = addressFreeNumber(call, customer, phone)
    if (!redeemSecret(call, envelope, code)) throw new OperationError('WRONG_CODE', 'Wrong code')
    return acceptContact(customer, { phone: envelope.to })
  },
}
