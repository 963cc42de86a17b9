/*
 * Checks the affiliate store and its helpers against a simulated backend: month filters, overtaken
 * requests, logout, creation of codes, activation and the partner link. Most tests start from
 * setUp, which logs in a customer with an active partner account.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { AffiliatePartnerStatus } from '@/api/enums/referral'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { logIn } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { dateRangeFilterOptionsList } from './dateRanges'
import { useAffiliateRegistrationsRouteComposable } from './lists/useAffiliateRegistrationsRouteComposable'
import { useAffiliateLink } from './useAffiliateLink'
import { useAffiliateStore } from './useAffiliateStore'

/**
 * The account has to be set before the login, so that the customer data loaded then already shows
 * a partner.
 */
async function setUp() {
  const { backend } = await setUpApp()
  backend.setPartnerAccount('active')
  await logIn()
  return { backend, store: useAffiliateStore() }
}

/**
 * Only the range varies between requests, which is enough for the store to treat them as different
 * questions.
 */
const within = (range: string) => ({ range, isDepositedOnly: false, bonusCode: '' })

test('the months cross the year, newest first', () => {
  // The first five options are spans of days and are cut off. With three months and January 2025,
  // the oldest index is 0 - 3 + 1 = -2, which Date turns into November 2024.
  const months = dateRangeFilterOptionsList(() => 'Month', new Date(2025, 0, 31)).slice(5)
  expect(months.map(({ value }) => value)).toEqual(['m01/2025', 'm12/2024', 'm11/2024'])
  // The label keeps the plain month number, while the value above is padded to two digits.
  expect(months[0]?.label).toBe('Month 1/2025')
})

test('a page that is opened after midnight offers the new month', async () => {
  await setUp()
  // Only Date is faked; real timers must keep running for anything asynchronous.
  vi.useFakeTimers({ toFake: ['Date'] })
  const setup = () => useAffiliateRegistrationsRouteComposable(() => true)
  // Each call mounts a new component, as opening the page would, and index 5 is the newest month.
  const offerOn = (date: Date) => {
    vi.setSystemTime(date)
    return mount(defineComponent({ setup, render: () => null })).vm.dateRangeFilterOptions.at(5)?.value
  }
  expect([offerOn(new Date(2025, 0, 31)), offerOn(new Date(2025, 1, 1))]).toEqual(['m01/2025', 'm02/2025'])
})

test('only the latest range counts, and an older one never shows under it', async () => {
  const { store } = await setUp()
  // This first answer also fills the list of latest customers, which is checked at the end.
  await store.fetchAffiliateCustomers(within('30'))
  const overtaken = store.fetchAffiliateCustomers(within('7'))
  // Read without awaiting: the old rows must be gone as soon as another range is asked for.
  expect(store.affiliatedCustomers).toBeUndefined()

  await Promise.all([overtaken, store.fetchAffiliateCustomers(within('1'))])
  // One row belongs to the last range, so the overtaken answer has not replaced it.
  expect(store.affiliatedCustomers).toHaveLength(1)
  // Still the five from the first load, as later ranges do not touch this list once it is filled.
  expect(store.lastRegisteredAffiliatedCustomers).toHaveLength(5)
})

test('a logout forgets the figures and drops the answers under way', async () => {
  const { store } = await setUp()
  await Promise.all([
    store.getProfileGeneralStats(),
    store.getBonusCodesHandler(),
    store.fetchAffiliateCustomers(within('30')),
  ])
  store.setSelectedOperationsFilter('7')
  // The history request and the logout run side by side, so an answer may arrive after the login
  // has ended.
  await Promise.all([store.getOperationsHistory(), useUserStore().logout()])

  // The filter was set to 7 above and must be back at its default.
  expect(store).toMatchObject({
    stats: undefined,
    bonusCodes: [],
    operationsHistory: undefined,
    affiliatedCustomers: undefined,
    lastRegisteredAffiliatedCustomers: undefined,
    selectedOperationsFilter: '30',
  })
})

test('a code counts as created only when the answer says so', async () => {
  const { backend, store } = await setUp()
  expect(await store.createBonusCode('SUMMER')).toBe(true)

  // From here on the backend does not confirm a new code.
  backend.freezePartnerCodes()
  expect(await store.createBonusCode('WINTER')).toBe(false)
  // The attempted code is kept although it failed, together with the error to show beside it.
  expect(store).toMatchObject({ lastAddedBonusCode: 'WINTER', addBonusCodeError: useI18n().$t('TOVU_TECHNICAL_ERROR') })
})

test('an activation whose answer is lost is found in the customer data', async () => {
  // Uses setUpApp directly, because this customer must not be a partner yet.
  const { backend } = await setUpApp()
  await logIn()
  // The fault hides the answer although the backend has carried out the activation.
  backend.addFault({ operation: 'doActivateAffiliateProgram', status: 503, isHandled: true })
  expect(await useAffiliateStore().doActivation({ termsAccepted: true })).toMatchObject({ status: 'done' })
  expect(useCustomerDataStore().affiliatePartnerStatus).toBe(AffiliatePartnerStatus.YES)
})

test('no partner link is offered without the address that it is made of', async () => {
  const { backend } = await setUp()
  await useSiteConfigStore().updateSiteConfigSettings()
  const { affiliateLink } = useAffiliateLink()
  expect(affiliateLink.value).toMatch(/\?wm=\d+$/)

  // The computed link must follow the new settings without being created again.
  backend.patchSiteConfig({ referral: { linkCdnUrl: '' } })
  await useSiteConfigStore().updateSiteConfigSettings()
  expect(affiliateLink.value).toBe('')
})
