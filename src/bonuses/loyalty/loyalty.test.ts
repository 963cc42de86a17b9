/*
 * Tests the loyalty shop and the exchange of points for money against a backend that records what
 * it was sent and can hold, drop, delay or refuse an operation. A typical test loads a store or
 * page first, then sets up a fault or a one-off answer, and presses only after that, so that the
 * disturbance hits the purchase and not the loading. The checks look at both sides: what reached
 * the backend, and which dialog the customer sees.
 */
import { createPinia, setActivePinia } from 'pinia'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { BonusStep } from '@/api/enums/bonuses'
import { doEncashBonus, getEncashBonusData } from '@/api/operations/bonuses/loyalty'
import { getCustomerOffers } from '@/api/operations/bonuses/zeraDuro'
import type { EncashBonusDataResult } from '@/api/types/bonuses/bonuses'
import type { ShopOffersResult } from '@/api/types/bonuses/loyaltyPoints'
import { Deferred } from '@/kernel/async/Deferred'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SHOP_OFFERS } from '@backend/bonuses/loyalty/shop'
import type { Backend } from '@backend/startBackend'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { addSlowPage } from '@testing/routing/addSlowPage'
import { blankPage } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
import { freeBet } from '@testing/slip/slipRecords'
import { useBonusWithdrawalsRoutePage } from './exchange/useBonusWithdrawalsRoutePage'
import { useBonusLoyaltyProgram } from './program/useBonusLoyaltyProgram'
import { useBonusLoyaltyShopDetailsRoutePage } from './shop/useBonusLoyaltyShopDetailsRoutePage'
import { useLoyaltyShopStore } from './shop/useLoyaltyShopStore'

// With spy the real functions stay in place, so calls reach the backend except where a test
// replaces a single answer.
vi.mock('@/api/operations/bonuses/loyalty', { spy: true })
vi.mock('@/api/operations/bonuses/zeraDuro', { spy: true })

/**
 * Imitates a device that sleeps: the clock is a minute ahead afterwards, but no timer has fired.
 */
async function wakeLater() {
  document.dispatchEvent(new Event('pause'))
  // Kept from before the spy; calling Date.now inside the mock would call the mock itself.
  const { now } = Date
  vi.spyOn(Date, 'now').mockImplementation(() => now() + MINUTE_MS)
  onTestFinished(() => void vi.restoreAllMocks())
}

/**
 * Covers the whole queue, so a dialog waiting behind the current one is seen too.
 */
const titles = () => useDialogsStore().queue.map(({ dialog }) => dialog.title)

test.each([
  { offer: SHOP_OFFERS.tooDear, title: 'Not enough points' },
  { offer: SHOP_OFFERS.soldOut, title: 'This offer has gone' },
])('a refused order says "$title", and the next one goes through', async ({ offer, title }) => {
  await setUpPayments()
  const shop = useLoyaltyShopStore()
  // The array is evaluated from left to right, so the titles are read after the order has ended.
  expect([await shop.doCustomerOrder({ orderId: offer.id }), titles()]).toEqual([undefined, [title]])
  // The dialog of the refusal is still open here and must not block the next order.
  expect(await shop.doCustomerOrder({ orderId: SHOP_OFFERS.freeSpins.id })).toBeDefined()
  expect(shop.freespinGameIds).not.toEqual([])
})

test('when the page of a bought box cannot be reached, the success leads there', async () => {
  const { router } = await setUpPayments()
  let isReachable = false
  // A guard that gives false cancels the navigation: the route exists, but cannot be entered until
  // the flag is turned.
  const beforeEnter = () => isReachable
  router.addRoute({ name: RouteName.LOOTBOXES, path: '/lootboxes/:orderId', component: blankPage, beforeEnter })
  const { result: page } = mountKeptAlive(() => useBonusLoyaltyShopDetailsRoutePage(() => `${SHOP_OFFERS.lootbox.id}`))
  await eventually(() => expect(page.isLoading.value).toBe(false))
  await page.buy()
  expect(titles()).toEqual(['It is yours'])

  isReachable = true
  const dialogs = useDialogsStore()
  // Confirming the success dialog tries the navigation again, this time with the route open.
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
  await eventually(() => expect([router.getName(), titles()]).toEqual([RouteName.LOOTBOXES, []]))
  // Route parameters are strings, while the stored location carries a number.
  expect(useLoyaltyShopStore().lootboxLocation?.params.orderId).toBe(Number(router.getParam('orderId')))
})

