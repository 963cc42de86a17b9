/*
 * Keeps one PIN record for each customer and offers the operations to create, check, delete and
 * restore that PIN. Checks from doVerifyPinCode and doDeletePinCode run through checkPin, so they
 * share one count of wrong attempts and one ban. A verified PIN leaves a grant for a place, which
 * requirePinGrant looks for later. Restoring takes two calls: one sends a code or link to the
 * customer's own contact, and the other redeems it in resetPin and clears the PIN, after which
 * doCreatePinCode can set a new one.
 */
import { PhoneCodeMethod, type PinCodePlace, PinCodeState } from '@/api/enums/auth'
import type {
  PinCodeInput,
  PinCodeStatusResult,
  ResetPinCodeInput,
  SendPinResetCodeResult,
  VerifyPinCodeInput,
} from '@/api/types/auth/pinCode'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { redeemSecret, sendCode, sendLink } from '@backend/auth/codes/outbox'
import { giveGrant, hasGrant } from '@backend/auth/grants'
import { requirePinOwner } from '@backend/auth/login/pendingLogin'

export const PIN_WRONG_ATTEMPTS_LIMIT = 3
/**
 * Fifteen minutes in milliseconds, 900,000, to be added to call.now().
 */
const BAN_DURATION = 15 * 60_000
const OK = { result: 'OK' }

interface Pin {
  code?: string
  wasSetOnce: boolean
  /** Restored by a link or a code, and not yet chosen anew. */
  isReset: boolean
  /**
   * Rests at 0, 1 or 2, because the third wrong PIN puts it back to 0 and starts a ban.
   */
  wrongAttempts: number
  /**
   * A moment on the clock of call.now(); 0 means that there was no ban.
   */
  bannedUntil: number
}

export const usePin = defineCustomerState((): Pin => ({
  wasSetOnce: false,
  isReset: false,
  wrongAttempts: 0,
  bannedUntil: 0,
}))

/**
 * Leaves the attempt count and a running ban as they are.
 */
export function setPin(customer: Customer, code: string): void {
  Object.assign(usePin(customer), { code, wasSetOnce: true, isReset: false })
}

/** Throws unless the code is the customer's PIN. Too many wrong ones in a row bring a ban. */
export function checkPin(call: Call, customer: Customer, code: string): void {
  const pin = usePin(customer)
  // Reads bannedUntil when it is called, so a new ban must be stored before the error is built.
  const banned = (errorCode: string) =>
    new OperationError(errorCode, 'Too many wrong PINs', { bannedUntil: pin.bannedUntil })

  // Comes before the comparison, so during a ban even the right PIN is refused and further tries
  // are not counted.
  if (pin.bannedUntil > call.now()) throw banned('PIN_CODE_IS_BANNED')
  // Wrong, wrong, right gives 1, 2, 0, while a third wrong one in a row gives 3 and falls through
  // to the ban.
  pin.wrongAttempts = code === pin.code ? 0 : pin.wrongAttempts + 1
  if (pin.wrongAttempts === 0) return
  if (pin.wrongAttempts < PIN_WRONG_ATTEMPTS_LIMIT) throw new OperationError('WRONG_PIN_CODE', 'Wrong PIN')
  Object.assign(pin, { wrongAttempts: 0, bannedUntil: call.now() + BAN_DURATION })
  throw banned('TOO_MANY_ATTEMPTS')
}

/** Asks a customer who has a PIN for it, unless they have just entered it for this place. */
export function requirePinGrant(call: Call, place: PinCodePlace): void {
  if (usePin(requireCustomer(call)).code && !hasGrant(call, { pin: place }))
    throw new OperationError('PIN_CODE_VERIFICATION_NEEDED', 'Please enter your PIN')
}

/**
 * Sending and redeeming must build the same envelope, or the secret would not be found.
 */
const resetEnvelope = (to: string) => ({ to, purpose: 'PIN reset' })

function resetPin(call: Call, contact: 'email' | 'phone', token: string, refusal: string) {
  const customer = requirePinOwner(call)
  if (!redeemSecret(call, resetEnvelope(customer.data[contact]), token)) throw new OperationError('WRONG_CODE', refusal)
  // Also lifts a ban, but keeps wasSetOnce.
  Object.assign(usePin(customer), { code: undefined, isReset: true, wrongAttempts: 0, bannedUntil: 0 })
  return OK
}

export const pinCodeOperations = {
  getPinCodeStatus(_input: unknown, call: Call): PinCodeStatusResult {
    const { code, wasSetOnce: wasPinCodeSetOnce, isReset, bannedUntil } = usePin(requirePinOwner(call))
    // A ban hides whether a PIN is set, so it is tested first.
    if (bannedUntil > call.now()) return { wasPinCodeSetOnce, status: PinCodeState.BANNED, bannedUntil }
    if (code) return { wasPinCodeSetOnce, status: PinCodeState.SET }
    return { wasPinCodeSetOnce, status: isReset ? PinCodeState.RESET : PinCodeState.INITIAL }
  },

  doCreatePinCode({ code }: PinCodeInput, call: Call) {
    const customer = requirePinOwner(call)
    // An existing PIN has to be deleted or reset before another can be chosen.
    if (usePin(customer).code) throw new OperationError('PIN_CODE_ALREADY_SET', 'You already have a PIN')
    if (!/^\d{6}$/.test(code)) throw new OperationError('INVALID_PARAMETER', 'A PIN has six digits')
    setPin(customer, code)
    return OK
  },

  doDeletePinCode({ code }: PinCodeInput, call: Call) {
    const customer = requireCustomer(call)
    checkPin(call, customer, code)
    delete usePin(customer).code
    return OK
  },

  doVerifyPinCode({ code, place }: VerifyPinCodeInput, call: Call) {
    checkPin(call, requireCustomer(call), code)
    giveGrant(call, { pin: place })
    return OK
  },

  sendRestorePinLinkToPhone(_input: unknown, call: Call): SendPinResetCodeResult {
    // Sends a code to type in, despite the name.
    sendCode(call, resetEnvelope(requirePinOwner(call).data.phone))
    return { ...OK, codeDeliveryMethod: PhoneCodeMethod.SMS }
  },

  sendRestorePinLinkToEmail(_input: unknown, call: Call) {
    sendLink(call, resetEnvelope(requirePinOwner(call).data.email), (token) => `/reset-pin-code/${token}`)
    return OK
  },

  resetPinCodeEmail: ({ token }: ResetPinCodeInput, call: Call) =>
    resetPin(call, 'email', token, 'This link is no longer valid'),
  resetPinCodePhone: ({ token }: ResetPinCodeInput, call: Call) => resetPin(call, 'phone', token, 'Wrong code'),
}
