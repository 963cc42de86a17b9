/*
 * Runs the lobby store together with the favourite, recent and jackpot stores and the paging
 * helpers, against a backend that the test controls. A test sets up its own casino, opens a lobby
 * and keeps the section objects it got. The stores change those same objects in place, so a later
 * look at them shows what a customer would see. Order matters throughout: a request is refused or
 * held before the action that sends it, and what must show at once is checked before the answer is
 * awaited.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { EgsTopWinnersFilter, LobbyItemType, LobbyItemWidget, LobbyType } from '@/api/enums/casino'
import { useEgsFavoriteGamesStore } from '@/casino/lobby/catalog/useEgsFavoriteGamesStore'
import { useEgsGamesStore } from '@/casino/lobby/catalog/useEgsGamesStore'
import { useEgsHistoryGamesStore } from '@/casino/lobby/catalog/useEgsHistoryGamesStore'
import { EgsGamesCategoryId as Id } from '@/casino/lobby/data/EgsGamesCategoryId'
import { isLobbyGamesItem, isLobbyTopWinnersItem } from '@/casino/lobby/data/lobbyItems'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useLobbyJackpotsStore } from '@/casino/lobby/jackpots/useLobbyJackpotsStore'
import { useAuthStore } from '@/stores/auth/useAuthStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import { PROVIDERS } from '@backend/casino/catalogue/providers'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { useLoadLobbyItemTopWinners, useLoadMoreLobbyItemGames } from './lobbyPaging'
import { useLobbyStore } from './useLobbyStore'

const { SLOTS, LIVE_CASINO, SLOTS_GAME_PAGE } = LobbyType
const LOBBY = 'getLobbyPhone'
const { slot, jackpot, live } = GAMES

/**
 * Takes the category before the group, while the store's getters take the group first. The items
 * are read after the load has settled, so a load that was overtaken or cancelled returns what the
 * lobby holds by then.
 */
async function open(type: LobbyType, category?: string, group?: string) {
  await useLobbyStore().loadLobbyItems({ type, category, group })
  return useLobbyStore().getLobbyItems(type, group, category).value
}

/**
 * With a single section of games the second is the same as the first, so a caller that compares
 * the two must open a lobby that has both. A lobby without games throws here and not later in an
 * assertion.
 */
async function openSections(type: LobbyType, category?: string, group?: string) {
  const [first, second = first] = (await open(type, category, group)).filter(isLobbyGamesItem)
  if (!first || !second) throw new Error('The lobby has no games')
  return [first, second] as const
}

const idsOf = ({ games }: { games: readonly { id: string }[] }) => games.map(({ id }) => id)

test('between them the lobbies hold every kind of section and widget, with their records whole', async () => {
  await setUpCasino()
  const items = (
    await Promise.all([...Object.values(LobbyType).map((type) => open(type)), open(SLOTS, 'JACKPOTS')])
  ).flat()

  // These two types are added to both sides of the comparison by hand, so the rest must really
  // turn up in some lobby. A new member of the enum fails the test until a lobby brings it or it
  // is listed here.
  const unused = [LobbyItemType.JACKPOTS, LobbyItemType.SPORTBET_TOP_WINNERS]
  expect(new Set([...items.map(({ typeId }) => typeId), ...unused])).toEqual(new Set(Object.values(LobbyItemType)))
  expect(new Set(items.map(({ widgetId }) => widgetId))).toEqual(new Set(Object.values(LobbyItemWidget)))
  expect(items.find((item) => 'events' in item)?.events[0]?.league.name).toBeTruthy()
  expect(useEgsGamesStore().getGameById(slot.id)?.images).toMatchObject({ preview: { src: expect.any(String) } })
})

test('only the newest load of a lobby is stored, and a failed first load is made again', async () => {
  const { backend, hold, refuse } = await setUpCasino()
  const lobby = useLobbyStore()
  const type = SLOTS_GAME_PAGE
  lobby.setActiveLobby(type)

  refuse(LOBBY)
  await expect(lobby.loadLobbyItems({ type })).rejects.toThrow('REFUSED')
  // The lobby is the active one, yet it counts as changed: the failure took back the note of who
  // asked for it.
  expect([lobby.getLobbyStatus(type).value, lobby.isLobbyChanged(type)]).toEqual(['failed', true])

  const older = await hold(LOBBY, () => lobby.loadLobbyItems({ type }))
  // Nothing is held and a request is on its way, so the lobby shows as loading, but a second visit
  // need not ask again.
  expect([lobby.getIsLoading(type).value, lobby.isLobbyChanged(type)]).toEqual([true, false])
  // This later load finishes while the older one is still held. The older one did not exclude the
  // slot, so the slot would turn up below if its late answer were stored.
  await lobby.loadLobbyItems({ type, excludeGameIds: [slot.id] })
  backend.release()
  await older.result
  expect(lobby.getLobbyItems(type).value.filter(isLobbyGamesItem).flatMap(idsOf)).not.toContain(slot.id)
})