test('a box whose answer comes after the customer has gone on pulls them nowhere, and is not lost', async () => {
  const { backend, router } = await setUpPayments()
  router.addRoute({ name: RouteName.LOOTBOXES, path: '/lootboxes/:orderId', component: blankPage })
  const { result: page, unmount } = mountKeptAlive(() => useBonusLoyaltyShopDetailsRoutePage(() => '3'))
  await eventually(() => expect(page.isLoading.value).toBe(false))
  // Holding the answer keeps the order under way while the customer leaves. The wait for one held
  // request makes sure that it was sent before the page is unmounted.
  backend.addFault({ operation: 'doRegisterCustomerOrder', hold: true })
  const purchase = page.buy()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  unmount()
  await router.push({ name: RouteName.DEPOSITS })
  backend.release()
  await purchase
  // The success is still told, but on the page that the customer chose.
  expect([router.getName(), titles()]).toEqual([RouteName.DEPOSITS, ['It is yours']])
  // The next start still knows of it.
  setActivePinia(createPinia())
  // A new Pinia starts without state, so a box found here was kept outside the stores.
  expect(useLootboxesStore().closedBoxes).toHaveLength(1)
})

describe('"Play" after a free bet was bought', () => {
  async function buyAndPlay(prepare: (backend: Backend) => unknown) {
    const { backend, router } = await setUpPayments()
    // The two places that "Play" can lead to in these tests.
    for (const name of [RouteName.HOME, RouteName.BONUSES]) {
      router.addRoute({ name, path: `/${name}`, component: blankPage })
    }
    // With an older free bet present, picking just any bet would not be enough to pass.
    backend.grantBonus('Older', { kind: 'free-bets', count: 1, amount: 5 })
    const { result: page } = mountKeptAlive(() =>
      useBonusLoyaltyShopDetailsRoutePage(() => `${SHOP_OFFERS.freeBet.id}`),
    )
    await eventually(() => expect(page.isLoading.value).toBe(false))
    await settled()
    // Comes after the page has loaded, so a fault set here affects only the purchase and what
    // follows it.
    prepare(backend)
    await page.buy()
    const dialogs = useDialogsStore()
    dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
    await eventually(() => expect(titles()).toEqual([]))
    return { backend, router }
  }

  test.each([
    { order: 'was answered', prepare: () => {} },
    {
      order: 'was found later',
      // The order is carried out but its answer is lost, once, so the purchase has to be
      // discovered by looking for it.
      prepare: (it: Backend) => it.addFault({ operation: 'doRegisterCustomerOrder', drop: 'after', times: 1 }),
    },
  ])('has it pay for the next bet, when the order $order', async ({ prepare }) => {
    const { backend, router } = await buyAndPlay(prepare)
    expect(router.getName()).toBe(RouteName.HOME)
    const held = backend.bonusesOf().filter(({ step }) => step === BonusStep.FREEBET)
    // Hands the backend's free bets to the slip's store directly. The tick afterwards lets
    // watchers react before the active bet is read.
    useFreebetStore().updateFreeBets(held.map(({ bonusId, campaignId }) => freeBet(bonusId, { campaignId })))
    await nextTick()
    const bought = held.find(({ campaignName }) => campaignName === 'Shop free bet')
    // Two bets are held, the older and the bought one, and the bought one must be active.
    expect([held.length, useFreebetStore().activeFreeBetId]).toEqual([2, bought?.bonusId])
  })

  // In both rows the bought bet cannot be identified, so there is none to select for a next bet
  // and "Play" leads to the list of bonuses, not to the home page.
  test.each([
    {
      when: 'they cannot be asked for',
      prepare: (it: Backend) => it.addFault({ operation: 'getCustomerBonuses', error: { errorCode: 'BUSY' } }),
    },
    { when: 'it is not listed yet', prepare: (it: Backend) => it.setBonuses({ bonuses: [] }) },
  ])('leads to the bonuses when $when', async ({ prepare }) => {
    const { router } = await buyAndPlay(prepare)
    expect(router.getName()).toBe(RouteName.BONUSES)
  })
})

