/*
 * Checks single steps of the start, each against the real stores with only its surroundings
 * replaced. A test sets the application up, brings about one situation, such as a slow answer or a
 * remembered icon, runs the step and looks at what it left in the clock, the page, the bus or the
 * router. The device registration module is spied on, so that its calls can be counted.
 */
import { expect, test, vi } from 'vitest'
import { createApp, effectScope, nextTick } from 'vue'
import { setUpApp } from '@testing/setUpApp'
import { ApiTechnicalError } from '@/api/errors/transportErrors'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useAppEmitter } from '@/kernel/bus/useAppEmitter'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { bootPrefetch } from '@/stores/boot/bootPrefetch'
import { DEFERRED_DEVICE_EVENT, runDeviceIdRoutine } from '@/stores/native/deviceRegistration'
import { START_MEMORY_KEY } from '@/stores/storage/storageKeys'
import { getDrawnIcons } from '@/ui-kit/icons/getDrawnIcons'
import { useIconsRegistry } from '@/ui-kit/icons/iconsRegistry'
import { offerIconSymbol } from '@/ui-kit/icons/insertIconSymbol'
import { configureErrorHandler } from './configureErrorHandler'
import { consumePrefetch } from './consumePrefetch'
import { drawAhead } from './drawAhead'
import { UiPwaPlugin } from './plugins/UiPwaPlugin'
import { setupEmitter } from './setupEmitter'

vi.mock('@/stores/native/deviceRegistration', { spy: true })

// Registration takes both a login and the signal, in either order. The last row logs in a second
// time after registering, and the count stays at 1.
test.each([
  { events: ['login', 'signal'], registrations: 1 },
  { events: ['signal'], registrations: 0 },
  { events: ['signal', 'login'], registrations: 1 },
  { events: ['login', 'signal', 'logout', 'login'], registrations: 1 },
])('$events registers the phone $registrations times', async ({ events, registrations }) => {
  await setUpApp()
  vi.mocked(runDeviceIdRoutine).mockReset().mockResolvedValue()
  // The scope stands in for a component, as the effects that the step creates have no other owner
  // here.
  effectScope().run(setupEmitter)

  for (const event of events) {
    if (event === 'signal') useAppEmitter().emit(DEFERRED_DEVICE_EVENT)
    else useAuthStore().setLoggedIn(event === 'login')
    // Vue batches watchers, so a logout and a login within one tick would look like no change at
    // all. Each event therefore gets a tick of its own.
    await nextTick()
  }
  expect(runDeviceIdRoutine).toHaveBeenCalledTimes(registrations)
})

test("a slow start does not set the server's clock back", async () => {
  await setUpApp()
  // Only the clocks are faked. Promises and timers stay real, so the awaits below still settle.
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  const answers = await bootPrefetch()
  // The server's time has to arrive before the clock moves. The 20 seconds then fall between the
  // answer and its use, and comparing the two only at the time of use would give a shift of about
  // 20,000 ms instead of 0.
  await answers.serverTime
  vi.advanceTimersByTime(20_000)
  await consumePrefetch(answers)
  expect(ServerDate.getTimeShift()).toBe(0)
})

// In the first row "gone" is remembered but has no symbol, and "star" has a symbol but is not
// remembered, so only "lock" is drawn. In the second row JSON.stringify drops the undefined list,
// which leaves a stored memory without the icons key.
test.each([
  { last: 'drew a lock', icons: ['lock', 'gone'], drawn: ['icon-lock'] },
  { last: 'was that of an older version', icons: undefined, drawn: [] },
])('where the last start $last, this one draws $drawn under the splash', async ({ icons, drawn }) => {
  await setUpApp()
  vi.stubGlobal('__appGitCommit', 'abc')
  document.body.innerHTML = '<svg id="icon-sprite"></svg><div id="splash"></div>'
  // The build equals the commit stubbed above, so the memory counts as one left by this same
  // build.
  const memory = { build: 'abc', visitor: '1', theme: 'DARK', questions: [], icons }
  localStorage.setItem(START_MEMORY_KEY, JSON.stringify(memory))
  for (const name of ['lock', 'star']) {
    useIconsRegistry().icons.set(name, `#icon-${name}`)
    offerIconSymbol(`#icon-${name}`, `<symbol id="icon-${name}"></symbol>`)
  }

  drawAhead()
  expect(Array.from(document.querySelectorAll('symbol'), ({ id }) => id)).toEqual(drawn)
  expect(document.querySelector('#splash img')?.className).toBe('start-screen__sample')
  // The page shows none of them, so the next start need not draw them.
  expect(getDrawnIcons()).toEqual([])
})

test('what nobody catches reaches the bus: our errors as they are, others wrapped and silent', async () => {
  const { app } = await setUpApp()
  const errors: Error[] = []
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.HANDLE_ERROR, ({ error }) => errors.push(error))
  configureErrorHandler(app)
  // A rejection marked as taken has its default prevented before it is dispatched, which works
  // only because the event is cancelable.
  function reject(reason: unknown, isTaken = false) {
    const event = Object.assign(new Event('unhandledrejection', { cancelable: true }), { reason })
    if (isTaken) event.preventDefault()
    window.dispatchEvent(event)
  }

  const apiError = new ApiTechnicalError()
  app.config.errorHandler?.(apiError, null, 'render')
  app.config.errorHandler?.(new TypeError('broken'), null, 'render')
  reject(apiError)
  reject('no reason')
  reject('taken by another listener', true)

  // Five failures go in and four come out, as the taken one is left alone. An entry reads true
  // where the very same error object arrived, and otherwise shows the name of the wrapper.
  expect(errors.map((error) => error === apiError || error.name)).toEqual([
    true,
    'ComponentError',
    true,
    'UnhandledRejection',
  ])
  expect([errors[1], errors[3]]).toMatchObject([{ silent: true }, { silent: true }])
})

// Only the first row has a target, so in all the others the router must stay untouched: a hash
// link, a new window, a download, another scheme, another origin, a button inside the link and a
// click with Ctrl held.
test.each([
  { markup: '<a href="/live?day=1"><b></b></a>', target: '/live?day=1' },
  { markup: '<a href="#/live"><b></b></a>' },
  { markup: '<a href="/live" target="_blank"><b></b></a>' },
  { markup: '<a href="/live" download><b></b></a>' },
  { markup: '<a href="mailto:help@example.com"><b></b></a>' },
  { markup: '<a href="https://example.com/live"><b></b></a>' },
  { markup: '<a href="/live"><button><b></b></button></a>' },
  { markup: '<a href="/live"><b></b></a>', ctrlKey: true },
])('in an installed web app a tap in $markup leads to $target', async ({ markup, target, ctrlKey }) => {
  const router = { isReady: async () => {}, push: vi.fn() }
  const app = createApp({ render: () => null }).use(UiPwaPlugin, { router })
  app.mount(document.createElement('div'))
  // The links appear after the plugin was installed, so it has to catch clicks that bubble up from
  // them. The click starts on the inner element for the same reason: the link must be found from
  // its descendant.
  document.body.innerHTML = markup
  // The test's document must not follow the links that are left to it.
  document.body.addEventListener('click', (event) => event.preventDefault(), { once: true, capture: true })

  document.querySelector('b')?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, ctrlKey }))
  // Waiting for a timer lets pending promises settle first, so a push made after an await is
  // counted too.
  await new Promise((resolve) => setTimeout(resolve))
  app.unmount()
  expect(router.push.mock.calls).toEqual(target ? [[target]] : [])
})
