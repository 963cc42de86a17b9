/*
 * Keeps each customer's two-factor state and offers the operations that set it up, check codes
 * against it and switch it off. Setup takes two calls: getAuthenticatorUri issues a secret, and
 * enableCustomerMode accepts that same secret with a current code, then hands out backup codes.
 * Whether it is on stands in the customer's g2svCustomerStatus, apart from the secret and codes
 * kept here, so both must change together. Switching off and renewing the backup codes both pass
 * through checkTwoFactorCode first.
 */
import { randomInt } from 'node:crypto'
import type {
  AuthenticatorUriResult,
  DisableTwoFactorResult,
  EnableTwoFactorInput,
  QRCodeResult,
  ReservedKeysResult,
  TwoFactorCodeInput,
} from '@/api/types/auth/twoFactor'
import { type Customer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { World } from '@backend/core/world'
import { CODE_PERIOD_MS, createSecret, getCodeAt } from './oneTimePassword'

const RESERVED_CODE_COUNT = 6

interface TwoFactor {
  /** The secret last issued. It cannot change while two-factor is on. */
  secret?: string
  /** Lets a seeded account in without an authenticator app. */
  fixedCode?: string
  /** Each with whether it can still be used. */
  reservedCodes: Map<string, boolean>
  /** The operator does not let the customer switch it off. */
  isCompulsory?: boolean
}

const useTwoFactor = defineCustomerState((): TwoFactor => ({ reservedCodes: new Map() }))

const wrongCode = () => new OperationError('WRONG_CODE', 'Wrong code. Check it and try again.')

/** The neighbouring periods count too, since a phone's clock is never exact. */
function isCurrentCode(world: World, secret: string | undefined, code: string): boolean {
  // At 60,000 ms the codes of periods 1, 2 and 3 all pass. Without a secret the answer is no,
  // before any code is computed.
  return !!secret && [-1, 0, 1].some((shift) => getCodeAt(secret, world.now() + shift * CODE_PERIOD_MS) === code)
}

function issueReservedCodes(customer: Customer): ReservedKeysResult {
  // The upper bound is exclusive, so each code has eight digits and no leading zero, and its
  // number and its text form agree.
  const codes = Array.from({ length: RESERVED_CODE_COUNT }, () => randomInt(10_000_000, 100_000_000))
  // The whole map is replaced, so codes issued earlier stop working at once. The keys are text
  // because customers send codes as text.
  useTwoFactor(customer).reservedCodes = new Map(codes.map((code) => [String(code), true]))
  return { disposableKeys: codes }
}

/** Switches two-factor on with a code that is always right. */
export function setFixedTwoFactorCode(customer: Customer, code: string): void {
  useTwoFactor(customer).fixedCode = code
  customer.data.g2svCustomerStatus = true
}

/** Refuses a wrong code. A reserved code is used up. */
export function checkTwoFactorCode(world: World, customer: Customer, code: string): void {
  const { secret, fixedCode, reservedCodes } = useTwoFactor(customer)
  // Three outcomes matter here: true is right, false is a backup code already used, and undefined
  // is a code that matches nothing.
  const isRight = code === fixedCode || isCurrentCode(world, secret, code) || reservedCodes.get(code)
  // While two-factor is off, even a matching code is refused as wrong.
  if (!customer.data.g2svCustomerStatus || isRight === undefined) throw wrongCode()
  if (!isRight) throw new OperationError('WRONG_CODE', 'This backup code has been used. Take another one.')
  // A used code stays in the map as false rather than being deleted; that is how a second try gets
  // its own message.
  if (reservedCodes.has(code)) reservedCodes.set(code, false)
}

function refuseWhenOn(customer: Customer) {
  // Both setup steps call this, which keeps the secret from being replaced while two-factor is on.
  if (customer.data.g2svCustomerStatus)
    throw new OperationError('ILLEGAL_STATE', 'Two-factor authentication is already on')
}

export const twoFactor = defineSubject({
  name: 'twoFactor',

  siteConfig: { login: { g2svInactiveInterval: 120 } },

  operations: {
    getAuthenticatorUri(_input: unknown, call): AuthenticatorUriResult {
      const customer = requireCustomer(call)
      refuseWhenOn(customer)
      // Asking again replaces the secret, so one from an earlier answer can no longer be used to
      // switch two-factor on.
      const secret = (useTwoFactor(customer).secret = createSecret())
      const account = encodeURIComponent(customer.data.email || customer.data.phone)
      return { secret, authenticatorUri: `otpauth://totp/Mirk:${account}?secret=${secret}&issuer=Mirk` }
    },

    /** The phone layout draws no QR code, so none is made. */
    getAuthenticatorUriQRCode(_input: unknown, call): QRCodeResult {
      requireCustomer(call)
      return { qrCode: null }
    },

    enableCustomerMode({ secret, code }: EnableTwoFactorInput, call) {
      const customer = requireCustomer(call)
      refuseWhenOn(customer)
      // The secret must be the one last issued, and the code shows that the app has it. If none
      // was issued and none is sent, the two are equal, but isCurrentCode still says no.
      if (secret !== useTwoFactor(customer).secret || !isCurrentCode(call, secret, code)) throw wrongCode()
      customer.data.g2svCustomerStatus = true
      return issueReservedCodes(customer)
    },

    disableCustomerMode({ code }: TwoFactorCodeInput, call): DisableTwoFactorResult {
      const customer = requireCustomer(call)
      // The code comes first: a wrong one throws even where switching off would be refused.
      checkTwoFactorCode(call, customer, code)
      if (useTwoFactor(customer).isCompulsory) return { result: false }
      // isCompulsory is left as it is. With the secret gone, the next setup has to begin with
      // getAuthenticatorUri again.
      Object.assign(useTwoFactor(customer), { secret: undefined, fixedCode: undefined, reservedCodes: new Map() })
      customer.data.g2svCustomerStatus = false
      return { result: true }
    },

    resetDisposableKeys({ code }: TwoFactorCodeInput, call) {
      const customer = requireCustomer(call)
      // This must run before new codes are issued, since a backup code is also accepted here and
      // has to be found in the old map.
      checkTwoFactorCode(call, customer, code)
      return issueReservedCodes(customer)
    },
  },

  controls: {
    refuseToDisableTwoFactor(world, username?: string) {
      useTwoFactor(customerNamed(world, username)).isCompulsory = true
    },
    /** What the customer's authenticator app shows now. */
    authenticatorCode(world, username?: string) {
      const { secret, fixedCode } = useTwoFactor(customerNamed(world, username))
      if (!secret && !fixedCode) throw new Error('The customer has not been given a two-factor secret')
      // A fixed code goes before one computed from the secret, and checkTwoFactorCode accepts
      // either.
      return fixedCode ?? getCodeAt(secret ?? '', world.now())
    },
  },
})
