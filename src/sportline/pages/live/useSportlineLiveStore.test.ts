/*
 * Runs the live store against a test backend and checks the limits on coming events, the requests
 * it sends and the sport it refreshes. The last test replaces the store with a stub to look at the
 * shared first load alone. Settings are given before the first load, and later changes reach the
 * store through a poll, so they are awaited.
 */
import { expect, test } from 'vitest'
import { useSegmentFirstLoadStore } from '@/sportline/pages/segments/useSegmentFirstLoadStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { setUpLine } from '@testing/line/setUpLine'
import { useSportlineLiveStore } from './useSportlineLiveStore'

/**
 * One total for each sport, so the largest shows the limit on events in a sport.
 */
const countsOf = (sports: readonly { counters: { total: number } }[]) => sports.map(({ counters }) => counters.total)

test('coming events are cut to their limits, and join all events only while few are live', async () => {
  const { backend, tick } = await setUpLine()
  const store = useSportlineLiveStore()
  await store.initialRequests()
  expect(Math.max(...countsOf(store.comingSportsList))).toBe(5)
  expect(store.compiledComingSportsList).toEqual([])

  const leagues = store.liveSportsList.flatMap(({ regions }) => regions).flatMap((region) => region.leagues)
  // Ends all live events but the first 20, which leaves few enough for the compiled block to
  // appear.
  for (const { sportEvent } of leagues.flatMap(({ sportEvents }) => sportEvents).slice(20)) {
    backend.endEvent(Number(sportEvent.id))
  }
  tick()
  await eventually(() => expect(store.compiledComingSportsList).toHaveLength(5))
  expect(Math.max(...countsOf(store.compiledComingSportsList))).toBe(3)
})

test('a site without coming events does not ask for them', async () => {
  const { backend } = await setUpApp()
  // Patched before the boot answers are fed, so that they carry the switch.
  backend.patchSiteConfig({ sportEvents: { comingEventsEnabled: false } })
  await feedBootAnswers()

  await useSportlineLiveStore().initialRequests()
  // Other requests are filtered out; a list of coming events would show up as a second path.
  const lists = backend.requests().filter(({ path }) => path.includes('/betline/events/'))
  expect(lists.map(({ path }) => path)).toEqual([expect.stringContaining('inplay')])
})

test("the open sport is refreshed alone, by the server's family", async () => {
  // The address says 'football' for the sport that the server calls 'soccer'. The single 'soccer'
  // expected below shows both that the name was translated and that no other sport was asked for.
  const { tick, sent } = await setUpLine({
    onlyActivatedSportUpdateEnabled: true,
    onlyActivatedSportUpdateOnChangeEnabled: true,
    sportUrlMapping: [{ sportId: '1', sportUrl: 'football' }],
  })
  const store = useSportlineLiveStore()
  store.setSelectedFilter('football')
  await store.initialRequests()
  tick()

  await eventually(() => expect(sent('/changes/inplay').map(({ family }) => family)).toEqual(['soccer']))
})

test('a first load is shared, and leaves the polls off when its page was never reached', async () => {
  await setUpLine()
  // Load calls and switch values go into one list, so their order is checked too.
  const calls: unknown[] = []
  const store = {
    initialRequests: async () => void calls.push('load'),
    setBackgroundUpdateEnabled: (isEnabled: boolean) => void calls.push(isEnabled),
  }
  const load = () => useSegmentFirstLoadStore().load(RouteName.SPORTLINE_LIVE_EVENTS, store)

  // Two calls at once give one 'load' and one false, so the second call joins the first.
  await Promise.all([load(), load()])
  expect(calls).toEqual(['load', false])
})
