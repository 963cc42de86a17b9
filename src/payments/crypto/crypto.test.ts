import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { setDepositLimits } from '@/api/operations/customer/limits'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import PaymentsDepositsDetailsRoutePage from '@/payments/deposits/details/PaymentsDepositsDetailsRoutePage.vue'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { CRYPTO_BONUS_SELECTION_KEY } from '@/stores/storage/customerKeys'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { useCryptoBonusSelectionStorage } from './useCryptoBonusSelectionStorage'
import { useCryptoPaymentStore } from './useCryptoPaymentStore'
// The page loads it on demand, which takes long on a busy machine.
import './PaymentsCrypto.vue'

test('the failure of an older request leaves the newer address', async () => {
  const { backend } = await setUpPayments()
  const store = useCryptoPaymentStore()
  backend.addFault({ operation: 'getCryptoNetworkInfo', error: { errorCode: 'BROKEN' }, hold: true, times: 1 })
  const older = store.selectPaymentMethod('deptestcoin')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const newer = store.selectPaymentMethod('depplaytoken')
  backend.release()
  await Promise.all([older, newer])
  expect(store.current?.id).toBe('depplaytoken')
  expect(store.hasError).toBe(false)
})

test('a bonus that is chosen while another coin loads stays with that coin', async () => {
  await setUpPayments()
  const store = useCryptoPaymentStore()
  await store.selectPaymentMethod('deptestcoin')
  const loading = store.selectPaymentMethod('depplaytoken')
  expect(store.current).toBeUndefined()
  await Promise.all([loading, store.onDepositBonusChange('101')])
  expect(store.current?.id).toBe('depplaytoken')
})

test.each([
  { minutes: 5, age: 5 * MINUTE_MS, campaignId: 7, isKept: true },
  { minutes: 5, age: 5 * MINUTE_MS + 1, campaignId: 7, isKept: false },
  { minutes: 5, age: 0, campaignId: '7', isKept: false },
  { minutes: 0, age: 0, campaignId: 7, isKept: false },
])('a stored bonus $campaignId, $age ms old, is kept for $minutes minutes: $isKept', async (row) => {
  await setUpPayments({ payments: { cryptoBonusSelectionTtl: row.minutes } })
  const now = Date.now()
  vi.spyOn(Date, 'now').mockReturnValue(now)
  const stored = { campaignId: row.campaignId, bonusCode: 'X', timestamp: now - row.age }
  useLocalStorageManager().setItem(CRYPTO_BONUS_SELECTION_KEY, JSON.stringify(stored))
  expect(useCryptoBonusSelectionStorage().restoreSelection()).toEqual(row.isKept ? stored : null)
})

test('a coin asks for no more than the deposit limit leaves, and gives no address once that is too little', async () => {
  const { backend, router } = await setUpPayments()
  const limits = { dailyLimit: 45, weeklyLimit: null, monthlyLimit: 500 }
  await setDepositLimits(useGraphqlClient(), { options: limits })
  await useDepositStore().loadDepositSystemInfo('deptestcoin')
  await router.push('/deposits/deptestcoin')
  const page = mount(PaymentsDepositsDetailsRoutePage)
  await eventually(() => expect(page.text()).toMatch(/Send from \D*20 to \D*45 .*not-real-tst/))

  backend.payCryptoAddress(useCryptoPaymentStore().current?.address ?? '', 30)
  await useCustomerBalanceUpdateStore().loadData(true)
  await eventually(() => expect(page.text()).toMatch(/15 is left of your deposit limit/))
  expect(page.text()).not.toContain('not-real-tst')
  page.unmount()
})
