/*
 * Follows addresses from a tap or a system intent to the place where they open. A fake shell
 * records what the in-app browser is given, and listeners on the events bus record redirects and
 * deep links; both end up in one list of short texts. In that list "app" is a redirect inside the
 * application, "link" a deep link event, "_blank" the overlay and "_system" the system's browser.
 */
import { createFakeInAppBrowser, installFakeShell } from '@testing/installFakeShell'
import { expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import type { LinkIntent, LinkIntentName } from '@/platform/plugins/linkPlugins'
import { interceptLinkClicks, openDocument } from './openDocument'
import { subscribeDeepLinks } from './subscribeDeepLinks'

function setUp() {
  const inAppBrowser = createFakeInAppBrowser()
  const listeners = new Map<LinkIntentName, (intent: LinkIntent) => void>()
  // The first additional origin has no scheme on purpose: it must be completed with https before
  // its origin can match a link.
  installFakeShell({
    settings: { MIRK_ADDITIONAL_WEB_ORIGINS: 'mirk.example, https://other.example' },
    plugins: {
      inAppBrowser,
      http: createHttpStandIn(),
      links: { subscribe: (name, listener) => listeners.set(name, listener) },
    },
  })
  const events: string[] = []
  const bus = useEventsBus()
  bus.initialize()
  bus.on(BusEvent.REDIRECT, ({ to }) => events.push(`app ${to.path} ${JSON.stringify(to.query)}`))
  bus.on(BusEvent.DEEP_LINK, ({ url }) => events.push(`link ${url}`))
  // Bus events come first and browser openings after them, whatever their real order, so the list
  // does not prove which happened first.
  return { listeners, outcome: () => [...events, ...inAppBrowser.opened.map(({ url, target }) => `${target} ${url}`)] }
}

test.each([
  ['zezadaz://mirk', 'app / {}'],
  ['zezadaz://mirk/promo?x=1', 'app /promo {"x":"1"}'],
  ['/live?x=1', 'app /live {"x":"1"}'],
  ['https://mirk.test/live', 'app /live {}'],
  ['https://api.test/live', 'app /live {}'],
  ['https://mirk.example/live', 'app /live {}'],
  ['https://mirk.test/blog/news', '_blank https://mirk.test/blog/news'],
  ['/blog/news', '_blank https://api.test/blog/news'],
  ['https://mirk.test.evil.com/live', '_system https://mirk.test.evil.com/live'],
  ['https://mirk.test@evil.com/', '_system https://mirk.test@evil.com/'],
  ['https://evil.example/blog/x', '_system https://evil.example/blog/x'],
  ['www.evil.example/blog/x', '_system https://www.evil.example/blog/x'],
  ['mirk.test:443/live', 'app /live {}'],
  ['promo/summer', 'app /promo/summer {}'],
  ['?x=1', 'app / {"x":"1"}'],
  ['//other.host/live', '_system https://other.host/live'],
  ['/\\other.host/live', '_system https://other.host/live'],
  ['rules.PDF', '_system https://api.test/rules.PDF'],
  ['otpauth://totp/Mirk?secret=A', '_system otpauth://totp/Mirk?secret=A'],
  ['#/live', undefined],
  ['mailto:help@mirk.test', undefined],
])('a tap on %s opens %s', (href, expected) => {
  const { outcome } = setUp()
  const click = new Event('click', { cancelable: true })
  openDocument(href, click)
  expect(outcome()).toEqual(expected ? [expected] : [])
  // The tap is cancelled just when the app opens the address itself; otherwise the web view
  // handles it.
  expect(click.defaultPrevented).toBe(Boolean(expected))
})

// These addresses either do not parse, such as a port above 65535, or are scripts. The tap is
// still cancelled, since the web view would otherwise try them itself.
test.each(['https://', '//', 'https://mirk.test:99999/live', ' JavaScript:alert(1)'])(
  'a tap on %s does nothing',
  (href) => {
    const { outcome } = setUp()
    const click = new Event('click', { cancelable: true })
    openDocument(href, click)
    expect(outcome()).toEqual([])
    expect(click.defaultPrevented).toBe(true)
  },
)

// With no event there is no web view to leave the address to, so the leading "#" is dropped and
// "/live" opens in the app.
test('without a tapped link "#/live" opens too', () => {
  const { outcome } = setUp()
  openDocument('#/live')
  expect(outcome()).toEqual(['app /live {}'])
})

test('a tap on a picture does not lead the app away either', () => {
  const { outcome } = setUp()
  interceptLinkClicks()
  const pictures = {
    use: '<a href="https://evil.example/icon"><svg><use /></svg></a>',
    area: '<map><area href="https://evil.example/map" /></map>',
    text: '<svg><a xlink:href="https://evil.example/drawing"><text>x</text></a></svg>',
    b: '<a href=" "><b>x</b></a>',
  }
  for (const [target, html] of Object.entries(pictures)) {
    document.body.innerHTML = html
    // The click handler sits on the document, so the event has to bubble up to it, and
    // `defaultPrevented` could not become true on an event that is not cancelable.
    const click = new Event('click', { bubbles: true, cancelable: true })
    document.querySelector(target)?.dispatchEvent(click)
    expect(click.defaultPrevented, target).toBe(true)
  }
  // The fourth picture is absent because its address is blank: the tap is cancelled, but nothing
  // opens.
  expect(outcome()).toEqual(['icon', 'map', 'drawing'].map((path) => `_system https://evil.example/${path}`))
})

// Excluded paths such as /blog/x open in the overlay, and a web intent first gets the start page
// beneath it. A link whose host is not the operator's keeps its path but moves to the operator's
// address. Otherwise the path is emitted as a deep link, without a leading locale: "/en-US/sports"
// becomes "/sports".
test.each<[LinkIntentName, LinkIntent, string[]]>([
  ['pushIntentAction', { url: 'mirkapp://mirk/promo/x?y=1' }, ['link /promo/x?y=1']],
  ['webIntentAction', { url: 'https://mirk.test/en-US/sports' }, ['link /sports']],
  ['webIntentAction', { url: 'https://mirk.test/en-us?wm=1' }, ['link /?wm=1']],
  ['webIntentAction', { url: 'https://mirk.test/blog/x' }, ['app / {}', '_blank https://mirk.test/blog/x']],
  ['pushIntentAction', { path: '/blog/x' }, ['_blank https://mirk.test/blog/x']],
  ['pushIntentAction', { url: 'https://mirk.example/blog/x' }, ['_blank https://mirk.example/blog/x']],
  ['pushIntentAction', { url: 'https://api.test/blog/x' }, ['_blank https://api.test/blog/x']],
  ['pushIntentAction', { url: 'mirk://evil.example/blog/x?a=1' }, ['_blank https://mirk.test/blog/x?a=1']],
  ['pushIntentAction', { url: 'https://mirk.test@evil.example/blog/x' }, ['_blank https://mirk.test/blog/x']],
  ['pushIntentAction', { url: 'javascript://mirk.example/blog/x' }, ['_blank https://mirk.test/blog/x']],
  ['webIntentAction', { url: 'not an address', path: '/live' }, ['link /live']],
  ['webIntentAction', { url: 'https://ads.test/c?serial=1' }, ['link /casino']],
  ['webIntentAction', { url: 'https://dead.test/c?anid=1' }, ['link /c?anid=1']],
])('%s with %o leads to %o', async (name, intent, expected) => {
  vi.stubGlobal('fetch', async (url: string) => {
    // The failed request makes the resolver fall back to the link itself, so its own path and
    // query are followed.
    if (url.includes('dead')) throw new TypeError('Failed to fetch')
    // A constructed `Response` has an empty, read-only `url`, so the final address after redirects
    // has to be defined on the object.
    return Object.defineProperty(new Response(''), 'url', { value: 'https://mirk.test/casino' })
  })
  const { listeners, outcome } = setUp()
  subscribeDeepLinks()
  // The listener returns the promise of the whole handling. Without waiting for it, the outcome
  // would be read before the destination is known.
  await listeners.get(name)?.(intent)
  expect(outcome()).toEqual(expected)
})