test('an offer whose price has risen since its page was opened is not bought, and shows the new one', async () => {
  const { backend } = await setUpPayments()
  const { id, name, price } = SHOP_OFFERS.freeSpins
  // Only the first request gets this lower price, the one with which the page opens. The request
  // made by the press reaches the backend and brings the real price.
  vi.mocked(getCustomerOffers).mockResolvedValueOnce({ offers: [{ id, name, price: price - 100 }] })
  const { result: page } = mountKeptAlive(() => useBonusLoyaltyShopDetailsRoutePage(() => `${id}`))
  await eventually(() => expect(page.isLoading.value).toBe(false))
  await page.buy()
  // The first press sends no order but updates the price on the page. The second press is made at
  // the price now shown, and exactly one order goes out.
  expect([backend.inputsOf('doRegisterCustomerOrder'), page.offer.value?.price]).toEqual([[], price])
  await page.buy()
  expect(backend.inputsOf('doRegisterCustomerOrder')).toHaveLength(1)
})

test('an order that was found after its answer was lost does not pass for the next one', async () => {
  const { backend } = await setUpPayments()
  const shop = useLoyaltyShopStore()
  await shop.fetchCustomerOffers()
  // As after a slow answer.
  ServerDate.setServerTime(Date.now() - 8 * SECOND_MS)
  const buy = () => shop.doCustomerOrder({ orderId: SHOP_OFFERS.freeSpins.id })
  // Carried out with its answer lost: this order exists and can be found, so the first purchase
  // counts as made.
  backend.addFault({ operation: 'doRegisterCustomerOrder', times: 1, drop: 'after' })
  expect(await buy()).toBeDefined()
  // Lost before it is carried out: the only order that a search could find now is the first one.
  // Taking that for the second would report a purchase that never happened, so the outcome must be
  // given as unknown.
  backend.addFault({ operation: 'doRegisterCustomerOrder', drop: 'before' })
  expect(await buy()).toBeUndefined()
  expect(useDialogsStore().currentDialog?.dialog.id).toBe('outcome-unknown')
})

test('an order whose price is still being asked for is not paid by the next customer', async () => {
  const { backend } = await setUpPayments()
  const shop = useLoyaltyShopStore()
  await shop.fetchCustomerOffers()
  // Keeps the price request open while one customer logs out and another logs in.
  const answer = new Deferred<ShopOffersResult>()
  vi.mocked(getCustomerOffers).mockReturnValueOnce(answer.promise)
  const order = shop.doCustomerOrder({ orderId: SHOP_OFFERS.freeSpins.id })
  await logOut()
  await logIn(SECOND_CUSTOMER)
  // The price is the known one, so a changed price cannot be what stops the order; the change of
  // customer must be.
  answer.resolve({ offers: [SHOP_OFFERS.freeSpins] })
  expect([await order, backend.inputsOf('doRegisterCustomerOrder')]).toEqual([undefined, []])
})

test('when the present price cannot be read, nothing is bought, and nobody is told that it might have been', async () => {
  const { backend } = await setUpPayments()
  const shop = useLoyaltyShopStore()
  await shop.fetchCustomerOffers()
  // An answer without a list of offers. JSON.parse returns any, which gets the malformed object
  // past the type check.
  vi.mocked(getCustomerOffers).mockResolvedValueOnce(JSON.parse('{}'))
  await shop.doCustomerOrder({ orderId: SHOP_OFFERS.freeSpins.id })
  expect(backend.inputsOf('doRegisterCustomerOrder')).toEqual([])
  // Nothing was sent yet, so the message can say so firmly and need not call the outcome unknown.
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toMatch('nothing has changed')
})

