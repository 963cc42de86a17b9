import { expect, test, vi } from 'vitest'
import { CodeDeliveryMethod } from '@/api/enums/auth'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { settled } from '@testing/settled'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { CALLER, holdWithdrawal, setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import OtpVerificationRouteComponent from './OtpVerificationRouteComponent.vue'
import { useOtpVerificationStore } from './useOtpVerificationStore'

async function setUp() {
  const context = await setUpIdentityCheck()
  const otp = useOtpVerificationStore()
  otp.setRouteFrom(CALLER)
  return { ...context, otp, isWaiting: holdWithdrawal(), open: () => context.show(OtpVerificationRouteComponent) }
}

test('a code that cannot reach the phone comes by e-mail, and leads back to the withdrawal', async () => {
  const { backend, router, dialogs, otp, isWaiting, open } = await setUp()
  otp.setSendByPhoneOverride(async () => CodeDeliveryMethod.UNKNOWN)
  const page = open()
  await eventually(() => expect(dialogs.currentDialog?.dialog.title).toBe('We could not reach your phone'))
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.SECONDARY_CLICK)
  await eventually(() => expect(otp).toMatchObject({ isLoading: false, isServiceError: false }))
  await eventually(() => expect(page.text()).toMatch(/sent to \w{3}\.\.\.@example\.com/))

  const code = backend.lastSent()?.secret ?? ''
  for (const [index, cell] of page.findAll('input').entries()) await cell.setValue(code[index])
  await page.get('form').trigger('submit')
  await eventually(() => expect(router.getName()).toBe(CALLER.name))
  page.unmount()
  expect(dataLayerEntries('withdrawalVerificationComplete')).toMatchObject([{ system_id: '7', amount: '25' }])
  expect(isWaiting()).toBe(true)
})

test('a code whose answer was lost can be typed, though the server refuses to send another', async () => {
  const { backend, open } = await setUp()
  backend.addFault({ operation: 'doSendOtpCodePhone', drop: 'after', times: 1 })
  backend.addFault({ operation: 'doSendOtpCodePhone', error: { errorCode: 'PREVIOUS_REQUEST_HAS_NOT_EXPIRED' } })
  const page = open()
  await eventually(() => expect(backend.inputsOf('doSendOtpCodePhone')).toHaveLength(2))
  await eventually(() => expect(useOtpVerificationStore().isLoading).toBe(false))
  expect(page.findAll('input').length).toBeGreaterThan(0)
})

test('a send that comes too soon shows why; leaving then cancels the withdrawal, once', async () => {
  const { backend, otp, isWaiting, open } = await setUp()
  const error = { errorCode: 'PREVIOUS_REQUEST_HAS_NOT_EXPIRED', message: 'Wait a minute' }
  backend.addFault({ operation: 'doSendOtpCodePhone', error })
  const page = open()
  await eventually(() => expect(page.text()).toContain('Wait a minute'))

  window.dispatchEvent(new Event('beforeunload'))
  page.unmount()
  expect(dataLayerEntries('withdrawalVerificationCancel')).toMatchObject([
    { event_action: 'Withdrawal verification cancelled | Reload' },
  ])
  expect([isWaiting(), otp.routeFrom, otp.isBadRequest]).toEqual([false, null, false])
})

test('a code that was on its way at a logout leaves no failure for the next customer', async () => {
  const { backend, otp } = await setUp()
  backend.addFault({ operation: 'doSendOtpCodePhone', hold: true })
  const sending = otp.sendCodeByPhone()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await useUserStore().logout()
  await sending
  expect(otp.isBadRequest).toBe(false)
})

test.each(['doSendOtpCodePhone', 'doVerifyOtpCode'])(
  'a session that has ended when %s is sent leads to the login, with the reason',
  async (operation) => {
    const { backend, router, dialogs, otp, open } = await setUp()
    await router.push({ name: RouteName.OTP_VERIFICATION })
    backend.addFault({ operation, error: { errorCode: 'ACCESS_DENIED' } })
    const page = open()
    await eventually(() => expect(otp.isLoading).toBe(false))
    for (const cell of page.findAll('input')) await cell.setValue('1')
    await page.get('form').trigger('submit')
    await eventually(() => expect(router.getName()).toBe(RouteName.LOGIN))
    expect(dialogs.currentDialog?.dialog.title).toBe('Your session has expired')
    expect(otp.isBadRequest).toBe(false)
  },
)

test.each([
  { typed: 'the right code', digits: undefined },
  { typed: 'a wrong code', digits: '000000' },
])('the answer to $typed leaves a customer who has gone alone, and the next check clean', async ({ digits }) => {
  const { backend, router, show } = await setUpIdentityCheck()
  const otp = useOtpVerificationStore()
  otp.setRouteFrom(CALLER)
  const page = show(OtpVerificationRouteComponent)
  await eventually(() => expect(otp.isLoading).toBe(false))
  const code = digits ?? backend.lastSent()?.secret ?? ''
  for (const [index, cell] of page.findAll('input').entries()) await cell.setValue(code[index])
  backend.addFault({ operation: 'doVerifyOtpCode', hold: true })
  await page.get('form').trigger('submit')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  page.unmount()
  const navigate = vi.spyOn(router, 'replace')
  backend.release()
  await eventually(() => expect(otp.isLoading).toBe(false))
  await settled()
  expect([navigate.mock.calls, otp.error, otp.isBadRequest]).toEqual([[], '', false])
})
