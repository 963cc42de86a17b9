import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AccountHistoryStatus, StatusColor } from '@/api/enums/history'
import { PaymentType } from '@/api/enums/payments'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { UNTOLD_PAYMENT_KEY } from '@/stores/storage/storageKeys'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import type { Backend } from '@backend/startBackend'
import { logIn, logOut } from '@testing/customerApp'
import { fillPaymentForm, setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import { endPayment, noteAtProvider, rememberPayment, tellUntoldPayment } from './untoldPayment'

const pauses = vi.hoisted(() => ({ onPause: (_seconds: number): unknown => undefined }))
vi.mock('@/kernel/async/sleep', () => ({ sleep: async (ms: number) => void (await pauses.onPause(ms / 1000)) }))

let backend: Backend

beforeEach(async () => {
  backend = (await setUpPayments()).backend
  pauses.onPause = () => undefined
})

/** Tells as the next start does, and gives what then stands there. */
async function tell(): Promise<string[]> {
  void tellUntoldPayment()
  await settled()
  return useDialogsStore().queue.map(({ dialog }) => dialog.title ?? '')
}

const isNoted = () => localStorage.getItem(UNTOLD_PAYMENT_KEY) !== null
const addPending = (fields: { credit?: number; debit?: number; txTypeName?: string }) =>
  backend.addTransaction({
    status: AccountHistoryStatus.PAY_PROCESSING,
    itemStatusColor: StatusColor.PENDING,
    ...fields,
  })

/** Sends a deposit of 50 that leads to the provider's page. `answer` gives that page the customer's word. */
async function openProvider(mayHavePaid: boolean) {
  const store = useDepositStore()
  await Promise.all([store.loadDepositSystems(), store.loadDepositSystemInfo('depwallet')])
  const { redirectUrl } = (await store.submitDeposit(fillPaymentForm(store, { amount: '50' }))) ?? {}
  noteAtProvider(mayHavePaid)
  return (outcome: 'ok' | 'fail') =>
    fetch(redirectUrl ?? '', { method: 'POST', body: new URLSearchParams({ outcome }), redirect: 'manual' })
}

/** As who has read and closed all of it. */
async function closeDialogs() {
  useDialogsStore().closeAllDialogs()
  await settled()
}
afterEach(closeDialogs)

test.each<{ after: string; outcome?: 'ok' | 'fail'; happens?(): unknown; mayHavePaid: boolean; says?: RegExp }>([
  { after: 'a "Yes" in the bank’s own app', outcome: 'ok', mayHavePaid: false, says: /completed/ },
  { after: 'a "No"', outcome: 'fail', mayHavePaid: true, says: /did not go through/ },
  { after: 'a look, and the order has run out', outcome: 'fail', mayHavePaid: false },
  {
    after: 'a look, and the order waits',
    happens: () => addPending({ credit: 50, txTypeName: 'Lantern Wallet' }),
    mayHavePaid: false,
  },
  {
    after: 'a "Yes" that the bank still checks',
    happens: () => addPending({ credit: 50, txTypeName: 'Lantern Wallet' }),
    mayHavePaid: true,
    says: /in progress/,
  },
])('a customer who leaves the bank after $after hears $says, and only once', async (leaving) => {
  const { outcome, happens, mayHavePaid, says } = leaving
  const answer = await openProvider(mayHavePaid)
  if (outcome) await answer(outcome)
  await happens?.()

  const told = says ? [expect.stringMatching(says)] : []
  expect(await tell()).toEqual(told)
  expect(await tell()).toEqual(told)
  await closeDialogs()
  expect(await tell()).toEqual([])
})

test.each([
  { kind: 'less a fee', entry: { credit: 48.5, txTypeName: 'Lantern Wallet' }, facts: /\$\s48.50 · Lantern Wallet · / },
  {
    kind: 'paid on another phone',
    entry: { credit: 20, txTypeName: 'Bank transfer' },
    facts: /\$\s20 · Bank transfer · /,
  },
])(
  'a payment that the history lists $kind is told with its own facts, and the next one too',
  async ({ entry, facts }) => {
    const answer = await openProvider(true)
    backend.addTransaction({ ...entry, itemStatusColor: StatusColor.POSITIVE })
    expect(await tell()).toEqual([expect.stringMatching(/completed/)])
    expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toMatch(facts)
    await closeDialogs()

    await answer('ok')
    expect(await tell()).toEqual([expect.stringMatching(/completed/)])
    expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toMatch(/\$\s50 · Lantern Wallet · /)
  },
)

test.each<{ holds: string; happens?(): unknown }>([
  { holds: 'nothing yet' },
  {
    holds: 'no answer',
    happens: () => backend.addFault({ operation: 'getCustomerHistoryList', error: { errorCode: 'BUSY' } }),
  },
])(
  'while the history holds $holds, only who may have paid hears so, once, and then the outcome',
  async ({ happens }) => {
    const answer = await openProvider(false)
    await happens?.()
    expect(await tell()).toEqual([])

    noteAtProvider(true)
    expect(await tell()).toEqual([expect.stringMatching(/No answer/)])
    await closeDialogs()
    expect(await tell()).toEqual([])

    backend.clearFaults()
    await answer('fail')
    window.dispatchEvent(new Event('online'))
    await settled()
    expect(await tell()).toEqual([expect.stringMatching(/did not go through/)])
  },
)

const payAgain = async (outcome: 'ok' | 'fail') => (await openProvider(true))(outcome)

test.each<{ after: string; goOn(): Promise<unknown>; says: RegExp[]; next: RegExp[] }>([
  { after: 'was left, too', goOn: () => payAgain('ok'), says: [/completed/], next: [/completed/] },
  {
    after: 'has a page that said that it is paid',
    goOn: () => payAgain('ok').then(() => endPayment(true)),
    says: [/No answer/],
    next: [/completed/, /completed/],
  },
  {
    after: 'was declined',
    goOn: () => payAgain('fail').then(() => endPayment(false)),
    says: [/did not go through/],
    next: [/completed/],
  },
])('the outcome of a payment is told although a later one $after', async ({ goOn, says, next }) => {
  const answerFirst = await openProvider(true)
  await goOn()
  expect(await tell()).toEqual(says.map((text) => expect.stringMatching(text)))
  await closeDialogs()
  await answerFirst('ok')
  expect(await tell()).toEqual(next.map((text) => expect.stringMatching(text)))
})

/** As if the payments so far had been made earlier. */
function age(ms: number) {
  const notes: { sentAt: number }[] = JSON.parse(localStorage.getItem(UNTOLD_PAYMENT_KEY) ?? '[]')
  const older = notes.map((note) => ({ ...note, sentAt: note.sentAt - ms }))
  localStorage.setItem(UNTOLD_PAYMENT_KEY, JSON.stringify(older))
}

test.each([
  { after: 'a mere look at a bank', mayHavePaid: false, says: [] },
  { after: 'a payment there, and before the next one', mayHavePaid: true, says: [/completed/] },
])('nobody hears again what a page has said after $after', async ({ mayHavePaid, says }) => {
  const answer = await openProvider(mayHavePaid)
  if (mayHavePaid) await answer('ok')
  expect(await tell()).toEqual(says.map((text) => expect.stringMatching(text)))
  await closeDialogs()

  age(MINUTE_MS)
  rememberPayment(PaymentType.DEPOSIT)
  backend.addTransaction({ date: ServerDate.now() - MINUTE_MS / 2, itemStatusColor: StatusColor.POSITIVE })
  endPayment(true)
  expect(await tell()).toEqual([])
  if (!mayHavePaid) return
  await payAgain('ok')
  expect(await tell()).toEqual([expect.stringMatching(/completed/)])
  await closeDialogs()
  expect(await tell()).toEqual([])
})

test('an order that was only looked at runs out in silence, also after a later payment', async () => {
  await openProvider(false)
  age(MINUTE_MS)
  backend.addTransaction({ date: ServerDate.now() - MINUTE_MS / 2, itemStatusColor: StatusColor.NEGATIVE })
  await openProvider(true)
  expect(await tell()).toEqual([expect.stringMatching(/No answer/)])
})

test('a bank that takes its time is asked about for a minute, and the next day no more', async () => {
  const answer = await openProvider(true)
  let seconds = 0
  pauses.onPause = (pause) => (seconds += pause) === 60 && answer('ok')
  expect(await tell()).toEqual([expect.stringMatching(/completed/)])

  await closeDialogs()
  await openProvider(true)
  age(25 * HOUR_MS)
  expect([await tell(), isNoted()]).toEqual([[], false])
})

test.each([
  { holds: 'the request', says: [/Withdrawal requested/] },
  { holds: 'nothing', says: [] },
])('a withdrawal whose provider’s page was closed: the server holds $holds', async ({ holds, says }) => {
  rememberPayment(PaymentType.WITHDRAWAL)
  noteAtProvider(false)
  if (holds === 'the request') addPending({ debit: 10 })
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
