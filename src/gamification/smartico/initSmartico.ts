/*
 * Hands the visitor's login and language to an outside script through two globals, and adds that
 * script to the page head. A single watcher over the site config, the login state, the customer's
 * login and the language runs sync at once and again on each change. Sync sets the globals first
 * and then calls inject, which acts only the first time its conditions are met. Logging out clears
 * the globals by a separate hook.
 */
import { watch } from 'vue'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

declare global {
  // Read by the widget.
  var _smartico_user_id: string | null | undefined
  var _smartico_language: string | null | undefined
}

/** The name of the script element. */
export const SMARTICO_SCRIPT_NAME = 'smartico'

const debug = getDebugLogger('smartico')

function setVisitor(login: string | null, language: string | null): void {
  globalThis._smartico_user_id = login
  globalThis._smartico_language = language
}

/** Puts the outside gamification widget into the page once, and keeps telling it who the visitor is. */
export function initSmartico(): void {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { lang } = useI18nLocale()
  let isInjected = false

  function inject(script: string): void {
    // Later syncs only refresh the globals, even when the configured script text has changed.
    if (isInjected) return
    // The login flag can be true before the customer's login is known. The watcher follows
    // customer.login too, so sync comes back here once it arrives.
    if (isLoggedIn.value && !customer.login) {
      return debug('logged in, waiting for _smartico_user_id before injecting')
    }
    isInjected = true
    debug('injecting script with name=%s', SMARTICO_SCRIPT_NAME)
    void new ScriptElement({ content: script, name: SMARTICO_SCRIPT_NAME, appendTarget: 'head' }).addScript()
  }

  function sync(): void {
    const { isEnabled, script } = siteConfig.smarticoWidget ?? {}
    if (!isEnabled) return debug('widget disabled in SCG, nothing to inject')
    if (!script) return debug('no script in SCG, nothing to inject')

    if (isLoggedIn.value) {
      setVisitor(customer.login || null, lang.value)
      debug('visitor synced, _smartico_user_id=%o, _smartico_language=%o', customer.login, lang.value)
    } else {
      setVisitor(null, null)
      debug('visitor cleared, logged out')
    }
    // The globals must be set before this call, so that the script finds the visitor when it runs.
    inject(script)
  }

  watch(
    [
      () => siteConfig.smarticoWidget?.isEnabled,
      () => siteConfig.smarticoWidget?.script,
      isLoggedIn,
      () => customer.login,
      lang,
    ],
    sync,
    { immediate: true },
  )
  // A widget that has been switched off stays in the page, and must not keep the customer either.
  onLogout(() => setVisitor(null, null))
}
