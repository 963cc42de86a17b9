/*
 * Gathers the account operations, and the controls that set up and inspect accounts, into one
 * subject. Operations act on the customer of the calling session and fail with `ACCESS_DENIED` for
 * a guest, whereas controls name the customer by username and need no session. Both work on the
 * same live records, so what a control patches shows up in the next operation that reads it.
 * Balances go through the ledger and single settings through `saveConfigValue`, because those two
 * keep rules that a plain assignment would miss.
 */
import type { BalanceResult } from '@/api/types/finance/balance'
import type {
  CustomerConfigEntries,
  CustomerConfigInput,
  CustomerData,
  NotificationConsents,
  PriceChangePolicies,
  UserDataResult,
} from '@/api/types/customer/customerData'
import { defineSubject } from '@backend/core/defineSubject'
import { type Call, openSession, SESSION_COOKIE, useSessions } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import type { OriginName } from '@backend/core/world'
import { accountChangeOperations, useMailedLinks } from './accountChanges'
import { type CustomerConfigValues, describeConfig, saveConfigValue } from './customerConfig'
import { addCustomer, customerNamed, type NewCustomer, requireCustomer } from './customers'
import { setBalance } from './ledger'

const OK = { result: 'OK' }

export function getUserData(_input: unknown, call: Call): UserDataResult {
  const { login, data, wallet, config } = requireCustomer(call)
  // Some settings go out twice, in `customerConfig` and as fields of their own, both taken from
  // this one result. `data` is spread last, so a field written there, for instance with
  // `patchCustomerData`, overrides the one of the same name above it.
  const customerConfig: CustomerConfigEntries = describeConfig(config)
  return {
    customerData: {
      customerLogin: login,
      balance: wallet.balance,
      currency: wallet.currency,
      customerConfig,
      isHiddenBalance: customerConfig.isHiddenBalance?.value,
      createPinCodeModalCounter: customerConfig.createPinCodeModalCounter?.value,
      isPinCodeRequestedOnLogin: customerConfig.isPinCodeRequestedOnLogin?.value,
      isVideoVerificationOnboardingShown: customerConfig.isVideoVerificationOnboardingShown?.value,
      ...data,
    },
  }
}

export const accounts = defineSubject({
  name: 'accounts',

  operations: {
    ...accountChangeOperations,

    getUserData,
    getUserDataPhone: getUserData,
    getUserProfileBonus: (_, call) => ({ ...OK, profileData: requireCustomer(call).profile }),
    // The wallet goes out with its `lastModifiedAt`, the stamp that the ledger raises with each
    // change of balance.
    getBalance: (_, call) => requireCustomer(call).wallet,
    doAppsFlyerQualifiedDepositsReported(_, call) {
      requireCustomer(call).data.isAppsFlyerDepositQualified = false
      return OK
    },

    doAddLoginDevice(_, call) {
      // Called only for its error when nobody is logged in; nothing is stored.
      requireCustomer(call)
      return OK
    },
    doModifyTimeZone({ timeZone }: { timeZone: number }, call) {
      requireCustomer(call).timeZone = timeZone
      return OK
    },
    setAdditionalPropsUser({ config, value }: CustomerConfigInput, call) {
      // The setting arrives wrapped in an object, hence `value.value`.
      saveConfigValue(requireCustomer(call).config, config, value.value)
      return OK
    },
    doSavePriceChangePolicyV2(policies: PriceChangePolicies, call) {
      // The policies land in `data`, so `getUserData` shows them without further work.
      Object.assign(requireCustomer(call).data, policies)
      return OK
    },
    getConsents: (_, call) => ({ consents: requireCustomer(call).consents }),
    doUpdateNotificationConsents(consents: NotificationConsents, call) {
      // Merges: a consent that is not sent keeps its old value.
      Object.assign(requireCustomer(call).consents, consents)
      return OK
    },
  },

  // Where a control takes a username and gets none, it acts on the demo customer.
  controls: {
    /** Answers with the new account number. */
    addCustomer: (world, details: NewCustomer) => addCustomer(world, details).login,
    // Sets the figure outright, without the rounding and the overdraft check of `changeBalance`,
    // but still raises the stamp and publishes the change.
    setBalance: (world, balance: number, username?: string) =>
      setBalance(world, customerNamed(world, username), balance),
    balanceOf: (world, username?: string) => customerNamed(world, username).wallet.balance,
    // The merge is shallow, so a nested object such as `fastBets` has to be passed whole. `void`
    // keeps the customer's record out of the answer.
    patchCustomerData: (world, fields: CustomerData, username?: string) =>
      void Object.assign(customerNamed(world, username).data, fields),
    // Written as given, without the pairing that `saveConfigValue` does. To switch the odds type,
    // pass both of its keys.
    patchCustomerConfig: (world, values: CustomerConfigValues, username?: string) =>
      void Object.assign(customerNamed(world, username).config, values),
    /** Everything but the main balance, which goes through `setBalance`. */
    patchWallet: (world, fields: Partial<Omit<BalanceResult, 'balance' | 'lastModifiedAt'>>, username?: string) =>
      void Object.assign(customerNamed(world, username).wallet, fields),
    // A copy, which does not follow later changes: once a link has been used for a new password,
    // ask again for the next secret.
    mailedLinks: (world, username?: string) => ({ ...useMailedLinks(customerNamed(world, username)) }),
    /** Sends a subscription's event to the customer's sockets. */
    publish: (world, method: string, payload: object, username?: string) =>
      publish(world, customerNamed(world, username), method, payload),

    /** Logs a customer in without the form, and answers with the cookie of that session. */
    createSession(world, username?: string, origin: OriginName = 'first') {
      const cookie = { name: SESSION_COOKIE, value: crypto.randomUUID() }
      // `openSession` takes the cookie in its `name=value` form. Setting the login directly skips
      // the password, the two-factor code and the PIN.
      openSession(world, origin, `${cookie.name}=${cookie.value}`).customerLogin = customerNamed(world, username).login
      return cookie
    },
    /** Ends the customer's sessions. With a reason the sockets are told; without one the sessions just expire. */
    closeSessions(world, closeReason?: 'OTHER' | 'DUPLICATE_BIND_LOCK', username?: string) {
      const customer = customerNamed(world, username)
      // The notice goes out while the sessions still carry the customer's login.
      if (closeReason) publish(world, customer, 'onCustomerSessionClosed', { closeReason })
      for (const session of useSessions(world).values()) {
        // Only the login is removed and the session remains, so its next call that needs a
        // customer gets `ACCESS_DENIED`.
        if (session.customerLogin === customer.login) delete session.customerLogin
      }
    },
  },

  siteConfig: {
    webSockets: { isEnabled: true, isBalanceEnabled: true },
  },
})
