/*
 * Logs customers in and out, in one step or several. A password or a single sign-on ticket
 * identifies the customer, after which the two-factor code and then the PIN are asked for if they
 * are set. Each missing code is reported by throwing, with the waiting customer and step
 * remembered in the session, and the next request resumes from there through `checkCode`. Every
 * successful path ends in `openAccount`, which writes the account number to the session.
 */
import type {
  LoginFingerprintInput,
  LoginG2svInput,
  LoginInput,
  LoginPinCodeInput,
  LoginPinCodeResult,
  LoginResult,
  LoginSsoInput,
} from '@/api/types/login'
import { OperationError } from '@backend/core/OperationError'
import { type Call, defineSessionState } from '@backend/core/sessions'
import { type Customer, defineCustomerState, findCustomer } from './customers'

/** What a customer has set up besides the password. */
export interface LoginSecrets {
  /** When set, a login asks for this two-factor code. */
  tfaCode?: string
  /** When set, a login asks for this PIN. */
  pinCode?: string
  /** The ticket that single sign-on has issued. It is good for one login. */
  ssoLoginTicket?: string
}

export const useLoginSecrets = defineCustomerState((): LoginSecrets => ({}))

/** A login that waits for a further code. */
const usePendingLogin = defineSessionState((): { customer?: Customer; step?: 'tfaCode' | 'pinCode' } => ({}))

/**
 * One error for several causes, so the answer does not tell an unknown name from a wrong password.
 */
const wrongLogin = () => new OperationError('INVALID_LOGIN_DATA', 'Wrong login or password')

function openAccount(call: Call, customer: Customer): LoginResult {
  // Clears the waiting step, so a code that was already accepted cannot be sent again to log in.
  Object.assign(usePendingLogin(call), { customer: undefined, step: undefined })
  call.session.customerLogin = customer.login
  return { phoneIdentificationRequired: false, showFortuneWheelWindow: false }
}

function passPinCode(call: Call, customer: Customer): LoginResult {
  if (!useLoginSecrets(customer).pinCode) return openAccount(call, customer)
  // Has to be stored before the throw, as `doLoginPinCode` reads it in the next request.
  Object.assign(usePendingLogin(call), { customer, step: 'pinCode' })
  throw new OperationError('PIN_CODE_VERIFICATION_NEEDED', 'Enter your PIN')
}

function passFurtherCodes(call: Call, customer: Customer): LoginResult {
  // The two-factor code comes before the PIN. A customer with both passes through `doLogin`,
  // `doLoginG2sv` and `doLoginPinCode`, in that order.
  if (!useLoginSecrets(customer).tfaCode) return passPinCode(call, customer)
  Object.assign(usePendingLogin(call), { customer, step: 'tfaCode' })
  throw new OperationError('G2SV_REQUIRED', 'Enter the code from your authenticator app')
}

function checkPassword(call: Call, { username = '', password }: LoginInput): Customer {
  const customer = findCustomer(call, username)
  if (!customer || customer.password !== password) throw wrongLogin()
  return customer
}

function checkCode(call: Call, expectedStep: 'tfaCode' | 'pinCode', code: string): Customer {
  const { customer, step } = usePendingLogin(call)
  // A code is accepted only for the step that is waiting: a PIN sent while the two-factor code is
  // due fails here.
  if (!customer || step !== expectedStep) throw wrongLogin()
  // The waiting login is kept after a wrong code, so the customer can try again.
  if (useLoginSecrets(customer)[step] !== code) throw new OperationError('INVALID_CODE', 'Wrong code')
  return customer
}

export const loginOperations = {
  doLogin: (input: LoginInput, call: Call) => passFurtherCodes(call, checkPassword(call, input)),
  // The biometric check stands for the further codes.
  doLoginFingerprint: (input: LoginFingerprintInput, call: Call) => openAccount(call, checkPassword(call, input)),
  doLoginG2sv: ({ tfaCode }: LoginG2svInput, call: Call) => passPinCode(call, checkCode(call, 'tfaCode', tfaCode)),

  doLoginCas({ username = '', ssoLoginTicket }: LoginSsoInput, call: Call) {
    const customer = findCustomer(call, username)
    // The check for an empty ticket matters: without it, a missing ticket would equal the
    // undefined one of a customer who has none.
    if (!customer || !ssoLoginTicket || useLoginSecrets(customer).ssoLoginTicket !== ssoLoginTicket) throw wrongLogin()
    // Deleted before the further codes, because asking for one throws and would skip a later
    // deletion.
    delete useLoginSecrets(customer).ssoLoginTicket
    return passFurtherCodes(call, customer)
  },

  doLoginPinCode({ pinCode }: LoginPinCodeInput, call: Call): LoginPinCodeResult {
    const customer = checkCode(call, 'pinCode', pinCode)
    openAccount(call, customer)
    return { customerData: { customerLogin: customer.login } }
  },

  logout(_input: unknown, call: Call) {
    // The session itself stays open and belongs to a guest again.
    delete call.session.customerLogin
    return { result: 'OK' }
  },
}
