import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RecaptchaTheme } from '@/api/enums/auth'
import { CaptchaServiceError } from '@/auth/captcha/CaptchaServiceError'
import { Deferred } from '@/kernel/async/Deferred'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { createRecaptchaContainer } from './createRecaptchaContainer'
import { parseFrameError } from './framedRecaptcha'
import { createRecaptchaV2Service } from './RecaptchaV2Service'
import { ReCaptchaSize } from './recaptchaOptions'
import { RecaptchaV2Container } from './recaptchaV2Script'
import { getRecaptchaV3Token, RecaptchaV3Container, type ReCaptchaV3Instance } from './recaptchaV3Script'
import { reCaptchaThemeConfigMapper } from './useRecaptchaV2'
import { getConfiguredApiUrl } from './useVReCaptcha'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('version 2 waits for a load of version 3, and loads only once', async () => {
  const v3Script = new Deferred<object>()
  const v3 = createRecaptchaContainer({ getRecaptchaScript: () => v3Script.promise })
  // The id 7 that render gives has to come back in the text of execute, which proves that the
  // service stored it and passed it on.
  const api = { render: () => 7, reset() {}, execute: (widgetId: unknown) => `executed ${String(widgetId)}` }
  const getRecaptchaScript = vi.fn(() => Promise.resolve(api))
  const service = createRecaptchaV2Service(createRecaptchaContainer({ getRecaptchaScript }), v3)

  void v3.init('v3')
  const starts = [service.init({ apiUrl: 'v2' }), service.init({ apiUrl: 'v2' })]
  // Three checks of 300 ms pass while version 3 is still loading, so version 2 has no instance yet
  // and execute throws.
  await vi.advanceTimersByTimeAsync(900)
  expect(() => service.execute()).toThrow('unable to execute')

  v3Script.resolve({})
  // One more interval lets the next check see that version 3 is done.
  await vi.advanceTimersByTimeAsync(300)
  // The first two calls overlap and the third comes after the load, so the single script request
  // shows that a load is shared while it runs and reused afterwards.
  await Promise.all([...starts, service.init({ apiUrl: 'v2' })])
  await service.render(document.body, { sitekey: 'key', size: ReCaptchaSize.INVISIBLE })
  expect(service.execute()).toBe('executed 7')
  expect(getRecaptchaScript).toHaveBeenCalledOnce()
})

test.each([
  { version: 2, container: RecaptchaV2Container },
  { version: 3, container: RecaptchaV3Container },
])('a script of version $version that never gets ready makes room for the next try', async ({ container }) => {
  // The element seems to load, but no script runs: nothing calls the global callback that version
  // 2 waits for, and the stubbed ready never runs what it is given. Only the timeout of 30 seconds
  // can end the load.
  vi.spyOn(ScriptElement.prototype, 'addScript').mockResolvedValue()
  vi.stubGlobal('grecaptcha', { ready() {} })
  const load = container.init('api.js')
  // The expectation is attached before the clock moves, so the rejection already has a handler
  // when it comes.
  await Promise.all([expect(load).rejects.toThrow('Timeout'), vi.advanceTimersByTimeAsync(30_000)])
  // A flag left at true would keep version 2 waiting for version 3 without end.
  expect(container.isLoading).toBe(false)
})

// A refusal is expected to end in the same message about 2500 ms as a script that never gets
// ready, not in the provider's own 'Invalid key'.
test.each<{ name: string; captchaInstance?: ReCaptchaV3Instance; message: string }>([
  { name: 'is not loaded', message: 'there is no CaptchaV3 is instance' },
  { name: 'never gets ready', captchaInstance: { ready() {}, execute: async () => 'token' }, message: 'in 2500ms' },
  {
    name: 'refuses',
    captchaInstance: { ready: (run) => run(), execute: () => Promise.reject(new Error('Invalid key')) },
    message: 'in 2500ms',
  },
])('a score token fails when the script $name', async ({ captchaInstance, message }) => {
  const token = getRecaptchaV3Token({ captchaInstance, timeout: 2500 })
  await Promise.all([expect(token).rejects.toThrow(message), vi.advanceTimersByTimeAsync(2500)])
})

test('the themes that follow the app take it for dark', () => {
  expect(reCaptchaThemeConfigMapper(RecaptchaTheme.UI_MATCH)).toBe('dark')
  expect(reCaptchaThemeConfigMapper(RecaptchaTheme.UI_INVERT)).toBe('light')
})

// An address without a query gets its parameters after '?', one that has a query after '&'. The
// empty language leaves a bare 'hl'. The onload name must match the global callback, since the
// version 2 loader waits for that call.
test.each([
  { apiUrl: '/api.js', language: 'de', expected: '/api.js?onload=reCaptchaApiLoadedCallback&hl=de' },
  { apiUrl: '/api.js?a=1', language: '', expected: '/api.js?a=1&onload=reCaptchaApiLoadedCallback&hl' },
])('the script $apiUrl is asked for as $expected', ({ expected, ...props }) => {
  expect(getConfiguredApiUrl(props)).toBe(expected)
})

test("a frame's error gives its fields, but cannot hide itself or change its kind", () => {
  // JSON text is needed here: parsing makes '__proto__' an ordinary key, whereas in an object
  // literal it would set the prototype. Of the six fields only message and payload may get
  // through.
  const error = parseFrameError('{"name":"X","message":"No key","payload":1,"silent":true,"toJSON":1,"__proto__":{}}')
  expect(error).toBeInstanceOf(CaptchaServiceError)
  expect(error.toJSON()).toMatchObject({ name: 'CaptchaServiceError', message: 'No key', payload: 1, silent: false })
  expect(parseFrameError('not JSON')).toBeInstanceOf(CaptchaServiceError)
})
