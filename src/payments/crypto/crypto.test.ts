import { expect, test, vi } from 'vitest'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { MINUTE_MS } from '@/kernel/time/durations'
import { CRYPTO_BONUS_SELECTION_KEY } from '@/stores/storage/customerKeys'
import { eventually } from '@testing/eventually'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { useCryptoBonusSelectionStorage } from './useCryptoBonusSelectionStorage'
import { useCryptoPaymentStore } from './useCryptoPaymentStore'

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
