import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { OpenIn } from '@/api/enums/payments'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { createFakeInAppBrowser } from '@testing/installFakeShell'
import { setUpPayments } from '@testing/payments/setUpPayments'
import PaymentsIframe from './PaymentsIframe.vue'
import { templateUrl } from './redirectDocument'
import type { PaymentsIframeProps } from './usePaymentsIframe'

const redirectUrl = 'https://pay.test/order'

async function setUp(props: PaymentsIframeProps) {
  const inAppBrowser = createFakeInAppBrowser()
  const dialogs = { alert: vi.fn() }
  const { router } = await setUpPayments({ plugins: { inAppBrowser, dialogs } })
  const wrapper = mount(PaymentsIframe, { props: { redirectUrl, ...props } })
  await flushPromises()
  const expectRoute = (name: string) => eventually(() => expect(router.currentRoute.value.name).toBe(name))
  return { wrapper, inAppBrowser, dialogs, router, expectRoute }
}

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

test('a connection that breaks on the provider’s pages is no failed payment', async () => {
  const { wrapper, inAppBrowser } = await setUp({})
  inAppBrowser.windows[0]?.emit({ type: 'loadstop', url: redirectUrl })
  inAppBrowser.windows[0]?.emit({ type: 'loaderror', url: redirectUrl })
  expect(wrapper.emitted('deep-link-error')).toHaveLength(1)
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toContain('may have gone through')
})

test('a frame that does not load is no failed payment either', async () => {
  const { wrapper } = await setUp({ openIn: OpenIn.IFRAME })
  await eventually(() => expect(wrapper.find('iframe').exists()).toBe(true))
  await wrapper.get('iframe').trigger('error')
  expect(wrapper.emitted('deep-link-error')).toHaveLength(1)
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toContain('may have gone through')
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