// The rows differ in what moves: the first fires the timers while the clock stays real, the second
// moves the clock while the timers stand still. A limit that relied on only one of them would fail
// a row.
test.each([
  ['a long wait', () => vi.advanceTimersByTimeAsync(MINUTE_MS)],
  ['a sleep, which stops the timers', wakeLater],
])('a purchase whose price comes only after %s does not follow by itself', async (_, wait) => {
  const { backend } = await setUpPayments()
  const shop = useLoyaltyShopStore()
  await shop.fetchCustomerOffers()
  const { result: page } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  await eventually(() => expect(page.status.value).toBe('ready'))
  page.handleInput('1000')

  const price = new Deferred<ShopOffersResult>()
  const rate = new Deferred<EncashBonusDataResult>()
  vi.mocked(getCustomerOffers).mockReturnValueOnce(price.promise)
  vi.mocked(getEncashBonusData).mockReturnValueOnce(rate.promise)
  // Faked only after the loading is done, and limited to timeouts, so that Date stays free for
  // wakeLater to replace.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // Not awaited: the shop order waits for its price and the exchange for its rate, so one wait
  // tests both.
  const presses = [shop.doCustomerOrder({ orderId: SHOP_OFFERS.freeSpins.id }), page.onEncashBonus()]
  await wait()
  vi.useRealTimers()
  // Both answers are valid and unchanged, so only their lateness can stop the purchases.
  price.resolve({ offers: [SHOP_OFFERS.freeSpins] })
  rate.resolve({ min: 1000, oneCoin: 0.01 })
  await Promise.all(presses)
  expect([backend.inputsOf('doRegisterCustomerOrder'), backend.inputsOf('doEncashBonus')]).toEqual([[], []])
  const messages = useDialogsStore().queue.map(({ dialog }) => dialog.confirmMessage)
  // One message for each of the two presses.
  expect(messages).toEqual(Array(2).fill(expect.stringContaining('nothing has changed')))
})

test('offers go with a logout, and one that is still on its way stays out', async () => {
  const { backend } = await setUpPayments()
  const shop = useLoyaltyShopStore()
  await shop.fetchCustomerOffers()
  expect(shop.offers.map(({ name }) => name)).toContain('Free bet of $\u00A010')
  // The delay lets the logout overtake the load, whose late answer must not fill the list again.
  backend.addFault({ operation: 'getCustomerOffers', delay: 100 })
  await Promise.all([shop.fetchCustomerOffers(), logOut()])
  expect(shop.offers).toEqual([])
})

test('when the offers cannot be loaded, the offer’s page returns to the programme, which shows the points', async () => {
  const { backend, router } = await setUpPayments()
  router.addRoute({ name: RouteName.LOYALTY_PROGRAM, path: '/programme', component: blankPage })
  backend.addFault({ operation: 'getCustomerOffers', error: { errorCode: 'BUSY' } })
  mountKeptAlive(() => useBonusLoyaltyShopDetailsRoutePage(() => '1'))
  await eventually(() => expect(router.getName()).toBe(RouteName.LOYALTY_PROGRAM))
  // Points and offers have a status each, so the failed offers leave the points usable.
  const { pointsStatus, shopStatus } = mountKeptAlive(useBonusLoyaltyProgram).result
  await eventually(() => expect([pointsStatus.value, shopStatus.value]).toEqual(['ready', 'failed']))
})

// Decimals are cut off, not rounded: 1234.56 sends 1234. The value 999 is one below the minimum of
// 1000, 12501 is one above the holding, and an empty field counts as 0.
test.each([
  { typed: '1234.56', sent: [{ amount: 1234 }] },
  { typed: '1000', sent: [{ amount: 1000 }] },
  { typed: '999', sent: [] },
  { typed: '12501', sent: [] },
  { typed: '', sent: [] },
])('exchanging "$typed" of 12,500 points sends $sent', async ({ typed, sent }) => {
  const { backend } = await setUpPayments()
  const { result: page } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  await eventually(() => expect(page.status.value).toBe('ready'))
  page.handleInput(typed)
  // Two presses at once, while the valid rows expect one request: the second press is ignored as
  // long as the first is under way.
  await Promise.all([page.onEncashBonus(), page.onEncashBonus()])
  expect(backend.inputsOf('doEncashBonus')).toEqual(sent)
})

