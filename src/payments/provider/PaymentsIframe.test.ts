/*
 * Mounts the payments component against a fake in-app browser and plays the provider by emitting
 * tab and frame events. The tests check three things: which address opens, which route a result
 * page leads to, and whether a customer who leaves is told that the outcome is unknown. `setUp`
 * returns the page handles that the helpers `emitAll`, `stay` and `loadFrame` act on. The cases
 * about leaving depend on fake time, which their test body installs before it mounts.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { OpenIn } from '@/api/enums/payments'
import type { InAppBrowserEventType } from '@/platform/plugins/linkPlugins'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { createFakeInAppBrowser } from '@testing/installFakeShell'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { settled } from '@testing/settled'
import PaymentsIframe from './PaymentsIframe.vue'
import { templateUrl } from './redirectDocument'
import type { PaymentsIframeProps } from './usePaymentsIframe'

const redirectUrl = 'https://pay.test/order'

async function setUp(props: PaymentsIframeProps) {
  const inAppBrowser = createFakeInAppBrowser()
  const dialogs = { alert: vi.fn() }
  const { router } = await setUpPayments({ plugins: { inAppBrowser, dialogs } })
  // A case's own props come last, so they can replace the default `redirectUrl`.
  const wrapper = mount(PaymentsIframe, { props: { redirectUrl, ...props } })
  onTestFinished(() => wrapper.unmount())
  // The tab opens only after awaited work, so without this `inAppBrowser.windows[0]` could still
  // be missing, and the optional calls on it would pass silently.
  await flushPromises()
  const expectRoute = (name: string) => eventually(() => expect(router.currentRoute.value.name).toBe(name))
  return { wrapper, inAppBrowser, dialogs, router, expectRoute, frame: () => wrapper.find('iframe') }
}

type Page = Awaited<ReturnType<typeof setUp>>

test.each([
  { props: {}, opened: redirectUrl, reached: '/depositprocess', route: RouteName.DEPOSITSPROCESS },
  {
    props: { openIn: OpenIn.IFRAME, redirectFormParams: {} },
    opened: templateUrl,
    reached: '/depositfail',
    route: RouteName.DEPOSITSFAIL,
  },
  { props: { isDeposit: false }, opened: redirectUrl, reached: '/withdrawalok', route: RouteName.WITHDRAWALOK },
])('with $props, a tab that reaches $reached leads to $route', async ({ props, opened, reached, route }) => {
  const { inAppBrowser, expectRoute } = await setUp(props)
  // Form parameters, even an empty object, lead to a tab on the template page although `openIn`
  // asks for a frame.
  expect(inAppBrowser.opened.map(({ url }) => url)).toEqual([opened])
  inAppBrowser.windows[0]?.emit({ type: 'loadstart', url: `https://mirk.test${reached}` })
  await expectRoute(route)
})

test('a frame refuses any scheme but http(s)', async () => {
  const { wrapper, inAppBrowser, expectRoute } = await setUp({ openIn: OpenIn.IFRAME, redirectUrl: 'javascript:pay()' })
  await expectRoute(RouteName.DEPOSITSFAIL)
  expect(wrapper.classes()).not.toContain('payments-iframe--framed')
  // A refused address must not fall back to a tab either.
  expect(inAppBrowser.opened).toEqual([])
})

/**
 * The events follow each other with no time between them, and their address is the provider's own,
 * so none of them names an outcome.
 */
const emitAll = (page: Page, ...types: InAppBrowserEventType[]) =>
  types.forEach((type) => page.inAppBrowser.windows[0]?.emit({ type, url: redirectUrl }))

/**
 * Moves the faked `Date` and the faked timeouts together; it works only while fake timers are
 * installed.
 */
function stay(seconds: number) {
  vi.advanceTimersByTime(seconds * 1000)
}

/**
 * With `hasFocus`, the frame counts as the active element from here until the mocks are restored.
 */
function loadFrame({ frame }: Page, hasFocus = false) {
  if (hasFocus) vi.spyOn(document, 'activeElement', 'get').mockReturnValue(frame().element)
  frame().element.dispatchEvent(new Event('load'))
}

const inFrame = { openIn: OpenIn.IFRAME }

