/*
 * Runs the catalogue stores, the lobby parser, game navigation and the small rules for demos and
 * promotions against the backend that setUpCasino provides. Several tests use `hold` to keep the
 * answer to one named operation back, change the login, a mark or the route in the meantime, and
 * then release it to see what the late answer does. The order matters there: hold first, then the
 * change, then the release, and only then the wait for the held result. Other tests call the
 * parsers and rules directly with made-up records.
 */
import { expect, test } from 'vitest'
import { LobbyItemType, LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import type { LobbyResult } from '@/api/types/casino/lobby'
import { GameStartMethod, isDemoMethod } from '@/casino/lobby/data/GameStartMethod'
import { getLatestCasinoPromotionUrl } from '@/casino/lobby/data/gamePromotions'
import { parseLobbyItems, toFullLobbyResponse } from '@/casino/lobby/data/parseLobbyItems'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { EgsRouterParametersHandler } from '@/casino/lobby/navigation/EgsRouterParametersHandler'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { gamePathOf, GAMES } from '@backend/casino/catalogue/fixtures'
import { PROVIDERS } from '@backend/casino/catalogue/providers'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { useEgsCategoriesStore } from './useEgsCategoriesStore'
import { useEgsFavoriteGamesStore } from './useEgsFavoriteGamesStore'
import { useEgsGamesStore } from './useEgsGamesStore'
import { useEgsGroupsStore } from './useEgsGroupsStore'

/**
 * Gives a complete game record that tests copy and then spoil or readdress field by field. It asks
 * the API, so setUpCasino has to run first.
 */
const loadSlot = () => useEgsApi().getGameByUrl({ groupUrl: PROVIDERS.lantern.url, gameUrl: GAMES.slot.url })

test('games whose address names join to the same text stay apart', async () => {
  await setUpCasino()
  const game = await loadSlot()
  const at = (id: string, groupUrl: string, url: string): EgsGame => ({
    ...game,
    id,
    url,
    group: { ...game.group, url: groupUrl },
  })
  const store = useEgsGamesStore()
  // The holder is taken before any game is stored, so the test also shows that an update fills
  // this same holder instead of putting a new one in its place.
  const holder = store.getGameByUrl('a-b', 'c')
  expect(holder.value).toBeUndefined()

  // Joined by a plain hyphen, both addresses would read a-b-c, and game 2 would overwrite game 1.
  store.updateGames([at('1', 'a-b', 'c'), at('2', 'a', 'b-c')])
  expect([holder.value?.id, store.getGameByUrl('a', 'b-c').value?.id]).toEqual(['1', '2'])
})

test('a heart that is pressed while its game is being loaded again stays', async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  const store = useEgsGamesStore()
  const { id } = GAMES.slot
  // A mark reaches only games that the store already holds, so the game has to be loaded once
  // before it can be marked.
  await store.loadGameById(id)
  const late = await hold('getEgsGameById', () => store.loadGameById(id))
  // The mark falls between the second request and its answer. Without the store's change log, the
  // late record could bring the old flag back.
  const marking = useEgsFavoriteGamesStore().addFavoriteGames([id])
  backend.release()
  await Promise.all([marking, late.result])
  expect(store.getGameById(id)?.isFavorite).toBe(true)
})

test('a change of visitor empties the lists, and a load that it crossed is made again', async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  const [groups, categories] = [useEgsGroupsStore(), useEgsCategoriesStore()]
  await Promise.all([groups.loadGroups(), categories.loadCategories()])
  // Counted here because the first load has already sent its own requests; the check at the end
  // looks only at what is added.
  const requestsBefore = backend.inputsOf('getEgsGroups').length
  expect(categories.getCurrentGroupsCategories().value.map(({ url }) => url)).toContain('jackpots')

  // The load below starts as a guest's, so that the login after it is a real change of visitor
  // while the request is under way.
  useAuthStore().setLoggedIn(false)
  const crossed = await hold('getEgsGroups', () => groups.loadGroups())
  useAuthStore().setLoggedIn(true)
  // Checked without waiting for a tick: the lists are emptied synchronously with the login, before
  // the held answer is let through.
  expect(categories.getCategoriesByGroupIdAndType(LobbyType.SLOTS).value).toEqual([])
  backend.release()
  await crossed.result
  // One request is the guest's load that the login crossed, the other its repetition for the
  // customer.
  expect(backend.inputsOf('getEgsGroups')).toHaveLength(requestsBefore + 2)
  expect(groups.currentGroups.map(({ id }) => id)).toContain(PROVIDERS.blocked.id)
})

test.each([true, false])('with the VPN alert %s, a search for what is blocked says so likewise', async (isOn) => {
  const { backend } = await setUpCasino()
  backend.patchSiteConfig({ casino: { isShowAvailableViaVpnAlert: isOn } })
  await useSiteConfigStore().updateSiteConfigSettings()
  const api = useEgsApi()

  expect(await api.getGames({ gameName: GAMES.ofBlockedProvider.name })).toMatchObject({
    games: [],
    availableViaVpn: isOn,
  })
  expect(await api.getGroups({ type: 'ALL', groupName: 'farshore' })).toMatchObject({ availableViaVpn: isOn })
  // The setting decides which operation carries the search for groups. Either way just one request
  // goes out, and the type ALL of the call has become SLOTS in it.
  expect(backend.inputsOf(isOn ? 'getSearchGroups' : 'getEgsGroups')).toMatchObject([{ type: 'SLOTS' }])
})

