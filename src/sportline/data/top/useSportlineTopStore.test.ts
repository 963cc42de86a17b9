/*
 * Runs the two top-event stores against a scripted backend and checks what they show and which
 * requests they send. A test scripts the answers, drives the store through `initialRequests`,
 * `syncBackgroundRequests` or `setBackgroundUpdateEnabled`, then compares elements by id or by
 * identity. The merged and split forms, malformed and late answers, and reloads after a change of
 * odds format or change tag are covered. Answers have to be scripted before the call that asks for
 * them.
 */
import { describe, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { logger } from '@/kernel/logging/logger'
import { useSportlineCacheStorage } from '@/sportline/data/cache/useSportlineCacheStorage'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { BetlineType } from '@/sportline/data/wire/betline'
import type { CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { useRootStore } from '@/stores/root/useRootStore'
import { eventually } from '@testing/eventually'
import {
  wireEvent,
  wireLeague,
  wireList,
  wireLiveEvent,
  wireMarket,
  wireRunner,
  wireSport,
} from '@testing/line/lineResponses'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import type { HeadlineElement } from './HeadlineFactory'
import { useSportlineTopStore } from './useSportlineTopStore'
import { useSportlineTopZeroMarginStore } from './useSportlineTopZeroMarginStore'

const FULL = '/betline/headline-matches'
const CHANGES = `${FULL}/changes`
/**
 * Settings for the merged form. Tests that set up the line without them start with split lists.
 */
const merged = { sportLine: { topEventsEnabled: true } }

/**
 * Its own sport and league give this event a group of its own, with the key '2'.
 */
const tennis = wireEvent(2, { league: wireLeague(2, { sport: wireSport(2) }) })
/**
 * Event 1 with a single market and runner, so that two answers can differ in nothing but the
 * price.
 */
const priced = (price: number) => wireEvent(1, { markets: [wireMarket(10, { runners: [wireRunner(101, { price })] })] })

/**
 * Builds a changes answer: the same envelope as a full list, but with the events under `data`
 * instead of `events`. The default tag 'v2' sets it apart from the 'v1' that the first full list
 * carries.
 */
function changesOf(events: CoreSportEventResponse[], vtag = 'v2') {
  const { events: data, ...envelope } = wireList(events, vtag)
  return { ...envelope, data }
}

/**
 * One inner array for each sport group, so an expectation shows the grouping and the order at
 * once.
 */
const idsOf = (elements: readonly HeadlineElement[]) =>
  elements.map(({ sportEvents }) => sportEvents.map(({ sportEvent }) => sportEvent.id))

describe('top events', () => {
  test('a merged list is grouped by sport, without its outrights', async () => {
    const line = await setUpScriptedLine(merged)
    const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
    // Event 3 has another league but the sport of event 1. Event 4 is the outright that must be
    // left out.
    const others = [wireEvent(3, { league: wireLeague(3) }), wireEvent(4, { betline: BetlineType.Outright })]
    line.answer(FULL, { total: 40, events: wireList([wireEvent(1), tennis, ...others]) })
    const store = useSportlineTopStore()
    expect(store.isReady).toBe(false)

    await store.initialRequests()

    // The total is the server's 40, not the number of events sent. The live list is empty because
    // the split slot stays null.
    expect(store).toMatchObject({ isReady: true, totalCount: 40, liveHeadlineElements: [] })
    // Event 3 joins event 1 although the tennis event stands between them in the answer.
    expect(idsOf(store.headlineElements)).toEqual([['1', '3'], ['2']])
    expect(store.headlineElements[0]).toMatchObject({
      marketTypes: [{ id: '1' }],
      sportEvents: [{ league: { id: '1' } }, { league: { id: '3' } }],
    })
    // The outright is dropped with one logged error that names its id, and the rest of the list
    // survives.
    expect(logError.mock.calls).toMatchObject([
      [expect.any(String), { eventsIds: [4], messages: ['Sportline: Outright in headline is not allowed'] }],
    ])
    logError.mockRestore()
  })

  test('a poll renews only the event that moved, and the cache shares its records', async () => {
    const line = await setUpScriptedLine(merged)
    // Only event 1 differs from the full list below: its price goes from 2 to 3.
    line.answer(CHANGES, { events: changesOf([priced(3), wireEvent(3), tennis]) })
    line.answer(FULL, { events: wireList([priced(2), wireEvent(3), tennis]) })
    const store = useSportlineTopStore()
    await store.initialRequests()
    const [soccerBefore, tennisBefore] = store.headlineElements

    await store.syncBackgroundRequests({ force: true })

    const [soccer, tennisNow] = store.headlineElements
    // The poll sends the tag of the full answer, which is what makes it a request for changes.
    expect(line.sent(CHANGES)).toMatchObject([{ allVtag: 'v1' }])
    expect(soccer?.sportEvents[0]?.sportEvent.markets[0]?.runners[0]?.price).toBe(3)
    // `toBe` compares identity: the cache must hold the very markets that the list shows, not an
    // equal copy.
    expect(useSportlineCacheStorage().getMarketCache(1).value?.markets.markets).toBe(
      soccer?.sportEvents[0]?.sportEvent.markets,
    )
    // Event 3 shares a group with the event that moved, yet its element and the group's market
    // types are kept. The tennis group is kept whole.
    expect(soccer?.sportEvents[1]).toBe(soccerBefore?.sportEvents[1])
    expect(soccer?.marketTypes).toBe(soccerBefore?.marketTypes)
    expect(tennisNow).toBe(tennisBefore)
  })

  test('split lists follow their changes, even to an empty list, and give way when the setting merges them', async () => {
    const line = await setUpScriptedLine()
    const store = useSportlineTopStore()
    // Different tags for the two lists, so that the next request shows whether each went into its
    // own parameter.
    line.answerOnce(FULL, { live: wireList([wireLiveEvent(1)], 'l'), prematch: wireList([tennis], 'p'), liveTotal: 7 })
    await store.initialRequests()
    expect([idsOf(store.liveHeadlineElements), store.totalLiveCount]).toEqual([[['1']], 7])

    // An empty live list is a valid change: it has to replace the held event, and the store has to
    // stay ready.
    line.answerOnce(CHANGES, { live: changesOf([]), prematch: changesOf([tennis]) })
    await store.syncBackgroundRequests({ force: true })
    expect(line.sent(CHANGES)).toMatchObject([{ inplayHeadlineVtag: 'l', prematchHeadlineVtag: 'p' }])
    expect(store).toMatchObject({ isReady: true, liveHeadlineElements: [], prematchHeadlineElements: [{ key: '2' }] })

    // From here on the store looks for the tag of a merged list. It holds none, so the next load
    // asks for a full answer.
    line.configure(merged)
    line.answerOnce(FULL, { events: wireList([]) })
    await store.syncBackgroundRequests({ force: true })
    // The exact `path` tells a full load from a request for changes, which starts with the same
    // address.
    expect(line.sent(FULL).at(-1)).toMatchObject({ path: FULL, merged: 'true' })
    expect(store).toMatchObject({ isReady: true, prematchHeadlineElements: [] })
  })

  test('a malformed answer ends the waiting for split lists, and the next good one fills them', async () => {
    const line = await setUpScriptedLine()
    const logError = vi.spyOn(logger, 'error').mockImplementation(() => {})
    const store = useSportlineTopStore()
    // `live` is no list and `prematch` is absent, so this fits neither form.
    line.answerOnce(FULL, { live: 'broken' })
    await store.initialRequests()
    // Ready without a split response: the malformed answer is held as an empty merged list, and
    // `isReady` accepts a total count of 0 there.
    expect(store).toMatchObject({ isReady: true, liveHeadlineElements: [] })

    line.answerOnce(FULL, { live: wireList([wireLiveEvent(1)]), prematch: wireList([]) })
    // No split tags are held after the malformed answer, so this poll asks for the full list
    // again.
    await store.syncBackgroundRequests({ force: true })
    expect(idsOf(store.liveHeadlineElements)).toEqual([['1']])
    logError.mockRestore()
  })

  test('an answer that was overtaken is dropped', async () => {
    const line = await setUpScriptedLine(merged)
    const store = useSportlineTopStore()
    // The first answer is held back, so that the second request can start later and finish
    // earlier.
    line.answerOnce(FULL, { total: 1, events: wireList([priced(2)]) }, { hold: true })
    const slow = store.initialRequests()
    // Wait until the backend really holds the first request. Otherwise the second `answerOnce`
    // could be used up by the wrong one.
    await eventually(() => expect(line.backend.heldCount()).toBe(1))

    line.answerOnce(FULL, { total: 2, events: wireList([priced(3)]) })
    await store.syncBackgroundRequests()
    line.backend.release()
    // Let the old load run to its end before checking, or the test would pass without the late
    // answer having arrived.
    await slow

    expect(store.totalCount).toBe(2)
  })

  test('odds in another format are loaded at once, or as soon as a screen shows them again', async () => {
    // The inner object is spread too: a second `sportLine` key would replace the first and lose
    // `topEventsEnabled`.
    const line = await setUpScriptedLine({ sportLine: { ...merged.sportLine, oddsFormatSwitcherEnabled: true } })
    const store = useSportlineTopStore()
    const { setCustomerOdd } = useOddsStore()
    line.answer(FULL, { total: 1, events: wireList([]) })
    // One boolean for each request in sending order, true where its flags mention American odds.
    const sentFlags = () => line.sent(FULL).map(({ flags }) => !!flags?.includes('AMERICAN'))
    await store.initialRequests()

    setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
    await eventually(() => expect(sentFlags()).toEqual([false, true]))
    await store.setBackgroundUpdateEnabled(false)
    setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_CLASSIC)
    // Gives watchers a turn while updates are off, so that a load started too early would show up
    // in the list below.
    await nextTick()
    await store.setBackgroundUpdateEnabled(true)
    // Exactly one more request, back in the classic format, and it belongs to the return of the
    // screen.
    expect(sentFlags()).toEqual([false, true, false])
  })

  test('a new change tag reloads them only while a screen shows them', async () => {
    const line = await setUpScriptedLine(merged)
    const store = useSportlineTopStore()
    // The totals tell the answers apart: 1 comes from the full list, 2 from the changes.
    line.answer(CHANGES, { total: 2, events: changesOf([]) })
    line.answer(FULL, { total: 1, events: wireList([]) })
    await store.initialRequests()

    await store.setBackgroundUpdateEnabled(false)
    // This tag arrives while no screen shows the events, so no request may carry it.
    useRootStore().setCTag('tag-2')
    await store.syncBackgroundRequests()
    await store.setBackgroundUpdateEnabled(true)
    useRootStore().setCTag('tag-3')

    await eventually(() => expect(store.totalCount).toBe(2))
    // 'tag-2' is absent: neither the poll while hidden nor the return of the screen sent a request
    // with it.
    expect(line.sent(FULL).map(({ ctag }) => ctag)).toEqual(['tag-1', 'tag-3'])
  })
})

// Covers the switch in both directions of `isReady`: off means nothing to wait for, on means
// waiting for the first answer.
test('zero-margin events are ready and idle while switched off, and five are loaded once they are on', async () => {
  const line = await setUpScriptedLine()
  line.answer('/betline/events/all', wireList([tennis]))
  const store = useSportlineTopZeroMarginStore()
  await store.initialRequests()
  await store.syncBackgroundRequests()
  expect(store).toMatchObject({ isReady: true, rawZeroMarginEventsList: null, zeroMarginEventsList: [] })

  line.configure({ sportLine: { zeroMarginEnabled: true } })
  // Switching the setting on sends nothing by itself. The store merely stops being ready until a
  // load has filled it.
  expect(store.isReady).toBe(false)
  await store.setBackgroundUpdateEnabled(true)

  expect(store).toMatchObject({ isReady: true, zeroMarginEventsList: [{ key: '2' }] })
  // The array must match in length, so this single request also proves that the two calls made
  // while switched off sent none.
  expect(line.sent('/betline')).toMatchObject([{ limit: '5', zeroMarginMarkets: 'true' }])
})
