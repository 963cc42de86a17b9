/*
 * Lets customers change their own account: personal details, nickname and password. Each operation
 * first settles whose record it is, through the session with `requireCustomer` or through the
 * secret of a mailed link with `findByLink`. The record is then changed in place, so later reads
 * see the new values. Both ways of changing a password end in `setPassword`.
 */
import { randomUUID } from 'node:crypto'
import type {
  ChangePasswordInput,
  MarkDeviceUntrustedInput,
  UpdateCustomerDataInput,
} from '@/api/types/customer/customerData'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { RIVAL_NAMES } from '@backend/promotions/rivals'
import { type Customer, defineCustomerState, requireCustomer, useCustomers } from './customers'

const OK = { result: 'OK' }

/** The secrets in the links that would be mailed to the customer. Each is good for one use. */
export interface MailedLinks {
  untrustedDeviceHash: string
}

export const useMailedLinks = defineCustomerState((): MailedLinks => ({
  untrustedDeviceHash: randomUUID(),
}))

function findByLink(world: World, link: keyof MailedLinks, secret: string): Customer {
  // Looking at a candidate also makes its secret if it had none yet.
  const customer = useCustomers(world).find((candidate) => useMailedLinks(candidate)[link] === secret)
  if (!customer) throw new OperationError('INVALID_TOKEN', 'This link is no longer valid')
  return customer
}

/**
 * The caller passes the error code for a repeated password, since the two operations answer it
 * differently.
 */
function setPassword(customer: Customer, password: string, codeOfRepeat: string): void {
  if (password === customer.password) throw new OperationError(codeOfRepeat, 'Choose a different password')
  customer.password = password
}

export const accountChangeOperations = {
  // A phone number changes only through its confirmation code, so the one sent here is not read.
  doUpdateCustomerData({ address, city, nickname, subscribe }: UpdateCustomerDataInput, call: Call) {
    const { data } = requireCustomer(call)
    // `??` keeps the old value only for null or undefined; an empty string overwrites it.
    data.address = address ?? data.address
    data.city = city ?? data.city
    data.nickname = nickname ?? data.nickname
    if (subscribe) data.emailSubscription = Number(subscribe)
    return OK
  },

  doChangeCustomerNickname({ nickname }: { nickname: string }, call: Call) {
    const customer = requireCustomer(call)
    // The customer's own nickname is left out, so changing only its capitals is no clash.
    // Customers without a nickname add nothing.
    const others = useCustomers(call).flatMap((other) => (other === customer ? [] : (other.data.nickname ?? [])))
    if ([...others, ...RIVAL_NAMES].some((taken) => taken.toLowerCase() === nickname.trim().toLowerCase())) {
      throw new OperationError('NICKNAME_ALREADY_EXISTS', 'This nickname is taken. Please choose another.')
    }
    customer.data.nickname = nickname
    return OK
  },

  doChangePassword({ oldPassword, newPassword }: ChangePasswordInput, call: Call) {
    const customer = requireCustomer(call)
    // Both passwords are percent-decoded before use: `a%26b` is compared as `a&b`.
    if (decodeURIComponent(oldPassword) !== customer.password)
      throw new OperationError('INVALID_PASSWORD', 'The current password is wrong', { fieldName: 'oldPassword' })
    setPassword(customer, decodeURIComponent(newPassword), 'PREVIOUS_PASSWORD_USED')
    return OK
  },

  doMarkDeviceUntrusted({ hash, password }: MarkDeviceUntrustedInput, call: Call) {
    const customer = findByLink(call, 'untrustedDeviceHash', hash)
    // The page marks the device as it opens, and needs the link once more for the new password.
    if (!password) return OK
    setPassword(customer, password, 'PASSWORDS_SAME')
    // Replaced only after the password was accepted, so a refused repeat leaves the link usable
    // for another try.
    useMailedLinks(customer).untrustedDeviceHash = randomUUID()
    return OK
  },
}
