/*
 * Checks that the AppsFlyer event for an opened game is sent for the game that was played and not
 * for one merely previewed after it. The page is mounted with a fake plugin, the first slot is
 * started through the stubbed preview, and then a second slot is visited.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { initAppsflyer } from '@/analytics/attribution/appsflyer'
import { AppsflyerEventName } from '@/analytics/attribution/useAppsflyer'
import CasinoGamePreview from '@/casino/game/preview/CasinoGamePreview.vue'
import type { AppsFlyerPlugin } from '@/platform/plugins/reportingPlugins'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { setUpGamePage } from '@testing/casino/setUpGamePage'
import { eventually } from '@testing/eventually'
import CasinoGameRoutePage from './CasinoGameRoutePage.vue'

test('a game that is only previewed after a running one is not reported as played', async () => {
  const logEvent = vi.fn<AppsFlyerPlugin['logEvent']>()
  const appsFlyer: AppsFlyerPlugin = {
    // Answers at once, so that awaiting initAppsflyer below can finish.
    initSdk: (_options, answer) => answer('{}'),
    logEvent,
    getAppsFlyerUID() {},
    updateServerUninstallToken() {},
  }
  const { backend, store, visit } = await setUpGamePage(GAMES.slot, { plugins: { appsFlyer } })
  // Patched before the site config store is refreshed, or the store would not know that the event
  // is supported.
  backend.patchSiteConfig({ analytics: { appsFlyerSupportedSdkEvents: [AppsflyerEventName.OpenGame] } })
  await Promise.all([useSiteConfigStore().updateSiteConfigSettings(), initAppsflyer()])
  useCustomerDataStore().updateLocalCustomerData({ isAppsFlyerEnabled: true })
  const stubs = { CasinoGamePreview: true, EgsGameIframe: true, CasinoGameWalletModals: true }
  const page = mount(CasinoGameRoutePage, { global: { stubs } })
  onTestFinished(() => page.unmount())
  await flushPromises()

  page.findComponent(CasinoGamePreview).vm.$emit('play', false)
  // The second visit must follow a game that has really started, or the test would prove nothing.
  await eventually(() => expect(store.startGameData).toBeDefined())
  await visit(GAMES.secondSlot)
  await flushPromises()

  expect(store.isGamePreviewMode).toBe(true)
  // Matching a whole array also checks its length, so a second event would fail here.
  expect(logEvent.mock.calls.map(([, values]) => values)).toMatchObject([{ game: GAMES.slot.name }])
})
