/*
 * Checks useCaptcha from the outside: which forms enforce a captcha, and how each way of ending a
 * check becomes a result. The modal cases start a real verification and close its dialog through
 * the dialogs store. The phone cases put a fake plugin in place, let it answer, fail or send the
 * app's `resume` event, and then look at what is left in the session storage.
 */
import { describe, expect, test, vi } from 'vitest'
import { CaptchaStatus, CaptchaType } from '@/api/enums/auth'
import type { RecaptchaPlugin } from '@/platform/plugins/recaptchaPlugin'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { CaptchaRequesterStrategy } from './CaptchaRequesterStrategy'
import { useCaptcha } from './useCaptcha'

/**
 * Expected wherever no usable answer came back, as opposed to a refusal that brings its own
 * message.
 */
const SERVICE_ERROR = { status: 'error', error: { message: 'The security check did not work. Please try again.' } }

const verify = (forcedCaptchaType: CaptchaType) =>
  useCaptcha().startVerification({ captchaRequesterStrategy: CaptchaRequesterStrategy.LOGIN, forcedCaptchaType })

test('only "ENFORCED" enforces, and each form has its own kind', async () => {
  const { backend } = await setUpApp()
  const captcha = useCaptcha()
  expect(captcha.isRegistrationCaptchaEnforced.value).toBe(false)

  backend.patchSiteConfig({
    captcha: {
      loginCaptchaStatus: CaptchaStatus.ON,
      registrationCaptchaStatus: CaptchaStatus.ENFORCED,
      passwordRecoveryCaptchaType: CaptchaType.TENCENT,
    },
  })
  // The patch changes only the backend's answer; the refs taken before it follow once the answers
  // are fed in again.
  await feedBootAnswers()
  expect([captcha.isLoginCaptchaEnforced.value, captcha.isRegistrationCaptchaEnforced.value]).toEqual([false, true])
  // The patch names a kind for password recovery alone, so the login form shows that the kinds are
  // kept apart.
  expect([captcha.loginCaptchaType.value, captcha.passwordRecoveryCaptchaType.value]).toEqual(['RECAPTCHA', 'TENCENT'])
})

describe('a captcha in a modal', () => {
  async function openModal() {
    await setUpApp()
    await feedBootAnswers()
    const dialogs = useDialogsStore()
    // Not awaited, because it settles only when the dialog closes. It is also returned inside an
    // object: an async function that returned the promise itself would wait for it.
    const result = verify(CaptchaType.TURNSTILE)
    const id = await vi.waitUntil(() => dialogs.currentDialog?.dialog.id, 60_000)
    return { dialogs, id, result }
  }

  // Closing without a value is a dismissal and an Error keeps its own message, while an empty
  // token or a bare string is not a valid answer and ends in the general error.
  test.each([
    { value: { captchaResponse: 'token' }, expected: { status: 'success', token: 'token' } },
    { value: undefined, expected: { status: 'canceled' } },
    { value: { captchaResponse: new Error('Refused') }, expected: { status: 'error', error: { message: 'Refused' } } },
    { value: { captchaResponse: '' }, expected: SERVICE_ERROR },
    { value: 'token', expected: SERVICE_ERROR },
  ])('closed with $value ends in $expected.status', async ({ value, expected }) => {
    const { dialogs, id, result } = await openModal()
    dialogs.callAction(id, DialogAction.MODAL_CLOSE, value)
    expect(await result).toMatchObject(expected)
    // The result alone would not show that the closed dialog has left the queue.
    expect(dialogs.queue).toEqual([])
  })

  test('is canceled when the queue is cleared', async () => {
    const { dialogs, result } = await openModal()
    dialogs.closeAllDialogs()
    expect(await result).toEqual({ status: 'canceled' })
  })
})

describe("the phone's own captcha", () => {
  // Stands for the customer coming back to the app; without an answer from the plugin by then, the
  // check counts as canceled.
  const resume = () => void document.dispatchEvent(new Event('resume'))

  async function setUp(recaptcha: RecaptchaPlugin | null) {
    await setUpApp({ plugins: { recaptcha } })
    await feedBootAnswers()
  }

  test.each<{ name: string; plugin: RecaptchaPlugin | null; expected: object }>([
    {
      name: 'a token',
      plugin: { verify: (key, pass) => pass(`for ${key}`) },
      expected: { token: 'for local-android' },
    },
    { name: 'an empty token', plugin: { verify: (_, pass) => pass('') }, expected: SERVICE_ERROR },
    { name: 'a failure', plugin: { verify: (_, __, fail) => fail('No services') }, expected: SERVICE_ERROR },
    { name: 'a return to the app', plugin: { verify: resume }, expected: { status: 'canceled' } },
    { name: 'a missing plugin', plugin: null, expected: SERVICE_ERROR },
  ])('ends with $name, and waits no more', async ({ plugin, expected }) => {
    await setUp(plugin)
    expect(await verify(CaptchaType.ANDROID_RECAPTCHA)).toMatchObject(expected)
    // The waiting mark has to go on every path, the missing plugin included, whereas the mark that
    // a challenge was shown stays.
    expect(sessionStorage.getItem('waiting--android-captcha')).toBeNull()
    expect(sessionStorage.getItem('captchaChallengeWasShown')).toBe('true')
  })

  test('the late answer of an abandoned check leaves the next one watched', async () => {
    const answers: ((token: string) => void)[] = []
    await setUp({ verify: (_, pass) => void answers.push(pass) })
    const first = verify(CaptchaType.ANDROID_RECAPTCHA)
    // Lets the lazily imported code arrive, so that the check is already listening when `resume`
    // is sent.
    await vi.dynamicImportSettled()
    resume()
    const second = verify(CaptchaType.ANDROID_RECAPTCHA)
    await vi.dynamicImportSettled()
    // The first check's token arrives while the second is waiting. If it took away the second's
    // listener, the `resume` that follows would go unheard and `second` would never settle.
    answers[0]?.('late')
    resume()
    expect([await first, await second]).toEqual([{ status: 'canceled' }, { status: 'canceled' }])
  })
})
