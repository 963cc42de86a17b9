/*
 * Checks the loyalty store against the casino backend: the arithmetic of the progress, the updates
 * over the socket, and the change from a customer to a guest and on to the next customer. Answers
 * are held back and released at chosen moments, to show that a late one neither undoes newer
 * points nor reaches somebody else. Each test makes its own setup, in which the first customer
 * stands at 250 points.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { CASINO_LOYALTY_PROGRAM_LEVEL_KEY } from './cachedProgress'
import { useCasinoLoyaltyStore } from './useCasinoLoyaltyStore'

const STATUS = 'getCasinoLoyaltyStatus'

// 250.29 points lie between levels at 100 and 500, which gives (250.29 - 100) * 100 / 400 = 37.57.
// The last level is measured from nothing, so 30,000 points against 25,000 give 120.
test.each([
  { points: 50, progress: 50, statuses: 'process lock lock lock lock', text: /^50\.00 \/ 100\D*$/ },
  { points: 250.29, progress: 37.57, statuses: 'success process lock lock lock', text: /^250\.29 \/ 500\D*$/ },
  { points: 30_000, progress: 120, statuses: 'success success success success success', text: / \/ 0\.00\D*$/ },
])('$points points are $progress % of the way', async ({ points, progress, statuses, text }) => {
  const { backend } = await setUpCasino({ isLoggedIn: true })
  // Only the difference to the 250 points at the start is added, which for 50 is -200.
  backend.addCasinoPoints(points - 250)
  backend.patchSiteConfig({ bonuses: { isLoyaltyPointsDecimalEnabled: true } })
  await useSiteConfigStore().updateSiteConfigSettings()
  const store = useCasinoLoyaltyStore()
  await store.fetchCasinoLoyaltyStatus()

  expect(store.progressProperties.progress).toBeCloseTo(progress)
  expect(store.levelSettingsWithStatus.map(({ status }) => status).join(' ')).toBe(statuses)
  expect(store.secondaryText).toMatch(text)
})

test('points come over the socket without a request, and a new level shows its modal', async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  await startSubscriptions()
  const store = useCasinoLoyaltyStore()
  await store.fetchCasinoLoyaltyStatus()
  // Without a subscription on the socket, the points added next would reach nobody.
  await eventually(() => expect(backend.sockets()[0]?.subscriptions).toHaveLength(1))
  const requestsBefore = backend.inputsOf(STATUS).length

  backend.addCasinoPoints(50)
  await eventually(() => expect(store.currentPoints).toBe(300))
  expect([store.currentLevelData?.name, backend.inputsOf(STATUS).length]).toEqual(['Ember', requestsBefore])

  const late = await hold(STATUS, () => store.fetchCasinoLoyaltyStatus())
  backend.addCasinoPoints(50)
  await eventually(() => expect(store.currentPoints).toBe(350))
  backend.release()
  await late.result
  // The request began before the points rose, and its late answer must not undo what the socket
  // has told.
  expect(store.currentPoints).toBe(350)

  const earlier = await hold(STATUS, () => store.fetchCasinoLoyaltyStatus())
  backend.addCasinoPoints(10)
  await eventually(() => expect(store.currentPoints).toBe(360))
  // 360 and 140 make 500, which is what Lantern requires.
  backend.addCasinoPoints(140)
  // Well before the earlier request is given up and repeated.
  await eventually(() => expect([store.name, store.isShowLevelDoneModal]).toEqual(['Lantern', true]), 1000)
  const next = store.fetchCasinoLoyaltyStatus()
  backend.release()
  // By now both the earlier answer and the newer one are in, and the new level has to stand
  // whichever came last.
  await Promise.all([earlier.result, next])
  expect([store.name, store.currentPoints]).toEqual(['Lantern', 500])
  store.toggleShowLevelDoneModal()
  expect(store.isShowLevelDoneModal).toBe(false)
})

test('a guest keeps the last progress, and the next customer gets neither it nor a late answer', async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  const store = useCasinoLoyaltyStore()
  await store.fetchCasinoLoyaltyStatus()
  // This refresh is still under way when its customer logs out.
  const late = await hold(STATUS, () => store.fetchCasinoLoyaltyStatus(true))
  await useUserStore().logout()
  // The guest's card has the title of the next level from the stored progress, but no points.
  expect(store.currentLevelCardProperties).toEqual({ nextLevelTitle: 'Lantern' })
  // At 250 points the progress is (250 - 100) * 100 / 400 = 37.5.
  expect(localStorage.getItem(CASINO_LOYALTY_PROGRAM_LEVEL_KEY)).toContain('37.5')

  // A login would abort the refreshes that the logout has queued.
  void useGraphqlClient()?.flush()
  await logIn(SECOND_CUSTOMER)
  backend.release()
  await late.result
  expect(store.name).not.toBe('Ember')
  expect(store.currentPoints).toBe(0)
})

test("a customer's new level never shows to the next one", async () => {
  const { backend } = await setUpCasino({ isLoggedIn: true })
  await startSubscriptions()
  const store = useCasinoLoyaltyStore()
  await eventually(() => expect(backend.sockets()[0]?.subscriptions).toHaveLength(1))
  // A logout asks again for what is under way, and so does a login.
  backend.addFault({ operation: STATUS, hold: true, times: 2 })
  // 250 and 250 make 500, a new level, and the request that this sets off is the first to be held.
  backend.addCasinoPoints(250)
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await useUserStore().logout()
  // The repeated request has to be held too before the next customer logs in, so that both answers
  // arrive after the login.
  await eventually(() => expect(backend.heldCount()).toBe(2))
  await logIn(SECOND_CUSTOMER)
  backend.release()
  await store.fetchCasinoLoyaltyStatus()
  // The second customer stands at Spark, and the first one's rise must not open the modal here.
  expect([store.name, store.isShowLevelDoneModal]).toEqual(['Spark', false])
})

// The cases are text that is no JSON, JSON that is no record, and a record without valid fields.
test.each(['{broken', '7', '{"progressProps":null}'])('the stored progress %s counts as none', async (stored) => {
  await setUpCasino()
  localStorage.setItem(CASINO_LOYALTY_PROGRAM_LEVEL_KEY, stored)
  expect(useCasinoLoyaltyStore().currentLevelData).toBeUndefined()
})
