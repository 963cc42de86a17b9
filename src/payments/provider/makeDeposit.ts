/*
 * Runs a deposit on the provider's pages and turns what the tab meets into one of the callbacks.
 * `makeDeposit` hands its listeners to `createPaymentTab`, which owns the tab, its timing and the
 * logout rule. Each `loadstart` address goes through `findOutcome`; a known outcome ends the tab
 * first and is reported after that. Links to other apps take a side path, through the launcher or
 * straight to the system.
 */
import { logger } from '@/kernel/logging/logger'
import { openInSystem } from '@/native/links/openAddress'
import { PaymentsDepositStatus } from '@/payments/core/paymentsEnums'
import { notePayment } from '@/payments/core/submit/untoldPayment'
import type { InAppBrowserEvent } from '@/platform/plugins/linkPlugins'
import { createPaymentTab, debugPayments, describeEvent, type PaymentRunOptions } from './createPaymentTab'
import { findDepositResult } from './depositResult'
import {
  checkIsAppOriginUrl,
  checkIsAstropayDepositSuccess,
  checkIsAstropayProcess,
  checkIsSuccessHtmlPage,
  checkIsSuccessStatus,
  describeAddress,
  goToRedirectProfile,
  hasAllowedAppScheme,
  readWebPath,
} from './paymentAddresses'
import { defaultLaunchFlags, getNativePluginAppLauncher } from './paymentApps'

export interface DepositRunOptions extends PaymentRunOptions {
  /** The provider's pages may start other apps. */
  isDeepLinksAllowed?: boolean
  onProcess?(): unknown
  /**
   * Without this callback the message goes to the logger.
   */
  onError?(message: string): unknown
  /** A page failed to load after the provider's first one was shown. */
  onLost?(): unknown
  /** Another app could not be started. It settles when the customer has seen that. */
  onDeepLinkError?(): Promise<unknown>
}

/** A link to a new window never reaches "customscheme", so the page's links are kept in the tab, also later ones. */
const LINK_TARGET_SCRIPT = `(function keepLinksInTab() {
  clearTimeout(window.keepLinksInTabTimer);
  document.querySelectorAll('a[target="_blank"]').forEach(function (link) { link.removeAttribute('target'); });
  window.keepLinksInTabTimer = setTimeout(keepLinksInTab, 20);
})();`

/**
 * The result path decides before the looser signs of success:
 * "/depositfail?status=APPROVED&back=success.html" is a failure.
 */
function findOutcome(url: string): PaymentsDepositStatus | undefined {
  const result = findDepositResult(readWebPath(url))
  if (result) return result
  if (checkIsAstropayProcess(url)) return PaymentsDepositStatus.PROCESS
  const isPaid = checkIsAstropayDepositSuccess(url) || checkIsSuccessHtmlPage(url) || checkIsSuccessStatus(url)
  return isPaid ? PaymentsDepositStatus.SUCCESS : undefined
}

/** Shows the provider's pages, and reports through the callbacks how the deposit ended. Rejects when nothing opened. */
export async function makeDeposit(options: DepositRunOptions): Promise<void> {
  const { url, redirectHtmlDocument, isDeepLinksAllowed, onSuccess, onProcess, onClose, onDeepLinkError } = options
  const { onError = (message) => logger.error(message), onLost } = options
  let isLaunching = false

  // `tab` is assigned further down. These closures run only on its events, when it is already set.
  const fail = (message: string) => tab.report(() => onError(message))
  const reports: Readonly<Record<PaymentsDepositStatus, (event: InAppBrowserEvent) => void>> = {
    [PaymentsDepositStatus.SUCCESS]: () => tab.report(onSuccess),
    [PaymentsDepositStatus.PROCESS]: () => tab.report(onProcess),
    [PaymentsDepositStatus.FAIL]: (event) => fail(`DEPOSIT ERROR ON TAB OPEN: ${describeEvent(event)}`),
  }

  function onLoadStart(event: InAppBrowserEvent) {
    const outcome = findOutcome(event.url ?? '')
    // The outcome is tested first because `goToRedirectProfile` navigates as it answers. Ending
    // the tab before reporting keeps a later `exit` from reporting a close as well.
    if (outcome || (checkIsAppOriginUrl(event.url) && goToRedirectProfile(event.url))) tab.end()
    if (outcome) reports[outcome](event)
  }

  function onLoadError(event: InAppBrowserEvent) {
    const message = `DEPOSIT ERROR: ${describeEvent(event)}`
    console.error(message)
    tab.end()
    // Before the first page nothing can have been paid, so that is a plain error; after it the
    // ending is unknown. `hasShownPage` still answers once the tab has ended.
    if (tab.hasShownPage() && onLost) tab.report(onLost)
    else fail(message)
  }

  function onLoadStop() {
    // A newly loaded page does not have the script of the one before, so it is run after each
    // load.
    if (isDeepLinksAllowed) tab.runScript(LINK_TARGET_SCRIPT)
  }

  function leaveToOtherApp() {
    notePayment()
    onClose?.()
  }

  // `isLaunching` is never reset: one tab starts at most one app, however often the link is
  // pressed.
  function launchApp({ url: uri }: InAppBrowserEvent) {
    if (!uri || isLaunching) return
    isLaunching = true
    const settle = (report?: () => unknown) => () => {
      // The first answer ends the tab, so a second one, or one that comes after the customer
      // closed the tab, reports nothing.
      if (!tab.isOpen()) return
      tab.end()
      tab.report(report)
    }
    try {
      getNativePluginAppLauncher().launch(
        { uri, flags: defaultLaunchFlags },
        settle(leaveToOtherApp),
        settle(onDeepLinkError),
      )
    } catch {
      settle(onDeepLinkError)()
    }
  }

  // `tab.open` calls this after its scheme check and the cookie update, and listens on the handle
  // it returns.
  function handOverToSystem() {
    debugPayments('handing %s to the system', describeAddress(url))
    leaveToOtherApp()
    return openInSystem(url)
  }

  const tab: ReturnType<typeof createPaymentTab> = createPaymentTab(options, {
    loadstart: onLoadStart,
    loadstop: onLoadStop,
    loaderror: onLoadError,
    ...(isDeepLinksAllowed && { customscheme: launchApp }),
  })
  // An app address that comes with a form is not handed over; `open` then rejects it. `undefined`
  // selects the in-app browser.
  await tab.open(!redirectHtmlDocument && hasAllowedAppScheme(url) ? handOverToSystem : undefined)
}
