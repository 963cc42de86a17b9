/*
 * Runs the coin deposit store, the stored bonus choice and the deposit details page against a test
 * backend that can hold or fail requests and receive coins. The first tests call the stores
 * directly, the later ones mount the page and check its text. Most page tests start from
 * openTestcoin(), whose pay() drives the chain from arriving coins to a new balance and on to new
 * limits. Since much of this happens asynchronously, the tests wait with eventually() for
 * something to appear and with settled() before checking that something stayed as it was.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { setDepositLimits } from '@/api/operations/customer/limits'
import type { LimitAmounts } from '@/api/types/customer/limits'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import PaymentsDepositsDetailsRoutePage from '@/payments/deposits/details/PaymentsDepositsDetailsRoutePage.vue'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { CRYPTO_BONUS_SELECTION_KEY } from '@/stores/storage/customerKeys'
import { CAMPAIGNS } from '@backend/bonuses/campaigns'
import { logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import { useCryptoBonusSelectionStorage } from './useCryptoBonusSelectionStorage'
import { useCryptoPaymentStore } from './useCryptoPaymentStore'
// The page loads it on demand, which takes long on a busy machine.
import './PaymentsCrypto.vue'

test('the failure of an older request leaves the newer address', async () => {
  const { backend } = await setUpPayments()
  const store = useCryptoPaymentStore()
  // The fault is held, so the older request stays open until release() and fails only then. It
  // applies once, which leaves the newer request unharmed.
  backend.addFault({ operation: 'getCryptoNetworkInfo', error: { errorCode: 'BROKEN' }, hold: true, times: 1 })
  const older = store.selectPaymentMethod('deptestcoin')
  // The older request must have taken the fault before the newer one starts, or the newer one
  // could be the one that fails.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const newer = store.selectPaymentMethod('depplaytoken')
  backend.release()
  await Promise.all([older, newer])
  expect(store.current?.id).toBe('depplaytoken')
  expect(store.hasError).toBe(false)
})

test('a bonus that is chosen while another coin loads stays with that coin', async () => {
  await setUpPayments()
  const store = useCryptoPaymentStore()
  await store.selectPaymentMethod('deptestcoin')
  const loading = store.selectPaymentMethod('depplaytoken')
  // The first coin has loaded by now, yet its address is already hidden while the next one is on
  // its way.
  expect(store.current).toBeUndefined()
  // The store notes the coin as soon as it is asked for, so this bonus change repeats the request
  // for depplaytoken and not for deptestcoin.
  await Promise.all([loading, store.onDepositBonusChange('101')])
  expect(store.current?.id).toBe('depplaytoken')
})

// An age of exactly 300,000 ms is still kept and one millisecond more is not. The campaign id '7'
// is a string and fails the type guard, and a lifetime of 0 minutes turns the storage off.
test.each([
  { minutes: 5, age: 5 * MINUTE_MS, campaignId: 7, isKept: true },
  { minutes: 5, age: 5 * MINUTE_MS + 1, campaignId: 7, isKept: false },
  { minutes: 5, age: 0, campaignId: '7', isKept: false },
  { minutes: 0, age: 0, campaignId: 7, isKept: false },
])('a stored bonus $campaignId, $age ms old, is kept for $minutes minutes: $isKept', async (row) => {
  await setUpPayments({ payments: { cryptoBonusSelectionTtl: row.minutes } })
  const now = Date.now()
  // The clock stands still, or the time that passes between writing and reading would push the
  // first row over its limit.
  vi.spyOn(Date, 'now').mockReturnValue(now)
  const stored = { campaignId: row.campaignId, bonusCode: 'X', timestamp: now - row.age }
  useLocalStorageManager().setItem(CRYPTO_BONUS_SELECTION_KEY, JSON.stringify(stored))
  expect(useCryptoBonusSelectionStorage().restoreSelection()).toEqual(row.isKept ? stored : null)
})

test('a stored bonus that is no longer on offer keeps nobody from the address', async () => {
  await setUpPayments({ payments: { cryptoBonusSelectionTtl: 5 } })
  // No bonus is selected in the stores, so the code of this record is what the first request
  // sends. The refusal makes the store drop the choice and ask again without a code.
  useCryptoBonusSelectionStorage().saveSelection(7, 'USED')
  const store = useCryptoPaymentStore()
  await store.selectPaymentMethod('deptestcoin')
  expect(store.current?.address).toContain('not-real-tst')
  // The stored record has to go as well, or the next visit would send the same code again.
  expect(useCryptoBonusSelectionStorage().restoreSelection()).toBeNull()
})

test('the bonus of a card ends without the one that was chosen for coins', async () => {
  await setUpPayments({ payments: { cryptoBonusSelectionTtl: 5 } })
  const { saveSelection, restoreSelection } = useCryptoBonusSelectionStorage()
  saveSelection(7, 'COINS')
  // Ends the choice of one campaign and tells which one is still stored for coins.
  const keptAfter = (campaignId: number) => {
    useBonusStore().setBonusSelection(campaignId)
    useDepositStore().dropBonusChoice()
    return restoreSelection()?.campaignId
  }
  // The order matters: ending campaign 8 leaves the stored 7 alone, while ending 7 removes it,
  // after which there would be nothing left to compare.
  expect([keptAfter(8), keptAfter(7)]).toEqual([7, undefined])
})

/**
 * Periods that a test does not name are sent as null, which means no limit for them.
 */
