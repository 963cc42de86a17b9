/*
 * Mounts the result pages of deposits and withdrawals against a prepared payments app, and checks
 * where they lead, what they offer, how they look and what they report. The failure tests depend
 * on the time kept in local storage, so the order of mounts within a test matters.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { eventually } from '@testing/eventually'
import { fillPaymentForm, setUpPayments } from '@testing/payments/setUpPayments'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import PaymentsDepositsfailRoutePage from './PaymentsDepositsfailRoutePage.vue'
import PaymentsDepositsokRoutePage from './PaymentsDepositsokRoutePage.vue'
import PaymentsDepositsProcessRoutePage from './PaymentsDepositsProcessRoutePage.vue'
import PaymentsWithdrawalsokRoutePage from './PaymentsWithdrawalsokRoutePage.vue'

const LIST_AFTER_FAIL = '/deposits?fromDepositFail=true&redirect=false'

test.each(['its button', 'going back'])('the fail page, left by %s, ends on the list', async (way) => {
  const { router } = await setUpPayments({ payments: { isPaymentsDepositFailsV2Enabled: false } })
  const page = mount(PaymentsDepositsfailRoutePage)
  if (way === 'its button') await page.get('button').trigger('click')
  else page.unmount()

  await eventually(() => expect(router.currentRoute.value.fullPath).toBe(LIST_AFTER_FAIL))
  // With the flag off a failure is not tracked, so no time is written.
  expect(localStorage.getItem('payments-last-deposit-fail')).toBeNull()
})

test('a second failure within a quarter of an hour offers support, unless a success came between', async () => {
  const { router } = await setUpPayments({ payments: { isPaymentsDepositFailsV2Enabled: true } })
  // Only the date is faked; the timers that the waiting below may need stay real.
  vi.useFakeTimers({ toFake: ['Date'] })
  const { $t } = useI18n()
  // The mounted pages are left standing, because unmounting a failed deposit's page would start a
  // navigation to the list.
  const fail = () => mount(PaymentsDepositsfailRoutePage).get('button')
  const [again, support] = [$t('TOVU_PAYMENTS_BUTTON_LABEL_TRY_AGAIN'), $t('TOVU_PAYMENTS_BUTTON_LABEL_SUPPORT')]

  expect([fail().text(), fail().text()]).toEqual([again, support])
  // Exactly 900,000 ms later the age is no longer below the limit, so the failure counts as a
  // first one.
  vi.advanceTimersByTime(15 * 60_000)
  expect(fail().text()).toBe(again)
  // The success removes the stored time. Without it the next failure, at age 0, would offer
  // support.
  mount(PaymentsDepositsokRoutePage)
  expect(fail().text()).toBe(again)

  // This mount is itself a repeated failure, so its button leads to support.
  await fail().trigger('click')
  await eventually(() => expect(router.currentRoute.value.path).toBe('/support'))
})

// A withdrawal has no status and takes the icon of a deposit in progress.
test.each([
  { outcome: 'a completed deposit', page: PaymentsDepositsokRoutePage, tone: 'success' },
  { outcome: 'a deposit in progress', page: PaymentsDepositsProcessRoutePage, tone: 'warning' },
  { outcome: 'a failed deposit', page: PaymentsDepositsfailRoutePage, tone: 'danger' },
  { outcome: 'a requested withdrawal', page: PaymentsWithdrawalsokRoutePage, tone: 'warning' },
])('$outcome has the colour of a $tone', async ({ page, tone }) => {
  await setUpPayments()
  expect(mount(page).get('.notice-icon').classes()).toContain(`notice-icon--${tone}`)
})

test('the withdrawal’s page reports the request three seconds on, also when it has been left', async () => {
  await setUpPayments()
  const store = useWithdrawalStore()
  await store.loadWithdrawalSystem('paywallet')
  await store.submitWithdrawal(fillPaymentForm(store, { amount: '50', account: '1' }))
  // Faked only now, so that loading and submitting above run on real timers.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  mount(PaymentsWithdrawalsokRoutePage).unmount()
  vi.advanceTimersByTime(3000)
  // The report is loaded by a dynamic import, which is waited for in real time.
  vi.useRealTimers()

  // A fee of 2% on 50 gives the commission of 1.
  await eventually(() =>
    expect(dataLayerEntries('withdrawalRequest')).toMatchObject([
      { amount: 50, commission_amount: 1, commission_percentage: '2%', transaction_id: store.latestPaymentId },
    ]),
  )
})
