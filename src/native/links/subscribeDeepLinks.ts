import { getNativeAppDeepLinks } from '@/kernel/config/nativeAppConfig'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { maskLink } from '@/kernel/logging/maskQueryValues'
import { SECOND_MS } from '@/kernel/time/durations'
import { getUrl } from '@/kernel/values/getUrl'
import type { LinkIntent, LinkIntentName } from '@/platform/plugins/linkPlugins'
import { getPlugin } from '@/platform/shellPlugins'
import { getOwnAddresses } from './getOwnAddresses'
import { isExcludedDeepLink } from './isExcludedDeepLink'
import { emitDeepLink, openInApp, openInOverlay } from './openAddress'
import { resolveClickDomainUrl } from './resolveClickDomainUrl'

const CLICK_DOMAIN_MARKERS = ['serial', 'anid', 'creative_id']
/** An advertising link is asked where it leads. By then the customer may have gone on. */
const LATE_MS = 2 * SECOND_MS
const LOCALE_SEGMENT = /^\/[a-z]{2}-[a-z]{2}(\/|(?=\?)|$)/i

const debug = /* @__PURE__ */ getDebugLogger('native:deeplinks')

// Older web views take the host of an address with the app's own scheme for a part of its path.
const parseLink = (url: string) => getUrl(url.replace(/^[a-z][a-z\d+.-]*:\/\//i, 'https://'))

async function findDestination(intent: LinkIntent): Promise<LinkIntent> {
  if (!intent.url) return intent
  const query = parseLink(intent.url)?.searchParams
  const isClickDomain = CLICK_DOMAIN_MARKERS.some((marker) => query?.has(marker))
  const url = isClickDomain ? await resolveClickDomainUrl(intent.url) : intent.url
  const parsed = parseLink(url)
  return parsed ? { url, path: parsed.pathname + parsed.search } : intent
}

/** Anybody can write a link, and a page in the app's own browser passes for the operator's. */
function getOverlayAddress(url: string | undefined, path: string): string {
  const link = getUrl(url ?? '')
  const isOwn = link && /^https?:$/.test(link.protocol) && getOwnAddresses().some(({ host }) => host === link.host)
  if (isOwn) return link.href
  return getNativeAppDeepLinks().intents.webIntent + path
}

async function followIntent(name: LinkIntentName, intent: LinkIntent): Promise<void> {
  debug('%s: url=%s, path=%s', name, maskLink(intent.url), maskLink(intent.path))
  const followedAt = performance.now()
  const destination = await findDestination(intent)
  const path = destination.path?.replace(LOCALE_SEGMENT, '/') || '/'
  if (!isExcludedDeepLink(path)) return emitDeepLink(path, performance.now() - followedAt > LATE_MS)

  // The link may have launched the app, which then needs a page under the overlay.
  if (name === 'webIntentAction') openInApp('/')
  openInOverlay(getOverlayAddress(destination.url, path))
}

/** Follows the links with which the system opens the app: its web addresses and its own scheme. */
export function subscribeDeepLinks(): void {
  for (const name of ['webIntentAction', 'pushIntentAction'] as const) {
    getPlugin('links').subscribe(name, (intent) => followIntent(name, intent))
  }
}
