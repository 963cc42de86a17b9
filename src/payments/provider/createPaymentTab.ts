import { useTimeoutFn } from '@vueuse/core'
import { effectScope } from 'vue'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { SECOND_MS } from '@/kernel/time/durations'
import { hasAllowedProtocol } from '@/kernel/values/getUrl'
import { notePayment } from '@/payments/core/submit/untoldPayment'
import type {
  InAppBrowserEvent,
  InAppBrowserEventType,
  InAppBrowserHandle,
  InAppBrowserListener,
} from '@/platform/plugins/linkPlugins'
import { getPlugin } from '@/platform/shellPlugins'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import { updateInappBrowserCookies } from '@/stores/cookies/shellCookies'
import { describeAddress, hasAllowedAppScheme } from './paymentAddresses'
import { createTemplateScript, isTemplateUrl, templateUrl } from './redirectDocument'

export interface PaymentRunOptions {
  /** The provider's page, or the target of the redirect form. */
  url: string
  /** With one, the tab opens empty and sends this document's form. */
  redirectHtmlDocument?: string
  onSuccess?(): unknown
  /** The customer has closed the tab, or another app has taken over. */
  onClose?(): unknown
}

type TabListeners = Partial<Record<InAppBrowserEventType, InAppBrowserListener>>

/** What follows on a page sooner than this, the provider has led on to by itself. */
const SHORTEST_LOOK_MS = SECOND_MS
/** Whoever stays with the provider for longer may have paid, even if nothing else was seen of it. */
export const LONGEST_LOOK_MS = 10 * SECOND_MS

const EVENT_TYPES = ['loadstart', 'loadstop', 'loaderror', 'exit', 'customscheme'] as const

export const debugPayments = getDebugLogger('native:payments')

/** An event's message and the event itself, less the queries and fragments of their addresses. */
export function describeEvent({ type, url, message = '' }: InAppBrowserEvent): string {
  return `${message.replace(/[?#]\S+/g, '')}, ${JSON.stringify({ type, url: describeAddress(url) })}`
}

/**
 * The tab of one payment. Its listeners hear nothing once it has ended. The session can end while the tab covers the app:
 * the customer may then finish the payment, but whoever logs in next sees neither the tab nor its outcome.
 */
export function createPaymentTab({ url, redirectHtmlDocument, onClose }: PaymentRunOptions, own: TabListeners) {
  let tab: InAppBrowserHandle | undefined
  let isFormSent = false
  let isLoggedOut = false
  let shownAt = 0
  const session = effectScope(true)

  const listeners: TabListeners = {
    ...own,
    loadstart(event) {
      if (shownAt && Date.now() - shownAt > SHORTEST_LOOK_MS) notePayment()
      own.loadstart?.(event)
    },
    loaderror(event) {
      if (shownAt) notePayment()
      own.loaderror?.(event)
    },
    loadstop(event) {
      if (!isTemplateUrl(event.url)) {
        // Of a press, the app hears only when the next page comes.
        if (!shownAt) session.run(() => useTimeoutFn(notePayment, LONGEST_LOOK_MS))
        shownAt = Date.now()
        return own.loadstop?.(event)
      }
      // Going back to the template page loads it again, and that must not pay again.
      if (isFormSent || !redirectHtmlDocument) return
      isFormSent = true
      tab?.executeScript({ code: createTemplateScript(redirectHtmlDocument) })
    },
    exit() {
      detach()
      report(onClose)
    },
  }
  const types = EVENT_TYPES.filter((type) => listeners[type])
  const hear: InAppBrowserListener = (event) => tab && listeners[event.type]?.(event)

  function report(tellOutcome?: () => unknown) {
    if (!isLoggedOut) tellOutcome?.()
  }

  function end() {
    detach()?.close()
  }

  function attach(handle: InAppBrowserHandle) {
    tab = handle
    session.run(() => {
      onLogout(() => (isLoggedOut = true))
      onLogin(end)
    })
    for (const type of types) handle.addEventListener(type, hear)
  }

  function detach(): InAppBrowserHandle | undefined {
    const handle = tab
    tab = undefined
    session.stop()
    for (const type of types) handle?.removeEventListener(type, hear)
    return handle
  }

  /** Not `open` of the links module, which refuses the template's "data:" address. */
  function openOverApp(): InAppBrowserHandle {
    debugPayments('opening %s in the in-app browser', describeAddress(url))
    return getPlugin('inAppBrowser').open(redirectHtmlDocument ? templateUrl : url, '_blank', 'location=no')
  }

  async function open(openHandle = openOverApp): Promise<void> {
    try {
      if (!hasAllowedProtocol(url) && (redirectHtmlDocument || !hasAllowedAppScheme(url))) {
        throw new Error('The scheme is not allowed')
      }
      await updateInappBrowserCookies(url)
      attach(openHandle())
    } catch (failure) {
      // The failure itself is left behind: it may quote the whole address.
      // oxlint-disable-next-line preserve-caught-error
      throw new Error(
        `Failed to open link: ${describeAddress(url)}, msg: ${describeAddress(normalizeError(failure).message)}`,
      )
    }
  }

  return {
    open,
    end,
    /** Says how the payment has ended, unless its customer has been logged out. */
    report,
    isOpen: () => tab !== undefined,
    hasShownPage: () => shownAt > 0,
    runScript: (code: string) => tab?.executeScript({ code }),
  }
}
