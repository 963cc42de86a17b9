/*
 * Holds the customers of a world and finds the one that a request or a control is about. The list
 * starts with two demo customers and grows through `addCustomer`. A session stores only an account
 * number, which `currentCustomer` resolves through `findCustomer` on each call, and
 * `requireCustomer` turns a missing customer into an error. Other modules attach their own data to
 * a customer with `defineCustomerState`, keyed by the record object, so records are changed in
 * place and not replaced.
 */
import { CustomerRegistrationType } from '@/api/enums/auth'
import { PriceChangePolicy } from '@/api/enums/bets'
import { CustomerConfig, ResponsibleGamingLimitType } from '@/api/enums/customer'
import { CustomerHistoryFilterType } from '@/api/enums/history'
import { AffiliatePartnerStatus } from '@/api/enums/referral'
import type { BalanceResult } from '@/api/types/finance/balance'
import type { CustomerData, NotificationConsents, ProfileData } from '@/api/types/customer/customerData'
import { CustomerBetType } from '@/vocabulary/customerBetType'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import type { CustomerConfigValues } from './customerConfig'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from './demoCustomers'

/**
 * Only the password is required; `createCustomer` supplies the rest.
 */
export interface NewCustomer {
  password: string
  email?: string
  phone?: string
  fullName?: string
  currency?: string
  /**
   * Becomes the opening balance directly, without passing through the ledger, so no balance event
   * is published for it.
   */
  balance?: number
}

/** The parts named after an operation go out with it as they stand, so a subject shows a field by writing it there. */
export interface Customer {
  /** The account number. */
  readonly login: string
  password: string
  /** The record of `getUserData`. */
  data: CustomerData & { email: string; phone: string }
  /** The record of `getUserProfileBonus`. */
  profile: ProfileData & { waitingBetsAmount: number }
  /** The record of `getBalance`. Change `balance` through the ledger only. */
  wallet: BalanceResult
  /**
   * Holds just the settings that were changed. `describeConfig` adds the defaults when the record
   * is read.
   */
  config: CustomerConfigValues
  consents: NotificationConsents
  /** Offset from UTC in minutes. */
  timeZone?: number
}

function createCustomer(world: World, login: string, details: NewCustomer): Customer {
  // An omitted e-mail address or phone number becomes an empty string, which also leaves it
  // unconfirmed, while one that is given counts as confirmed at once. The first name is the text
  // before the first space: "Ada Lindqvist" gives "Ada".
  const { password, email = '', phone = '', fullName = '', currency = 'USD', balance = 0 } = details
  return {
    login,
    password,
    data: {
      email,
      phone,
      fullName,
      firstName: fullName.split(' ')[0],
      publicId: `player-${login}`,
      phoneCountryIsoCode: 'CA',
      language: 'en',
      country: 'CA',
      countryName: 'Canada',
      city: 'Toronto',
      address: '12 Harbour Street',
      registrationType: CustomerRegistrationType.FULL,
      isRegistrationFinish: true,
      isCountryConfirmed: true,
      isEmailConfirmed: Boolean(email),
      isPhoneConfirmed: Boolean(phone),
      showVerification: true,
      personalDomainData: { name: `p${login}.mirk.example` },
      isCCUseAllowed: true,
      g2svFeatureStatus: true,
      g2svCustomerStatus: false,
      unreadMessagesCount: 0,
      emailSubscription: 0,
      priceChangePolicy: PriceChangePolicy.ALLOW_INCREASE,
      totalHandicapPriceChangePolicy: PriceChangePolicy.DENY_CHANGES,
      useStandardBet: false,
      sameStakeForSingleByDefault: false,
      showSlipOnFirstAdded: true,
      fastBets: { enabled: true, values: [5, 10, 25], minValue: 1, maxValue: 10_000, showMax: true },
      customerBetType: CustomerBetType.SPORT,
      affiliatePartnerStatus: AffiliatePartnerStatus.NO,
      isVip: false,
      vipStatus: 0,
      ident: { canGamble: true },
      historyFilterOptions: [
        { order: 1, title: 'Last 24 hours', dateType: CustomerHistoryFilterType.HOUR, dateRange: 24, isDefault: false },
        { order: 2, title: 'Last 7 days', dateType: CustomerHistoryFilterType.DAY, dateRange: 7, isDefault: true },
        { order: 3, title: 'Last month', dateType: CustomerHistoryFilterType.MONTH, dateRange: 1, isDefault: false },
        { order: 4, title: 'Last year', dateType: CustomerHistoryFilterType.MONTH, dateRange: 12, isDefault: false },
      ],
      customSettings: [],
      responsibleGamingLimits: Object.values(ResponsibleGamingLimitType).map((type) => ({ type, isSet: false })),
      shortComments: [],
    },
    profile: { waitingBetsAmount: 0, bonusAmount: 0, bonusTermsAccepted: false, unreadOperatorMessagesCount: 0 },
    wallet: { balance, currency, lastModifiedAt: world.now(), cbcBalance: 0, depositMetrics: [] },
    config: {},
    consents: { pushNotification: false, email: true, sms: false, telephone: false, siteNotification: true },
  }
}