const setLimits = (limits: Partial<LimitAmounts>) =>
  setDepositLimits(useGraphqlClient(), {
    options: { dailyLimit: null, weeklyLimit: null, monthlyLimit: null, ...limits },
  })

/**
 * Opens the page of the test coin and waits for its address. Limits are set before the page is
 * mounted, so they are in force from its first load.
 */
async function openTestcoin(limits?: Partial<LimitAmounts>) {
  const { backend, router } = await setUpPayments()
  if (limits) await setLimits(limits)
  await useDepositStore().loadDepositSystemInfo('deptestcoin')
  await router.push('/deposits/deptestcoin')
  const page = mount(PaymentsDepositsDetailsRoutePage)
  await eventually(() => expect(page.text()).toContain('not-real-tst'))
  const address = useCryptoPaymentStore().current?.address ?? ''
  return {
    backend,
    page,
    // The address was read when the page opened, so paying works even while the page hides it.
    // Loading the balance afterwards is what makes the page ask for its limits again.
    async pay(amount: number) {
      backend.payCryptoAddress(address, amount)
      await useCustomerBalanceUpdateStore().loadData(true)
    },
  }
}

test('a coin asks for no more than the deposit limit leaves, and gives no address once that is too little', async () => {
  const { page, pay } = await openTestcoin({ dailyLimit: 85, monthlyLimit: 500 })
  useBonusStore().setBonusSelection(CAMPAIGNS.casinoWelcome.campaignId)
  // The daily limit of 85 is tighter than the monthly 500 and becomes the maximum. The bonus needs
  // 30, more than the coin's minimum of 20, so the hint appears.
  await eventually(() => expect(page.text()).toMatch(/Send from \D*20 to \D*85 .*bonus needs .*30.*not-real-tst/))

  // The three payments leave 60, 40 and then 20 of the 85. That equals the coin's minimum, so a
  // single amount is named, and the bonus at 30 is out of reach. The fourth payment leaves 0 and
  // the address goes.
  await pay(25)
  await pay(20)
  await pay(20)
  await eventually(() => expect(page.text()).toMatch(/Send \D*20 .*cannot get the bonus now.*30.*not-real-tst/))
  await pay(20)
  await eventually(() => expect(page.text()).toContain('Nothing is left of your deposit limit'))
  expect(page.text()).not.toContain('not-real-tst')
  page.unmount()
})

