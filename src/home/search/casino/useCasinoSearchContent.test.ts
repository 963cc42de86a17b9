import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { noop } from '@/kernel/values/functions'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useCasinoSearchContent } from './useCasinoSearchContent'

const openSearch = () => mountKeptAlive(() => useCasinoSearchContent({}, noop))

test.each([
  { customer: 'one who waited', typesAgain: false, text: '' },
  { customer: 'one who gave it up for another search', typesAgain: true, text: 'lantern' },
])('a game that opens late leaves $customer the text $text', async ({ typesAgain, text }) => {
  const { router } = await setUpCasino()
  const [game] = (await useEgsApi().getGames({ gameName: GAMES.slot.name })).games
  const isGameReady = new Deferred<false>()
  router.beforeEach(() => isGameReady.promise)
  const { result: search, unmount } = openSearch()
  search.onInput(GAMES.slot.name)
  const opening = game && search.onGameClick(game)

  if (typesAgain) {
    unmount()
    openSearch().result.onInput('lantern')
  }
  isGameReady.resolve(false)
  await opening
  await flushPromises()

  expect(search.store.searchText).toBe(text)
})
