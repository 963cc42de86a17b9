/*
 * Tests the completion flow from the prefetch through the page to the save, against a test backend
 * whose answers can be made to fail or be held back. Most of the cases start from setUp, which
 * opens the withdrawal form and fills it in. They then submit and look at the route, the dialogs,
 * the stores and the requests that the backend has received. The page is mounted and unmounted by
 * hand, apart from the router, so a test that leaves the page does both steps itself.
 */
import { expect, test, vi } from 'vitest'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useOtpVerificationStore } from '@/auth/otp/useOtpVerificationStore'
import { MINUTE_MS, SECOND_MS } from '@/kernel/time/durations'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { INCOMPLETE_CUSTOMER } from '@backend/auth/seededAccounts'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { settled } from '@testing/settled'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { CALLER, setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import RegistrationCompletionPrefetch from './RegistrationCompletionPrefetch'
import RegistrationCompletionRoutePage from './RegistrationCompletionRoutePage.vue'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

const operation = 'updateIncompleteRegistrationFields'
const HOME = { name: RouteName.HOME }

async function setUp({ hasAgingCode = false } = {}) {
  const context = await setUpIdentityCheck(INCOMPLETE_CUSTOMER.email)
  await context.router.push('/completion/withdrawal/7')
  // The code is made 60 - 1 = 59 seconds old, so with a resend wait of one minute the number is
  // locked for one more second and comes free during the test.
  if (hasAgingCode) useOtpVerificationStore().lastSmsSentTimestamp = Date.now() - MINUTE_MS + SECOND_MS
  const page = context.show(RegistrationCompletionRoutePage)
  // The inputs exist only once the server's form has arrived, so nothing can be typed before this.
  await eventually(() => expect(page.findAll('input')).toHaveLength(4))
  for (const input of page.findAll('input')) await input.setValue('Moor')
  return { ...context, page, submit: () => page.get('form').trigger('submit') }
}

// The first row is refused for want of a payment system. The third belongs to no payments list, so
// its way home comes from a form without fields, while the last one would open even then.
test.each([
  { params: { customerAction: 'deposit' }, result: HOME },
  { params: { customerAction: 'deposit', paymentSystemId: '7' }, result: true },
  { params: { customerAction: 'asoTerms' }, result: HOME },
  { params: { customerAction: 'ex-allowed-country' }, result: true },
])('the address with $params gives $result', async ({ params, result }) => {
  const { router } = await setUpIdentityCheck(INCOMPLETE_CUSTOMER.email)
  const to = { ...router.currentRoute.value, params: Object.fromEntries(Object.entries(params)) }
  expect(await new RegistrationCompletionPrefetch().prefetch(router, to)).toEqual(result)
})

test('a form that did not come can be asked for again', async () => {
  const { backend, router, show } = await setUpIdentityCheck(INCOMPLETE_CUSTOMER.email)
  const failures = collectUnhandledFailures()
  // With times at 1 only the first request fails, so the one that the button sends is answered.
  backend.addFault({ operation: 'getIncompleteRegistrationFields', times: 1, error: { errorCode: 'BUSY' } })
  await router.push('/completion/withdrawal/7')
  const page = show(RegistrationCompletionRoutePage)
  await eventually(() => expect(page.text()).toContain('This could not be loaded'))
  expect(failures).toHaveLength(1)
  await page.get('button').trigger('click')
  await eventually(() => expect(page.findAll('input')).toHaveLength(4))
})

test('what was typed stays when the number, whose code has grown old, can be changed again', async () => {
  const { backend, page } = await setUp({ hasAgingCode: true })
  const asked = () => backend.inputsOf('getIncompleteRegistrationFields').length
  // The second request is the form being loaded again after the lock has run out. Only when it has
  // settled could a rebuilt form have replaced the typed values with its defaults.
  await eventually(() => expect(asked()).toBe(2))
  await settled()
  expect(page.findAll('input').map((input) => input.element.value)).toEqual(Array(4).fill('Moor'))
})

// The redirect location is held outside the page and its stores, so it would outlive the session
// if the logout did not clear it.
test('a logout forgets the page on whose way the form was', async () => {
  await setUp()
  RegCompletionRouteParametersHandler.setRedirectLocation('/withdrawals')
  await useUserStore().logout()
  expect(RegCompletionRouteParametersHandler.getRedirectLocation()).toBeUndefined()
})

test('a result other than OK keeps the page and says why', async () => {
  const { router, dialogs, page, submit } = await setUp()
  const answer = { result: 'FAILED', registrationForm: { formError: 'Not now' } }
  // The answer names no field, so send throws an error with the form's own message, and
  // showFailure puts that into a dialog.
  vi.spyOn(useRegistrationCompletionStore(), 'updateIncompleteFields').mockResolvedValue(answer)
  await submit()
  await eventually(() => expect(dialogs.currentDialog?.dialog.confirmMessage).toBe('Not now'))
  expect([router.getName(), page.emitted('after-submit')]).toEqual([RouteName.REGISTRATION_COMPLETION, undefined])
})

test('a save that needs the PIN is repeated on the way back from it', async () => {
  const { backend, router, page, show, submit } = await setUp()
  backend.addFault({ operation, times: 1, error: { errorCode: 'PIN_CODE_VERIFICATION_NEEDED' } })
  await submit()
  await eventually(() => expect(router.getName()).toBe(RouteName.PIN_CODE))
  // The PIN route does not remove a page that was mounted by hand. The save has to be repeated by
  // a new page, from what the store holds.
  page.unmount()
  const pin = usePinCodeStore()
  expect(pin.step).toBe(PinCodeStep.VERIFY)

  // The route was noted by openPinCheck together with its parameters, so the new page has the same
  // withdrawal as its target. Nothing is submitted here: the second request comes from the resumed
  // save.
  await router.replace(pin.routeFrom ?? '/')
  show(RegistrationCompletionRoutePage)
  await eventually(() => expect(router.getName()).toBe(RouteName.HOME))
  const [first, second] = backend.inputsOf(operation)
  expect(second).toEqual(first)
})

test.each([
  { outcome: 'saved', error: undefined },
  { outcome: 'answered with a demand for the PIN', error: { errorCode: 'PIN_CODE_VERIFICATION_NEEDED' } },
  { outcome: 'answered with a demand for a code', error: { errorCode: 'OTP_CODE_VERIFICATION_NEEDED' } },
])('a customer who leaves before the form is $outcome stays where they have gone', async ({ error }) => {
  const { backend, router, page, submit } = await setUp()
  // The held answer keeps the save in flight while the customer leaves, which is the moment that
  // the isStillHere checks are for.
  backend.addFault({ operation, hold: true, times: 1 })
  if (error) backend.addFault({ operation, times: 1, error })
  await submit()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await router.push(CALLER)
  page.unmount()
  // The spy starts after the customer's own move, so it records just what the save does. It sees
  // replace, which moveOn and openPinCheck use; a push to the code page would show in the route
  // name instead.
  const navigate = vi.spyOn(router, 'replace')
  backend.release()
  await eventually(() => expect(useRegistrationCompletionStore().formData).toBeNull())
  await settled()
  expect([navigate.mock.calls, router.getName()]).toEqual([[], CALLER.name])
})

test('the rate limit of the tax check holds the button, and is reported with its wait', async () => {
  const { backend, page, submit } = await setUp()
  // 5400 seconds are 1.5 hours, which the analytics entry below gives in whole hours as 2 h.
  backend.addFault({ operation, error: { errorCode: 'CPF_CHECK_RATE_LIMIT', secondsRemaining: 5400 } })
  await submit()
  await eventually(() => expect(page.find('[role="timer"]').exists()).toBe(true))
  expect(page.get('button[type="submit"]').attributes()).toHaveProperty('disabled')
  expect(dataLayerEntries('registrationMissingDetailsError')).toMatchObject([
    { error_code: 'CPF_CHECK_RATE_LIMIT | 2 h' },
  ])
})
