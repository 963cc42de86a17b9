import { expect, test } from 'vitest'
import { CodeDeliveryMethod } from '@/api/enums/auth'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { eventually } from '@testing/customerApp'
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
