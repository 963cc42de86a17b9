import { expect, onTestFinished, test, vi } from 'vitest'
import { createApp } from 'vue'
import { Deferred } from '@/kernel/async/Deferred'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setNativeAppOrigin } from '@/kernel/config/nativeAppConfig'
import * as failover from '@/native/backup-domains/handleDomainBlock'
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

test.each([true, false])('on a new origin an upload waits for a session that is theirs (%s)', async (isTheirs) => {
  const refresh = new Deferred<boolean>()
  const { backend, restClient } = await setUpApp({ refreshSession: () => refresh.promise })
  const guard = (_answer: unknown): _answer is unknown => true
  backend.addFault({ path: '/api-2/account', body: '{}' })
  useEventsBus().initialize()
  useEventsBus().emit(BusEvent.API_ORIGIN_UPDATED, { origin: backend.origins.second, source: 'test' })
  const sending = restClient.request({ endpoint: '/account/upload/doc', method: 'POST', data: {}, guard }).then(
    () => true,
    () => false,
  )
  await restClient.request({ endpoint: '/time', guard })
  expect(backend.requests('/api-2/account')).toEqual([])
  refresh.resolve(isTheirs)
  expect([await sending, backend.requests('/api-2/account').length]).toEqual([isTheirs, Number(isTheirs)])
})

test('a dependency is there only in an application that was set up', () => {
  const app = createApp({})
  const injectI18n = () => app.runWithContext(() => injectDependency(i18nInjectionKey))
  expect(injectI18n()).toThrow("Unable to get injection context for 'i18n'")
  setupDi(app)
  expect(injectI18n()()).toBe(useI18n())
})
