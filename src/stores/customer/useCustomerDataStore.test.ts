/*
 * Checks the customer store against a simulated backend: how records turn into derived values,
 * what a load writes to other stores and to local storage, and which price-change policy stands
 * after saves that overlap, fail or lose their answer. The policy tests steer the outcome by
 * adding and clearing backend faults while a save is in flight, so the order of their steps
 * matters.
 */
import { expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PriceChangePolicy } from '@/api/enums/bets'
import { CustomerConfig } from '@/api/enums/customer'
import type { CustomerData } from '@/api/types/customer/customerData'
import { Deferred } from '@/kernel/async/Deferred'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useCustomerDataStore } from './useCustomerDataStore'

const { ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES, UNDEFINED } = PriceChangePolicy

// Each pair holds a record and the part of the store it must produce. The null record pins the
// defaults that apply before a load.
test.each<[CustomerData | null, object]>([
  [
    null,
    { login: '', email: '', affiliatePartnerStatus: 'NO', showSlipOnFirstAdded: true, isPrivateProfile: undefined },
  ],
  [
    { phone: '+7912亜哀挨6789' },
    {
      phoneDecoded: { suffix: '912***6789' },
      phoneDecodedString: '+912***6789',
      phoneDecodedStringFull: '+7912***6789',
    },
  ],
  [{ phone: '+14165550101' }, { phone: { prefix: '7', suffix: '+14165550101' }, phoneDecodedString: '+14165550101' }],
  [{ email: 'ada@example.com' }, { haveValidEmailValue: true }],
  [{ phone: 'N/A' }, { phone: { suffix: 'N/A' }, phoneDecodedString: '', phoneDecodedStringFull: '' }],
  [{ personalDomainData: { name: 'vip.example.com' } }, { personalLink: 'https://vip.example.com' }],
  [
    { priceChangePolicy: UNDEFINED, standardBetAmount: 0 },
    { priceChangePolicy: DENY_CHANGES, standardBetAmount: null },
  ],
  [{ dataLayer: { pS: 0, rN: null } }, { customerDataLayer: { ps: '0', rn: 'undefined', tpmt: 'undefined' } }],
])('the record %j reads as %j', async (record, derived) => {
  await setUpApp()
  const customer = useCustomerDataStore()
  customer.setCustomerData(record)
  // Spreading the store reads its present values out of their refs, and toMatchObject compares
  // just the fields that the case lists.
  expect({ ...customer }).toMatchObject(derived)
})

test('a loaded record sets the configuration, the odds and bet types and the analytics context', async () => {
  const { backend } = await setUpApp()
  backend.patchCustomerConfig({ IS_ODDS_TYPE_AMERICAN: true, HIDE_BALANCE: true })
  await logIn()

  const customer = useCustomerDataStore()
  expect(customer.customerConfig?.HIDE_BALANCE).toBe(true)
  expect(customer.customerOddTypeConfig).toBe(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
  expect(localStorage.getItem('odd-type')).toBe('IS_ODDS_TYPE_AMERICAN')
  expect(localStorage.getItem('customer:betType')).toBe('SPORT')
  expect(useAnalyticsCommonDataStore()).toMatchObject({
    customerId: '1000001',
    isLoggedIn: true,
    registrationCountryCode: 'CA',
  })
})

// ALLOW_INCREASE appears in no request, so in the last case it can come only from the record that
// was there before the saves.
test.each([
  { refused: [ALLOW_CHANGES], stands: DENY_CHANGES },
  { refused: [DENY_CHANGES], stands: ALLOW_CHANGES },
  { refused: [ALLOW_CHANGES, DENY_CHANGES], stands: ALLOW_INCREASE },
])('of two overlapping policy saves with $refused refused, $stands stands', async ({ refused, stands }) => {
  const { backend } = await setUpApp()
  await logIn()
  const customer = useCustomerDataStore()
  const refuse = (policy: PriceChangePolicy) => {
    // A fault names the operation and not the policy, so the earlier one has to go before the next
    // save is set up.
    backend.clearFaults()
    if (refused.includes(policy))
      backend.addFault({ operation: 'doSavePriceChangePolicyV2', error: { errorCode: 'REFUSED' } })
  }

  refuse(ALLOW_CHANGES)
  const first = customer.savePriceChangePolicy({ priceChangePolicy: ALLOW_CHANGES })
  const second = customer.savePriceChangePolicy({ priceChangePolicy: DENY_CHANGES })
  await first
  // The first save ends while the second is pending, so it restores nothing, even when it was
  // refused. The second choice stays on show.
  expect(customer.priceChangePolicy).toBe(DENY_CHANGES)
  refuse(DENY_CHANGES)
  await second
  // If ALLOW_CHANGES was refused, the second save sets the accepted pair to DENY_CHANGES. If
  // DENY_CHANGES was refused, the pair from the first save stands.
  expect(customer.priceChangePolicy).toBe(stands)
})

// When the answer is lost after the server has acted, reading the record back finds DENY_CHANGES
// and the save counts as done. When it is lost before, the record still holds ALLOW_CHANGES, so
// the save rejects and that policy is shown again.
test.each([
  { lost: 'after', says: undefined, stands: DENY_CHANGES },
  { lost: 'before', says: 'NothingChangedError', stands: ALLOW_CHANGES },
] as const)(
  'a policy whose answer is lost $lost the server has acted leaves $stands',
  async ({ lost, says, stands }) => {
    const { backend } = await setUpApp()
    backend.patchCustomerData({ priceChangePolicy: ALLOW_CHANGES })
    await logIn()
    const customer = useCustomerDataStore()
    backend.addFault({ operation: 'doSavePriceChangePolicyV2', drop: lost })
    const saving = customer.savePriceChangePolicy({ priceChangePolicy: DENY_CHANGES })
    // A rejection is turned into its error name and a success gives undefined, so one comparison
    // serves both cases.
    expect(await saving.catch(({ name }: Error) => name)).toBe(says)
    expect(customer.priceChangePolicy).toBe(stands)
  },
)

test('"Retry" does not bring back a policy that the customer has replaced meanwhile', async () => {
  const { backend } = await setUpApp()
  backend.patchCustomerData({ priceChangePolicy: DENY_CHANGES })
  await logIn()
  const customer = useCustomerDataStore()
  // Stays open until the test resolves it, which plays the customer pressing "Retry" late.
  const notice = new Deferred()
  const showNotice = vi.fn(() => notice.promise)
  useGraphqlClient()?.setConnectionErrorResolver(showNotice)
  backend.addFault({ operation: 'doSavePriceChangePolicyV2', drop: 'before' })
  const first = customer.savePriceChangePolicy({ priceChangePolicy: ALLOW_CHANGES })
  // The second choice must come after the notice is up; otherwise the first save would not yet be
  // waiting for a retry.
  await eventually(() => expect(showNotice).toHaveBeenCalled())
  backend.clearFaults()
  await customer.savePriceChangePolicy({ priceChangePolicy: DENY_CHANGES })
  notice.resolve()
  await first
  expect(customer.priceChangePolicy).toBe(DENY_CHANGES)
  // Looks at the last request sent as well, since a resent ALLOW_CHANGES would change the server
  // even if the screen looked right.
  expect(backend.inputsOf('doSavePriceChangePolicyV2').at(-1)).toMatchObject({ priceChangePolicy: DENY_CHANGES })
})
