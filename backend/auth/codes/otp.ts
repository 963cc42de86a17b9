/*
 * Sends one-time codes to the logged-in customer's phone or e-mail, and turns a right code into a
 * short-lived grant. Sending and checking meet in the outbox, where a code is found by address and
 * purpose.
 */
import { PhoneCodeMethod } from '@/api/enums/auth'
import type { SendOtpCodeResult, VerifyOtpCodeInput } from '@/api/types/auth/otp'
import { requireCustomer } from '@backend/accounts/customers'
import { giveGrant } from '@backend/auth/grants'
import { redeemSecret, sendCode } from './outbox'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'

const OK = { result: 'OK' }

/**
 * Both sides must build the same envelope, since a code sent under another purpose would not be
 * found.
 */
const envelopeTo = (to: string) => ({ to, purpose: 'one-time code' })

export const otpOperations = {
  doSendOtpCodePhone(_input: unknown, call: Call): SendOtpCodeResult {
    sendCode(call, envelopeTo(requireCustomer(call).data.phone))
    return { ...OK, codeDeliveryMethod: PhoneCodeMethod.SMS }
  },

  doSendOtpCodeEmail(_input: unknown, call: Call) {
    sendCode(call, envelopeTo(requireCustomer(call).data.email))
    return OK
  },

  doVerifyOtpCode({ code, place }: VerifyOtpCodeInput, call: Call) {
    const { phone, email } = requireCustomer(call).data
    // The phone is tried first, and `some` stops at the first match, so a code waiting at the
    // other address stays unspent.
    if (![phone, email].some((to) => redeemSecret(call, envelopeTo(to), code)))
      throw new OperationError('INVALID_OTP_CODE', 'Wrong code')
    // The code itself is not tied to a place; only the grant is.
    giveGrant(call, { code: place })
    return OK
  },
}
