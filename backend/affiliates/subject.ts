/*
 * Serves the partner account: activation, figures, registrations and bonus codes. Other than
 * activation, the operations go through requirePartner, which refuses accounts that have moved or
 * are not active. The history is not stored but built on each call from fixed rows dated back from
 * the present, and only the demo customer has one. Codes and the two test switches are kept per
 * customer, while the partner status lives in the customer's own data.
 */
import { AffiliateErrors, AffiliatePartnerStatus, OperationTypeMappingType } from '@/api/enums/referral'
import type { AffiliateOperation } from '@/api/types/gamification/affiliate'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  type Customer,
  customerNamed,
  defineCustomerState,
  requireCustomer,
  useCustomers,
} from '@backend/accounts/customers'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'

/**
 * In seconds, unlike world.now(), because the records here carry their dates in seconds.
 */
const DAY = 86_400
/**
 * Reported to the partner as a figure; no sum here is worked out from it.
 */
const PERCENT = 25
const MAX_CODES = 10

const isDemo = ({ login }: Customer) => login === DEMO_CUSTOMER.login
/**
 * The demo customer's two codes also appear in the list of registrations, so the names have to
 * match those in customersOf.
 */
const usePartner = defineCustomerState((customer) => ({
  isMigrated: false,
  areCodesFrozen: false,
  codes: isDemo(customer) ? ['ADACLUB', 'MATCHDAY'] : [],
}))

function requirePartner(call: Call): Customer {
  const customer = requireCustomer(call)
  // Checked before the status, because a moved account still has the status YES and would
  // otherwise pass.
  if (usePartner(customer).isMigrated)
    throw new OperationError(AffiliateErrors.PROFILE_MIGRATED_ERROR, 'Your partner account has moved.')
  if (customer.data.affiliatePartnerStatus !== AffiliatePartnerStatus.YES)
    throw new OperationError('NOT_A_PARTNER', 'Activate your partner account first.')
  return customer
}

/**
 * A moment in whole seconds. Fractions of a day are allowed: 0.1 is 2.4 hours ago.
 */
const daysAgo = (world: World, days: number) => Math.floor(world.now() / 1000 - days * DAY)

/** `range` is a number of days, or a month as "m03/2025". */
function isInRange(world: World, range: string, seconds: number): boolean {
  // A range that is not a month does not match, which leaves month undefined, and it is then read
  // as a number of days.
  const [, month, year] = /^m(\d\d)\/(\d{4})$/.exec(range) ?? []
  const date = new Date(seconds * 1000)
  // getMonth counts from 0, so "m03/2025" matches when it gives 2. Month and year are taken in the
  // server's time zone.
  if (month) return date.getMonth() + 1 === Number(month) && date.getFullYear() === Number(year)
  // Written as a negation so that it also catches text that is no number: NaN > 0 is false, just
  // as for 0 and negative numbers.
  if (!(Number(range) > 0)) throw new OperationError('INVALID_RANGE', 'There is no such period.')
  // A range of "7" keeps what is newer than seven days; an entry exactly that old is left out.
  return seconds > daysAgo(world, Number(range))
}

/** Only the demo customer has a past as a partner. Both lists are newest first. */
function customersOf(world: World, partner: Customer) {
  // Each row holds the age in days, the code used, if any, and whether the customer has deposited.
  // New rows have to keep the order of age, since nothing sorts them.
  const rows = [
    [0.1, 'ADACLUB', true],
    [2, null, false],
    [5, 'MATCHDAY', true],
    [12, 'ADACLUB', false],
    [24, null, true],
    [45, 'ADACLUB', true],
  ] as const
  // The newest customer gets the highest login, 7000100, and each older one the next number down.
  return (isDemo(partner) ? rows : []).map(([days, bonusCode, hasDeposited], index) => ({
    login: String(7_000_100 - index),
    bonusCode,
    hasDeposited,
    createdAt: daysAgo(world, days),
  }))
}

/**
 * Earnings first go to the pending balance, and a payout moves them to the main balance. The rows
 * run from oldest to newest because each record carries the balances after it, and the list is
 * reversed only once those are worked out.
 */
function operationsOf(world: World, partner: Customer): AffiliateOperation[] {
  const { BetId, PartnerId, SportBonusWithdrawalId, AdminFeeId } = OperationTypeMappingType
  const rows = [
    [44, BetId, 80],
    [26, PartnerId, -80],
    [20, BetId, 64.5],
    [10, SportBonusWithdrawalId, -5],
    [4, AdminFeeId, -2.5],
    [0.2, BetId, 31.25],
  ] as const
  let balance = 0
  let pendingBalance = 0
  return (isDemo(partner) ? rows : [])
    .map(([days, typeId, change]) => {
      // Only a payout reaches the main balance: its -80 becomes a credit of 80. Over all rows the
      // balance ends at 80 and the pending balance at 88.25.
      const credit = typeId === PartnerId ? -change : 0
      balance += credit
      pendingBalance += change
      return {
        date: daysAgo(world, days),
        typeId,
        debit: 0,
        credit,
        pendingDebit: Math.max(-change, 0),
        pendingCredit: Math.max(change, 0),
        balance,
        pendingBalance,
      }
    })
    .reverse()
}

/**
 * Adds up what came in, without taking off fees, withdrawals or payouts. All rows together give 80
 * + 64.5 + 31.25 = 175.75.
 */
const profitOf = (operations: AffiliateOperation[]) =>
  operations.reduce((sum, { pendingCredit }) => sum + (pendingCredit ?? 0), 0)

