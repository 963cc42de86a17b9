/*
 * Runs the lootbox store against the test backend, from the request for an order to the prize,
 * error or absent step. The shared setup logs a customer in, gives orders 1 and 2 a box each, and
 * counts the calls that open a box. Faults on that call make answers late, refused or damaged. The
 * later tests follow the list of closed boxes and what a logout clears.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doRegisterCustomerOrder } from '@/api/operations/bonuses/zeraDuro'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { takeAnnouncedType, useLootboxesBusSubscriptions } from '@/gamification/lootboxes/announcedLootbox'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { dropStoredByFeatures } from '@/stores/auth/dropOwnersThings'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { SHOP_OFFERS } from '@backend/bonuses/loyalty/shop'
import type { Fault } from '@backend/core/faults'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useLootboxesStore } from './useLootboxesStore'

async function setUp() {
  const { backend } = await setUpApp()
  // Short, so that an order whose box is not ready is asked for again after 20 ms without slowing
  // the tests.
  backend.patchSiteConfig({ bonusGames: { retryDelay: 20 } })
  await useSiteConfigStore().updateSiteConfigSettings()
  await logIn()
  for (const orderId of [1, 2]) backend.addLootbox(orderId)
  return { backend, store: useLootboxesStore(), opened: () => backend.inputsOf('doOpenLootbox').length }
}

test('only the order that is looked at opens its box, and a late answer does not show for the next', async () => {
  const { backend, store, opened } = await setUp()
  backend.chooseLootboxPrizes(['BONUS', 'EMPTY'])
  // The visit ends while the order is still being requested, so the store stops before it asks for
  // the prize, and the count stays 0.
  const unseen = store.openLootbox('1')
  store.leave()
  await unseen
  expect(opened()).toBe(0)

  // The answer for order 1 is held until the customer has moved on to order 2. It then belongs to
  // a cancelled visit and must leave the state alone.
  backend.addFault({ operation: 'doOpenLootbox', hold: true, times: 1 })
  const late = store.openLootbox('1')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  store.leave()
  const next = store.openLootbox('2')
  backend.release()
  await Promise.all([late, next])
  expect(store).toMatchObject({ step: 'PRIZE', type: 'SILVER', data: { rewardType: 'EMPTY' } })
})

test('a second press opens nothing, and a later visit finds the same prize', async () => {
  const { backend, store, opened } = await setUp()
  backend.chooseLootboxPrizes(['LOYALTY_POINTS', 'EMPTY'])
  const points = backend.pointsOf()
  // The first call sets isOpening before it waits for anything, so the second returns at once.
  await Promise.all([store.openLootbox('1'), store.openLootbox('1')])
  expect([opened(), store.data?.rewardType]).toEqual([1, 'LOYALTY_POINTS'])

  store.leave()
  await store.openLootbox('1')
  // The points have grown by 1500 and not by 3000: the second visit repeats the prize without
  // paying it again.
  expect([store.data?.rewardType, backend.pointsOf() - points]).toEqual(['LOYALTY_POINTS', 1500])
})

// ABSENT is reached without an error code. "abc" gets there without a request, since Number("abc")
// is NaN and no safe integer.
test.each<{ name: string; orderId?: string; fault?: Fault; step: string; errorCode: string | null }>([
  { name: 'an unknown order', orderId: '404', step: 'ABSENT', errorCode: null },
  { name: 'an address that is no order', orderId: 'abc', step: 'ABSENT', errorCode: null },
  { name: 'a refusal', fault: { error: { errorCode: 'BUSY' } }, step: 'ERROR', errorCode: 'BUSY' },
  { name: 'a damaged answer', fault: { body: '{}', isHandled: true }, step: 'ERROR', errorCode: 'UNEXPECTED_ERROR' },
])('$name ends on the step $step', async ({ orderId = '1', fault, step, errorCode }) => {
  const { backend, store } = await setUp()
  if (fault) backend.addFault({ operation: 'doOpenLootbox', ...fault })
  await store.openLootbox(orderId)
  expect(store).toMatchObject({ step, errorCode, data: null, isOpening: false })
})

test('a box that was bought here stays in view until its prize has been seen', async () => {
  const { backend, store } = await setUp()
  store.keepBox(1)
  backend.addFault({ operation: 'doOpenLootbox', error: { errorCode: 'BUSY' }, times: 1 })
  // The first visit meets the fault and ends on BUSY, which does not count as seeing the prize.
  // Orders 2 and 404 do end, but take just their own ids off the list. The last visit to order 1
  // shows its prize and clears it.
  for (const [orderId, closed] of [
    ['1', [1]],
    ['2', [1]],
    ['404', [1]],
    ['1', []],
  ] as const) {
    await store.openLootbox(orderId)
    store.leave()
    expect(store.closedBoxes).toEqual(closed)
  }

  // The next visit shows the same prize, and may be left before that.
  void store.openLootbox('1')
  store.leave()
  expect(store.closedBoxes).toEqual([])
})

test('a box that is not ready can be asked for again, also where the site does not do so by itself', async () => {
  const { backend, store } = await setUp()
  // With a delay of 0 no retry timer is set, and an order without a box id ends on the error
  // "not-ready".
  backend.patchSiteConfig({ bonusGames: { retryDelay: 0 } })
  await useSiteConfigStore().updateSiteConfigSettings()
  const options = { orderId: SHOP_OFFERS.lootbox.id }
  const order = await doRegisterCustomerOrder(useGraphqlClient(), { options })

  await store.openLootbox(String(order.orderId))
  expect(store).toMatchObject({ step: 'ERROR', errorCode: 'not-ready', isOpening: false })
  // Accepted because the failed attempt has set isOpening back to false.
  await store.openLootbox(String(order.orderId))
  expect(store.step).toBe('PRIZE')
})

test('a logout forgets the prize, and the type of a box that has not been opened yet', async () => {
  const { store } = await setUp()
  useEventsBus().initialize()
  useLootboxesBusSubscriptions()
  const announce = () => useEventsBus().emit(BusEvent.LOOTBOX_ORDER_REGISTERED, { type: 'GOLD' })
  announce()
  expect([takeAnnouncedType(), takeAnnouncedType()]).toEqual(['GOLD', null])

  // Announced again and not taken, so that the null expected at the end can come from nothing but
  // the logout.
  announce()
  await store.openLootbox('1')
  expect(store.data).not.toBeNull()
  await logOut()
  store.leave()
  expect([store.data, store.type, store.step, takeAnnouncedType()]).toEqual([null, null, 'LOADING', null])
})

test('a closed box waits through a logout, and for nobody else', async () => {
  const { store } = await setUp()
  store.keepBox(2)
  // The owner finds the box again after a logout. The second customer finds none, and after that
  // visit the box is gone for the owner as well.
  for (const [customer, closed] of [
    [DEMO_CUSTOMER, [2]],
    [SECOND_CUSTOMER, []],
    [DEMO_CUSTOMER, []],
  ] as const) {
    await logOut()
    dropStoredByFeatures()
    // The store watches the login state synchronously, so its list is empty right after the
    // logout, whatever is still stored.
    expect(store.closedBoxes).toEqual([])
    await logIn(customer)
    expect(store.closedBoxes).toEqual(closed)
  }
})
