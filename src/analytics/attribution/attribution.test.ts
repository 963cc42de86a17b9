/*
 * Runs install attribution from start-up to cookies and tracked events against a fake SDK plugin.
 * Each test sets up an app, calls the real functions, then looks at the stored answers, the
 * cookies or the calls that the fake received. The set-up has to come first, because the plugins
 * and settings are read while attribution runs.
 */
import { expect, test, vi } from 'vitest'
import { setAppWasLaunched } from '@/native/identity/firstLaunch'
import type { AppsFlyerPlugin } from '@/platform/plugins/reportingPlugins'
import { useCookies } from '@/stores/cookies/useCookies'
import { useUserStore } from '@/stores/user/useUserStore'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import {
  awaitAppsflyerCookies,
  getAppsflyerInitData,
  getAppsFlyerOAID,
  getAppsFlyerUID,
  getFirstAppsflyerInitData,
  initAppsflyer,
  trackAppsflyerEvent,
} from './appsflyer'
import { startAttribution } from './startAttribution'
import { useAppsflyer } from './useAppsflyer'

/** Gives the answers in turn, and none after the last. */
function createSdk(...answers: string[]) {
  // Each `initSdk` call takes one text off the list and answers at once. With an empty list the
  // callback is never called, so the start neither succeeds nor fails.
  return {
    initSdk: vi.fn<AppsFlyerPlugin['initSdk']>((_options, answer) =>
      answers.splice(0, 1).forEach((text) => answer(text)),
    ),
    logEvent: vi.fn<AppsFlyerPlugin['logEvent']>(),
    getAppsFlyerUID() {},
    updateServerUninstallToken() {},
  }
}

const campaign = (name: string) => JSON.stringify({ data: { campaign: name } })

test("the campaign's partner tag becomes a cookie, and the first answer is kept for good", async () => {
  // The second campaign has no `_s` part, so the partner pattern does not match it and its stored
  // answer gets no `qtag`.
  const appsFlyer = createSdk(campaign('summer qtag_a12_t3_c45_s9x promo'), campaign('qtag_a1_t2_c3'))
  await setUpAnalytics({ plugins: { appsFlyer }, startupSettings: { MIRK_APP_ID: 'com.example.dev' } })
  await startAttribution()
  await initAppsflyer()

  expect(appsFlyer.initSdk.mock.calls[0]?.[0].isDebug).toBe(true)
  expect(await awaitAppsflyerCookies()).toBe(true)
  // The captured tag leaves out the `qtag_` prefix and ends at the first space, so " promo" is not
  // part of it.
  expect(await useCookies().get('qtag')).toBe('a12_t3_c45_s9x')
  expect(getFirstAppsflyerInitData()).toMatchObject({ data: { qtag: 'a12_t3_c45_s9x' } })
  expect(getAppsflyerInitData()).toEqual({ data: { campaign: 'qtag_a1_t2_c3' } })
})

test.each([
  { name: 'a missing SDK', appsFlyer: null },
  { name: 'an answer that is no JSON', appsFlyer: createSdk('OK') },
])('$name settles the cookies as failed', async ({ appsFlyer }) => {
  await setUpAnalytics({ plugins: { appsFlyer } })
  await startAttribution()
  expect(await awaitAppsflyerCookies()).toBe(false)
  // `OK` already fails in `JSON.parse`, before anything is written to storage.
  expect(getAppsflyerInitData()).toBeUndefined()
})

test('without the plugins the ids are empty', async () => {
  await setUpAnalytics()
  expect([await getAppsFlyerUID(), await getAppsFlyerOAID()]).toEqual(['', {}])
})

test('an event is dropped when the SDK hangs', async () => {
  const appsFlyer = createSdk()
  await setUpAnalytics({ plugins: { appsFlyer } })
  vi.useFakeTimers()
  // Not awaited, since without an answer this promise never settles.
  void initAppsflyer()
  // The event is started first, so that its wait is already running when the fake clock moves on
  // by the same 5000 ms.
  await Promise.all([trackAppsflyerEvent('af_deposit', {}), vi.advanceTimersByTimeAsync(5000)])
  expect(appsFlyer.logEvent).not.toHaveBeenCalled()
})

test.each([true, false])('only listed events go out, if the account allows it (%s)', async (isAppsFlyerEnabled) => {
  const appsFlyer = createSdk('{}')
  await setUpAnalytics({
    session: true,
    plugins: { appsFlyer },
    prepare(backend) {
      backend.patchCustomerData({ isAppsFlyerEnabled })
      backend.patchSiteConfig({ analytics: { appsFlyerSupportedSdkEvents: ['af_first_deposit', 'af_deposit'] } })
    },
  })
  await Promise.all([useUserStore().loadUserData(), initAppsflyer()])
  await useAppsflyer().trackDeposit({ login: '1', isFirstDeposit: true, method: 'CARD', price: 5, country: 'CA' })
  await useAppsflyer().trackOpenGame({ login: '1' })
  // `af_egs_launch` is not on the site's list, so the opened game is dropped even when the account
  // allows tracking.
  expect(appsFlyer.logEvent.mock.calls.map(([name]) => name)).toEqual(isAppsFlyerEnabled ? ['af_first_deposit'] : [])
})

// `42x` is not all digits, so it sets no `wm`, and a later launch sets no `qtag`. The campaign
// `summer` holds no partner tag, so the SDK's answer replaces neither cookie.
test.each([
  { wm: '42', isFirstLaunch: true, cookies: ['42', 'built'] },
  { wm: '42x', isFirstLaunch: false, cookies: [undefined, undefined] },
])(
  "the build's partner $wm on a first launch ($isFirstLaunch) sets $cookies",
  async ({ wm, isFirstLaunch, cookies }) => {
    await setUpApp({
      plugins: {
        appsFlyer: createSdk(campaign('summer')),
        keyStore: { get: vi.fn(), set: vi.fn(async () => {}), remove: vi.fn() },
      },
      startupSettings: { MIRK_AFFILIATE_ID: wm, MIRK_ATTRIBUTION_TAG: 'built' },
    })
    if (!isFirstLaunch) await setAppWasLaunched()
    await startAttribution()
    expect([await useCookies().get('wm'), await useCookies().get('qtag')]).toEqual(cookies)
  },
)
