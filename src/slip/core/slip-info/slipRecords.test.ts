/*
 * Checks the functions that build the slip's request, edit its records, choose its type and follow
 * replaced or closed markets. They are called directly with entries from slipEntry(n) and answers
 * wrapped around those, so no store takes part. Expectations often depend on position, which makes
 * the order of entries and ids part of what is tested. The closed-market test is the one that
 * carries state from call to call, and it runs on fake timers.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { MarketStatus, SlipStatus, SlipTypeId } from '@/api/enums/bets'
import { MarketTypeTag } from '@/api/enums/sportline'
import type { SlipEntry } from '@/api/types/bets/slip'
import { logger } from '@/kernel/logging/logger'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { betsInfoOf, combinationAnswer, idOf, singlesAnswer, slipEntry } from '@testing/slip/slipRecords'
import { syncBetsInfoItem } from './betsInfo'
import { getClosedAndUnlockedEventsData, handleClosedMarketsChange } from './closedMarkets'
import { getSlipInfoRequestEntries } from './slipInfoRequest'
import {
  getSlipInfoArrayClearedByIds,
  updateSlipInfoBySlipEntries,
  updateSlipInfoFromSportlineData,
} from './slipRecords'
import { getMatchedSlipType, getSystemBetCount, shouldForceSingleMode } from './slipTypeRules'
import { checkTotalHandicapReplacement } from './totalHandicapReplacement'

const [a, b, c] = [slipEntry(1), slipEntry(2), slipEntry(3)]
const withStatus = (entry: SlipEntry, marketStatus: MarketStatus) => ({ ...entry, marketStatus })

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

describe('the request', () => {
  test('has an item for each single, and no names', () => {
    const items = getSlipInfoRequestEntries({ entries: [a, b], slipType: 's', currentComboDaysId: 7 })
    const sent = { betline: 'PREMATCH', odds: 2, marketStatus: null }
    expect(items).toEqual([
      { strictChange: false, slipType: 's', entries: [{ event: 1, market: 10, runner: 101, ...sent }] },
      { strictChange: false, slipType: 's', entries: [{ event: 2, market: 20, runner: 201, ...sent }] },
    ])
  })

  test('has one item for a combination, and forgets a limit but not a closure when the type changes', () => {
    const entries = [withStatus(a, MarketStatus.LIMIT), withStatus(b, MarketStatus.CLOSED)]
    const items = getSlipInfoRequestEntries({
      entries,
      slipType: 'e-2',
      isSlipTypeChanged: true,
      currentComboDaysId: 7,
    })
    // The array match also compares length, so this proves that both entries travel in one item.
    expect(items).toMatchObject([
      { comboDaySettingId: 7, entries: [{ marketStatus: null }, { marketStatus: 'CLOSED' }] },
    ])
  })
})

describe('editing the records', () => {
  test('removing the last unavailable entry unblocks a combination', () => {
    const closed = withStatus(c, MarketStatus.CLOSED)
    const answer = combinationAnswer([a, b, closed], { status: SlipStatus.MARKETS_CHANGED })
    const without = (...events: number[]) => getSlipInfoArrayClearedByIds(answer, new Set(events.map(idOf)))
    // A lone record has its entries filtered first, and its status is then judged on what is left.
    // Without c nothing unavailable remains, so it becomes OK; without a the closed c keeps
    // MARKETS_CHANGED; with no entries left the record itself goes.
    expect(without(3)).toMatchObject([{ status: 'OK', entries: [a, b] }])
    expect(without(1)).toMatchObject([{ status: 'MARKETS_CHANGED', entries: [b, closed] }])
    expect(without(1, 2, 3)).toEqual([])
  })

  test('a removed single takes its record with it', () => {
    expect(getSlipInfoArrayClearedByIds(singlesAnswer([a, b]), new Set([idOf(1)]))).toMatchObject([{ entries: [b] }])
  })

  test('entries go one to a single and all to a combination', () => {
    const singles = singlesAnswer([a, b, c])
    const entries = [a, c]
    expect(updateSlipInfoBySlipEntries({ entries, currentSlipInfo: combinationAnswer([a, b, c]) })).toMatchObject([
      { entries },
    ])
    // The three singles are first narrowed to the selected ids 1 and 3, then paired with the
    // entries by index: a to the first, c to the second. The entries must therefore come in the
    // order of the records.
    const overwrite = { overwriteMultisingles: true, selectedEntriesIds: [idOf(1), idOf(3)] }
    expect(updateSlipInfoBySlipEntries({ entries, currentSlipInfo: singles, ...overwrite })).toMatchObject([
      { entries: [a] },
      { entries: [c] },
    ])
    expect(() => updateSlipInfoBySlipEntries({ entries, currentSlipInfo: singles })).toThrow('unmatched entries')
  })

  test('a price from the line reaches its entry, but not one of a bet builder', () => {
    const currentSlipInfo = singlesAnswer([a, { ...b, betBuilderOdds: 3 }])
    const eventsData = [a, b].map(({ event, market, runner }) => ({ event, market, runner, odds: 5, oddsStr: '5.00' }))
    const [moved, kept] = updateSlipInfoFromSportlineData({ currentSlipInfo, eventsData, isOddsUpdated: true })
    expect(moved?.entries).toEqual([{ ...a, odds: 5, oddsStr: '5.00' }])
    // Identity matters here: when no entry was replaced, the record is handed back uncopied, so
    // code that compares references sees no change.
    expect(kept).toBe(currentSlipInfo.slipEntries[1])
  })
})

// A chosen system that is on offer is kept. 'e-4' is not a system, so the first offered one,
// 0_2/4, is taken instead. With an empty offer the code is built from the slip's size, giving
// 0_2/5.
test.each([
  { betMode: SlipTypeId.EXPRESS, slipSize: 4, code: 'e-4' },
  { betMode: SlipTypeId.SYSTEM, slipSize: 4, selectedSystemValue: '0_3/4', code: '0_3/4' },
  { betMode: SlipTypeId.SYSTEM, slipSize: 4, selectedSystemValue: 'e-4', code: '0_2/4' },
  { betMode: SlipTypeId.SYSTEM, slipSize: 5, slipTypes: [], code: '0_2/5' },
  { betMode: SlipTypeId.SYSTEM, slipSize: 2, code: '' },
])('$betMode of $slipSize after $selectedSystemValue asks for "$code"', ({ code, ...choice }) => {
  const systems = ['0_2/4', '0_3/4'].map((system) => ({ code: system, typeId: SlipTypeId.SYSTEM }))
  const slipTypes = [{ code: 'e-4', typeId: SlipTypeId.EXPRESS }, ...systems]
  expect(getMatchedSlipType({ slipTypes, ...choice })).toBe(code)
})

// The count is a number of combinations: 2 of 3 gives 3, and 4 of 8 gives 8·7·6·5 / 24 = 70. A
// leading 1 lowers it: plain 2 of 4 would give 6, but 1_2/4 gives 3.
test.each([
  { system: '0_2/3', bets: 3 },
  { system: '1_2/4', bets: 3 },
  { system: '0_4/8', bets: 70 },
])('the system $system makes $bets bets', ({ system, bets }) => {
  expect(getSystemBetCount(system)).toBe(bets)
})

// A duplicate event forces singles without any limit. Limits matter together with MARKETS_CHANGED,
// and one limited entry out of two is not enough.
test.each([
  { status: SlipStatus.DUPLICATE_EVENT, limits: 0, forced: true },
  { status: SlipStatus.MARKETS_CHANGED, limits: 1, forced: false },
  { status: SlipStatus.MARKETS_CHANGED, limits: 2, forced: true },
  { status: SlipStatus.OK, limits: 2, forced: false },
])('$status with $limits limited entries forces singles: $forced', ({ status, limits, forced }) => {
  const entries = [a, b].map((entry, index) => (index < limits ? withStatus(entry, MarketStatus.LIMIT) : entry))
  expect(shouldForceSingleMode(combinationAnswer(entries, { status }))).toBe(forced)
  expect(shouldForceSingleMode(singlesAnswer(entries, { status }))).toBe(false)
})

describe('a replaced total', () => {
  const total = slipEntry(2, { marketTypeTag: MarketTypeTag.TOTAL, runnerName: 'Over 2.5' })
  const moved = { ...total, market: 21, runner: 211, odds: 1.7, runnerName: 'Over 3.5' }
  const movedId = getSlipEntryId(moved)
  // The old total is already missing from oldEntries and is found through oldEntryCache, while the
  // selection and betsInfo still hold its id.
  const before = {
    oldEntries: [a],
    oldEntryCache: [total],
    selectedEntriesIds: [idOf(1), idOf(2)],
    betsInfo: betsInfoOf([a, total]),
    autoAcceptChanges: false,
  }

  test('takes the place of the old one, and waits for acceptance with the odds that were agreed', () => {
    const result = checkTotalHandicapReplacement({ ...before, updatedEntries: [a, moved] })
    expect(result).toMatchObject({ selectedEntriesIds: [idOf(1), movedId], slipEntryCache: [] })
    expect(Object.keys(result?.betsInfo ?? {})).toEqual([idOf(1), movedId])
    // originalOdds stays at the 2 agreed for the old total although the entry now costs 1.7, so
    // the difference is still there to be accepted.
    expect(result?.betsInfo[movedId]).toMatchObject({
      runnerName: 'Over 3.5',
      oldRunnerName: 'Over 2.5',
      originalOdds: 2,
    })
  })

  test('is only stamped when such changes are accepted automatically', () => {
    const result = checkTotalHandicapReplacement({ ...before, autoAcceptChanges: true, updatedEntries: [a, moved] })
    expect(result?.betsInfo[movedId]?.replacedAt).toBeGreaterThan(0)
    expect(result?.betsInfo[movedId]).not.toHaveProperty('oldRunnerName')
  })

  test.each([
    { name: 'one entry more', updatedEntries: [a, total, moved] },
    { name: 'another kind of market', updatedEntries: [a, c] },
    { name: 'nothing new', updatedEntries: [a, total] },
  ])('is not seen in an answer with $name', ({ updatedEntries }) => {
    vi.spyOn(logger, 'info').mockImplementation(() => {})
    expect(checkTotalHandicapReplacement({ ...before, updatedEntries })).toBeNull()
  })

  test('is restored only where replacing is allowed and it has names', () => {
    const restored = { entry: moved, id: movedId, oldBetsInfo: before.betsInfo, runnerReplaceEnabled: true }
    // movedId has no item in oldBetsInfo, so one is built from the entry and takes the current 1.7
    // as its agreed odds, unlike a replacement, which carries the 2 over.
    expect(syncBetsInfoItem(restored)).toMatchObject({ runnerName: 'Over 3.5', originalOdds: 1.7 })
    expect(() => syncBetsInfoItem({ ...restored, runnerReplaceEnabled: false })).toThrow('not matches')
    expect(() => syncBetsInfoItem({ ...restored, entry: { ...moved, runnerName: null } })).toThrow('fields are empty')
  })
})

test('a closed market times out once, counted from its closing, unless it reopens', () => {
  vi.useFakeTimers()
  const onTimeout = vi.fn<(id: string) => void>()
  let timers = new Map<string, number>()
  let lastSeen: SlipEntry[] = []
  // Plays one round of news followed by 600 ms. The returned map feeds the next call, and lastSeen
  // is replaced after the comparison, because a reopened market is recognised by its absence from
  // the new list.
  function see(changedEvents: SlipEntry[]) {
    const data = getClosedAndUnlockedEventsData({
      entriesWithChangedStatus: lastSeen,
      changedEvents,
      slipEntries: [a, b, c],
    })
    const change = { ...data, changedEntries: data.entriesWithClosedMarket, currentlyClosedMarkets: timers }
    timers = handleClosedMarketsChange({ ...change, timeout: 1000 }, onTimeout)
    lastSeen = changedEvents
    vi.advanceTimersByTime(600)
  }
  const stillChanged = [withStatus(a, MarketStatus.CLOSED), withStatus(c, MarketStatus.SUSPENDED)]
  see([...stillChanged, withStatus(b, MarketStatus.MISSING)])
  // The first market closed at 0 and is seen closed again at 600. Its timer must keep running and
  // fire at 1000, within this round; a timer restarted here would be due at 1600 and the expected
  // call would be missing.
  see(stillChanged)
  expect(onTimeout.mock.calls).toEqual([[idOf(1)]])
  // Nothing may stay pending for b, which reopened before its time, or for c, which was suspended
  // and not closed.
  expect(vi.getTimerCount()).toBe(0)
})
