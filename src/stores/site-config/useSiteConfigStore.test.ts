/*
 * Checks how answers become the held configuration: what an answer replaces, what it leaves, and
 * who is woken by it. Most tests pass answers straight to `handleSiteConfigSettings` and read the
 * results through the store or the composables built on it. The login test instead sets up the
 * whole app and lets the sync fetch from the test backend.
 */
import { until } from '@vueuse/core'
import { createPinia, setActivePinia, storeToRefs } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick, watch } from 'vue'
import { CaptchaStatus } from '@/api/enums/auth'
import { HomePageType } from '@/api/enums/settings'
import type { SiteConfigAnswer } from '@/api/site-config/siteConfig'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import { useModuleTimersStore } from '@/stores/sync/useModuleTimersStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { setUpApp } from '@testing/setUpApp'
import { trackTimers } from '@testing/trackTimers'
import { useHomePageType } from './useHomePageType'
import { usePaymentsConfig } from './usePaymentsConfig'
import { useSiteConfigStore } from './useSiteConfigStore'
import { useWebSocketsConfig } from './useWebSocketsConfig'

// Each test gets its own app scope and store registry, so no configuration leaks into the next.
// Vitest calls a function returned from here once the test is over.
beforeEach(() => {
  const app = createApp({})
  provideAppScope(app, createAppScope())
  setActivePinia(createPinia())
  return trackTimers()
})

/**
 * A function, so that each call gives equal but distinct objects: only then does a refresh show
 * whether unchanged parts keep their identity. The nulls are there to be dropped by the merge.
 */
const answer = (): SiteConfigAnswer => ({
  settings: { homePageType: HomePageType.SPORTS, modulesCustomUpdateInterval: [{ name: 'i18n', interval: 120_000 }] },
  errorHandler: {
    settings: {
      params: [
        { key: 'release', value: '1.10' },
        { key: 'debug', value: 'false' },
      ],
    },
  },
  mobileAppCordova: { mobileAppUpdateConfigCustomerSpecific: { appVersion: '2.0', isUpdateAvailable: true } },
  search: { searchMinCharsSize: 3, popularSearchQueries: ['derby', null], searchEgsEnabled: null },
  webSockets: { isEnabled: true },
})

test('has only the captcha defaults until the first answer makes it ready', async () => {
  const store = useSiteConfigStore()
  const onReady = vi.fn()
  void store.whenReady.then(onReady)
  // Gives the callback its chance to run, had the promise been settled already.
  await nextTick()
  expect(onReady).not.toHaveBeenCalled()
  expect([store.captcha?.loginCaptchaStatus, store.homePageType]).toEqual([CaptchaStatus.OFF, undefined])

  store.handleSiteConfigSettings(answer())
  await store.whenReady
  // Strict, so `searchEgsEnabled` must be gone, not merely undefined. Below, the release stays the
  // text '1.10', while 'false' becomes a real false.
  expect(store.searchBlock).toStrictEqual({ searchMinCharsSize: 3, popularSearchQueries: ['derby'] })
  expect(store.sentryOptions).toEqual({ release: '1.10', debug: false })
  expect(useHomePageType().routeNameToSportLine.value).toBe(RouteName.HOME)
})

test('an answer replaces its blocks whole and leaves the others', () => {
  const store = useSiteConfigStore()
  // A null captcha keeps the held block, here the defaults with their time-out of 10_000. For any
  // other block, null removes it, as with `search` below.
  store.handleSiteConfigSettings({ ...answer(), captcha: null })
  expect(store.captcha?.recaptchaV3?.timeout).toBe(10_000)

  store.handleSiteConfigSettings({ captcha: { loginCaptchaStatus: CaptchaStatus.ON }, search: null })
  // The default time-outs are gone, since blocks are not mixed field by field. `webSockets` is
  // missing from this second answer and therefore stays.
  expect(store.captcha).toEqual({ loginCaptchaStatus: CaptchaStatus.ON })
  expect(store.searchMinCharsSize).toBeUndefined()
  expect(useWebSocketsConfig().isEnabled.value).toBe(true)
  expect(useWebSocketsConfig().isBalanceEnabled.value).toBe(false)
})

