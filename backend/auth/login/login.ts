import type { CaptchaType } from '@/api/enums/auth'
import { CustomerConfig } from '@/api/enums/customer'
import type {
  LoginContext,
  LoginFingerprintInput,
  LoginG2svInput,
  LoginInput,
  LoginPinCodeInput,
  LoginPinCodeResult,
  LoginResult,
  LoginSsoInput,
} from '@/api/types/auth/login'
import { type Customer, defineCustomerState, findCustomer } from '@backend/accounts/customers'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { checkCaptcha } from '@backend/auth/captcha/captcha'
import { requirePendingCustomer, setPendingLogin } from './pendingLogin'
import { checkPin, setPin, usePin } from '@backend/auth/pin-code/pinCode'
import { checkTwoFactorCode, setFixedTwoFactorCode } from '@backend/auth/two-factor/twoFactor'

/** What a customer's login asks for besides the password. */
export interface LoginSecrets {
  /** Switches two-factor on, with this as a code that is always right. */
  tfaCode?: string
  /** When set, a login needs the answer to a captcha of this kind. */
  captchaType?: CaptchaType
  /** A biometric login must bring this secret of the phone that enrolled last. */
  biometricToken?: string
  /** The ticket that single sign-on has issued. It is good for one login. */
  ssoLoginTicket?: string
}

export const useLoginSecrets = defineCustomerState((): LoginSecrets => ({}))

/** A `pinCode` becomes the customer's PIN, and is asked for at each login. */
export function setLoginSecrets(customer: Customer, { pinCode, ...secrets }: LoginSecrets & { pinCode?: string }) {
  Object.assign(useLoginSecrets(customer), secrets)
  if (secrets.tfaCode) setFixedTwoFactorCode(customer, secrets.tfaCode)
  if (!pinCode) return
  setPin(customer, pinCode)
  customer.config[CustomerConfig.IS_PIN_CODE_REQUESTED_ON_LOGIN] = true
}

/** Says nothing of whether the account exists. */
export function wrongLogin(username: string): OperationError {
  if (username.includes('@')) return new OperationError('LOGIN_BY_EMAIL_FAILED', 'Wrong e-mail or password')
  if (username.startsWith('+')) return new OperationError('LOGIN_BY_PHONE_FAILED', 'Wrong phone number or password')
  return new OperationError('LOGIN_BY_ACCOUNT_FAILED', 'Wrong account number or password')
}

export function openAccount(call: Call, customer: Customer): LoginResult {
  setPendingLogin(call)
  call.session.customerLogin = customer.login
  return { phoneIdentificationRequired: false, showFortuneWheelWindow: false }
}

function passPinCode(call: Call, customer: Customer): LoginResult {
  const isAsked = usePin(customer).code && customer.config[CustomerConfig.IS_PIN_CODE_REQUESTED_ON_LOGIN]
  if (!isAsked) return openAccount(call, customer)
  setPendingLogin(call, customer, 'pinCode')
  throw new OperationError('PIN_CODE_VERIFICATION_NEEDED', 'Enter your PIN')
}

/** Logs in a customer who has proved the password, unless a two-factor code or the PIN must follow. */
export function passFurtherCodes(call: Call, customer: Customer): LoginResult {
  if (!customer.data.g2svCustomerStatus) return passPinCode(call, customer)
  setPendingLogin(call, customer, 'tfaCode')
  throw new OperationError('G2SV_REQUIRED', 'Enter the code from your authenticator app')
}

/** Every login by name starts afresh, and meets the captcha before anything tells whether the password is right. */
function beginLogin(call: Call, { username, captchaAnswer }: LoginContext & { username: string }) {
  setPendingLogin(call)
  const customer = findCustomer(call, username)
  checkCaptcha(call, customer && useLoginSecrets(customer).captchaType, captchaAnswer)
  return customer
}

export const loginOperations = {
  doLogin(input: LoginInput, call: Call) {
    const customer = beginLogin(call, input)
    if (!customer || customer.password !== input.password) throw wrongLogin(input.username)
    return passFurtherCodes(call, customer)
  },

  doLoginCas(input: LoginSsoInput, call: Call) {
    const customer = beginLogin(call, input)
    if (!customer || !input.ssoLoginTicket || useLoginSecrets(customer).ssoLoginTicket !== input.ssoLoginTicket) {
      throw new OperationError('FAILURE_INVALID_TOKEN', 'The saved login is no longer valid. Enter your password.')
    }
    delete useLoginSecrets(customer).ssoLoginTicket
    return passFurtherCodes(call, customer)
  },

  doLoginFingerprint(input: LoginFingerprintInput, call: Call) {
    const customer = beginLogin(call, input)
    const token = customer && useLoginSecrets(customer).biometricToken
    if (!customer || customer.password !== input.password || !token || token !== input.deviceSecret) {
      throw new OperationError('INVALID_LOGIN_DATA', 'Wrong login or password')
    }
    // The biometric check stands for the two-factor code.
    return passPinCode(call, customer)
  },

  doLoginG2sv({ tfaCode }: LoginG2svInput, call: Call) {
    const customer = requirePendingCustomer(call, 'tfaCode')
    checkTwoFactorCode(call, customer, tfaCode)
    return passPinCode(call, customer)
  },

  doLoginPinCode({ pinCode }: LoginPinCodeInput, call: Call): LoginPinCodeResult {
    const customer = requirePendingCustomer(call, 'pinCode')
    checkPin(call, customer, pinCode)
    openAccount(call, customer)
    return { customerData: { customerLogin: customer.login } }
  },

  logout(_input: unknown, call: Call) {
    setPendingLogin(call)
    delete call.session.customerLogin
    return { result: 'OK' }
  },
}
