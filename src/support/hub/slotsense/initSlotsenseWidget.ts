/*
 * Keeps the widget's script and style sheets in step with the route, the login and the site
 * settings. Every trigger leads to `apply`, which tears the widget down, hides it or shows it.
 * Hiding keeps the loaded script for a later listed route, whereas a teardown drops it, so that
 * the next customer gets a fresh start. The element variables are the shared state: `undefined`
 * means that nothing of that kind is on the page.
 */
import type { AppRouter } from '@/routing/AppRouter'
import { useSlotsenseWidgetStore } from './useSlotsenseWidgetStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { StyleElement } from '@/kernel/dom/StyleElement'
import { deleteSlotsenseGlobals, findSlotsense } from './slotsenseGlobals'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { whenClientNetworkIdle } from '@/kernel/idle/whenClientNetworkIdle'
import { logger } from '@/kernel/logging/logger'
import { whenever } from '@vueuse/core'
import { onLogout } from '@/stores/auth/logoutHooks'

const QUIET_INTERVAL = 300
const WIDGET_ELEMENTS = [
  ...['iframe', 'button', 'div'].map((tag) => `${tag}[id^="slotsense"]`),
  'link[rel="stylesheet"][href*="slotsense"]',
].join()

/** Shows the first generation of the outside widget to a customer, on the routes that the site lists. */
export function initSlotsenseWidget(router: AppRouter): void {
  const store = useSlotsenseWidgetStore()
  const customer = useCustomerDataStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { locale } = useI18nLocale()
  // Both `hide` and `tearDown` cancel through it, so a `show` that is still waiting for the
  // network gives up.
  const latest = createLatestGuard()

  let script: ScriptElement | undefined
  let style: StyleElement | undefined
  let hideStyle: StyleElement | undefined
  // Starts as true so that the first teardown searches the document; after that the search is
  // skipped until `show` runs again.
  let mayHaveElements = true

  const isCustomer = () => isLoggedIn.value && !!customer.login

  function tearDown() {
    latest.cancel()
    if (mayHaveElements) for (const element of document.querySelectorAll(WIDGET_ELEMENTS)) element.remove()
    mayHaveElements = false
    style?.removeStyle()
    hideStyle?.removeStyle()
    script?.removeScript()
    script = style = hideStyle = undefined
  }

  // `own` remembers which element this call created, as `script` may be cleared or replaced during
  // the download.
  async function addScript() {
    const own = new ScriptElement({
      id: 'slotsense-widget',
      src: store.slotsenseWidgetScriptUrl,
      async: true,
      defer: true,
    })
    script = own
    await own.addScript()
    // Torn down while it loaded: it must not learn who that customer was.
    if (script !== own) return
    findSlotsense()?.init({
      host: getNativeAppConfig().support.widgetHost,
      userId: customer.login,
      locale: locale.value,
      isApp: true,
      enabled: customer.isNewlyRegistered,
    })
  }

  async function show() {
    const isLatest = latest.start()
    mayHaveElements = true
    await whenClientNetworkIdle({ interval: QUIET_INTERVAL })
    if (!isLatest()) return

    const content = store.slotsenseWidgetStyle
    if (content && !style) void (style = new StyleElement({ name: 'slotsense-style', content })).addStyle()
    // A browser ignores a style sheet of an unknown type, so the hiding rules are switched off
    // without removing the element. `hide` sets the type back.
    hideStyle?.setAttribute('type', 'text/disabled-css')
    // On later visits to listed routes the script is already there, and only the styles change.
    if (!script) await addScript()
  }

  function hide() {
    latest.cancel()
    const content = store.slotsenseWidgetHideStyle
    if (hideStyle) hideStyle.setAttribute('type', 'text/css')
    else if (content) void (hideStyle = new StyleElement({ name: 'slotsense-hide', content })).addStyle()
  }

  function apply() {
    if (!store.isSlotsenseWidgetEnabled) return tearDown()
    if (!isCustomer() || !store.slotsenseWidgetAllowedRoutes.includes(String(router.getName()))) return hide()
    show().catch((error: unknown) =>
      logger.error(`Unable to load slotsense script from ${store.slotsenseWidgetScriptUrl}`, error),
    )
  }

  // A navigation that failed leaves the route as it was, so nothing is applied.
  router.afterEach((_to, _from, failure) => void (failure || apply()))
  // Covers a login that brings no navigation, and a customer name that arrives after the login
  // itself.
  whenever(isCustomer, apply)
  onLogout(() => {
    tearDown()
    deleteSlotsenseGlobals()
  })
  // The hook above reports later navigations only, so the current route is handled here.
  apply()
}
