import { expect, onTestFinished, test, vi } from 'vitest'
import { createApp } from 'vue'
import { setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import * as failover from '@/native/backup-domains/handleDomainBlock'
import { changeSessions } from '@/native/sessions/sessionRecord'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useRootStore } from '@/stores/root/useRootStore'
import { setUpApp } from '@testing/setUpApp'
import { bootPrefetch } from './bootPrefetch'
import { i18nInjectionKey, injectDependency } from './dependencies'
import { recoverApiOrigin } from './recoverApiOrigin'
import { setupDi } from './setupDi'

test('the start-up requests leave once, and one that fails does not take the others along', async () => {
  const { backend } = await setUpApp()
  // A lost answer is asked for again.
  backend.addFault({ path: '/api-2/time', drop: 'after', times: 1 })
  backend.addFault({ operation: 'getCookie', error: { errorCode: 'BROKEN' } })
  const [{ cookies, ...answers }] = await Promise.all([bootPrefetch(), bootPrefetch()])
  await Promise.all(Object.values(answers))
  await expect(cookies).rejects.toMatchObject({ silent: true })

  expect(
    backend
      .requests()
      .flatMap(({ operations }) => operations.map(({ name }) => name))
      .sort(),
  ).toEqual([
    'getApiSettings',
    'getCookie',
    'getNavigationConfig',
    'getRootSettingsInternational',
    'getRoutingConfigs',
    'getSiteConfig',
    'getTranslations',
  ])
  expect(await answers.serverTime).toBeTypeOf('number')
})

test.each([
  { stored: 'de_DE', language: 'de_DE' },
  { stored: '{"\u0436\n', language: 'en_US' },
])('a new session starts in $language when the last run left $stored', async ({ stored, language }) => {
  await setUpApp()
  localStorage.setItem('lang', stored)
  const { root, ...others } = await bootPrefetch()
  await Promise.all(Object.values(others))
  expect(await root).toMatchObject({ currentLanguageTag: language })
})

test('the server hears of the platform that the start address names', async () => {
  onTestFinished(() => void (location.hash = ''))
  location.hash = '#/?platform=smart%20tv'
  const { graphqlClient } = await setUpApp()
  expect(graphqlClient.getHeaders()).toMatchObject({ 'x-app-platform': 'smart%20tv' })
  expect(useRootStore().runtimePlatform).toBe('smart tv')
})

test("once the shell's client is back, the in-app browser has its session, and not the one that the web view kept", async () => {
  const setCookie = vi.fn(async () => {})
  const cookies = { getCookie: async () => '', setCookie, flush: async () => {} }
  const http = { ...createHttpStandIn(), getCookieString: () => 'JSESSIONID=1' }
  const { backend } = await setUpApp({ plugins: { cookies, http } })
  changeSessions(() => ({ isInWebView: true }))
  await bootPrefetch()
  expect(setCookie).toHaveBeenCalledExactlyOnceWith(backend.origin, 'JSESSIONID', '1')
})

test('callers share a search for a backup origin, unless it has hung for a minute or ended', async () => {
  await setUpApp()
  const search = vi.spyOn(failover, 'handleDomainBlockIfEnabled').mockReturnValue(new Promise(() => {}))
  vi.useFakeTimers({ toFake: ['Date'] })
  expect(recoverApiOrigin()).toBe(recoverApiOrigin())

  vi.advanceTimersByTime(60_000)
  search.mockImplementation(async () => setNativeAppOrigin('https://backup.example'))
  expect(await recoverApiOrigin()).toBe('https://backup.example')
  expect(await recoverApiOrigin()).toBeNull()
})

test('a dependency is there only in an application that was set up', () => {
  const app = createApp({})
  const injectI18n = () => app.runWithContext(() => injectDependency(i18nInjectionKey))
  expect(injectI18n()).toThrow("Unable to get injection context for 'i18n'")
  setupDi(app)
  expect(injectI18n()()).toBe(useI18n())
})
