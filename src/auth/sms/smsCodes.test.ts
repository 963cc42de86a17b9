import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { FormControlType } from '@/forms/schema/FormControlType'
import { watchSms } from '@/native/sms/smsRetriever'
import type { SmsRetrieverPlugin } from '@/platform/plugins/authPlugins'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { ResendSmsStopwatch } from './ResendSmsStopwatch'
import type { SmsNumberCheckProps } from './smsNumberCheckProps'
import VSmsNumberCheck from './VSmsNumberCheck.vue'

function receiving(sms: string): SmsRetrieverPlugin {
  return {
    isSupported: () => true,
    getHashString() {},
    startWatch(onResult) {
      // The setup result comes first and carries a digit of its own, so a reader that took it for
      // the message would show a 9 in the code.
      onResult({ code: 'SMS_RETRIEVER_SETUP', sms: '9' })
      onResult({ code: 'SMS_RETRIEVER_DONE', sms })
    },
  }
}

function useFakeClock() {
  vi.useFakeTimers()
  // Registered with the test, so real timers return even when an expectation fails.
  onTestFinished(() => void vi.useRealTimers())
}

const fields = { code: { widget: FormControlType.Text } }

function mountCheck(props: Partial<SmsNumberCheckProps>) {
  const schema = { required: ['code'], properties: { code: { type: 'string' } } }
  const check = mount(VSmsNumberCheck, { props: { schema, uiSchema: { fields }, ...props } })
  onTestFinished(() => check.unmount())
  return check
}

// The first message holds the digits 1234, 10 and 7; the expected code is the first six of them in
// a row. An unsupported or absent plugin gives null.
test.each([
  { smsRetriever: receiving('Code 1234, valid 10 min. 7'), code: '123410' },
  { smsRetriever: { ...receiving('123456'), isSupported: () => false }, code: null },
  { smsRetriever: null, code: null },
])('the code read from a message is $code', async ({ smsRetriever, code }) => {
  await setUpApp({ plugins: { smsRetriever } })
  expect(await watchSms()).toBe(code)
})

test('the stopwatch can be shortened but not prolonged, and its end outlives it', async () => {
  await setUpApp()
  // The clock is faked only after `setUpApp`, which thus runs on real timers.
  useFakeClock()
  const shown = vi.fn<(seconds: number) => void>()
  const stopwatch = new ResendSmsStopwatch(shown, 'end')
  stopwatch.run(50)
  stopwatch.run(60)
  vi.advanceTimersByTime(2000)
  // The refused `run(60)` leaves no trace: neither a 60 nor the 0 that a restart reports.
  expect(shown.mock.calls.flat()).toEqual([50, 49, 48])
  stopwatch.run(42)
  stopwatch.pause()
  vi.advanceTimersByTime(10_500)
  expect(shown).toHaveBeenLastCalledWith(0)
  // The end was set 42 s ahead and 10.5 s have passed, so 31.5 s remain, cut to 31.
  expect(new ResendSmsStopwatch(shown, 'end').getCurrentTimeFromLocalStorage()).toBe(31)
  stopwatch.clear()
  expect([localStorage.getItem('end'), stopwatch.getCurrentTimeFromLocalStorage()]).toEqual([null, 0])
})

test('the code block counts down, hints on the way, and clears the code when another is asked for', async () => {
  await setUpApp()
  useFakeClock()
  const check = mountCheck({ showButtonTime: 60, hintTimeout: 20 })
  await check.get('input[name="code"]').setValue('12')
  await vi.advanceTimersByTimeAsync(20_000)
  expect(check.get('[role="timer"]').text()).toContain('00:40')
  await vi.advanceTimersByTimeAsync(40_000)
  // The hint is due at 60 - 20 = 40 seconds left, and once more at 0.
  expect(check.emitted('show-hint-with-email-redirect')).toHaveLength(2)

  await check.get('.code-check__resend button').trigger('click')
  expect(check.emitted('retry-button-click')).toHaveLength(1)
  expect(check.get<HTMLInputElement>('input[name="code"]').element.value).toBe('')
  expect(check.get('[role="timer"]').text()).toContain('01:00')
})

test('a received code is submitted only by a form with a field order', async () => {
  await setUpApp({ plugins: { smsRetriever: receiving('Your code: 654321') } })
  const unordered = mountCheck({})
  const ordered = mountCheck({ uiSchema: { fields, order: ['code'] } })
  await eventually(() => expect(ordered.emitted('submit')).toMatchObject([[{ formData: { code: '654321' } }]]))
  // Looked at only after the ordered form has submitted, so that an empty field does not merely
  // mean that the code is still to come.
  expect(unordered.get<HTMLInputElement>('input[name="code"]').element.value).toBe('')
})
