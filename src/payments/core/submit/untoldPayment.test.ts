import { beforeEach, expect, test, vi } from 'vitest'
import { AccountHistoryStatus, StatusColor } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { logIn, logOut } from '@testing/customerApp'
import { fillPaymentForm, setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import { noteAtProvider, rememberPayment, tellUntoldPayment } from './untoldPayment'

vi.mock('@/kernel/async/sleep', () => ({ sleep: async () => {} }))

let backend: Backend

beforeEach(async () => void (backend = (await setUpPayments()).backend))

/** Tells as the next start does, and gives what then stands there. */
async function tell(): Promise<string[]> {
  void tellUntoldPayment()
  await settled()
  return useDialogsStore().queue.map(({ dialog }) => dialog.title ?? '')
}

const isNoted = () => localStorage.getItem(UNTOLD_PAYMENT_KEY) !== null
const addPending = (amount: { credit?: number; debit?: number } = {}) =>
  backend.addTransaction({
    status: AccountHistoryStatus.PAY_PROCESSING,
    itemStatusColor: StatusColor.PENDING,
    ...amount,
  })

test.each<{ after: string; outcome?: 'ok' | 'fail'; happens?(): unknown; mayHavePaid: boolean; says?: RegExp }>([
  { after: 'a look at its first page', mayHavePaid: false },
  { after: 'a "Yes" on its first page', outcome: 'ok', mayHavePaid: false, says: /completed/ },
  { after: 'a "No"', outcome: 'fail', mayHavePaid: true, says: /did not go through/ },
  {
    after: 'a "Yes" that the bank still checks',
    happens: () => addPending(),
    mayHavePaid: true,
    says: /in progress/,
  },
  { after: 'a later page, of which the server knows nothing', mayHavePaid: true, says: /No answer/ },
  {
    after: 'a later page, while the server does not answer',
    happens: () => backend.addFault({ operation: 'getCustomerHistoryList', error: { errorCode: 'BUSY' } }),
    mayHavePaid: true,
    says: /No answer/,
  },
])('a customer who leaves the bank after $after hears $says, and only once', async (leaving) => {
  const { outcome, happens, mayHavePaid, says } = leaving
  const store = useDepositStore()
  await store.loadDepositSystemInfo('depwallet')
  const answer = await store.submitDeposit(fillPaymentForm(store, { amount: '50' }))
  noteAtProvider(mayHavePaid)
  if (outcome) {
    const body = new URLSearchParams({ outcome })
    await fetch(answer?.redirectUrl ?? '', { method: 'POST', body, redirect: 'manual' })
  }
  await happens?.()

  const told = says ? [expect.stringMatching(says)] : []
  expect(await tell()).toEqual(told)
  // Until it has been read, the next start says it again.
  expect(isNoted()).toBe(!!says)
  expect(await tell()).toEqual(told)
  useDialogsStore().closeAllDialogs()
  await settled()
  expect(isNoted()).toBe(false)
})

test.each([
  { holds: 'the request', says: [/Withdrawal requested/] },
  { holds: 'nothing', says: [] },
])('a withdrawal whose provider’s page was closed: the server holds $holds', async ({ holds, says }) => {
  rememberPayment(PaymentType.WITHDRAWAL)
  noteAtProvider(false)
  if (holds === 'the request') addPending({ credit: 0, debit: 10 })
  expect(await tell()).toEqual(says.map((text) => expect.stringMatching(text)))
})

test('who confirms in the bank’s own app hears of it on the way back', async () => {
  rememberPayment(PaymentType.DEPOSIT)
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  expect(await tell()).toEqual([])
  backend.addTransaction()
  hidden.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  await settled()
  expect(useDialogsStore().currentDialog?.dialog.title).toMatch(/completed/)
})

test('the note outlives a cleared cache and a logout, and goes unheard when another customer comes', async () => {
  rememberPayment(PaymentType.DEPOSIT)
  useStorageManagerStore().clearCache()
  await logOut()
  expect([await tell(), isNoted()]).toEqual([[], true])
  await logIn(SECOND_CUSTOMER)
  expect([await tell(), isNoted()]).toEqual([[], false])
})

test('damage on the device tells nothing', async () => {
  localStorage.setItem(UNTOLD_PAYMENT_KEY, '{"id":1}')
  expect(await tell()).toEqual([])
})
