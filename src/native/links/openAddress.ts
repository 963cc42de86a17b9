import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { noop } from '@/kernel/values/functions'
import { isExecutableUrl } from '@/kernel/values/getUrl'
import type { InAppBrowserHandle } from '@/platform/plugins/linkPlugins'
import { getPlugin } from '@/platform/shellPlugins'

const OVERLAY_FEATURES =
  'location=yes,toolbar=yes,hidenavigationbuttons=no,hideurlbar=no,hardwareback=yes,useWideViewPort=yes'

export interface InAppLocation {
  path: string
  query: Record<string, string>
  force: true
}

/** Addresses come from other apps and from the server, so one that is a script opens nothing. */
export function open(url: string, target?: string, features?: string): InAppBrowserHandle {
  if (isExecutableUrl(url))
    return { addEventListener: noop, removeEventListener: noop, executeScript: noop, close: noop }
  return getPlugin('inAppBrowser').open(url, target, features)
}

/** Sends the windows that outside scripts open through the in-app browser too. */
export function replaceWindowOpen(): void {
  Object.assign(window, {
    open: (url: string | URL = '', target?: string, features?: string) => open(String(url), target, features),
  })
}

/** Over the app, with an address bar. */
export function openInOverlay(url: string): InAppBrowserHandle {
  return open(url, '_blank', OVERLAY_FEATURES)
}

/** In the system's browser, or in the app that owns the address. */
export function openInSystem(url: string): InAppBrowserHandle {
  return open(url, '_system')
}

export function parseInAppUrl(url: string): InAppLocation {
  const [path = '', query] = url.split('?')
  return { path, query: Object.fromEntries(new URLSearchParams(query)), force: true }
}

export function openInApp(url: string, isLate?: boolean): void {
  useEventsBus().emit(BusEvent.REDIRECT, { to: parseInAppUrl(url), isLate })
}

/** Unlike `openInApp`, lets the application hold the link back while it shows onboarding. */
export function emitDeepLink(url: string, isLate?: boolean): void {
  useEventsBus().emit(BusEvent.DEEP_LINK, { url, isLate })
}
