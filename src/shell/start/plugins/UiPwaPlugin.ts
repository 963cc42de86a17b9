import type { ObjectPlugin } from 'vue'
import type { RouteLocationRaw, Router } from 'vue-router'

export interface UiPwaOptions {
  router: Pick<Router, 'isReady' | 'push'>
  /** Turns the path of a link into a location of the router. */
  alterTo?: (path: string) => RouteLocationRaw
}

const ALLOWED_PROTOCOLS = ['https:', 'http:']
const TAPPABLE_SELECTOR = 'a[href],area[href],button,input,select,textarea,[role="button"]'

/** The router's base is the folder of the page. */
export function stripRouterBase(path: string): string {
  const base = new URL('./', location.href).pathname
  return path.startsWith(base) ? path.slice(base.length - 1) : path
}

function isPlainClick({ defaultPrevented, button, metaKey, ctrlKey, shiftKey, altKey }: MouseEvent): boolean {
  return !defaultPrevented && button === 0 && !metaKey && !ctrlKey && !shiftKey && !altKey
}

function getInAppAddress(link: HTMLAnchorElement | HTMLAreaElement): URL | undefined {
  const href = link.getAttribute('href')
  if (!href || href.startsWith('#') || !['', '_self'].includes(link.target)) return undefined
  if (link.hasAttribute('download') || link.rel === 'external') return undefined
  try {
    const address = new URL(href, location.href)
    return ALLOWED_PROTOCOLS.includes(address.protocol) && address.origin === location.origin ? address : undefined
  } catch {
    return undefined
  }
}

/** In an installed web app, hands the links to the app's own origin to the router. */
export const UiPwaPlugin: ObjectPlugin<[UiPwaOptions]> = {
  install(app, { router, alterTo = (path) => path }) {
    async function follow({ pathname, search, hash }: URL) {
      await router.isReady()
      const { href } = location
      await Promise.resolve()
      // Another listener may have answered the click with a navigation of its own.
      if (location.href === href) await router.push(alterTo(pathname + search + hash))
    }

    function onClick(event: MouseEvent) {
      const tapped = event.target instanceof Element ? event.target.closest(TAPPABLE_SELECTOR) : null
      if (!(tapped instanceof HTMLAnchorElement || tapped instanceof HTMLAreaElement) || !isPlainClick(event)) return
      const address = getInAppAddress(tapped)
      if (!address) return
      event.preventDefault()
      void follow(address)
    }

    document.addEventListener('click', onClick, true)
    app.onUnmount(() => document.removeEventListener('click', onClick, true))
  },
}
