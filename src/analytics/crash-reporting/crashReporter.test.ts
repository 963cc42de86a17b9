/*
 * Checks what reaches the crash service and the backend's log, and what must not. The first test
 * follows two errors through the whole path, one from before the SDK has loaded and one from after
 * it. The others take the parts singly: the filter for ignorable errors, the idle breadcrumbs and
 * the direct sending of a raw event.
 */
import type { ErrorEvent } from '@sentry/vue'
import { expect, test, vi } from 'vitest'
import { useErrorHandler } from '@/analytics/errors/useErrorHandler'
import { IgnoredErrorType } from '@/api/enums/settings'
import { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'
import { AppError } from '@/kernel/errors/app/AppError'
import { useUserStore } from '@/stores/user/useUserStore'
import { eventually } from '@testing/eventually'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { trackIdleEvents } from './breadcrumbs'
import { loadSentryWhenIdle, startSentry } from './crashReporter'
import { isSentryLoggableError } from './reportFilter'
import { sendSentryLog } from './sendSentryLog'

test('errors from before and after the SDK has loaded are reported and logged, without any secret', async () => {
  // Each confidential value in this test contains `secret-`, from the address to the password, so
  // one search at the end covers them together.
  const { backend } = await setUpAnalytics({
    address: '/#/pwdreset/123/secret-path?code=secret-query',
    prepare: (backend) => backend.enableCrashReporting(),
  })
  const { handleError } = useErrorHandler()
  startSentry()
  // The backend's answer repeats the password, so the error itself carries a secret into the
  // reporter.
  backend.addFault({ operation: 'doLogin', error: { errorCode: 'TECHNICAL_ERROR', echo: 'secret-password' } })
  await useUserStore().auth({ username: 'ada', password: 'secret-password' }).catch(handleError)

  // Called only after the login has failed, so the first report shows that an error from before
  // the loading is kept and sent later.
  loadSentryWhenIdle()
  await eventually(() => expect(backend.crashReports()).toHaveLength(1))
  // The cause mixes a harmless `status`, which has to survive, with a request body, which must not
  // appear.
  const cause = Object.assign(new Error('Upload failed'), { status: 500, request: { body: 'secret-body' } })
  const error = new AppError({ cause, payload: 'secret-payload' })
  error.addLogMetaData('routePath', '/pwdreset/123/secret-path')
  error.addLogMetaData('attempt', 2)
  handleError(error)
  // Both counts matter: each of the two errors has to arrive at the crash service and in the
  // backend's log.
  await eventually(() => expect([backend.crashReports().length, backend.inputsOf('doSaveLog').length]).toEqual([2, 2]))

  // The masking must leave a report useful: the route's shape, the error code, the operation and
  // the cause's status are still there.
  expect(backend.crashReports()).toMatchObject([
    {
      tags: { skin: 'mirk', platform: 'cordova' },
      request: { url: expect.stringContaining('/pwdreset/*/*?code=***') },
      extra: { originalException: { code: 'TECHNICAL_ERROR', operationName: 'doLogin' } },
    },
    { extra: { originalException: { cause: { message: 'Upload failed', status: 500 } } } },
  ])
  const records = JSON.stringify([backend.crashReports(), backend.inputsOf('doSaveLog')])
  expect(records).not.toContain('secret-')
  // Ordinary metadata is kept in the log, so the check for secrets cannot pass merely because
  // everything was removed.
  expect(backend.inputsOf('doSaveLog')[1]).toMatchObject({ payload: expect.stringContaining('"attempt":2') })
})

/**
 * `(` is not a valid regular expression. The ordinary error below must still be sent with such an
 * entry in the list.
 */
const ignored = [
  { type: IgnoredErrorType.REGEXP, error: '(' },
  { type: IgnoredErrorType.TEXT, error: '' },
  { type: IgnoredErrorType.TEXT, error: 'noisyFunction' },
  { type: IgnoredErrorType.REGEXP, error: '^Loop \\d+' },
]
const widgetFrames = { values: [{ stacktrace: { frames: [{ filename: '/slotsense-widget/main.js' }] } }] }

// The stack case has an empty message, so only a look into the stack can find `noisyFunction`. The
// text case throws a plain string, which `^Loop \d+` matches through "Loop 7".
test.each<{ name: string; exception: unknown; event?: Partial<ErrorEvent>; isSent: boolean }>([
  { name: 'an ordinary error', exception: new Error('Oops'), isSent: true },
  {
    name: 'a stale change tag',
    exception: new AppError({ code: new AbstractErrorCode('INVALID_CODE') }),
    isSent: false,
  },
  { name: 'a text in the stack', exception: Object.assign(new Error(), { stack: 'at noisyFunction' }), isSent: false },
  { name: 'a matching text', exception: 'Loop 7 failed', isSent: false },
  { name: "a widget's frame", exception: new Error(), event: { exception: widgetFrames }, isSent: false },
  { name: 'an inline frame', exception: new Error(), event: { request: { url: 'about:srcdoc' } }, isSent: false },
])('the filter passes $name: $isSent', ({ exception, event, isSent }) => {
  // In the SDK's types an error event is the one whose `type` is undefined. Where a row has no
  // event, the spread adds nothing.
  expect(isSentryLoggableError(exception, ignored, { ...event, type: undefined })).toBe(isSent)
})

test('a long idleness leaves one breadcrumb, and the next touch another', async () => {
  vi.useFakeTimers()
  const addBreadcrumb = vi.fn()
  const stop = trackIdleEvents({ addBreadcrumb })
  // Longer than three intervals of 10 s, yet only the first may leave a note. The touch at 35 s
  // then gives an idle time of 25 000 ms.
  await vi.advanceTimersByTimeAsync(35_000)
  window.dispatchEvent(new Event('touchstart'))
  // Lets the awaiting loop take up the touch before it is stopped.
  await vi.advanceTimersByTimeAsync(1)
  stop()
  // A minute more would bring another idle note if the loop were still running; the expected list
  // has exactly two.
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()

  expect(addBreadcrumb.mock.calls).toMatchObject([
    [{ message: 'User became idle' }],
    [{ message: 'User became active', data: { idleTime: 25_000 } }],
  ])
})

test.each([true, false])('a raw event is posted only with a crash service (%s)', async (hasService) => {
  const { backend } = await setUpAnalytics({ prepare: (backend) => hasService && backend.enableCrashReporting() })
  // Called without starting the SDK, so the event can only have been posted directly.
  await sendSentryLog(1, 'key', { message: 'Start App Error' })
  expect(backend.crashReports()).toEqual(hasService ? [{ message: 'Start App Error' }] : [])
})
