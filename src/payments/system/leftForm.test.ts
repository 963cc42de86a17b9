/*
 * Leaves a deposit form along different routes and checks whether its amount is still there on
 * return.
 */
import { expect, test } from 'vitest'
import { onBeforeUnmount } from 'vue'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { logIn, logOut } from '@testing/customerApp'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { blankPage } from '@testing/routing/setUpRouter'
import { keepLeftForm, takeLeftForm } from './leftForm'

// In the last two cases the customer also returns from the promotion, a detour, so only the
// emptied or never filled slot explains the missing amount.
test.each([
  { kind: 'a detour', pages: ['/promo'], amount: '75' },
  { kind: 'a visit of another page', pages: ['/support', '/promo'], amount: undefined },
  { kind: 'a change of customer', pages: ['/promo', '/'], isNextCustomer: true, amount: undefined },
])('after $kind the form holds the amount $amount', async ({ pages, isNextCustomer, amount }) => {
  const { router } = await setUpPayments()
  router.addRoute({ name: RouteName.PROMOTION_DETAILS, path: '/promo', component: blankPage })
  await router.push('/deposits/depcard')
  const { unmount } = mountKeptAlive(() => {
    // Asking here first creates the slot inside a form that is gone by the time of the logout.
    takeLeftForm('depcard')
    onBeforeUnmount(() => keepLeftForm({ systemId: 'depcard', amount: '75' }))
  })
  // The form must go after the route has changed, because keeping depends on the page reached.
  router.afterEach(unmount)

  for (const page of pages) await router.push(page)
  if (isNextCustomer) {
    await logOut()
    await logIn()
    await router.push('/promo')
  }
  await router.push('/deposits/depcard')
  expect(takeLeftForm('depcard')?.amount).toBe(amount)
})
