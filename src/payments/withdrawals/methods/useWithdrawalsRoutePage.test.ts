/*
 * Checks that an amount survives the change of payment system: it is typed at one system, the list
 * is opened again, and another system is picked there.
 */
import { expect, test } from 'vitest'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { useWithdrawalsRoutePage } from './useWithdrawalsRoutePage'

test('an amount that was typed at one method goes along to another', async () => {
  const { router } = await setUpPayments()
  const withdrawal = useWithdrawalStore()
  await withdrawal.loadWithdrawalSystem('paywallet')
  withdrawal.amount = '200'
  for (const path of ['/withdrawals/paywallet', '/withdrawals']) await router.push(path)

  const { result, unmount } = mountKeptAlive(useWithdrawalsRoutePage)
  // The system has neither a delay warning nor a disabled mark, so the pick goes straight to the
  // route without a question.
  await result.goToWithdrawalsDetailsRoute({ system: { id: 'paycard' }, isSlider: false, isHasBadge: false })
  // The page names only the system when it changes the route, so the sum in the path shows that
  // the typed amount was added on the way.
  expect(router.currentRoute.value.fullPath).toBe('/withdrawals/paycard?sum=200')
  unmount()
})