test('a limit from another phone counts once coins arrive, and one that cannot be asked gives another try and no address', async () => {
  const { backend, page, pay } = await openTestcoin()
  // The customer has no limit yet, so the limits are not asked for and the fault does not show
  // during the first payment.
  backend.addFault({ operation: 'getDepositLimits', error: { errorCode: 'BROKEN' } })
  await pay(20)
  await settled()
  expect(page.text()).toContain('not-real-tst')

  // This goes straight to the backend, as if from another device. The page learns of it when the
  // next payment changes the balance and the customer data is loaded again.
  await setLimits({ monthlyLimit: 500 })
  await pay(20)
  await eventually(() => expect(page.text()).toContain('Try again'))
  expect(page.text()).not.toContain('not-real-tst')
  backend.clearFaults()
  await page
    .findAll('button')
    .find((button) => button.text() === 'Try again')
    ?.trigger('click')
  // Both payments of 20 count, also the one made before the limit was set: 500 less 40 leaves 460.
  await eventually(() => expect(page.text()).toMatch(/to \D*460 .*not-real-tst/))
  page.unmount()
})

// Coins worth 25 are below the 30 that casinoWelcome needs, so that choice stays, while
// sportWelcome is used up by them.
test.each([
  { campaign: CAMPAIGNS.sportWelcome, isUsed: true },
  { campaign: CAMPAIGNS.casinoWelcome, isUsed: false },
])('of coins worth 25, the choice of "$campaign.name" ends: $isUsed', async ({ campaign, isUsed }) => {
  const { page, pay } = await openTestcoin()
  useBonusStore().setBonusSelection(campaign.campaignId)
  // Or Back would ask for a campaign that is no longer on offer.
  useDepositStore().setPreselectedCampaignId(String(campaign.campaignId))
  // Without an argument the store takes the code of the bonus selected above and asks for the
  // address again.
  await useCryptoPaymentStore().onDepositBonusChange()
  await eventually(() => expect(page.text()).toContain(campaign.name))

  await pay(25)
  await settled()
  expect(page.text().includes(campaign.name)).toBe(!isUsed)
  expect(useBonusStore().selectedBonus).toBe(isUsed ? 0 : campaign.campaignId)
  expect(useDepositStore().preselectedCampaignId).toBe(isUsed ? null : String(campaign.campaignId))
  page.unmount()
})

const SPORTS = CAMPAIGNS.sportWelcome.campaignId
const CASINO = CAMPAIGNS.casinoWelcome.campaignId

// Looking at the coin's page gives the card its own choice back on leaving. A choice made by hand
// there holds for the card too, and after a logout the card's earlier choice must not return.
test.each([
  { visit: 'a look at it', coin: NO_BONUS_ID, card: CASINO, left: CASINO },
  { visit: 'a look at it', coin: SPORTS, card: NO_BONUS_ID, left: NO_BONUS_ID },
  {
    visit: 'another choice there',
    coin: NO_BONUS_ID,
    card: CASINO,
    act: () => useBonusStore().setBonusSelection(SPORTS),
    left: SPORTS,
  },
  { visit: 'a logout there', coin: NO_BONUS_ID, card: CASINO, act: logOut, left: NO_BONUS_ID },
])('a coin has the choice $coin, a card $card: $visit leaves the card $left', async ({ coin, card, act, left }) => {
  const { page } = await openTestcoin()
  const bonuses = useBonusStore()
  bonuses.setBonusSelection(coin)
  // Gives the page time to store the coin's choice before it is unmounted.
  await settled()
  page.unmount()

  bonuses.setBonusSelection(card)
  const nextPage = mount(PaymentsDepositsDetailsRoutePage)
  // The new page replaces the card's choice with the one stored for the coin.
  await eventually(() => expect(bonuses.selectedBonus).toBe(coin))
  // The restoring has to be over before the next step, or a choice made by hand would be taken for
  // part of it.
  await settled()
  await act?.()
  await settled()
  nextPage.unmount()
  expect(bonuses.selectedBonus).toBe(left)
})
