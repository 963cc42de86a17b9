import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { OpenIn } from '@/api/enums/payments'
import * as untoldPayment from '@/payments/core/submit/untoldPayment'
import type { InAppBrowserEventType } from '@/platform/plugins/linkPlugins'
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
  const noteAtProvider = vi.spyOn(untoldPayment, 'noteAtProvider')
  const wrapper = mount(PaymentsIframe, { props: { redirectUrl, ...props } })
  await flushPromises()
  const expectRoute = (name: string) => eventually(() => expect(router.currentRoute.value.name).toBe(name))
  return { wrapper, inAppBrowser, dialogs, router, expectRoute, noteAtProvider, frame: () => wrapper.find('iframe') }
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
  expect(inAppBrowser.opened.map(({ url }) => url)).toEqual([opened])
  inAppBrowser.windows[0]?.emit({ type: 'loadstart', url: `https://mirk.test${reached}` })
  await expectRoute(route)
})

test('a frame refuses any scheme but http(s)', async () => {
  const { wrapper, inAppBrowser, expectRoute } = await setUp({ openIn: OpenIn.IFRAME, redirectUrl: 'javascript:pay()' })
  await expectRoute(RouteName.DEPOSITSFAIL)
  expect(wrapper.classes()).not.toContain('payments-iframe--framed')
  expect(inAppBrowser.opened).toEqual([])
})

const emitAll = (page: Page, ...types: InAppBrowserEventType[]) =>
  types.forEach((type) => page.inAppBrowser.windows[0]?.emit({ type, url: redirectUrl }))

test.each<{ left: string; openIn?: OpenIn; happens(page: Page): unknown; mayHavePaid: boolean }>([
  {
    left: 'a tab that has led on by itself',
    happens: (page) => emitAll(page, 'loadstop', 'loadstart', 'loadstop', 'exit'),
    mayHavePaid: false,
  },
  {
    left: 'a tab, some pages on',
    happens(page) {
      emitAll(page, 'loadstop')
      vi.advanceTimersByTime(2000)
      emitAll(page, 'loadstart', 'exit')
    },
    mayHavePaid: true,
  },
  { left: 'a broken tab', happens: (page) => emitAll(page, 'loadstop', 'loaderror'), mayHavePaid: true },
  ...[
    { left: 'a frame that has led on by itself', events: ['load', 'load'], mayHavePaid: false },
    { left: 'a touched frame', events: ['load', 'blur'], isFocused: true, mayHavePaid: true },
    { left: 'a frame, some pages on', events: ['load', 'load'], isFocused: true, mayHavePaid: true },
  ].map(({ events, isFocused, ...outcome }) => ({
    ...outcome,
    openIn: OpenIn.IFRAME,
    happens({ frame }: Page) {
      if (isFocused) vi.spyOn(document, 'activeElement', 'get').mockReturnValue(frame().element)
      const targets: Record<string, EventTarget> = { load: frame().element, blur: window }
      events.forEach((event) => targets[event]?.dispatchEvent(new Event(event)))
    },
  })),
  {
    left: 'a broken frame',
    openIn: OpenIn.IFRAME,
    happens: ({ frame }) => frame().trigger('error'),
    mayHavePaid: true,
  },
])('who leaves $left, may have paid: $mayHavePaid', async ({ openIn, happens, mayHavePaid }) => {
  const page = await setUp({ openIn })
  if (openIn) await eventually(() => expect(page.frame().exists()).toBe(true))
  vi.useFakeTimers({ toFake: ['Date'] })
  await happens(page)
  vi.useRealTimers()
  expect(page.noteAtProvider.mock.calls.at(-1)).toEqual([mayHavePaid])
  // Some of them lead to another page.
  await settled()
})

test('a bank app that does not start brings the form back, with an alert', async () => {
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
    expect(page?.isClosed).toBe(false)
    if (isReplaced) await logIn(SECOND_CUSTOMER)
    else page?.emit({ type: 'loadstart', url: 'https://mirk.test/depositok' })

    expect(page?.isClosed).toBe(true)
    page?.emit({ type: 'loadstart', url: 'https://mirk.test/depositok' })
    await flushPromises()
    expect(router.currentRoute.value.name).not.toBe(RouteName.DEPOSITSOK)
  },
)