test('a refresh wakes only the watchers of what changed', async () => {
  const store = useSiteConfigStore()
  store.handleSiteConfigSettings(answer())
  const woken: string[] = []
  // Covers the timers too: `settings` keeps its identity on an equal answer, so the periods are
  // not applied again.
  const values = { ...storeToRefs(store), ...storeToRefs(useModuleTimersStore()), ...usePaymentsConfig() }
  for (const [name, value] of Object.entries(values))
    watch(
      () => value.value,
      () => woken.push(name),
    )

  store.handleSiteConfigSettings(answer())
  await nextTick()
  expect(woken).toEqual([])

  // Only the number moves from 3 to 2. The queries ['derby'] equal the held list, whose null was
  // dropped, so that list is reused and its watcher sleeps on.
  store.handleSiteConfigSettings({ ...answer(), search: { searchMinCharsSize: 2, popularSearchQueries: ['derby'] } })
  await nextTick()
  expect(woken.sort()).toEqual(['searchBlock', 'searchMinCharsSize'])
})

// The first answer gives 'i18n' 120_000 ms. Without a custom list the named periods stay, even if
// the default changes to 5000; an empty list clears them, and the default counts. A null default
// is dropped by the merge, which leaves the built-in 60_000.
test.each([
  { settings: undefined, period: 120_000 },
  { settings: { modulesDefaultUpdateInterval: 5000 }, period: 120_000 },
  { settings: { modulesDefaultUpdateInterval: 5000, modulesCustomUpdateInterval: [] }, period: 5000 },
  { settings: { modulesDefaultUpdateInterval: null, modulesCustomUpdateInterval: [] }, period: 60_000 },
])('later settings $settings leave a named timer with $period ms', ({ settings, period }) => {
  const store = useSiteConfigStore()
  store.handleSiteConfigSettings(answer())
  store.handleSiteConfigSettings(settings ? { settings } : {})
  expect(useModuleTimeout('i18n').timeout.value).toBe(period)
})

test('the customer-specific update shows only after the refresh that follows a login', async () => {
  const { backend, graphqlClient } = await setUpApp({ session: true })
  backend.patchSiteConfig({
    mobileAppCordova: { mobileAppUpdateConfigCustomerSpecific: { appVersion: '2.0', isUpdateAvailable: true } },
  })
  // Set before the store exists, so that its first request is counted as well.
  const request = vi.spyOn(graphqlClient, 'requestGraphql')
  const store = useSiteConfigStore()
  // Makes the visitor a guest before the first fetch. The backend offers the update all the same;
  // the store turns it off while applying the answer and keeps the version.
  useAuthStore().setLoggedIn(false, true)
  useForceSyncStateAll()()
  await store.whenReady
  expect(store.apkCustomerUpdateData).toMatchObject({ appVersion: '2.0', isUpdateAvailable: false })

  useAuthStore().setLoggedIn(true)
  await until(() => store.apkCustomerUpdateData?.isUpdateAvailable).toBe(true)
  // Exactly two requests: the forced sync is silent, the one after the login is not.
  expect(request.mock.calls.map(([, , , options]) => Boolean(options?.silent))).toEqual([true, false])
})

test('the payments settings fall back to their defaults, the reload time-out also from 0', () => {
  // Taken before the answer arrives; the values are computed and follow it.
  const payments = usePaymentsConfig()
  useSiteConfigStore().handleSiteConfigSettings({
    payments: { paymentsListsReloadTimeout: 0, depositMetricsRequestDelay: 250, isCcTokensEnabled: true },
  })
  // The delay of 250 wins over its default 0. The link has no default and stays undefined, while
  // the absent Interac switch reads as off.
  expect(Object.fromEntries(Object.entries(payments).map(([name, { value }]) => [name, value]))).toMatchObject({
    paymentsListsReloadTimeout: 300_000,
    depositMetricsRequestDelay: 250,
    zeroBalanceLimit: 0,
    lowBalanceAmounts: [],
    paymentsCompanyFeeMoreLink: undefined,
    isCcTokensEnabled: true,
    isInteracEnabled: false,
  })
})
