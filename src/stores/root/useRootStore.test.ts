/*
 * Runs the root store against the test backend, together with the stores it feeds and the log that
 * goes out through it. Most tests call `setUpApp` first and create the store only afterwards,
 * because its setup already restores the base URLs. Where an answer, a log record or a watcher has
 * to come through, the test waits for it before it compares.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { logger } from '@/kernel/logging/logger'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { initLogger } from '@/stores/boot/initLogger'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useCountryStore } from './useCountryStore'
import { useOnAppContentLoadedCallback } from './useOnAppContentLoadedCallback'
import { useRootStore } from './useRootStore'

/**
 * Has neither a default currency nor a referral domain, so `handleData` has to keep the held ones,
 * while `mainDomain` and `qtag` are reset.
 */
const sparse = { ctag: 'tag', imageCdnUrl: '', isCustomerLoggedIn: false, isNT: false }

test('an answer drives the login flag, the country and the languages; a sparse one keeps what must stay', async () => {
  const { backend } = await setUpApp({ session: true })
  const root = useRootStore()
  await root.fetchData()
  expect(root).toMatchObject({ currentLanguageName: 'English', isLanguageSwitcherAvailable: true })
  expect([useAuthStore().isLoggedIn, useAnalyticsCommonDataStore().country]).toEqual([true, 'CA'])

  // In a temporary session `handleData` keeps the login flag as it is, so `isCustomerLoggedIn:
  // false` below logs nobody out. The country stays 'CA' despite the 'DE' of the answer, since an
  // empty country list is not passed on.
  useAuthStore().setIsTemporarySession(true)
  const availableLanguages = [{ code: 'en_US', name: 'English', prefix: '' }]
  root.handleData({ ...sparse, countryCode: 'DE', countriesData: [], availableLanguages })
  expect(root).toMatchObject({ defaultUICurrency: 'USD', referralDomain: backend.origin, mainDomain: '', qtag: null })
  expect(root.availableLanguages).toEqual([
    { text: 'English', value: 'en', selected: true, code: 'en_US', flagCode: 'en' },
  ])
  expect([useAuthStore().isLoggedIn, useCountryStore().countryCode]).toEqual([true, 'CA'])
})

test('an answer that was asked for before a login does not log the customer out', async () => {
  await setUpApp()
  // Not awaited yet: `fetchData` notes the login flag as it starts, and the login has to fall
  // between that and the answer. The flag then differs, and the answer is dropped whole.
  const refresh = useRootStore().fetchData(true)
  useAuthStore().setLoggedIn(true)
  await refresh
  expect(useAuthStore().isLoggedIn).toBe(true)
})

test('an unlisted country falls back to the first entry, and its phone data to "RU"', async () => {
  await setUpApp()
  const country = useCountryStore()
  const countriesData = ['DE', 'RU'].map((code) => ({ code, name: code, phonePrefix: 1, popular: false }))
  country.setInitialCountryModuleData({ countryCode: 'FR', countriesData })
  expect(country).toMatchObject({
    countryCode: 'DE',
    geoIpCountryCode: 'FR',
    currentCustomerCountryData: { code: 'RU' },
  })
})

test("a developer's base URLs are applied at start, unless empty", async () => {
  const { graphqlClient, restClient } = await setUpApp()
  // Has to be stored before `useRootStore()` first runs. The empty second entry leaves '/api-2' in
  // force.
  localStorage.setItem('API_1_URL', '/other-1')
  localStorage.setItem('API_2_URL', '')
  const root = useRootStore()
  expect([graphqlClient.getBaseUrl(), restClient.getBaseUrl()]).toEqual(['/other-1', '/api-2'])
  expect(root.updateApiSettings({ api1Url: '/one', api2Url: '/two', api3Url: '/three' })).toBe(true)
  expect([restClient.getBaseUrl(), localStorage.getItem('API_3_URL')]).toEqual(['/two', '/three'])
})

test.each([
  '@other.test',
  '.other.test',
  ':pass@other.test',
  'https://other.test',
  '//other.test',
  '/\\other.test',
  '',
])('the base URL "%s", which could lead to another host, is neither stored nor restored', async (url) => {
  const { graphqlClient, restClient } = await setUpApp()
  for (const key of ['API_1_URL', 'API_2_URL']) localStorage.setItem(key, url)
  // One refused URL refuses all three: '/one' and '/two' are not stored either, so the first key
  // still holds the old entry.
  expect(useRootStore().updateApiSettings({ api1Url: '/one', api2Url: '/two', api3Url: url })).toBe(false)
  expect([graphqlClient.getBaseUrl(), restClient.getBaseUrl()]).toEqual(['/api-1', '/api-2'])
  expect([localStorage.getItem('API_1_URL'), localStorage.getItem('API_3_URL')]).toEqual([url, null])
})

test("the log goes to the server, but debug records only from a developer's address", async () => {
  const { backend } = await setUpApp()
  // Without this, the debug record could pass as a developer's. It is logged first, and the list
  // compared below must have exactly one record.
  useRootStore().setDevIP(false)
  initLogger()
  logger.debug('noise')
  logger.error('broken')
  await eventually(() => expect(backend.inputsOf('doSaveLog')).toMatchObject([{ level: 'ERROR', error: 'broken' }]))
})

test('a record that cannot be saved is not tried again before another one is saved', async () => {
  const { backend } = await setUpApp()
  initLogger()
  backend.addFault({ operation: 'doSaveLog', status: 500, times: 1 })
  // Compares all records sent so far, the failed one included. The fetch then gives the store time
  // to note success or failure, on which the fate of the next record depends.
  async function expectSent(...texts: string[]) {
    const records = texts.map((error) => expect.objectContaining({ error }))
    await eventually(() => expect(backend.inputsOf('doSaveLog')).toEqual(records))
    // Its answer comes after that of the record.
    await useRootStore().fetchData()
  }
  logger.error('no route')
  await expectSent('no route')
  // Dropped, since its text is still noted as unsaved. Saving 'other' clears the notes, so the
  // third 'no route' goes out again.
  logger.error('no route')
  logger.error('other')
  await expectSent('no route', 'other')
  logger.error('no route')
  await expectSent('no route', 'other', 'no route')
})

test('work put off until the content has loaded runs once', async () => {
  await setUpApp()
  const { performOnLoad } = useOnAppContentLoadedCallback()
  const done: string[] = []
  performOnLoad(() => done.push('early'), { onlyIfNotLoaded: true })
  useRootStore().setAppMainContentLoaded()
  // The watcher behind `performOnLoad` runs with the next flush, not at once. From then on
  // callbacks run immediately or, with `onlyIfNotLoaded`, not at all.
  await nextTick()
  performOnLoad(() => done.push('dropped'), { onlyIfNotLoaded: true })
  performOnLoad(() => done.push('late'))
  expect(done).toEqual(['early', 'late'])
})