test.each([
  { meanwhile: 'nothing', earned: 0, says: 'Added to your balance' },
  { meanwhile: 'points', earned: 5, says: 'We do not know' },
])('an exchange whose answer was lost is told by the points that are left, unless $meanwhile came', async (row) => {
  const { backend } = await setUpPayments()
  const { result: page } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  await eventually(() => expect(page.status.value).toBe('ready'))
  page.handleInput('1000')
  // The exchange is carried out and its answer lost, but held first, so that points can be added
  // before the balance is checked.
  backend.addFault({ operation: 'doEncashBonus', hold: true, drop: 'after', times: 1 })
  const exchange = page.onEncashBonus()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // With nothing earned, the balance is down by exactly the 1000 exchanged, which proves success.
  // With 5 earned it is down by 995, which fits no certain outcome.
  backend.setPoints(backend.pointsOf() + row.earned)
  backend.release()
  await exchange
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toContain(row.says)
})

test.each([
  { held: 640, says: 'Not enough points. Minimum: 1,000 P' },
  { held: 1000, says: undefined },
])('with $held points the exchange says $says', async ({ held, says }) => {
  const { backend } = await setUpPayments()
  backend.setPoints(held)
  const { result: page } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  await eventually(() => expect(page.status.value).toBe('ready'))
  // The hint contains non-breaking spaces, which \s matches too; they become plain spaces for the
  // comparison.
  expect(page.shortageHint.value?.replace(/\s/g, ' ')).toBe(says)
})

test('an exchange that the answer refuses is shown with its reason, not as a success', async () => {
  await setUpPayments()
  const { result: page } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  await eventually(() => expect(page.status.value).toBe('ready'))
  page.handleInput('1000')
  // The request itself succeeds and the refusal is only in its body, so checking for a rejected
  // promise would miss it.
  vi.mocked(doEncashBonus).mockResolvedValueOnce({ result: 'ERROR', msg: 'Closed for today' })
  await page.onEncashBonus()
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe('Closed for today')
})

test.each([
  { change: 'fallen', oneCoin: 0.005, sent: 0, says: 'TOVU_EXCHANGE_RATE_CHANGED' },
  { change: 'risen', oneCoin: 0.02, sent: 1, says: 'TOVU_CREDITED_TO_THE_ACCOUNT' },
])('points whose rate has $change since the page was opened are exchanged: $sent', async ({ oneCoin, sent, says }) => {
  const { backend } = await setUpPayments()
  const { result: page } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  await eventually(() => expect(page.status.value).toBe('ready'))
  page.handleInput('1000')
  // Answers the refresh made by the press, not the loading of the page. The rate at opening lies
  // between those of the two rows.
  vi.mocked(getEncashBonusData).mockResolvedValueOnce({ min: 1000, oneCoin })
  await page.onEncashBonus()
  expect(backend.inputsOf('doEncashBonus')).toHaveLength(sent)
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe(useI18n().$t(says))
})

test('an exchange leaves a customer who is on the way to another page on it, and is told there', async () => {
  const { backend, router } = await setUpPayments()
  // Navigation to this page stays unfinished until arrive is called.
  const arrive = addSlowPage(router)
  const { result: page, unmount } = mountKeptAlive(useBonusWithdrawalsRoutePage)
  // The page is mounted outside the router, so it has to be unmounted by hand once the navigation
  // is over.
  router.afterEach(unmount)
  await eventually(() => expect(page.status.value).toBe('ready'))
  page.handleInput('1000')
  backend.addFault({ operation: 'doEncashBonus', hold: true })
  const exchange = page.onEncashBonus()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // Typing during an exchange must not change the amount in view.
  page.handleInput(9000)
  expect(page.text.value).toBe('1000')
  const leaving = router.push('/slow')
  backend.release()
  await settled()
  // The answer is in, but the navigation is not over, so the dialog is still held back.
  expect(titles()).toEqual([])
  arrive()
  await Promise.all([exchange, leaving])
  // Staying on the slow page shows that the exchange did not go back, which it does when its own
  // page is still open.
  expect([router.getName(), titles()]).toEqual(['slow', [expect.stringContaining('1,000')]])
})
