/*
 * Checks the sports tree store and the top leagues through scripted server answers: when a reload
 * is really sent, what survives a failure, and how extra sports, zero margin and top leagues come
 * out of the tree. Tests about age move a faked clock by hand and count the requests.
 */
import { expect, test, vi } from 'vitest'
import type { LeagueFieldsResponse } from '@/sportline/data/wire/catalogResponses'
import { wireLeague, wireRegion, wireSport } from '@testing/line/lineResponses'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { useReloadFullSportsList } from './sportsTreeAccessors'
import { useSportlineTopLeaguesStore } from './useSportlineTopLeaguesStore'
import { useSportsTreeStore } from './useSportsTreeStore'

const TREE = '/betline/sports'

/**
 * In the tree a league sits inside its region and sport, so the parents that wireLeague would add
 * are blanked. The sport and its one region share the id.
 */
function treeSport(id: number, ...leagues: Partial<LeagueFieldsResponse>[]) {
  const withoutParents = leagues.map((league) => wireLeague(id, { ...league, sport: undefined, region: undefined }))
  return { ...wireSport(id), regions: [{ ...wireRegion(id), leagues: withoutParents }] }
}

const sportIds = () => useSportsTreeStore().fullSportsList?.map(({ sport }) => sport.id)

test('each reader reloads once its own interval has passed, to the millisecond, and an unchanged tree stays the same list', async () => {
  const line = await setUpScriptedLine()
  // With Date alone faked, ages move by hand while real timers and promises go on working.
  vi.useFakeTimers({ toFake: ['Date'] })
  line.answer(TREE, [treeSport(1, {})])
  const eager = useReloadFullSportsList(10_000)
  const patient = useReloadFullSportsList(60_000)

  // Both readers find no tree and ask at the same moment, yet they share one request, as the count
  // below shows.
  await Promise.all([eager(), patient()])
  const list = useSportsTreeStore().fullSportsList
  vi.advanceTimersByTime(5000)
  await eager()
  vi.advanceTimersByTime(5000)
  // The tree is 10 seconds old, and this reader accepts up to 60, so nothing is sent.
  await patient()
  expect(line.sent(TREE)).toHaveLength(1)

  // The same 10 seconds are exactly the eager reader's interval, so the tree is due for it.
  await eager()
  expect(line.sent(TREE)).toHaveLength(2)
  // Identity is compared, not content: an equal answer must not wake the readers of the list.
  expect(useSportsTreeStore().fullSportsList).toBe(list)
})

test('a failed load keeps the tree, says so, and is not counted as made', async () => {
  const line = await setUpScriptedLine()
  vi.useFakeTimers({ toFake: ['Date'] })
  const store = useSportsTreeStore()
  const reload = useReloadFullSportsList(1000)
  line.answerOnce(TREE, [treeSport(1)])
  await reload()
  // Two seconds exceed the interval of one, so the next reload is sent and can fail.
  vi.advanceTimersByTime(2000)

  line.refuse(TREE, 'DOWN')
  await expect(reload(true)).rejects.toThrow('DOWN')
  expect([sportIds(), store.isLoadingErrorOccurred]).toEqual([['1'], true])

  // The clock has not moved since the failure. This reload goes out because the age still counts
  // from the last success.
  line.answerOnce(TREE, [treeSport(2)])
  await reload()
  expect([sportIds(), store.isLoadingErrorOccurred]).toEqual([['2'], false])
})

test('the last sport loaded on its own follows the tree, until the tree has it', async () => {
  const line = await setUpScriptedLine()
  const store = useSportsTreeStore()
  // A negative interval makes each reload here due, even when no time has passed since the last
  // one.
  const reload = useReloadFullSportsList(-1)
  for (const id of [2, 3]) {
    line.answerOnce('/betline/sport/', wireSport(id))
    await store.loadSportBySportFamily(wireSport(id).family)
  }
  // Extra sports make no list by themselves: it stays null until the tree has arrived.
  expect(store.fullSportsList).toBeNull()

  line.answerOnce(TREE, [treeSport(1)])
  await reload()
  expect(sportIds()).toEqual(['1', '3'])

  // Now the tree brings sport 3 itself, so the extra copy is dropped and the tree's order decides.
  line.answerOnce(TREE, [treeSport(3), treeSport(1)])
  await reload()
  expect(sportIds()).toEqual(['3', '1'])
})

test.each([
  { counted: 0, hasZeroMarginEvents: false, expected: false },
  { counted: 0, hasZeroMarginEvents: true, expected: true },
  { counted: 4, hasZeroMarginEvents: false, expected: true },
])('zero margin with $counted counted and a marked league: $hasZeroMarginEvents', async (example) => {
  const line = await setUpScriptedLine({ sportLine: { zeroMarginEnabled: true } })
  const store = useSportsTreeStore()
  line.answer(TREE, [treeSport(1, { hasZeroMarginEvents: example.hasZeroMarginEvents })])
  // The 9 must not count. In the first case it is the only number above zero, and the result is
  // still false.
  line.answer('/betline/count', { hideClosed: 9, zeroMarginMarkets: example.counted })
  expect(store.hasZeroMargin).toBe(false)

  await Promise.all([useReloadFullSportsList(0)(), store.reloadZeroMarginCounters()])

  expect(store.hasZeroMargin).toBe(example.expected)
})

test('top leagues keep the order of the tree', async () => {
  const line = await setUpScriptedLine()
  const top = (id: number, topOrder: number) => ({ id, top: true, topOrder })
  // Sorting by topOrder would give 2_23, 1_11, 2_21. The expected order is that of the tree,
  // without league 22, which is not marked as top.
  line.answer(TREE, [treeSport(2, top(21, 3), { id: 22 }, top(23, 1)), treeSport(1, top(11, 2))])
  const store = useSportlineTopLeaguesStore()

  await store.initialRequests()

  expect(store.isReady).toBe(true)
  expect(store.topLeagues.map(({ league }) => league.key)).toEqual(['2_21', '2_23', '1_11'])
})
