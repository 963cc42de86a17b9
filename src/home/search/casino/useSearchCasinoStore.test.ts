import { expect, test } from 'vitest'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { PROVIDERS } from '@backend/casino/catalogue/providers'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { useSearchCasinoStore } from './useSearchCasinoStore'

async function search(text: string) {
  const store = useSearchCasinoStore()
  store.setSearchText(text)
  await eventually(() => expect(store.isSearchInProgress).toBe(false))
  return store
}

test.each([
  { text: 'Mo', label: 'Egs | Both', isEmpty: false },
  { text: GAMES.slot.name, label: 'Egs | Games', isEmpty: false },
  { text: PROVIDERS.lantern.name, label: 'Egs | Providers', isEmpty: false },
  { text: PROVIDERS.blocked.name, label: 'Egs | Both', isEmpty: true },
])('"$text" is reported as $label, without results: $isEmpty', async ({ text, label, isEmpty }) => {
  await setUpCasino()
  expect(await search(text)).toMatchObject({ eventLabelForAnalytic: label, isNoSearchResults: isEmpty })
})

test('a late page of an older text is dropped', async () => {
  const { backend, hold } = await setUpCasino()
  const store = await search('lan')
  const { result: page } = await hold('getEgsGames', store.fetchMoreGames)
  await search(GAMES.slot.name)
  const games = store.games

  backend.release()
  await page
  expect(store.games).toBe(games)
})

test('a failure ends the search, and the next text works', async () => {
  const { refuse } = await setUpCasino()
  refuse('getEgsGroups')
  expect((await search('lan')).hasSearchFailed).toBe(true)
  expect((await search('lant')).games).not.toHaveLength(0)
})
