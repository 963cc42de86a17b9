/*
 * Runs the points store and the block that shows it against a simulated backend. The first two
 * tests drive the store directly and hold an answer back, to see what a login or a pushed change
 * does to a load still under way. The third mounts the block and follows its clicks through the
 * router as the points rise.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { settled } from '@testing/settled'
import { setUpApp } from '@testing/setUpApp'
import BonusPointsContainer from './BonusPointsContainer.vue'
import { useBonusLoyaltyStore } from './useBonusLoyaltyStore'

async function setUp() {
  const { app, backend } = await setUpApp({ session: true })
  await feedBootAnswers()
  return { app, backend }
}

test('the points are asked for once unless forced, and once more for the next customer', async () => {
  const { backend } = await setUp()
  const store = useBonusLoyaltyStore()
  // Counts the requests that reached the backend, so a call that was skipped shows as an unchanged
  // number.
  const asked = () => backend.inputsOf('getBonusLoyalty').length
  await store.fetchBonusLoyalty(false)
  expect([asked(), store.bonusLoaded, store.isParticipating]).toEqual([0, true, true])
  // The first call asks because nothing has been answered yet, the second does not, and the forced
  // one asks again, which makes two.
  for (const force of [undefined, undefined, true]) await store.fetchBonusLoyalty(force)
  expect([asked(), store.amountNumber]).toEqual([2, 12_500])

  backend.addFault({ operation: 'getBonusLoyalty', hold: true, times: 1 })
  const late = store.fetchBonusLoyalty(true)
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // The session ends and a new one begins while the third request is held, so its answer belongs
  // to the earlier session and must be dropped.
  useAuthStore().setLoggedIn(false)
  useAuthStore().setLoggedIn(true)
  backend.release()
  await late
  expect([store.amountNumber, store.bonusLoaded]).toEqual([0, false])
  await store.fetchBonusLoyalty()
  // Three requests went out before the login. The login forgot that there had been an answer, so
  // an unforced call asks for the fourth time.
  expect(asked()).toBe(4)
})

test('a late answer does not bring back the points of before a change', async () => {
  const { backend } = await setUp()
  const store = useBonusLoyaltyStore()
  await startSubscriptions()
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onBonusBalanceChange'))
  await eventually(() => expect(store.amountNumber).toBe(12_500))
  // A question that is still under way would answer the next one too.
  await settled()

  backend.addFault({ operation: 'getBonusLoyalty', hold: true, times: 1 })
  const late = store.fetchBonusLoyalty(true)
  await eventually(() => expect(backend.heldCount()).toBe(1))
  backend.setPoints(700)
  await eventually(() => expect(store.amountNumber).toBe(700))
  backend.release()
  await late
  // The pushed event carries the number but not the formatted `amount`, so the number is the new
  // one while the text is still that of an answer.
  expect(store).toMatchObject({ amountNumber: 700, amount: '12500' })
})

test('the block leads to the programme until the points reach the threshold, and then to the exchange', async () => {
  const { app, backend } = await setUp()
  const router = await setUpRouter(app, (routes) => {
    for (const name of [RouteName.LOYALTY_PROGRAM, RouteName.BONUS_WITHDRAWALS]) {
      routes.addRoute({ name, path: `/${name}`, component: blankPage })
    }
  })
  backend.setPoints(990)
  await startSubscriptions()
  const block = mount(BonusPointsContainer)
  expect(block.text()).toBe('')
  await eventually(() => expect(block.text()).toContain('10 P to go'))
  await block.get('[role=button]').trigger('click')
  await eventually(() => expect(router.currentRoute.value.name).toBe(RouteName.LOYALTY_PROGRAM))

  // The subscription must have gone out before the spin is settled, so that the new balance can
  // arrive as an event.
  await eventually(() => expect(JSON.stringify(backend.receivedFrames())).toContain('onBonusBalanceChange'))
  backend.settleSpin({ stake: 10 })
  // `get` throws while there is no button, so this retries until the 10 missing points have come
  // in: 990 + 10 = 1000.
  await eventually(() => block.get('button').trigger('click'))
  await eventually(() => expect(router.currentRoute.value.name).toBe(RouteName.BONUS_WITHDRAWALS))
  expect(useBonusLoyaltyStore().amountNumber).toBe(1000)
})
