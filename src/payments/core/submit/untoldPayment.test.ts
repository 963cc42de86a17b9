/*
 * Checks when a noted payment is told to the customer, and when its note goes away. Before each
 * test the payments are set up and a fresh note is written; `tell` then runs the telling and reads
 * the texts of the queued dialogs. The table varies what happens in between, and the last test
 * follows one note through a logout and a login to the page that tells the outcome.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { HOUR_MS } from '@/kernel/time/durations'
import PaymentsDepositsokRoutePage from '@/payments/results/PaymentsDepositsokRoutePage.vue'
import { useCustomerHandover } from '@/shell/controllers/useCustomerHandover'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, logOut } from '@testing/customerApp'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import { notePayment, tellUntoldPayment } from './untoldPayment'

const SENTENCE = expect.stringContaining('We have not heard how your payment ended')
const isNoted = () => localStorage.getItem(UNTOLD_PAYMENT_KEY) !== null
const shownTexts = () => useDialogsStore().queue.map(({ dialog }) => dialog.confirmMessage)

/** As the next start and the next login do. */
async function tell() {
  // Not awaited: the promise stays open as long as the dialog does, so waiting for it would hang.
  void tellUntoldPayment()
  await settled()
  return shownTexts()
}

beforeEach(async () => {
  await setUpPayments()
  notePayment()
})

test.each<{ after: string; happens?(): unknown; told: unknown[] }>([
  { after: 'a restart', told: [SENTENCE] },
  { after: 'a cleared cache', happens: () => useStorageManagerStore().clearCache(), told: [SENTENCE] },
  { after: 'a logout and a login', happens: () => logOut().then(() => logIn()), told: [SENTENCE] },
  { after: 'another customer’s login', happens: () => logOut().then(() => logIn(SECOND_CUSTOMER)), told: [] },
  {
    after: 'a day',
    // 25 hours is just past the `DAY_MS` that a note may last, so it is forgotten untold.
    happens() {
      const record = JSON.parse(localStorage.getItem(UNTOLD_PAYMENT_KEY) ?? '')
      localStorage.setItem(UNTOLD_PAYMENT_KEY, JSON.stringify({ ...record, notedAt: record.notedAt - 25 * HOUR_MS }))
    },
    told: [],
  },
  { after: 'damage on the phone', happens: () => localStorage.setItem(UNTOLD_PAYMENT_KEY, '{"owner":1}'), told: [] },
])('a payment that no page has told of is told after $after: $told', async ({ happens, told }) => {
  await happens?.()
  expect(await tell()).toEqual(told)
  // Closing the dialog while logged in counts as having read it, which drops the note. In the
  // cases that tell nothing it is gone already.
  useDialogsStore().closeAllDialogs()
  await settled()
  expect(isNoted()).toBe(false)
})

test('the sentence comes back after a logout, until a page tells the outcome', async () => {
  useCustomerHandover()
  await tell()
  await logOut()
  // After a logout `tellUntoldPayment` returns before it reads the note, so nothing is told and
  // nothing is lost.
  expect([await tell(), isNoted()]).toEqual([[], true])
  await logIn()
  expect(await tell()).toEqual([SENTENCE])

  mount(PaymentsDepositsokRoutePage)
  await settled()
  expect([shownTexts(), isNoted()]).toEqual([[], false])
})