test('after a login the active lobby is loaded again by the next visit, until that succeeds', async () => {
  const { refuse } = await setUpCasino()
  const lobby = useLobbyStore()
  const type = LobbyType.FASTGAMES
  lobby.setActiveLobby(type)
  await open(type)
  expect(lobby.isLobbyChanged(type)).toBe(false)
  // The login counts as another visitor, which makes the lobby due again although its items are
  // still held.
  await logIn()
  expect(lobby.isLobbyChanged(type)).toBe(true)
  refuse(LOBBY)
  await expect(open(type)).rejects.toThrow('REFUSED')
  // The refused reload leaves the guest's items in place. Only a load that succeeds may settle the
  // question, so the lobby stays due.
  expect(lobby.isLobbyChanged(type)).toBe(true)
  await open(type)
  expect(lobby.isLobbyChanged(type)).toBe(false)
})

// The pair holds the flag right after the call and again once the request is held. A common lobby
// flashes its loading state until the next frame and then shows the held items, the top winners
// keep loading until the answer, and a game's page shows the held items from the start.
test.each([
  { name: 'a lobby', type: SLOTS, category: 'NEW', isLoading: [true, false] },
  { name: 'the top winners', type: SLOTS, category: Id.TOP_WINNERS_SLOTS, isLoading: [true, true] },
  { name: "a game's page", type: SLOTS_GAME_PAGE, category: undefined, isLoading: [false, false] },
])('reloading $name: loading at first and later is $isLoading', async ({ type, category, isLoading }) => {
  const { backend } = await setUpCasino()
  const lobby = useLobbyStore()
  const items = await open(type, category)
  const flag = lobby.getIsLoading(type, undefined, category)

  backend.addFault({ operation: LOBBY, hold: true })
  void lobby.loadLobbyItems({ type, category })
  expect(flag.value).toBe(isLoading[0])
  await eventually(() => expect([backend.heldCount(), flag.value]).toEqual([1, isLoading[1]]))
  // The same array is still there, so a reload does not empty the lobby while it waits.
  expect(lobby.getLobbyItems(type, undefined, category).value).toBe(items)
})

test('each cursor is asked for once, a failed page again, and the list ends', async () => {
  const { backend, refuse } = await setUpCasino()
  backend.setGameCount(80)
  const [lobbyItem] = await openSections(SLOTS, Id.ALL_GAMES_SLOTS)
  // Read now, because the cursor is null once the list has ended.
  const total = lobbyItem.next?.total
  const more = () => useLoadMoreLobbyItemGames().loadMoreLobbyItemGames({ lobbyItem })

  refuse('getEgsGames')
  await expect(more()).rejects.toThrow('REFUSED')
  expect(lobbyItem).toMatchObject({ isLoading: false, isPageFailed: true })
  // Both calls of a turn start together and must share one request. The first turn repeats the
  // refused page, the second takes the following one, and the third finds no cursor and sends
  // nothing.
  for (let turn = 0; turn < 3; turn++) await Promise.all([more(), more()])

  // The refused call is logged too, which gives offset 24 twice and then 48 once.
  expect(backend.inputsOf('getEgsGames')).toMatchObject([{ offset: 24 }, { offset: 24 }, { offset: 48 }])
  expect([new Set(idsOf(lobbyItem)).size, lobbyItem.next, lobbyItem.isPageFailed]).toEqual([total, null, false])
})

