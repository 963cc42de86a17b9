import { expect, test } from 'vitest'
import { createFakeInAppBrowser, installFakeShell } from '@testing/installFakeShell'
import { useNativeInAppBrowserTab } from './useNativeInAppBrowserTab'

function setUp() {
  const inAppBrowser = createFakeInAppBrowser()
  installFakeShell({ plugins: { inAppBrowser }, settings: { MIRK_ONLINE_CHECK_URL: 'https://search.test' } })
  const tab = useNativeInAppBrowserTab()
  const messages = () => tab.eventLog.value.map((line) => line.replace(/^\[\d\d:\d\d:\d\d\.\d{3}\] /, ''))
  return { inAppBrowser, tab, messages }
}

test.each([
  [' ; ;', 'location=no,clearcache=yes,clearsessioncache=yes,clearorigincookies=yes'],
  [
    'a.test; b.test',
    'location=no,clearcache=yes,clearsessioncache=yes,clearorigincookies=yes,clearcookiedomains=a.test;b.test',
  ],
])('with the cookie domains "%s" the features are %s', (domains, features) => {
  const { inAppBrowser, tab } = setUp()
  for (const flag of [tab.clearCache, tab.clearSessionCache, tab.clearOriginCookies, tab.clearCookieDomains]) {
    flag.value = true
  }
  tab.cookieDomains.value = domains
  tab.selectedUrl.value = 'https://search.test'
  tab.typedUrl.value = 'https://typed.test'
  tab.openInAppBrowser()
  expect(inAppBrowser.opened).toEqual([{ url: 'https://typed.test', target: '_blank' }])
  expect(inAppBrowser.windows[0]?.features).toBe(features)
})

test('the log follows the window, and the late exit of a closed one leaves the next alone', () => {
  const { inAppBrowser, tab, messages } = setUp()
  expect(tab.urlOptions.map(({ value }) => value)).toEqual(['https://search.test', 'https://mirk.test'])
  tab.openInAppBrowser()
  expect(inAppBrowser.opened).toEqual([])

  tab.selectedUrl.value = 'https://search.test'
  tab.openInAppBrowser()
  inAppBrowser.windows[0]?.emit({ type: 'loaderror', message: 'gone' })
  tab.closeInAppBrowser()
  expect([inAppBrowser.windows[0]?.isClosed, tab.isCloseDisabled.value]).toEqual([true, true])
  tab.openInAppBrowser()
  inAppBrowser.windows[0]?.emit({ type: 'exit' })
  expect(tab.isCloseDisabled.value).toBe(false)
  expect(messages()).toEqual([
    'Opening: https://search.test (features: location=no)',
    'IAB loaderror: {"type":"loaderror","message":"gone"}',
    'Closing InAppBrowser',
    'Opening: https://search.test (features: location=no)',
    'InAppBrowser exited',
  ])
})
