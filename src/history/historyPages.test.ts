/*
 * Runs the logic of the history list and of the opened item against a test backend, with blank
 * pages in place of the real ones. A test first calls setUp, which boots the app, logs the demo
 * customer in and registers the two history routes, and then mounts a composable and watches the
 * router or a store. Two tests replace getAccountTransaction to decide what the details receive,
 * while the cash-out tests place real bets on the backend. Unmounting matters as much as mounting,
 * for a late answer or an offer must not outlive its page.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { disposePinia } from 'pinia'
import { expect, onTestFinished, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { HistoryFilter } from '@/api/enums/history'
import { noop } from '@/kernel/values/functions'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { useEventsSubscriptionsRequestStore } from '@/sportline/data/queries/useEventsSubscriptionsRequestStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'
import { useOpenedItem } from './details/useOpenedItem'
import { useListCashOut } from './list/useListCashOut'
import { DEFAULT_ORDER_FILTER } from './store/orderFilter'
import { useCustomerHistoryStore } from './store/useCustomerHistoryStore'

/**
 * The app comes first, because the stores are used here outside a component and need its pinia.
 * Disposing of that pinia when the test ends stops the effects of its stores, so no watcher runs
 * on into the next test.
 */
async function setUp() {
  const { app, backend, pinia } = await setUpApp()
  onTestFinished(() => disposePinia(pinia))
  useMockedTheme()
  await feedBootAnswers()
  await logIn(DEMO_CUSTOMER)
  const router = await setUpRouter(app, (routes) => {
    routes.addDefaultRoute({ name: RouteName.CUSTOMER_TRANSACTIONS_HISTORY, path: '/list', component: blankPage })
    routes.addDefaultRoute({
      name: RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS,
      path: '/details/:group/:id',
      component: blankPage,
    })
  })
  return { backend, router, history: useCustomerHistoryStore() }
}

/**
 * What setup returns can be read on page.vm, and unmount runs the composable's own clean-up, so no
 * template is needed.
 */
const mountLogic = <Logic extends object>(setup: () => Logic) => mount(defineComponent({ setup, render: () => null }))

test('an answer without an item leads back to the list', async () => {
  const { router, history } = await setUp()
  // Resolves with undefined, which is the answer without an item.
  vi.spyOn(history, 'getAccountTransaction').mockResolvedValue()
  await router.push('/details/bet/1')

  const page = mountLogic(() => useOpenedItem(noop))
  await eventually(() => expect(router.currentRoute.value.name).toBe(RouteName.CUSTOMER_TRANSACTIONS_HISTORY))
  page.unmount()
})

test('an item that comes after its page was left offers nothing on the next one', async () => {
  const { router, history } = await setUp()
  const loading = Promise.resolve()
  vi.spyOn(history, 'getAccountTransaction').mockReturnValue(loading)
  await router.push('/details/bet/1')
  // Mounts and unmounts in one go, so the answer can only be handled after the page has gone.
  mountLogic(() => useOpenedItem(noop)).unmount()
  await loading
  // Lets the steps chained to the answer finish, or the check below could pass before they had
  // run.
  await flushPromises()
  expect(useEventsSubscriptionsRequestStore().showSubscriptionRequest).toBeNull()
})

test('a refused cash-out brings the list up to date', async () => {
  const { backend, history } = await setUp()
  for (const selection of [SELECTIONS.liveHome, SELECTIONS.liveOver]) backend.placeBet({ selections: [selection] })
  await history.updateCustomerHistory({ ...DEFAULT_ORDER_FILTER, filter: HistoryFilter.ALL_BETS })
  history.setIsCustomerHistoryListActive(true)
  const openBets = () => history.historyItems.filter(({ cashoutAmount }) => cashoutAmount)
  expect(openBets()).toHaveLength(2)

  // The event ends after the list was loaded, so the rows still carry a cash-out amount that the
  // backend no longer honours.
  backend.endEvent(EVENTS.live.id)
  const page = mountLogic(useListCashOut)
  // Only the first of the two bets is opened, yet both must lose their amount, which shows that
  // the whole list was loaded again.
  for (const bet of openBets().slice(0, 1)) await page.vm.openCashOut(bet)
  await eventually(() => expect(openBets()).toEqual([]))
  page.unmount()
})

test("a row's offer does not outlive the list", async () => {
  const { backend } = await setUp()
  const objectId = backend.placeBet({ selections: [SELECTIONS.liveHome] })
  const cashout = useCashoutStore()
  const page = mountLogic(useListCashOut)
  await page.vm.openCashOut({ objectId })
  expect(cashout.currentBetId).toBe(objectId)

  page.unmount()
  expect(cashout.currentBetId).toBeFalsy()
})
