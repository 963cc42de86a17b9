/*
 * Tests both generations of the widget with the download under the test's control. `setUp` boots
 * the app with the given widget settings, logs in and replaces the loading of scripts by a
 * promise, which `deliverScript` fulfils after putting a mock widget in the global scope. A test
 * can therefore log out, navigate or press while the script is still on its way.
 */
import type { SiteConfigSettings } from '@/api/site-config/siteConfigSettings'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { logIn, logOut } from '@testing/customerApp'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { deleteSlotsenseGlobals } from './slotsenseGlobals'
import { sleep } from '@/kernel/async/sleep'
import { useSlotsenseChatStore } from './useSlotsenseChatStore'
import { initSlotsenseWidget } from './initSlotsenseWidget'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'

const SCRIPT_URL = 'https://widget.test/widget.js'
const findStyle = (name: string) => document.querySelector(`style[n="${name}"]`)

async function setUp(slotsenseWidget: SiteConfigSettings['slotsenseWidget']) {
  const { backend, app } = await setUpApp()
  backend.patchSiteConfig({ widgets: { slotsenseWidget } })
  await feedBootAnswers()
  const router = await setUpRouter(app, (routes) => {
    for (const name of ['listed', 'other']) routes.addRoute({ name, path: `/${name}`, component: blankPage })
  })
  await logIn()

  // The mock can be called with commands, as the second generation is, and also has the `init`
  // that the first one uses.
  const widget = Object.assign(vi.fn<(command: string) => void>(), { init: vi.fn<(settings: object) => void>() })
  let download = new Deferred<void>()
  // The arrow reads `download` at each call, so a script requested after a delivery waits for the
  // next one.
  const addScript = vi.spyOn(ScriptElement.prototype, 'addScript').mockImplementation(() => download.promise)
  // The globals outlive the app of a single test and would leak into the next.
  onTestFinished(deleteSlotsenseGlobals)

  async function deliverScript() {
    globalThis.Slotsense = widget
    download.resolve()
    download = new Deferred()
    // Lets the code that awaited the script run before the test looks at the results.
    await sleep(0)
  }
  return { router, widget, addScript, deliverScript }
}

describe('the second generation', () => {
  // Here the listed routes are those where the launcher is hidden; for the first generation
  // further down they are those where the widget shows.
  const SETTINGS = { isEnabledV2: true, widgetV2Id: 'w-1', scriptV2Url: SCRIPT_URL, restrictedRoutes: ['listed'] }

  test('it opens once it is there, hides its launcher on listed pages, and obeys only its own origin', async () => {
    const { router, widget, deliverScript } = await setUp(SETTINGS)
    useSlotsenseChatStore().openChatWhenReady()
    await deliverScript()
    // The press came before the script, so it has to be kept and carried out after the launcher is
    // hidden.
    expect(widget.mock.calls).toEqual([['hideWidget'], ['openWidget', 'chat']])

    const push = vi.spyOn(router, 'push')
    const data = { type: 'slotsense:quiz_recommendation:clicked', slotUrl: '/listed' }
    // The same message comes from a foreign origin and from that of the script address. A single
    // `push` shows that one of them was ignored.
    for (const origin of ['https://evil.test', 'https://widget.test'])
      window.dispatchEvent(new MessageEvent('message', { origin, data }))
    expect(push).toHaveBeenCalledOnce()
    await eventually(() => expect(findStyle('slotsense-restricted-route-hide')).not.toBeNull())
    await router.push('/other')
    await eventually(() => expect(findStyle('slotsense-restricted-route-hide')).toBeNull())
  })

  test('a press after a failed download loads the script anew, and then opens the chat', async () => {
    const { widget, addScript, deliverScript } = await setUp(SETTINGS)
    // Only one call is rejected; the next falls back to the controlled download.
    addScript.mockRejectedValueOnce(new Error('offline'))
    const store = useSlotsenseChatStore()
    // Gives the failure time to settle, so that the press meets a failed load and not a pending
    // one.
    await sleep(0)
    store.openChatWhenReady()
    await deliverScript()
    expect(widget.mock.lastCall).toEqual(['openWidget', 'chat'])
  })

  test("a logout removes its style sheet and nobody else's, and a script that comes afterwards is not started", async () => {
    const { widget, deliverScript } = await setUp(SETTINGS)
    // One sheet has the host of the app and the other that of the widget script, so the removal
    // has to go by the address.
    const links = ['https://app.test/style.css', 'https://widget.test/style.css'].map((href) =>
      document.head.appendChild(Object.assign(document.createElement('link'), { href })),
    )
    useSlotsenseChatStore()
    await logOut()
    // The script arrives after the logout and puts its global back, which must be cleared again
    // without a start.
    await deliverScript()

    expect(links.map(({ isConnected }) => isConnected)).toEqual([true, false])
    expect(widget.init).not.toHaveBeenCalled()
    expect([globalThis.Slotsense, globalThis.slotsenseSettings]).toEqual([undefined, undefined])
  })
})

test('the first generation shows on listed pages, and is started anew for each customer', async () => {
  const settings = { isEnabled: true, scriptUrl: SCRIPT_URL, widgetHideStyle: 'a {}', restrictedRoutes: ['listed'] }
  const { router, widget, addScript, deliverScript } = await setUp(settings)
  initSlotsenseWidget(router)
  // The starting route is not listed, so the hiding sheet is active from the outset.
  expect(findStyle('slotsense-hide')?.getAttribute('type')).toBe('text/css')

  await router.push('/listed')
  await eventually(() => expect(addScript).toHaveBeenCalledOnce())
  expect(findStyle('slotsense-hide')?.getAttribute('type')).toBe('text/disabled-css')
  // The id begins with 'slotsense', which is what the teardown looks for.
  const launcher = document.body.appendChild(Object.assign(document.createElement('div'), { id: 'slotsense-launcher' }))
  await logOut()
  await deliverScript()
  // The logout fell between the request and the delivery, so the first customer's login must not
  // reach `init`.
  expect([launcher.isConnected, widget.init.mock.calls]).toEqual([false, []])

  await logIn(SECOND_CUSTOMER)
  await router.push('/listed')
  // The teardown dropped the first script element, so the second customer causes a second load.
  await eventually(() => expect(addScript).toHaveBeenCalledTimes(2))
  await deliverScript()
  // Exactly one call is expected over the whole test, and it carries the second customer's login.
  expect(widget.init.mock.calls).toMatchObject([[{ userId: SECOND_CUSTOMER.login }]])
})