test('a period of the top winners that fails is put back', async () => {
  const { refuse } = await setUpCasino()
  const [lobbyItem] = await open(SLOTS, Id.TOP_WINNERS_SLOTS)
  if (!isLobbyTopWinnersItem(lobbyItem)) throw new Error('No winners')
  const { winners } = lobbyItem
  const { loadLobbyItemTopWinners } = useLoadLobbyItemTopWinners()
  const showDay = () => loadLobbyItemTopWinners({ lobbyItem, filter: EgsTopWinnersFilter.DAY, isReplace: true })

  refuse('getEgsTopWinners')
  const failing = showDay()
  // Checked before the answer: the new period and the skeleton show as soon as the call is made.
  expect(lobbyItem).toMatchObject({ filter: 'DAY', showSkeleton: true })
  await expect(failing).rejects.toThrow('REFUSED')
  expect(lobbyItem).toMatchObject({ filter: 'MONTH', showSkeleton: false, winners })

  await showDay()
  // A call without a filter asks for more of the period that shows, so DAY stays.
  await loadLobbyItemTopWinners({ lobbyItem })
  expect([lobbyItem.filter, lobbyItem.winners.length]).toEqual(['DAY', 24])
  // The first amount differs from that of the month, so the list was replaced and not appended to.
  expect(lobbyItem.winners[0]?.winAmount).not.toEqual(winners[0]?.winAmount)
})

test('a heart shows at once, changes only its own game, and goes back when it is refused', async () => {
  const { refuse } = await setUpCasino({ isLoggedIn: true })
  const [popular] = await openSections(SLOTS, 'POPULAR')
  const [otherProvider] = await openSections(SLOTS, 'POPULAR', PROVIDERS.owlglass.id)
  const [favorites] = await openSections(SLOTS, Id.MY_GAMES)
  const [liveFavorites] = await openSections(LIVE_CASINO, Id.MY_GAMES)
  // The arrays are kept to compare identity later: a changed list is a new array, an unchanged one
  // stays the same object.
  const [before, untouched] = [popular.games, otherProvider.games]
  const store = useEgsFavoriteGamesStore()

  // Not awaited, so the next three checks see the state before the backend has answered. The game
  // is a slot, and so the favourites of the live lobby stay empty.
  const adding = store.addFavoriteGames([slot.id])
  expect([idsOf(favorites), idsOf(liveFavorites)]).toEqual([[slot.id], []])
  // Games that did not change keep their object, so this filter leaves exactly the one that was
  // replaced.
  expect(popular.games.filter((game) => !before.includes(game))).toMatchObject([{ id: slot.id, isFavorite: true }])
  expect(otherProvider.games).toBe(untouched)
  await adding

  refuse('removeFavoriteGame')
  const removing = store.removeFavoriteGames([slot.id])
  expect(idsOf(favorites)).toEqual([])
  await expect(removing).rejects.toThrow('REFUSED')
  expect(favorites.games).toMatchObject([{ id: slot.id, isFavorite: true }])
  expect(useEgsGamesStore().getGameById(slot.id)?.isFavorite).toBe(true)
})

test.each(['games', 'jackpots'])('a heart that is pressed while further %s are on their way stays', async (kind) => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  const [lobbyItem] = await openSections(SLOTS, Id.ALL_GAMES_SLOTS)
  await open(SLOTS, 'JACKPOTS')
  // Fetches the next page past the paging helper, to learn which game the later page will bring.
  // Storing it makes the game known before its section holds it, so it can be marked.
  const { games } = await useEgsApi().getGames({ type: SLOTS, category: Id.ALL_GAMES_SLOTS, ...lobbyItem.next })
  useEgsGamesStore().updateGames(games)
  const id = kind === 'games' ? (games[0]?.id ?? '') : jackpot.id
  const late = await hold('getEgsGames', () =>
    kind === 'games'
      ? useLoadMoreLobbyItemGames().loadMoreLobbyItemGames({ lobbyItem })
      : useLobbyJackpotsStore().updateLobbyJackpotGamesAmount(
          useLobbyStore().getLobbyItems(SLOTS, undefined, 'JACKPOTS').value,
        ),
  )
  // The heart is pressed after the request has left and before its answer is released. The answer
  // brings the same game again, and its flag must not undo the heart.
  const marking = useEgsFavoriteGamesStore().addFavoriteGames([id])
  backend.release()
  await Promise.all([marking, late.result])
  expect(useEgsGamesStore().getGameById(id)?.isFavorite).toBe(true)
})

