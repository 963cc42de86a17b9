/*
 * Checks `usePress` from the press to its last handler: how a failure is sorted into refused or
 * unknown, what the customer is shown for it, and how long further presses and page reloads are
 * held off. The first tests send a real withdrawal cancellation to the test backend with a fault
 * armed. The later ones use a `Deferred` as the answer, so that a logout or a second press can
 * fall exactly while the first is under way.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { doWithdrawalCancel } from '@/api/operations/finance/requestedWithdrawals'
import { Deferred } from '@/kernel/async/Deferred'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { readRecord } from '@/kernel/guards/readAnswer'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { CONNECTION_LOST_SNACKBAR_ID } from '@/stores/snackbars/snackbar'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import type { Fault } from '@backend/core/faults'
import { SEEDED } from '@backend/history/seedHistory'
import type { Backend } from '@backend/startBackend'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { usePress } from './usePress'

const OPERATION = 'doWithdrawalCancel'
let backend: Backend
/**
 * Messages that reached the app's error handler. An unknown outcome must leave this empty, as it
 * has a dialog of its own.
 */
let shownErrors: string[]

async function cancelWithdrawal() {
  const options = { paymentId: SEEDED.withdrawal, cancelSource: WithdrawalCancelSource.TRANSACTION_LIST_ITEM }
  // The retries are asked for on purpose: the first test shows that this mutation goes out once
  // even so.
  return readRecord(await doWithdrawalCancel(useGraphqlClient(), { options }, { retry: 3 }))
}

beforeEach(async () => {
  backend = (await setUpApp()).backend
  await logIn()
  shownErrors = []
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.HANDLE_ERROR, ({ error }) => {
    // Errors marked as silent are left out, so the list holds only what is meant for the customer.
    if (!Reflect.get(error, 'silent')) shownErrors.push(error.message)
  })
})

// In each row the server may have acted, though most of them do bring some answer. An error code
// is therefore not enough for a refusal: `TECHNICAL_ERROR` counts as unknown, while `TOO_LATE` in
// the next test is refused.
test.each<[string, Fault]>([
  ['is dropped', { drop: 'after' }],
  ["is a gateway's error page", { status: 502, isHandled: true }],
  ['is no JSON', { body: '{"', isHandled: true }],
  ['holds no item', { body: '{}', isHandled: true }],
  ['tells of a breakdown', { error: { errorCode: 'TECHNICAL_ERROR' } }],
])('a mutation whose answer %s is sent once, and its outcome is unknown', async (_kind, fault) => {
  backend.addFault({ operation: OPERATION, times: 1, ...fault })
  expect(await usePress(cancelWithdrawal).press()).toMatchObject({ status: 'unknown' })
  // One request can carry several operations, so each request is searched for the mutation by
  // name.
  const sent = backend.requests().filter(({ operations }) => operations.some(({ name }) => name === OPERATION))
  expect([sent.length, useDialogsStore().currentDialog?.dialog.id, shownErrors]).toEqual([1, 'outcome-unknown', []])
})

test('a refusal shows its reason, be it an error of the server or a no inside an answer', async () => {
  backend.addFault({ operation: OPERATION, error: { errorCode: 'TOO_LATE', message: 'Too late' } })
  // The second press never reaches the backend. Its `send` throws by itself, and as that is no
  // lost answer, it is a refusal too.
  const outcomes = [
    await usePress(cancelWithdrawal).press(),
    await usePress(() => Promise.reject(new AbstractError({ message: 'No' }))).press(),
  ]
  expect(outcomes).toMatchObject([{ status: 'refused' }, { status: 'refused' }])
  expect(shownErrors).toEqual(['Too late', 'No'])
})

test("an expired session reaches the app's handler in place of the caller's", async () => {
  const onRefused = vi.fn()
  backend.addFault({ operation: OPERATION, error: { errorCode: 'ACCESS_DENIED' } })
  // `onRefused` is given here, yet `announce` looks for the expired session before it would call
  // it.
  await usePress(cancelWithdrawal, { onRefused }).press()
  expect([onRefused.mock.calls, shownErrors.length]).toEqual([[], 1])
})

test('presses are ignored until the whole chain has ended, and a failed reload is no refusal', async () => {
  const reload = new Deferred<void>()
  const onSettled = vi.fn(() => reload.promise)
  const { press, isPending } = usePress(cancelWithdrawal, { onSettled })
  const first = press()
  // `isPending` is set before `press` first waits, so even a second press in the same tick is
  // ignored.
  expect(await press()).toBeUndefined()
  await eventually(() => expect(onSettled).toHaveBeenCalled())
  // The mutation has long been answered by now; only the unfinished reload in `onSettled` keeps
  // the press pending.
  expect([await press(), isPending.value]).toEqual([undefined, true])

  // The outcome was settled before `onSettled` ran. Its failure is only reported quietly, and the
  // button is free again.
  reload.reject(new Error('Broken'))
  expect(await first).toMatchObject({ status: 'done' })
  expect([backend.inputsOf(OPERATION).length, isPending.value, shownErrors]).toEqual([1, false, []])
})

test('Retry on the connection notice does not reload the page before the outcome has been read', async () => {
  const snackbars = useSnackbarsStore()
  snackbars.attachHolder()
  // Shows the connection notice, accepts it as the customer would, and gives whether the page may
  // be reloaded then.
  async function mayRetryReload() {
    const retry = snackbars.showConnectionError()
    snackbars.respond(CONNECTION_LOST_SNACKBAR_ID, 'accept')
    return (await retry).mayReload
  }
  const answer = new Deferred<string>()
  const pressed = usePress(() => answer.promise).press()
  const whilePending = await mayRetryReload()
  answer.reject(new ApiConnectionError())
  // The press ends while the dialog is still open, because nothing waits for `showOutcomeUnknown`.
  // From here on it is the dialog that holds the page, no longer the press.
  await pressed
  const whileTold = await mayRetryReload()
  useDialogsStore().closeAllDialogs()
  // Lets the promise of the closed dialog settle, which is what releases the page.
  await nextTick()
  expect([whilePending, whileTold, await mayRetryReload()]).toEqual([false, false, true])
})

test("after a logout neither a press nor a load brings the customer's answer to the next", async () => {
  const answer = new Deferred<string>()
  const onDone = vi.fn()
  const { press, isPending } = usePress(() => answer.promise, { onDone })
  const prizes = useCustomerLoad(() => answer.promise)
  // A value from before the logout, to show that it is cleared and not merely left without a
  // refresh.
  prizes.set('held')
  const underWay = [press(), prizes.refresh()]

  useAuthStore().forgotSession()
  // Checked before the answer arrives: the logout itself frees the button and empties the data,
  // without waiting for the request.
  expect([isPending.value, prizes.data.value]).toEqual([false, undefined])
  answer.resolve('late')
  expect(await Promise.all(underWay)).toEqual([undefined, undefined])
  expect([onDone.mock.calls, prizes.data.value, prizes.status.value]).toEqual([[], undefined, 'idle'])
})

test('a logout also drops the press of a screen that has gone', async () => {
  const answer = new Deferred<string>()
  const onDone = vi.fn()
  // Plays the part of a component: stopping it disposes of what was registered within it. The
  // logout hook must survive that, which is why `usePress` keeps it in a detached scope. Otherwise
  // the late answer would still reach `onDone`.
  const screen = effectScope()
  const pressed = screen.run(() => usePress(() => answer.promise, { onDone }).press())
  screen.stop()

  useAuthStore().forgotSession()
  answer.resolve('late')
  expect([await pressed, onDone.mock.calls]).toEqual([undefined, []])
})