export const affiliates = defineSubject({
  name: 'affiliates',

  operations: {
    doActivateAffiliateProgram({ termsAccepted }, call) {
      const { data } = requireCustomer(call)
      if (!termsAccepted) throw new OperationError('TERMS_NOT_ACCEPTED', 'Please accept the rules of the programme.')
      // An account that is already active may be activated again without effect. Any other status
      // than NO or YES is refused.
      if (
        data.affiliatePartnerStatus !== AffiliatePartnerStatus.NO &&
        data.affiliatePartnerStatus !== AffiliatePartnerStatus.YES
      )
        throw new OperationError('PARTNER_CLOSED', 'This partner account cannot be activated.')
      data.affiliatePartnerStatus = AffiliatePartnerStatus.YES
      return { result: 'OK' }
    },

    getGeneralStats({ range }, call) {
      const partner = requirePartner(call)
      const all = operationsOf(call, partner)
      const operations = all.filter(({ date }) => isInRange(call, range, date))
      // The balances come from the newest operation of all and do not depend on the range; only
      // profitForPeriod does. For "30" it is 64.5 + 31.25 = 95.75. Without any operations the
      // balances are 0.
      const stats = {
        balance: all[0]?.balance ?? 0,
        pendingBalance: all[0]?.pendingBalance ?? 0,
        percent: PERCENT,
        affiliatedCustomersCount: customersOf(call, partner).length,
        profitForPeriod: profitOf(operations),
        profit: profitOf(all),
      }
      return { operations, stats, totalCount: operations.length }
    },

    // Without isDepositedOnly everybody in the range is listed; with it, only those who have made
    // a deposit.
    getAffiliatedCustomers: ({ range, isDepositedOnly }, call) => ({
      affiliatedCustomers: customersOf(call, requirePartner(call)).filter(
        ({ createdAt, hasDeposited }) => isInRange(call, range, createdAt) && (hasDeposited || !isDepositedOnly),
      ),
    }),

    getBonusCodes(_, call) {
      const partner = requirePartner(call)
      // The id is the place in the list, counted from 1. It stays the same because codes are only
      // added at the end. The query is encoded, since a code may contain characters such as "&".
      const bonusCodes = usePartner(partner).codes.map((bonusCode, index) => ({
        id: index + 1,
        bonusCode,
        link: `${call.origins.first}/?${new URLSearchParams({ wm: partner.login, bcode: bonusCode })}`,
      }))
      return { bonusCodes, maxCount: MAX_CODES }
    },

    doCreateBonusCode({ bonusCode }, call) {
      const { codes, areCodesFrozen } = usePartner(requirePartner(call))
      if (areCodesFrozen) return { result: 'FAILED' }
      // Codes have to be unique among all customers, the partner's own included, because a code
      // has to lead to one partner.
      const taken = useCustomers(call).flatMap((customer) => usePartner(customer).codes)
      if (!/^\S{5,20}$/.test(bonusCode))
        throw new OperationError('INVALID_BONUS_CODE', 'A code has 5 to 20 characters and no spaces.')
      // Case is ignored, so "adaclub" clashes with "ADACLUB", although a code is stored as it was
      // typed.
      if (taken.some((code) => code.toLowerCase() === bonusCode.toLowerCase()))
        throw new OperationError('BONUS_CODE_EXISTS', 'This code is taken. Please choose another.')
      if (codes.length >= MAX_CODES)
        throw new OperationError('BONUS_CODE_LIMIT', `You can have at most ${MAX_CODES} codes.`)
      // This array is the one held in the partner's state, so adding to it is all that is needed
      // to save the code.
      codes.push(bonusCode)
      return { result: 'OK' }
    },
  },

  controls: {
    /** A new code is then answered without an error, but not created. */
    freezePartnerCodes: (world, username?: string) =>
      void (usePartner(customerNamed(world, username)).areCodesFrozen = true),
    // Both fields are set each time, so going from one state to another leaves nothing behind. A
    // closed account cannot be activated again by the customer; only this control reopens it.
    setPartnerAccount(world, state: 'active' | 'migrated' | 'closed', username?: string) {
      const customer = customerNamed(world, username)
      usePartner(customer).isMigrated = state === 'migrated'
      customer.data.affiliatePartnerStatus =
        state === 'closed' ? AffiliatePartnerStatus.CLOSED : AffiliatePartnerStatus.YES
    },
  },

  navigation: {
    PROFILE_NAVIGATION: [
      {
        ...link('profile-partner', 'Partner account', RouteName.AFFILIATE_PROFILE, CommonIconName.COIN),
        under: 'profile-rewards',
      },
    ],
    AFFILIATE_PROGRAM_NAVIGATION: [
      link('partner-registrations', 'Registration history', RouteName.AFFILIATE_REGISTRATIONS, CommonIconName.PEOPLE),
      link('partner-codes', 'Manage bonus codes', RouteName.AFFILIATE_BONUS_CODES, CommonIconName.REDEEM),
      link('partner-operations', 'Operations', RouteName.AFFILIATE_HISTORY_OPERATIONS, CommonIconName.HISTORY),
    ],
  },

  // A function rather than a plain object, because the links need the origins.
  siteConfig: ({ origins }) => ({
    referral: {
      isPartnersEnabled: true,
      linkCdnUrl: `${origins.first}/`,
      affiliateMigrationLink: `${origins.first}/#/affiliate-program`,
    },
  }),
})
