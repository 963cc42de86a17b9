/*
 * Checks the cache through its readers and holders: what a write replaces, what it leaves as the
 * same object, and when entries expire. `write` passes wire events straight to the storage, so
 * their markets are built anew each time; one test puts the reuse step in between to show the
 * difference.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { useSportFromCache } from '@/unused/sportline/data/useSportFromCache'
import { wireEvent, wireLeague, wireList, wireMarket } from '@testing/line/lineResponses'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { getLeagueTreeFragmentFromCache, getSportlineEventTreeFragmentFromCache } from './cacheReaders'
import { INVALIDATE_STATE_AFTER } from './CacheTable'
import { useSportlineCacheStorage } from './useSportlineCacheStorage'

// The faked timers also hold `Date.now()` still, so writes share one timestamp until a test
// advances the clock.
beforeEach(async () => {
  await setUpScriptedLine()
  vi.useFakeTimers()
})

function write(...events: CoreSportEventResponse[]) {
  useSportlineCacheStorage().updateDataInStorageByResponse({ response: wireList(events) })
}

test('readers follow an event from before its arrival, through its removal, to its return', () => {
  const cache = useSportlineCacheStorage()
  // Read once while nothing is cached: even a missing entry must be tracked, or the later write
  // would not reach this computed.
  const fragment = computed(() => getSportlineEventTreeFragmentFromCache('1'))
  const sport = useSportFromCache('1')
  expect([fragment.value, sport.value]).toEqual([null, null])

  cache.updateDataInStorageByResponse({ response: { totalCount: 1, data: [wireEvent(1)] } })
  expect(fragment.value).toMatchObject({
    sportlineEvent: { id: '1', markets: [{ id: '10' }] },
    league: { name: 'League 1' },
    region: { name: 'Region 1' },
    sport: sport.value,
  })

  // Markets go separately from their event, so the fragment stays, with empty lists. Once the
  // event itself goes, below, it is null.
  cache.invalidateMarketCache(1)
  cache.clearInvalidCache()
  expect(fragment.value?.sportlineEvent).toMatchObject({ id: '1', markets: [], marketGroups: [], moreCount: {} })

  cache.invalidateEventCache(1)
  cache.clearInvalidCache()
  expect(fragment.value).toBeNull()

  write(wireEvent(1))
  expect(fragment.value?.sportlineEvent.markets).toHaveLength(1)
})

// `lastUpdated` and a league's name are among the compared fields, `logoUrl` is not, so the logo
// row leaves both event and league alone. Markets are compared by identity and are new after each
// write, hence the fixed `true` in the expectation.
test.each([
  { change: { markets: [wireMarket(11)] }, event: false, league: false },
  { change: { lastUpdated: 2 }, event: true, league: false },
  { change: { league: wireLeague(1, { logoUrl: 'a.png' }) }, event: false, league: false },
  { change: { league: wireLeague(1, { name: 'Cup' }) }, event: false, league: true },
])('$change rewrites the event: $event, the league: $league, and the markets', ({ change, event, league }) => {
  const cache = useSportlineCacheStorage()
  const holders = [cache.getSportEventCache(1), cache.getLeagueCache(1), cache.getMarketCache(1)]
  write(wireEvent(1))
  const before = holders.map(({ value }) => value)

  write(wireEvent(1, change))

  expect(holders.map(({ value }, index) => value !== before[index])).toEqual([event, league, true])
})

test('a poll wakes no reader of an event that it left alone', () => {
  const cache = useSportlineCacheStorage()
  // Without the reuse step both events would be built anew, and both readers would wake. With it,
  // event 1, equal in the two answers, keeps its fragment, while event 2 loses its markets and
  // gets a new one.
  const first = reuseEventsResponse(null, wireList([wireEvent(1), wireEvent(2)]))
  cache.updateDataInStorageByResponse({ response: first })
  const fragments = ['1', '2'].map((id) => computed(() => getSportlineEventTreeFragmentFromCache(id)))
  const before = fragments.map(({ value }) => value)

  const second = wireList([wireEvent(1), wireEvent(2, { markets: [] })], 'v2')
  cache.updateDataInStorageByResponse({ response: reuseEventsResponse(first, second) })

  expect(fragments.map(({ value }, index) => value === before[index])).toEqual([true, false])
})

test('an entry lives for exactly an hour after its last mention, changed or not', () => {
  const cache = useSportlineCacheStorage()
  const gone = wireEvent(2, { league: wireLeague(2) })
  write(wireEvent(1), gone)
  // At exactly the limit the entries of event 2 must survive the sweep; one millisecond later they
  // must not. Event 1 is written again at this moment with the same content, and that mention
  // alone restarts its hour.
  vi.advanceTimersByTime(INVALIDATE_STATE_AFTER)
  write(wireEvent(1))
  cache.clearInvalidCache()
  expect(getLeagueTreeFragmentFromCache('2')).not.toBeNull()

  vi.advanceTimersByTime(1)
  cache.clearInvalidCache()
  expect(getSportlineEventTreeFragmentFromCache('1')).not.toBeNull()
  expect([cache.getSportEventCache(2).value, cache.getMarketCache(2).value]).toEqual([null, null])
  expect(getLeagueTreeFragmentFromCache('2')).toBeNull()
})

test('nothing is written of an answer that cannot be built', () => {
  // The valid event comes first, so writing while still building would leave it in the cache.
  expect(() => write(wireEvent(1), wireEvent(2, { league: { id: 9 } }))).toThrow('League assert failed')
  expect(useSportlineCacheStorage().getSportEventCache(1).value).toBeNull()
})