test.each<{ left: string; props?: PaymentsIframeProps; happens(page: Page): unknown; isTold: boolean }>([
  {
    left: 'a tab that has led on by itself',
    // The second `loadstart` comes 0 ms after the page was shown, within the one second allowed
    // for a provider that leads on by itself.
    happens: (page) => emitAll(page, 'loadstop', 'loadstart', 'loadstop', 'exit'),
    isTold: false,
  },
  ...[{}, { isDeposit: false }].map((props) => ({
    left: `a tab (${JSON.stringify(props)}), a page on`,
    props,
    // Two seconds exceed that one second, so the next `loadstart` is taken for the customer's own
    // step.
    happens(page: Page) {
      emitAll(page, 'loadstop')
      stay(2)
      emitAll(page, 'loadstart', 'exit')
    },
    isTold: true,
  })),
  {
    left: 'a tab after ten seconds',
    // Ten seconds is exactly the limit: the timer started by `loadstop` fires although no further
    // page comes.
    happens(page) {
      emitAll(page, 'loadstop')
      stay(10)
      emitAll(page, 'exit')
    },
    isTold: true,
  },
  {
    left: 'a tab after a short look, for a page that loads slowly',
    // Closing the tab stops its timer too, so the ten seconds that pass afterwards leave no note.
    happens(page) {
      emitAll(page, 'loadstop', 'exit')
      stay(10)
    },
    isTold: false,
  },
  { left: 'a broken tab', happens: (page) => emitAll(page, 'loadstop', 'loaderror'), isTold: true },
  {
    left: 'a tab that has told the outcome',
    // The ten seconds have already raised the doubt, and the result page that follows must settle
    // it.
    happens(page) {
      emitAll(page, 'loadstop')
      stay(10)
      page.inAppBrowser.windows[0]?.emit({ type: 'loadstart', url: 'https://mirk.test/depositfail' })
    },
    isTold: false,
  },
  {
    left: 'an untouched frame',
    props: inFrame,
    happens(page) {
      loadFrame(page)
      stay(60)
      loadFrame(page)
    },
    isTold: false,
  },
  {
    left: 'a touched frame',
    props: inFrame,
    // Focus in the frame together with a blurred window counts as a touch at once, with no
    // waiting.
    happens(page) {
      loadFrame(page, true)
      window.dispatchEvent(new Event('blur'))
    },
    isTold: true,
  },
  ...[9, 10].map((seconds) => ({
    left: `a frame that has taken the focus by itself, after ${seconds} seconds`,
    props: inFrame,
    // Without the blur, focus alone counts only from the tenth second: 9 stays silent, 10 tells.
    happens(page: Page) {
      loadFrame(page, true)
      stay(seconds)
    },
    isTold: seconds === 10,
  })),
  {
    left: 'a frame for the bank’s own app',
    props: inFrame,
    happens: () => document.dispatchEvent(new Event('pause')),
    isTold: true,
  },
  {
    left: 'a frame whose second page did not load',
    props: inFrame,
    happens(page) {
      loadFrame(page)
      // The first load happened online, so only the second one is seen as failed.
      vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
      loadFrame(page)
    },
    isTold: true,
  },
])('who leaves $left hears that nobody knows how the payment ended: $isTold', async ({ props, happens, isTold }) => {
  // Only these three are faked, and the clock also runs on with real time, so the waiting in
  // `setUp` and `eventually` can still finish.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const page = await setUp(props ?? {})
  if (props?.openIn) await eventually(() => expect(page.frame().exists()).toBe(true))
  await happens(page)
  // Real time and the real `onLine` and `activeElement` come back before the unmount, which is the
  // moment of leaving that the test is about.
  vi.useRealTimers()
  vi.restoreAllMocks()
  page.wrapper.unmount()
  await settled()
  const sentence = expect.stringContaining('We have not heard')
  expect(useDialogsStore().queue.map(({ dialog }) => dialog.confirmMessage)).toEqual(isTold ? [sentence] : [])
})

test('a bank app that does not start brings the form back, with an alert', async () => {
  // `makeDeposit` listens for `customscheme` only when deep links are allowed; otherwise the event
  // below would go unheard.
  const { wrapper, inAppBrowser, dialogs } = await setUp({ isDeepLinksAllowed: true })
  inAppBrowser.windows[0]?.emit({ type: 'customscheme', url: 'bank://pay' })
  expect(wrapper.emitted('deep-link-error')).toHaveLength(1)
  expect(dialogs.alert).toHaveBeenCalledOnce()
})

test.each([{ isReplaced: false }, { isReplaced: true }])(
  'a payment that ends after a logout is told to nobody (another customer has come: $isReplaced)',
  async ({ isReplaced }) => {
    // A login or a logout aborts the reloads that the one before it has started.
    collectUnhandledFailures()
    const { inAppBrowser, router } = await setUp({})
    await useUserStore().logout()
    const [page] = inAppBrowser.windows
    // A logout alone leaves the tab open. It closes on the next login or on a result page, and the
    // two cases take one way each.
    expect(page?.isClosed).toBe(false)
    if (isReplaced) await logIn(SECOND_CUSTOMER)
    else page?.emit({ type: 'loadstart', url: 'https://mirk.test/depositok' })

    expect(page?.isClosed).toBe(true)
    // The closed tab has lost its listeners, so this late result must change nothing, also for the
    // second customer.
    page?.emit({ type: 'loadstart', url: 'https://mirk.test/depositok' })
    await flushPromises()
    expect(router.currentRoute.value.name).not.toBe(RouteName.DEPOSITSOK)
  },
)