test('a broken record costs its tile, an unknown section itself, and rubbish is no empty lobby', async () => {
  await setUpCasino()
  const game = await loadSlot()
  const read = (answer: unknown) => parseLobbyItems(toFullLobbyResponse(answer as LobbyResult))
  const category = { id: 'NEW', name: 'New', url: 'new' }
  // None of these five may become a tile: two are no objects at all, and the others have a null
  // group, an empty jackpot or a null lower limit.
  const broken = [null, 7, { ...game, group: null }, { ...game, jackpot: {} }, { ...game, limits: { min: null } }]

  const { items, games } = read({
    items: [
      { typeId: LobbyItemType.GAMES_CATEGORY, category, games: [...broken, { ...game, images: {} }] },
      { typeId: LobbyItemType.GAMES_CATEGORY, category: null, games: [game] },
      { typeId: LobbyItemType.JACKPOTS, games: [game] },
      { typeId: LobbyItemType.SPORTLINE_TOP_MATCHES, events: 'none' },
    ],
  })
  // Two of the four sections are left. The null category and the jackpots section are gone, while
  // the matches stay with an empty list because their events were no list. The one surviving game
  // had empty images and gets a null background.
  expect(items).toMatchObject([{ games: [{ id: game.id, images: { background: null } }] }, { events: [] }])
  expect(games).toHaveLength(1)
  expect(() => read({ items: 'none' })).toThrow(Error)
})

// The call is the same for each game, with REAL and a forced start. The slot and the live game
// leave both in the handler; the quick game leaves neither.
test.each([
  { game: GAMES.slot, left: [GameStartMethod.REAL, true] },
  { game: GAMES.live, left: [GameStartMethod.REAL, true] },
  { game: GAMES.quick, left: [undefined, false] },
])('opening $game.name leaves $left for the game page', async ({ game, left }) => {
  const { router } = await setUpCasino()
  // An id without a game goes first, to show that a failed opening does not spoil the next one.
  await useEgsNavigation().navigateToGamePageById('unknown')
  await useEgsNavigation().navigateToGamePageById(game.id, GameStartMethod.REAL, false, true)

  expect(router.currentRoute.value.path).toBe(gamePathOf(game))
  expect([EgsRouterParametersHandler.getSelectedGameMethod(), EgsRouterParametersHandler.getForceStartGame()]).toEqual(
    left,
  )
})

test.each([
  { answer: 'found', error: undefined },
  { answer: 'refused', error: { errorCode: 'GAME_NOT_FOUND' } },
])('a game that is $answer after the page was left leads nowhere', async ({ error }) => {
  const { backend, router, hold } = await setUpCasino()
  if (error) backend.addFault({ operation: 'getEgsGameById', error })
  const opening = await hold('getEgsGameById', () => useEgsNavigation().navigateToGamePageById(GAMES.quick.id))
  // The route changes while the opening still waits for the game, so the answer arrives when the
  // visitor is already elsewhere.
  await router.push('/elsewhere')
  backend.release()
  await opening.result
  expect(router.currentRoute.value.path).not.toBe(gamePathOf(GAMES.quick))
})

// The two DEMO rows without a demo differ by login alone: a customer's explicit choice counts as
// demo even then, a guest's does not.
test.each([
  { method: undefined, isLoggedIn: false, hasDemo: true, isDemo: true },
  { method: undefined, isLoggedIn: false, hasDemo: false, isDemo: false },
  { method: undefined, isLoggedIn: true, hasDemo: true, isDemo: false },
  { method: GameStartMethod.DEMO, isLoggedIn: true, hasDemo: false, isDemo: true },
  { method: GameStartMethod.DEMO, isLoggedIn: false, hasDemo: false, isDemo: false },
  { method: GameStartMethod.REAL, isLoggedIn: false, hasDemo: true, isDemo: false },
])(
  'method $method, logged in $isLoggedIn, has a demo $hasDemo: demo $isDemo',
  ({ method, isLoggedIn, hasDemo, isDemo }) => {
    expect(isDemoMethod({ hasDemo }, isLoggedIn, method)).toBe(isDemo)
  },
)

test("a game's promotion is the running one that ends first", () => {
  // Negative hours make a promotion that is already over. Whole hours leave ample room between
  // Date.now() here and ServerDate.now() in the tested code.
  const ending = (actionUrl: string, hours: number) => ({ actionUrl, endDateNumber: Date.now() + hours * 3_600_000 })
  // The promotion to be found stands last, so taking the first running one would give 'late' and
  // fail.
  expect(getLatestCasinoPromotionUrl([ending('late', 9), ending('over', -1), ending('soon', 2)])).toBe('soon')
  expect(getLatestCasinoPromotionUrl([ending('over', -1)])).toBeNull()
})
