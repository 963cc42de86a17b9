/*
 * Drives the PIN controller through its steps against a test backend, and checks the requests, the
 * route, the dialogs and the analytics. `setUp` starts a session, loads the PIN state and names
 * `CALLER` as the way back, so arriving there shows that a task has led out as it should. `open`
 * then mounts the controller on a step and gives a way to type on its keypad. Faults in the
 * backend hold or refuse an answer, and `eventually` waits for results that come later than the
 * click.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { offerPinChoice } from '@/auth/pin-code/change/offerPinChoice'
import { isPinChangeUnfinished } from '@/auth/pin-code/change/unfinishedChange'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useRegistrationCompletionStore } from '@/auth/registration-completion/useRegistrationCompletionStore'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { INCOMPLETE_CUSTOMER, PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { settled } from '@testing/settled'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { CALLER, holdWithdrawal, setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import PinCodeController from './PinCodeController.vue'

async function setUp(session = PIN_CUSTOMER.email) {
  const { show, ...context } = await setUpIdentityCheck(session)
  const pin = usePinCodeStore()
  await pin.processInit()
  await context.router.push({ name: RouteName.PIN_CODE_PROFILE })
  pin.setRouteFrom(CALLER)

  // The step is set before the page is mounted, so the controller starts out on it. A second call
  // after an unmount gives a new page on the same stores.
  function open(step: PinCodeStep) {
    pin.setStepWithLS(step)
    const page = show(PinCodeController)
    // Clicks the key whose text is the digit and passes over a digit without a key. An empty
    // string clicks nothing, which the withdrawal test uses.
    async function type(digits: string) {
      for (const digit of digits)
        await page
          .findAll('button')
          .find((key) => key.text() === digit)
          ?.trigger('click')
    }
    return { page, type }
  }

  return { ...context, pin, open, reach: (step: PinCodeStep | null) => eventually(() => expect(pin.step).toBe(step)) }
}

test('a change proves the old PIN, and sends a new one only when it is varied and repeated', async () => {
  const { backend, router, dialogs, open, reach } = await setUp()
  const { page, type } = open(PinCodeStep.UPDATE_PREV)
  await type(PIN_CUSTOMER.pinCode)
  await reach(PinCodeStep.UPDATE)
  // One digit six times is refused after the first entry, before a repeat is typed.
  await type('111111')
  await eventually(() => expect(page.text()).toContain('A PIN cannot be one digit six times'))
  // The first six digits are the new PIN and the next six its repeat, which differs in the last
  // digit.
  await type('123123' + '123124')
  await eventually(() => expect(page.text()).toContain('The PINs do not match'))
  // After a mismatch the first entry still stands, so six digits are enough to repeat it. The 9 is
  // a seventh digit, which must neither change the PIN nor send it again.
  await type('123123' + '9')
  await eventually(() => expect(dialogs.currentDialog?.dialog.title).toBe('Your PIN has been changed'))
  // A single request shows that neither the uniform PIN nor the mismatched pair has reached the
  // backend.
  expect(backend.inputsOf('doCreatePinCode')).toEqual([{ code: '123123' }])

  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.MODAL_CLOSE)
  await eventually(() => expect(router.getName()).toBe(CALLER.name))
})

test('a change that is broken off leaves no PIN: it says so and offers the choice, until there is one', async () => {
  const { backend, router, dialogs, pin, open, reach } = await setUp()
  const isOffered = () => dialogs.currentDialog?.dialog.dataTestId === 'pin-change-unfinished'
  const { page, type } = open(PinCodeStep.UPDATE_PREV)
  await type('975310')
  // The count is checked together with `loading`, since `loading` alone is also false before the
  // request has begun.
  await eventually(() => expect([backend.inputsOf('doDeletePinCode').length, pin.loading]).toEqual([1, false]))
  page.unmount()
  // The wrong PIN removed nothing, so the mark set ahead of the request has to go once the page is
  // left.
  await eventually(() => expect(isPinChangeUnfinished()).toBe(false))
  expect(isOffered()).toBe(false)

  // This time the old PIN is right and is removed, so leaving before a new one is set must bring
  // up the offer.
  const again = open(PinCodeStep.UPDATE_PREV)
  await again.type(PIN_CUSTOMER.pinCode)
  await reach(PinCodeStep.UPDATE)
  again.page.unmount()
  await eventually(() => expect(isOffered()).toBe(true))

  // As at the next start.
  dialogs.closeAllDialogs()
  // Not awaited yet: `offerPinChoice` resolves only after its dialog has been answered, which
  // happens below.
  const choosing = offerPinChoice()
  await eventually(() => expect(isOffered()).toBe(true))
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.CONFIRM)
  await choosing
  expect(pin.step).toBe(PinCodeStep.UPDATE)
  // Creates the PIN through the store with no controller mounted, so the route stays where the
  // offer has led.
  await pin.createPinCode('123123')
  expect([isPinChangeUnfinished(), router.getName()]).toEqual([false, RouteName.PIN_CODE_PROFILE])
})

// Without a confirmed PIN the customer has to choose one at `CREATE`; with `246802` held, it is
// created at once and the success step follows. The token is used up in both cases.
test.each([
  { confirmed: '', created: [], step: PinCodeStep.CREATE },
  { confirmed: '246802', created: [{ code: '246802' }], step: PinCodeStep.MODAL_CREATE_SUCCESS },
])('a reset after login reuses only a confirmed PIN ("$confirmed"), and once', async ({ confirmed, created, step }) => {
  const { backend, pin, open } = await setUp()
  await pin.handleSendRestorePinLinkToEmail()
  // The token is taken from the message that the backend has just sent, so the reset is accepted.
  pin.resetPinCodeToken({ value: backend.lastSent()?.secret ?? '' })
  pin.holdConfirmedCode(confirmed)
  open(PinCodeStep.RESET_AFTER_LOGIN)
  await eventually(() => expect(pin).toMatchObject({ step, resetToken: '', loading: false }))
  expect(backend.inputsOf('doCreatePinCode')).toEqual(created)
  // Holds for the second case above all: `246802` has been taken once and must not be there for
  // another reset.
  expect(pin.takeConfirmedCode()).toBe('')
})

test('a refused token creates no PIN, and is not tried again', async () => {
  const { backend, router, pin, dialogs, open } = await setUp()
  pin.resetPinCodeToken({ value: 'stale' })
  // Chooses a PIN and repeats it correctly, so that the token is the only thing left to refuse.
  await open(PinCodeStep.CREATE).type('123123' + '123123')
  await eventually(() => expect(dialogs.currentDialog?.dialog.confirmMessage).toBe('This link is no longer valid'))
  // An emptied token is what keeps a later attempt from sending it again.
  expect(pin.resetToken).toBe('')
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.MODAL_CLOSE)
  await eventually(() => expect(router.getName()).toBe(CALLER.name))
  expect(backend.inputsOf('doCreatePinCode')).toEqual([])
})

// Each case checks both counts, so a verified withdrawal must not be reported as cancelled as well
// when the page is unmounted.
test.each([
  { typed: PIN_CUSTOMER.pinCode, completed: 1, cancelled: 0 },
  { typed: '', completed: 0, cancelled: 1 },
])('a withdrawal is reported as verified or as cancelled (typed "$typed")', async ({ typed, completed, cancelled }) => {
  const { router, open } = await setUp()
  holdWithdrawal()
  const { page, type } = open(PinCodeStep.VERIFY)
  await type(typed)
  // With nothing typed the route has not changed, and the unmount below is what cancels.
  await eventually(() => expect(router.getName()).toBe(typed ? CALLER.name : RouteName.PIN_CODE_PROFILE))
  page.unmount()
  expect(dataLayerEntries('withdrawalVerificationComplete')).toHaveLength(completed)
  expect(dataLayerEntries('withdrawalVerificationCancel')).toHaveLength(cancelled)
})

test('a session that ends while the PIN is typed leads to the login, with the reason', async () => {
  const { backend, router, dialogs, open } = await setUp()
  // The session ends in the backend alone, so the app learns of it only from the answer to the
  // PIN.
  backend.closeSessions(undefined, PIN_CUSTOMER.email)
  await open(PinCodeStep.VERIFY).type(PIN_CUSTOMER.pinCode)
  await eventually(() => expect(router.getName()).toBe(RouteName.LOGIN))
  await settled()
  // Checked again after things have settled, as a late navigation could still lead away from the
  // login.
  expect(router.getName()).toBe(RouteName.LOGIN)
  expect(dialogs.currentDialog?.dialog.title).toBe('Your session has expired')
})

test('the PIN of a login that has ended meanwhile leads back to the login, with the reason', async () => {
  const { backend, router, dialogs, open } = await setUp()
  await logOut()
  // The password is accepted but the login rejects with a request for the PIN, which leaves it
  // half done for the `LOGIN` step.
  await expect(logIn({ login: PIN_CUSTOMER.email, password: PIN_CUSTOMER.password })).rejects.toThrow('Enter your PIN')
  await router.push({ name: RouteName.PIN_CODE })
  // Refuses the PIN request itself, as happens when the login behind it no longer holds.
  backend.addFault({ operation: 'doLoginPinCode', error: { errorCode: 'ACCESS_DENIED' } })
  await open(PinCodeStep.LOGIN).type(PIN_CUSTOMER.pinCode)
  await eventually(() => expect(router.getName()).toBe(RouteName.LOGIN))
  expect(dialogs.currentDialog?.dialog.title).toBe('Your session has expired')
})

test('a step back on the slow way out leads out too, and not to a keypad without a task', async () => {
  const { router, open } = await setUp()
  let isOnItsWay = false
  // For the caller's route this guard returns a promise that never settles, so the way out hangs;
  // other routes pass at once.
  router.beforeResolve(({ name }) => {
    if (name !== CALLER.name) return true
    isOnItsWay = true
    return new Promise(() => {})
  })
  await open(PinCodeStep.VERIFY).type(PIN_CUSTOMER.pinCode)
  // The navigation has to be under way before `stay` is called, or there would be nothing to step
  // back from.
  await eventually(() => expect(isOnItsWay).toBe(true))
  router.stay()
  await eventually(() => expect(router.getName()).toBe(RouteName.HOME))
})

test('a customer who leaves while the PIN is being removed stays where they have gone', async () => {
  const { backend, router, pin, open } = await setUp()
  const { page, type } = open(PinCodeStep.DELETE)
  // Holds the answer until `release`, which leaves time to move to another page in between.
  backend.addFault({ operation: 'doDeletePinCode', hold: true })
  await type(PIN_CUSTOMER.pinCode)
  // Makes sure that the removal has reached the backend before the customer leaves.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await router.push('/completion/deposit')
  page.unmount()
  backend.release()
  await eventually(() => expect(pin.loading).toBe(false))
  // Gives a belated navigation by the old page the time to happen, so that the last check would
  // catch it.
  await settled()
  expect(router.getName()).toBe(RouteName.REGISTRATION_COMPLETION)
})

test('a ban takes the place of the step, and shows its hours', async () => {
  const { pin, open } = await setUp()
  // 150 minutes are 2 hours and 30 minutes. The timer shows `02:30:00` at first and `02:29:59` a
  // second later, so the pattern below takes both.
  pin.setBannedUntil(ServerDate.now() + 150 * 60_000)
  const { page } = open(PinCodeStep.VERIFY)
  await eventually(() => expect(page.get('[role="timer"]').text()).toMatch(/^02:(30|29):\d\d$/))
})

test('a ban that is over by the time it arrives leads back to its step', async () => {
  const { pin, open, reach } = await setUp()
  const { page } = open(PinCodeStep.VERIFY)
  // The ban ended a second ago, so the countdown has nothing to count and offers the button back
  // to `VERIFY`.
  pin.setBannedUntil(ServerDate.now() - 1000)
  pin.setStepCountdown()
  await eventually(() => expect(page.get('button').text()).toBe('Enter PIN'))
  await page.get('button').trigger('click')
  await reach(PinCodeStep.VERIFY)
})

test('the forgotten-PIN link lets no guest in who has not passed the password', async () => {
  const { router, open } = await setUp()
  // Lowers only the flag in the store, which makes the customer a guest while the page is open.
  useAuthStore().setLoggedIn(false)
  await open(PinCodeStep.VERIFY).page.get('.auth-page__link').trigger('click')
  await eventually(() => expect(router.getName()).toBe(RouteName.LOGIN))
  expect(useAuthStore().isLoggedIn).toBe(false)
})

test('a PIN login that gives way to another login says nothing, and takes the PIN once more', async () => {
  const { backend, router, pin, open } = await setUp()
  await logOut()
  await expect(logIn({ login: PIN_CUSTOMER.email, password: PIN_CUSTOMER.password })).rejects.toThrow('Enter your PIN')
  await router.push({ name: RouteName.PIN_CODE })
  const { type } = open(PinCodeStep.LOGIN)
  backend.addFault({ operation: 'doLoginPinCode', hold: true })
  await type(PIN_CUSTOMER.pinCode)
  // One held request and a raised `loading` show that the PIN login is waiting when the queue is
  // cleared.
  await eventually(() => expect([backend.heldCount(), pin.loading]).toEqual([1, true]))
  // The other login comes to nothing.
  useGraphqlClient()?.clearQueue()
  backend.release()
  await eventually(() => expect(pin.loading).toBe(false))
  // A dropped request is no refusal of the PIN, so no error may show.
  expect(pin.error).toBe('')

  // Works on the same page only if the digits of the first try have been cleared.
  await type(PIN_CUSTOMER.pinCode)
  await eventually(() => expect(router.getName()).not.toBe(RouteName.PIN_CODE))
  // The dropped request and the second try, each sent once.
  expect(backend.inputsOf('doLoginPinCode')).toHaveLength(2)
})

test('closing the countdown drops a form that waited for the PIN', async () => {
  const { pin, router, open } = await setUp()
  const completion = useRegistrationCompletionStore()
  // Stands for a form that waits for the PIN; closing the countdown gives up the task and the form
  // with it.
  completion.setFormData({ CITY: 'Moor' })
  pin.setBannedUntil(ServerDate.now() + 60_000)
  const { page } = open(PinCodeStep.VERIFY)
  await eventually(() => expect(page.text()).toContain('Close'))
  await page
    .findAll('button')
    .find((button) => button.text() === 'Close')
    ?.trigger('click')
  await eventually(() => expect(router.getName()).toBe(CALLER.name))
  expect(completion.formData).toBeNull()
})

test('a keyboard types the PIN too, but the digits of shortcuts are not meant for it', async () => {
  const { backend, open, reach } = await setUp()
  open(PinCodeStep.UPDATE_PREV)
  // Sends the keys to the document and not to an element of the page, as no key button needs the
  // focus.
  const press = (key: string, modifiers = {}) =>
    document.dispatchEvent(new KeyboardEvent('keydown', { key, ...modifiers }))
  // If this digit counted, it would come before the PIN and make the request below carry a wrong
  // code.
  press('1', { ctrlKey: true })
  // Backspace takes the 9 away again and Tab adds nothing, so exactly the digits of the PIN
  // remain.
  for (const key of ['9', 'Backspace', 'Tab', ...PIN_CUSTOMER.pinCode]) press(key)
  await reach(PinCodeStep.UPDATE)
  expect(backend.inputsOf('doDeletePinCode')).toEqual([{ code: PIN_CUSTOMER.pinCode }])
})

test('missing details are asked for before a first PIN', async () => {
  const { page } = (await setUp(INCOMPLETE_CUSTOMER.email)).open(PinCodeStep.CREATE)
  // Once this import has resolved, the module is cached, so loading it takes up none of the wait
  // below.
  await import('@/auth/registration-completion/RegistrationCompletionRoutePage.vue')
  await eventually(() => expect(page.findAll('input')).toHaveLength(4))
  for (const input of page.findAll('input')) await input.setValue('Moor')
  await page.get('form').trigger('submit')
  // The keypad has to follow the accepted form without the step being opened again.
  await eventually(() => expect(page.find('.pin-buttons').exists()).toBe(true))
})
