/*
 * Feeds made-up resource timings through the chunk code and checks the records, totals, map
 * refusals and sort orders that come out. Most cases start from createTiming, whose defaults
 * describe a chunk that loaded and is listed in MAP, and override only the fields under test.
 * recordAll joins toChunkRecord and mergeChunkRecords as the tab does, starting from an empty
 * list.
 */
import { expect, test, vi } from 'vitest'
import { getPublicPath } from '@/devtools/performance/getPublicPath'
import { countChunkTotals, mergeChunkRecords, toChunkRecord } from './chunkRecord'
import { readChunkMap } from './fetchChunkMap'
import { ChunkSortKey, useChunksTableSort } from './useChunksTableSort'

const ORIGIN = 'https://app.test'
const ENTRY = { file: 'assets/x1.js', base: 'VButton', staticOwners: ['LoginPage'], dynamicOwners: [] }
const MAP = { version: 1 as const, chunks: [ENTRY] }

/**
 * By default the duration is 25 - 5 = 20 ms, which the first test relies on.
 */
const createTiming = (changes: Partial<PerformanceResourceTiming> = {}) =>
  ({
    name: `${ORIGIN}/assets/x1.js`,
    entryType: 'resource',
    transferSize: 300,
    decodedBodySize: 900,
    responseStatus: 200,
    startTime: 5,
    responseEnd: 25,
    ...changes,
  }) as PerformanceResourceTiming

/**
 * FAILED and UNSIZED differ only in the status: 404 must read as a failure, 0 as a load whose
 * sizes were not reported.
 */
const FAILED = { transferSize: 0, decodedBodySize: 0, responseStatus: 404 }
const UNSIZED = { transferSize: 0, decodedBodySize: 0, responseStatus: 0 }
const recordAll = (timings: Partial<PerformanceResourceTiming>[]) =>
  mergeChunkRecords(
    [],
    timings.flatMap((timing) => toChunkRecord(createTiming(timing), MAP) ?? []),
  )

test('the map decides what is a chunk; without it, the file name does', () => {
  expect(toChunkRecord(createTiming(), MAP)).toMatchObject({ type: 'js', owners: { base: 'VButton' }, durationMs: 20 })
  expect(toChunkRecord(createTiming({ name: `${ORIGIN}/assets/other.js` }), MAP)).toBeUndefined()

  // No map is passed here, so only the address counts: a script or style directly under the public
  // path is a chunk, even with a query, while an image or a script in a deeper folder is not.
  const isChunk = (path: string) => toChunkRecord(createTiming({ name: getPublicPath() + path })) !== undefined
  expect(['x1.js', 'x1.css?a=1', 'logo.svg', 'scripts/x1.js'].map(isChunk)).toEqual([true, true, false, false])
  expect(toChunkRecord(createTiming({ name: 'https://counter.test/tag.js' }))).toBeUndefined()
})

test.each([
  { name: 'a load replaces a failure', timings: [FAILED, {}], expected: { hasFailed: false, transferBytes: 300 } },
  { name: 'a failure hides no load', timings: [{}, FAILED], expected: { hasFailed: false, transferBytes: 300 } },
  { name: 'sizes replace none', timings: [UNSIZED, {}], expected: { hasReportedSizes: true } },
  { name: 'the first of two loads stays', timings: [{}, { transferSize: 0 }], expected: { isCached: false } },
])('of one chunk, $name', ({ timings, expected }) => {
  const [first, second] = timings
  // The two addresses differ by their query, yet must give one record. It keeps the address seen
  // first, even where the second timing supplies the sizes.
  const records = recordAll([{ ...first, name: `${ORIGIN}/assets/x1.js?try=1` }, second ?? {}])
  expect(records).toEqual([expect.objectContaining({ ...expected, url: `${ORIGIN}/assets/x1.js?try=1` })])
})

test('failed chunks count, but not in the sums', () => {
  // Recorded apart and joined by hand: both timings have the same address, so a single recordAll
  // would merge them into one record. The cached chunk transfers 0 bytes but still adds its 900
  // decoded ones.
  const [cached, failed] = [recordAll([{ transferSize: 0 }]), recordAll([FAILED])]
  expect(countChunkTotals([...cached, ...failed])).toEqual({
    chunkCount: 2,
    transferBytes: 0,
    decodedBytes: 900,
    cachedCount: 1,
    unreportedCount: 0,
    failedCount: 1,
  })
})

test.each([
  { body: null, error: 'version undefined, expected 1' },
  { body: { ...MAP, version: 2 }, error: 'version 2, expected 1' },
  { body: { version: 1 }, error: 'no chunks array' },
  { body: { version: 1, chunks: [{ base: 'VButton' }] }, error: 'a chunk entry has no file' },
  { body: { ...MAP, gitCommit: 'bbbbbbbb' }, error: 'built from bbbbbbbb, this page from aaaaaaaa' },
  { body: { version: 1, chunks: [{ file: 'assets/y.js' }] }, error: 'describes none of the chunks this page loaded' },
])('a map is refused: $error', ({ body, error }) => {
  // The map with another commit does list the loaded chunk, so the commit alone gets it refused.
  // MAP names no commit and is accepted.
  vi.stubGlobal('__appGitCommit', 'aaaaaaaa')
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([createTiming()])
  expect(() => readChunkMap(body)).toThrow(error)
  expect(readChunkMap(MAP).chunks).toEqual([ENTRY])
})

test('a heading sorts one way, then the other, then restores the order of loading', () => {
  const [record] = recordAll([{}])
  if (!record) throw new Error('The chunk was not recorded')
  // The order of loading matches neither sorted order, so the third click cannot pass by leaving a
  // sort in place.
  const records = [20, 5, 90].map((durationMs) => ({ ...record, durationMs }))
  const { sortedRecords, toggleSort } = useChunksTableSort(records)
  const orders = [1, 2, 3].map(() => {
    toggleSort(ChunkSortKey.TIME)
    return sortedRecords.value.map(({ durationMs }) => durationMs)
  })
  expect(orders).toEqual([
    [90, 20, 5],
    [5, 20, 90],
    [20, 5, 90],
  ])
})
