/*
 * Drives the provider search and the providers page against the test casino's backend. The tests
 * hold back, refuse or release its answers to fix the order of events, then check the shown names
 * and the analytics that were sent.
 */
import { expect, test, vi } from 'vitest'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyType } from '@/api/enums/casino'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCasinoGroupsRoutePage } from './useCasinoGroupsRoutePage'
import { useLobbySearchGroups } from './useLobbySearchGroups'
import { useProvidersPageStore } from './useProvidersPageStore'

async function setUp() {
  const casino = await setUpCasino()
  const { result: search, unmount } = mountKeptAlive(() => useLobbySearchGroups())
  return { ...casino, search, unmount, names: () => search.list.value.map(({ name }) => name) }
}

test('the answer for an older text never shows', async () => {
  const { backend, search, names, hold } = await setUp()
  // The request for "owl" stays open while "lantern" is typed, so its answer comes in for a text
  // that is no longer in the field.
  await hold('getEgsGroups', () => search.onSearchInput('owl'))
  search.onSearchInput('lantern')
  backend.release()

  // Waiting for the first list that is not empty, and then checking it without another try, also
  // catches an older answer that shows only for a moment.
  await eventually(() => expect(names()).not.toEqual([]))
  expect(names()).toEqual(['Lantern Games'])
})

test('a failed search ends its loader and can be repeated, and leaving without a tap is reported', async () => {
  const pushDL = vi.spyOn(useAnalyticsService(), 'pushDL')
  const { search, names, refuse, unmount } = await setUp()
  refuse('getEgsGroups')
  search.onSearchInput('owl')
  await eventually(() => expect(search.isSearchFailed.value).toBe(true))
  expect([search.isSearchInProgress.value, search.isNoSearchResults.value]).toEqual([false, false])

  // A retry skips the debounce, so awaiting it is enough for the names to be there.
  await search.retrySearch()
  expect(names()).toEqual(['Owlglass'])
  // Leaving with a text and without a tap sends the report. The list below must match in length
  // too, so it also shows that neither the failed search nor the retry sent one.
  unmount()
  expect(pushDL.mock.calls).toMatchObject([
    ['searchResultsProviders', { search_term: 'owl', event_label: 'Providers | Egs', status: 'Results provided' }],
  ])
})

test.each([
  { name: 'a login', change: () => logIn(), isLoggedIn: false },
  { name: 'a logout', change: logOut, isLoggedIn: true },
])('after $name the page still has its providers', async ({ change, isLoggedIn }) => {
  const { router } = await setUpCasino({ isLoggedIn })
  await router.push('/casino')
  await useProvidersPageStore().load(LobbyType.SLOTS)
  const { result: page } = mountKeptAlive(() => useCasinoGroupsRoutePage())
  const countBefore = page.list.value.length
  // The entry for all providers is there even when none has loaded, so only a count above one
  // shows real providers.
  expect(countBefore).toBeGreaterThan(1)

  await change()
  await eventually(() => expect(page.list.value).toHaveLength(countBefore))
})

test('the page keeps its providers while a page of another casino loads', async () => {
  const { router } = await setUpCasino()
  await router.push('/live-casino')
  await useProvidersPageStore().load(LobbyType.LIVE_CASINO)
  const { result: page } = mountKeptAlive(() => useCasinoGroupsRoutePage())
  const before = page.list.value.map(({ name }) => name)
  expect(before).toContain('Candlehall')

  const whileLoading: unknown[] = []
  // This hook runs just before a navigation is confirmed, when the prefetch of the new page has
  // begun and the old page still shows. The expectation also demands that it ran once.
  router.beforeResolve(() => void whileLoading.push(page.list.value.map(({ name }) => name)))
  await router.push('/casino')
  expect(whileLoading).toEqual([before])
})
