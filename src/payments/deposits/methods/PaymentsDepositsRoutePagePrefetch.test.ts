/*
 * Drives the deposits prefetch through real routes and a scripted backend, then checks where the
 * customer lands and which operations were sent. setUp turns the redirect to the last system on
 * and names depwallet as its target, so each test starts with a redirect waiting to happen.
 */
import { expect, test } from 'vitest'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'

const INFO = 'getDepositsSystemInfo'

async function setUp() {
  const payments = { isPaymentsLastSuccessfulDepositSystemEnabled: true }
  const { backend, router } = await setUpPayments({ payments, hasRealRoutes: true })
  useDepositStore().setRedirectDepositedSystemId('depwallet')
  const expectAddress = (address: string) => eventually(() => expect(router.currentRoute.value.fullPath).toBe(address))
  return { backend, router, expectAddress }
}

test.each(['/deposits', '/deposits/depwallet'])(
  '%s tries a closed last method once, and ends on the list',
  async (path) => {
    const { backend, router, expectAddress } = await setUp()
    backend.addFault({ operation: INFO, error: { errorCode: 'DISABLED_ERROR' } })
    await router.push(path)
    await expectAddress('/deposits')
    // A second entry would mean that the list had sent the customer to the closed method again.
    expect(backend.inputsOf(INFO)).toHaveLength(1)
  },
)

test('an address that asks for the list keeps it, also once it has lost its query', async () => {
  const { backend, router, expectAddress } = await setUp()
  await router.push('/deposits?campaignId=102&redirect=false')
  // In vue-router, replace resolves to undefined when the navigation went through. The earlier
  // redirect=false must still count here, although the new address no longer says it.
  expect(await router.replace('/deposits')).toBeUndefined()
  await expectAddress('/deposits')
  expect(backend.inputsOf(INFO)).toEqual([])
})

test('a visitor who has gone elsewhere is not told that the list did not load', async () => {
  const { backend, router, expectAddress } = await setUp()
  // The held fault keeps the list request pending until release, so the load fails only after the
  // visitor has reached /support.
  backend.addFault({ operation: 'getDepositSystemsList', error: { errorCode: 'BROKEN' }, hold: true })
  const opening = router.push('/deposits')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await router.push('/support')
  backend.release()
  await opening
  await expectAddress('/support')
  expect(useDialogsStore().queue).toEqual([])
})
