/*
 * Runs the stores and loaders against a back end whose prices, versions and change tag the tests
 * can alter between polls. What counts is the outcome at the far end: changes heard on the bus,
 * requests that the back end received, and records that the loaders return. `setUp` comes first in
 * each test, as it starts the app and feeds it the boot answers.
 */
import { expect, test } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSportlineApiService } from './useSportlineApiService'
import { useSportsTreeStore } from '@/sportline/data/sports-tree/useSportsTreeStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { EVENTS, LEAGUES, selectionOf } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useSportlineTopStore } from '@/sportline/data/top/useSportlineTopStore'

async function setUp(session?: true) {
  const { backend } = await setUpApp({ session })
  await feedBootAnswers()
  useEventsBus().initialize()
  return backend
}

test('a price that moves on the server reaches the slip, across a lost version and a new change tag', async () => {
  const backend = await setUp()
  const bus = useEventsBus()
  const top = useSportlineTopStore()
  const selection = selectionOf(EVENTS.live)
  const heard: unknown[] = []
  bus.emit(BusEvent.SLIP_SELECTION_CHANGE, { selected: [selection] })
  // Listening starts before the first poll, so the exact comparison below also shows that the
  // first load announces no change.
  bus.on(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, ({ events }) => heard.push(...events))
  const poll = () => top.syncBackgroundRequests({ silent: true, force: true })
  await poll()

  backend.setPrice(selection, 1.5)
  await poll()
  // The price moves again while both the versions and the tag go stale, so one poll has to renew
  // the tag, fall back to the full list and still notice the step from 1.5 to 1.6.
  backend.setPrice(selection, 1.6)
  backend.forgetVersionTags()
  const newTag = backend.changeCatalogTag()
  await poll()

  expect(heard).toEqual([
    { ...selection, odds: 1.5, oddsStr: '1.50' },
    { ...selection, odds: 1.6, oddsStr: '1.60' },
  ])
  expect(useRootStore().cTag).toBe(newTag)
})

test('showing the top events also asks for the streams and stars of their cards', async () => {
  const backend = await setUp(true)
  const top = useSportlineTopStore()

  await top.setBackgroundUpdateEnabled(true)

  // Repeated until it holds, so the test does not rely on these requests being out when the call
  // above settles.
  await eventually(() => {
    for (const name of ['getCustomerStreams', 'getCustomerMatches', 'getCustomerLeagues']) {
      expect(backend.inputsOf(name)).not.toHaveLength(0)
    }
  })
  expect(top.isReady).toBe(true)
})

test('the loaders and the back end agree on every resource', async () => {
  await setUp()
  const api = useSportlineApiService()
  const tree = useSportsTreeStore()
  const { id: leagueId, regionId, sport } = LEAGUES.premier

  const lists = await Promise.all([
    api.loadLiveEvents({}),
    api.loadComingEvents({ filters: { from: 0, to: 180 } }),
    api.loadLeagueEvents({ leagueId }),
    api.loadRegionEvents({ regionId }),
    api.loadZeroMarginEvents(),
    api.loadRelatedEvents({ eventId: EVENTS.live.id }),
    api.loadLeagueMatches({ id: leagueId }),
    api.loadMatchOfTheDay({ limit: 1 }),
  ])
  // A missing answer and an empty list both turn into `false` here, so each list has to arrive
  // with at least one event.
  expect(lists.map((list) => !!list?.totalCount)).not.toContain(false)

  const records = await Promise.all([
    api.getEventDetails({ id: EVENTS.live.id }),
    api.getEventDetails({ id: EVENTS.finished.id }),
    api.loadSport({ id: sport.family.toLowerCase() }),
    api.loadRegion({ id: regionId }),
    api.loadLeague({ id: leagueId }),
  ])
  // The finished event is one that the server no longer knows, so its place holds undefined. The
  // sport is asked for by its family in lower case and still comes back with its id.
  expect(records.map((record) => record?.id)).toEqual([EVENTS.live.id, undefined, sport.id, regionId, leagueId])
  expect((await api.loadDailyCombo({ locale: 'en_US' })).dailyComboInfo).not.toHaveLength(0)

  await tree.reloadZeroMarginCounters()
  await tree.reloadFullSportsList({ invalidateAfterInterval: 0 })
  expect(tree.hasZeroMargin).toBe(true)
  expect(tree.fullSportsList?.[0]?.sport.name).toBe(sport.name)
})
