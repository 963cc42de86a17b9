/*
 * Checks which sum, if any, stands in the address when a customer leaves one deposit method and
 * opens another from the list. Each row loads the method being left, sets its amount, returns to
 * the list and clicks deptransfer; the full path then shows the outcome.
 */
import { expect, test } from 'vitest'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { useDepositsDetailsNavigation } from './useDepositsDetailsNavigation'

const TRANSFER = '/deposits/deptransfer'

// The second and third rows differ only in the choice: an amount of 50 by itself is expected to be
// dropped, while 50 picked as a choice is expected as sum=50.
test.each([
  { kind: 'a chosen amount goes along', amount: '100', opens: `${TRANSFER}?sum=100` },
  { kind: 'a preset one does not', amount: '50', opens: TRANSFER },
  { kind: 'unless it was chosen', amount: '50', choice: '50', opens: `${TRANSFER}?sum=50` },
  { kind: 'one that is too small stays behind', amount: '15', opens: TRANSFER },
  { kind: 'the same method starts anew', left: 'deptransfer', amount: '100', opens: TRANSFER },
  { kind: 'another visit starts anew', amount: '100', between: '/support', opens: TRANSFER },
  {
    kind: 'a coin passes on what it came with',
    left: 'deptestcoin?sum=75',
    amount: '100',
    opens: `${TRANSFER}?sum=75`,
  },
])('$kind to another method', async ({ left = 'depcard', amount, choice, between, opens }) => {
  const { router } = await setUpPayments()
  const deposit = useDepositStore()
  await deposit.loadDepositSystems()
  const system = deposit.depositPaymentSystems.find(({ id }) => id === 'deptransfer')
  if (!system) throw new Error('The list has no bank transfer')

  // The row may carry a query: 'deptestcoin?sum=75' loads deptestcoin here, while the push below
  // keeps the sum in the address.
  await deposit.loadDepositSystemInfo(left.replace(/\?.*/, ''))
  deposit.amount = amount
  if (choice) deposit.setSelectedChoice(choice)
  await router.push(`/deposits/${left}`)
  // Puts another page between the details and the list, so the list is no longer entered from the
  // method.
  if (between) await router.push(between)
  await router.push('/deposits')

  const { result, unmount } = mountKeptAlive(useDepositsDetailsNavigation)
  await result.goToDepositsDetailsRoute({ system, isSlider: false, isHasBadge: false })
  expect(router.currentRoute.value.fullPath).toBe(opens)
  unmount()
})