test('what is removed while a slow lobby is on its way does not come back with it', async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  backend.setMyGames({ favorites: [slot.id, jackpot.id], recent: [slot.id] })
  const [, shownRecent] = await openSections(SLOTS, Id.MY_GAMES)
  // A second load of a lobby that is already held. Both removals below happen before its answer
  // comes in.
  const late = await hold(LOBBY, () => openSections(SLOTS, Id.MY_GAMES))

  const removing = useEgsFavoriteGamesStore().removeFavoriteGames([slot.id])
  // Not awaited, because it waits for the dialog that the next line confirms.
  useLobbyStore().removeRecentGames(shownRecent)
  useDialogsStore().callAction(useDialogsStore().queue[0]?.dialog.id ?? '', DialogAction.CONFIRM)
  backend.release()
  await removing
  // The late answer is stored with both removals applied to it: the jackpot game is left among the
  // favourites and nothing among the recent games.
  expect((await late.result).map(idsOf)).toEqual([[jackpot.id], []])
  expect(useEgsGamesStore().getGameById(slot.id)?.isFavorite).toBe(false)
})

test("a guest's hearts are sent in one request after the login", async () => {
  const { backend } = await setUpCasino()
  // The slot is pressed twice, but its id is sent once. The exact list below also shows that the
  // guest's presses sent nothing of their own.
  for (const id of [slot.id, live.id, slot.id]) await useEgsFavoriteGamesStore().addFavoriteGames([id])
  await logIn()
  await eventually(() => expect(backend.inputsOf('addFavoriteGame')).toEqual([{ ids: [slot.id, live.id] }]))
})

test('a played game leads the recent games, and a clearing that fails brings them back', async () => {
  const { backend, refuse } = await setUpCasino({ isLoggedIn: true })
  // The clearing below is started without a handler, so its rejection arrives here as an unhandled
  // failure.
  const failures = collectUnhandledFailures()
  backend.setMyGames({ recent: [slot.id, jackpot.id] })
  const [, recent] = await openSections(SLOTS, Id.MY_GAMES)
  const [, recentLive] = await openSections(LIVE_CASINO, Id.MY_GAMES)
  useLobbyStore().setVisitedGame(useEgsGamesStore().getGameById(jackpot.id))
  // The jackpot game was second and moves to the front without a double. It is no live game, so
  // the live lobby's list stays empty.
  expect([idsOf(recent), idsOf(recentLive)]).toEqual([[jackpot.id, slot.id], []])

  async function clear() {
    void useLobbyStore().removeRecentGames(recent)
    useDialogsStore().callAction(useDialogsStore().queue[0]?.dialog.id ?? '', DialogAction.CONFIRM)
    await flushPromises()
    // The list is emptied as soon as the customer confirms, before the outcome is known.
    expect(idsOf(recent)).toEqual([])
  }
  refuse('removeAllRecentGames')
  await clear()
  // The refusal restores the order from before the clearing and is reported once.
  await eventually(() => expect([idsOf(recent), failures.length]).toEqual([[jackpot.id, slot.id], 1]))
  await clear()
  await eventually(() => expect(backend.myGames().recent).toEqual([]))
})

test('a logout leaves nothing of the customer, also not through an answer that was on its way', async () => {
  const { backend, hold } = await setUpCasino({ isLoggedIn: true })
  backend.setMyGames({ favorites: [slot.id], recent: [jackpot.id] })
  const [popular] = await openSections(SLOTS, 'POPULAR')
  await openSections(SLOTS, Id.MY_GAMES)
  const [played] = await openSections(SLOTS, 'NEW')
  // Gives an ordinary section the id of a history category, so that the logout must find personal
  // sections by category, in whichever lobby they are.
  played.category = { ...played.category, id: Id.SLOTS_HISTORY_LOBBY }
  await useEgsHistoryGamesStore().loadHistoryGames()
  expect([popular.games[0]?.isFavorite, idsOf(useEgsHistoryGamesStore())]).toEqual([true, [jackpot.id]])

  const late = await hold(LOBBY, () => openSections(SLOTS, Id.MY_GAMES))
  // The logout cancels the held load and empties the sections that are there. The late call then
  // reads those emptied sections.
  useAuthStore().setLoggedIn(false)
  backend.release()

  expect((await late.result).map(idsOf)).toEqual([[], []])
  expect([idsOf(useEgsHistoryGamesStore()), idsOf(played)]).toEqual([[], []])
  // The popular section keeps its games and loses only the hearts.
  expect([popular.games[0]?.isFavorite, useEgsGamesStore().getGameById(slot.id)?.isFavorite]).toEqual([false, false])
})
