import { getNativeAppDeepLinks, getNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { maskLink } from '@/kernel/logging/maskQueryValues'
import { noop } from '@/kernel/values/functions'
import { getUrl, isExecutableUrl } from '@/kernel/values/getUrl'
import { getOwnAddresses } from './getOwnAddresses'
import { isExcludedDeepLink } from './isExcludedDeepLink'
import { openInApp, openInOverlay, openInSystem } from './openAddress'

/** "https://host" and "//host", for which browsers also accept backslashes. */
const NAMES_WEB_HOST = /^(https?:|[/\\]{2})/i
const DOCUMENT = /\.(pdf|docx)$/i
/** "www.host.example/path", as people write it. */
const BARE_HOST = /^[\p{L}\d-]+(\.[\p{L}\d-]+)*\.\p{L}{2,}(:\d+)?(?=[/?#]|$)/u
const HAS_SCHEME = /^[a-z][a-z\d+.-]*:/i

const debug = /* @__PURE__ */ getDebugLogger('native:navigation')

const isOwnOrigin = (origin: string) => getOwnAddresses().some((own) => own.origin === origin)

/** What follows the app's own scheme and host, when the address has them. */
function findPushPath(href: string): string | undefined {
  const { pushIntent } = getNativeAppDeepLinks().intents
  if (!pushIntent || !href.startsWith(pushIntent)) return undefined
  const rest = href.slice(pushIntent.length)
  if (rest.startsWith('/')) return rest
  return rest === '' || rest.startsWith('?') ? `/${rest}` : undefined
}

/** Left as it is, an address without a scheme would be taken for a file beside the page, and replace the application. */
function completeAddress(href: string): string {
  const bareHost = BARE_HOST.exec(href)?.[0]
  if (bareHost && !DOCUMENT.test(bareHost)) return `https://${href}`
  const isComplete = /^([#/]|$)/.test(href) || NAMES_WEB_HOST.test(href) || HAS_SCHEME.test(href) || DOCUMENT.test(href)
  return isComplete ? href : `/${href}`
}

function chooseOpening(address: string, openInside: typeof openInApp): (() => unknown) | undefined {
  const { authIntent } = getNativeAppDeepLinks().intents
  const href = completeAddress(address.trim())
  const url = getUrl(href, getNativeAppOrigin())
  // The web view would run a script as the app's own, and show a blank page in its place for an address like "https://".
  if (!url || isExecutableUrl(href)) return noop

  const namesHost = NAMES_WEB_HOST.test(href)
  const pushPath = findPushPath(href)
  const isOwn = isOwnOrigin(url.origin)
  // Only the operator's pages may open over the app, where they pass for a part of it.
  const isExcluded = isOwn && isExcludedDeepLink(url.pathname)
  const flags = {
    isExcluded,
    isPushIntent: pushPath !== undefined,
    isWebIntent: namesHost && isOwn && !isExcluded,
    isInternal: !namesHost && href.startsWith('/') && !isExcluded,
    isDocument: DOCUMENT.test(href),
    isExternal: namesHost && !isExcluded,
    isAuthIntent: Boolean(authIntent) && href.startsWith(authIntent),
  }
  debug('open %s %o', maskLink(href), flags)

  if (pushPath) return () => openInside(pushPath)
  if (flags.isWebIntent || flags.isInternal) return () => openInside(url.pathname + url.search)
  if (flags.isExcluded) return () => openInOverlay(url.href)
  if (flags.isAuthIntent) return () => openInSystem(href)
  if (flags.isDocument || flags.isExternal) return () => openInSystem(url.href)
  return undefined
}

/**
 * Opens an address inside the app, over it or in the system. Any other ("tel:", and "#/live" in a tapped link) is left to
 * the web view.
 */
export function openDocument(href: string, event?: Event, openInside = openInApp): void {
  // Without a tapped link the web view knows of no address.
  const openAddress = chooseOpening(event ? href : href.replace(/^#(?=\/)/, ''), openInside)
  if (!openAddress) return
  event?.preventDefault()
  openAddress()
}

/** Keeps a tapped link from replacing the application in the web view. */
export function interceptLinkClicks(): void {
  document.addEventListener('click', (event) => {
    // A tap on an icon has an SVG element for its target.
    if (!(event.target instanceof Element)) return
    // Pictures hold links too: the areas of an image map, and drawings, which may name the address in an older way.
    const link = event.target.closest('a, area')
    const href = link?.getAttribute('href') ?? link?.getAttribute('xlink:href')
    if (href?.trim()) openDocument(href, event)
    // The web view takes an empty address for this page's own, and would start the application anew.
    else if (href !== null && href !== undefined) event.preventDefault()
  })
}
