/*
 * Mounts the phone layout with a router of two pages, a kept list and a modal page. The tests
 * cover the scroll position on the way to the modal and back, scroll requests on the bus, and
 * snack bars held back by the biometric offer. One helper prepares the app, boot answers, theme
 * and bus before mounting, and replaces window.scrollTo with a spy that the tests read.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { defineComponent, h, nextTick } from 'vue'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { useKeepAlive } from '@/routing/useKeepAlive'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useNativeBiometricAuthStore } from '@/stores/native/useNativeBiometricAuthStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import LayoutPhoneDefault from './LayoutPhoneDefault.vue'

enableAutoUnmount(afterEach)
// Takes the spies off `window`, so a mocked scroll position does not leak into the next test.
afterEach(() => vi.restoreAllMocks())

/**
 * Has the shape of a lazy loader: a function whose promise gives a component that draws one text.
 */
const view = (text: string) => async () => ({ render: () => h('div', text) })

async function mountLayout() {
  const { app } = await setUpApp()
  await feedBootAnswers()
  useMockedTheme()
  useEventsBus().initialize()
  // Setup runs once for each new instance, so the number of calls tells whether the list was kept
  // or built again.
  const onListSetup = vi.fn(() => useKeepAlive())
  const ListPage = defineComponent({ name: 'ListPage', setup: onListSetup, render: () => h('div', 'list') })
  const modal = { component: blankPage, topBar: view('top bar') }
  const router = await setUpRouter(
    app,
    (routes) =>
      routes
        .addDefaultRoute({ name: 'list', path: '/list', component: async () => ListPage, topBanner: view('banner') })
        .addModalRoute({ name: 'modal', path: '/modal', ...modal }),
    { history: ['/#/list'] },
  )
  const scrollTo = vi.spyOn(window, 'scrollTo').mockImplementation(() => {})
  // Vue Test Utils stubs transitions by default; turning that off makes the layout run the real
  // one.
  const layout = mount(LayoutPhoneDefault, { global: { stubs: { transition: false } } })
  return { router, layout, scrollTo, onListSetup }
}

test('a modal page starts at the top under its bar, and Back returns to the kept list where it was left', async () => {
  const { router, layout, scrollTo, onListSetup } = await mountLayout()
  expect(layout.text()).toContain('banner')
  // Pretends the list was scrolled 640 px down before it is left, which is the position Back has
  // to restore.
  vi.spyOn(window, 'scrollY', 'get').mockReturnValue(640)

  await router.push({ name: 'modal' })
  await nextTick()
  expect(layout.text()).toBe('top bar')
  expect(scrollTo).toHaveBeenLastCalledWith({ top: -1, behavior: 'instant' })

  await router.backAsync()
  await eventually(() => expect(scrollTo).toHaveBeenLastCalledWith({ top: 640, behavior: 'instant' }))
  expect(layout.text()).toContain('list')
  // One call over both visits proves that Back showed the same instance.
  expect(onListSetup).toHaveBeenCalledOnce()
})

test('a push that saves the scroll position does not scroll, and a request on the bus does', async () => {
  const { router, scrollTo } = await mountLayout()
  // Drops the calls made while mounting, since the last assertion compares the whole list of
  // calls.
  scrollTo.mockClear()

  await router.push({ name: 'list', query: { day: '2' } }, { saveScrollPosition: true })
  await nextTick()
  // No element has this id, so this request must add no scroll; the single call expected below
  // comes from the next one.
  useEventsBus().emit(BusEvent.SCROLL_TO_ELEMENT_ID, { id: 'nowhere' })
  useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop: 90, smooth: true })
  expect(scrollTo.mock.calls).toEqual([[{ top: 90, behavior: 'smooth' }]])
})

test("snack bars wait for a customer's biometric offer, but never for a guest's", async () => {
  await mountLayout()
  const snackbars = useSnackbarsStore()
  snackbars.show({ id: 'news', type: SnackBarType.ERROR, title: 'News' })
  expect(snackbars.currentSnackbar?.id).toBe('news')

  // The bar is already showing when the login happens, so this also checks that a current one is
  // withdrawn until the offer is handled.
  useAuthStore().setLoggedIn(true)
  await nextTick()
  expect(snackbars.currentSnackbar).toBeUndefined()

  useNativeBiometricAuthStore().setHandled()
  await nextTick()
  expect(snackbars.currentSnackbar?.id).toBe('news')
})
