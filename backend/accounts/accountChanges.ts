import { randomUUID } from 'node:crypto'
import type { ChangePasswordInput, MarkDeviceUntrustedInput, UpdateCustomerDataInput } from '@/api/types/customer'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { type Customer, defineCustomerState, requireCustomer, useCustomers } from './customers'

const OK = { result: 'OK' }
const RESEND_PAUSE = 60_000

/** The secrets in the links that would be mailed to the customer. Each is good for one use. */
export interface MailedLinks {
  emailToken: string
  untrustedDeviceHash: string
}

export const useMailedLinks = defineCustomerState((): MailedLinks => ({
  emailToken: randomUUID(),
  untrustedDeviceHash: randomUUID(),
}))
const useResending = defineCustomerState(() => ({ allowedAt: 0 }))

function findByLink(world: World, link: keyof MailedLinks, secret: string): Customer {
  const customer = useCustomers(world).find((candidate) => useMailedLinks(candidate)[link] === secret)
  if (!customer) throw new OperationError('INVALID_TOKEN', 'This link is no longer valid')
  return customer
}

function setPassword(customer: Customer, password: string): void {
  if (password === customer.password) throw new OperationError('PASSWORDS_SAME', 'Choose a different password')
  customer.password = password
}

export const accountChangeOperations = {
  // A phone number changes only through its confirmation code, so the one sent here is not read.
  doUpdateCustomerData({ address, city, nickname, subscribe }: UpdateCustomerDataInput, call: Call) {
    const { data } = requireCustomer(call)
    data.address = address ?? data.address
    data.city = city ?? data.city
    data.nickname = nickname ?? data.nickname
    if (subscribe) data.emailSubscription = Number(subscribe)
    return OK
  },

  doChangeCustomerNickname({ nickname }: { nickname: string }, call: Call) {
    requireCustomer(call).data.nickname = nickname
    return OK
  },

  doChangePassword({ oldPassword, newPassword }: ChangePasswordInput, call: Call) {
    const customer = requireCustomer(call)
    if (decodeURIComponent(oldPassword) !== customer.password)
      throw new OperationError('INVALID_PASSWORD', 'The current password is wrong')
    setPassword(customer, decodeURIComponent(newPassword))
    return OK
  },

  resendVerificationEmail(_input: unknown, call: Call) {
    const resending = useResending(requireCustomer(call))
    if (call.now() < resending.allowedAt) {
      throw new OperationError('EMAIL_VERIFICATION_SENT_TOO_OFTEN', 'The e-mail has just been sent')
    }
    resending.allowedAt = call.now() + RESEND_PAUSE
    return OK
  },

  verifyEmail({ token }: { token: string }, call: Call) {
    const customer = findByLink(call, 'emailToken', token)
    customer.data.isEmailConfirmed = true
    useMailedLinks(customer).emailToken = randomUUID()
    return OK
  },

  doMarkDeviceUntrusted({ hash, password }: MarkDeviceUntrustedInput, call: Call) {
    const customer = findByLink(call, 'untrustedDeviceHash', hash)
    // The page marks the device as it opens, and needs the link once more for the new password.
    if (!password) return OK
    setPassword(customer, password)
    useMailedLinks(customer).untrustedDeviceHash = randomUUID()
    return OK
  },
}