/**
 * `addCustomer` derives account numbers from the length of this list, so the demo logins must stay
 * consecutive and nobody may be removed from it.
 */
export const useCustomers = defineState((world) =>
  [DEMO_CUSTOMER, SECOND_CUSTOMER].map((details) => createCustomer(world, details.login, details)),
)

export function addCustomer(world: World, details: NewCustomer): Customer {
  const customers = useCustomers(world)
  // Counts on from the first demo customer: with two customers in the list, 1000001 + 2 gives
  // 1000003. The length has to be read before the push.
  const customer = createCustomer(world, String(Number(DEMO_CUSTOMER.login) + customers.length), details)
  // Unlike the demo customers, a new one has yet to meet the bet builder.
  customer.config[CustomerConfig.IS_BETBUILDER_ONBOARDING_SHOWN] = false
  customers.push(customer)
  return customer
}

/**
 * Makes differently written numbers comparable: "+1 (416) 555-0101" becomes "14165550101".
 */
const withoutPhoneMarks = (text: string) => text.replace(/[\s()+-]/g, '')

/** By account number, e-mail address or phone number. */
export function findCustomer(world: World, username: string): Customer | undefined {
  // Trimmed and in lower case, so an e-mail address matches however it was capitalised.
  const name = username.trim().toLowerCase()
  const phone = withoutPhoneMarks(name)
  // Without this, a blank name would match the first customer who has no phone number or e-mail
  // address, as both are stored as empty strings.
  if (!phone) return undefined
  return useCustomers(world).find(
    ({ login, data }) => login === name || data.email.toLowerCase() === name || withoutPhoneMarks(data.phone) === phone,
  )
}

/** For controls, which act on the demo customer unless they are told another. */
export function customerNamed(world: World, username = DEMO_CUSTOMER.login): Customer {
  const customer = findCustomer(world, username)
  // A plain `Error`, unlike the `OperationError` that operations raise: a control was given a name
  // that does not exist.
  if (!customer) throw new Error(`There is no customer "${username}"`)
  return customer
}

export function currentCustomer(call: Call): Customer | undefined {
  // A guest has no login in the session, and the empty string makes `findCustomer` return
  // undefined.
  return findCustomer(call, call.session.customerLogin ?? '')
}

/** The customer who is logged in. A guest gets the error that the client reads as an expired session. */
export function requireCustomer(call: Call): Customer {
  const customer = currentCustomer(call)
  if (!customer) throw new OperationError('ACCESS_DENIED', 'Please log in')
  return customer
}

/** Declares state that each customer has, made on first use. */
export function defineCustomerState<State>(create: (customer: Customer) => State): (customer: Customer) => State {
  // Keyed by the customer object itself, so each customer has separate state, and the state can be
  // collected together with its customer.
  const states = new WeakMap<Customer, State>()
  return (customer) => {
    const state = states.get(customer) ?? create(customer)
    // Storing it again on later calls changes nothing. On the first call it makes every later
    // caller share the same object, so changes made to it last.
    states.set(customer, state)
    return state
  }
}
