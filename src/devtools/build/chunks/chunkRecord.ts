import { getPublicPath } from '@/devtools/performance/getPublicPath'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import type { ChunkMap, ChunkMapEntry } from './chunkMap'

export interface ChunkRecord {
  url: string
  fileName: string
  /** "js" or "css". */
  type: string
  owners: Pick<ChunkMapEntry, 'base' | 'staticOwners' | 'dynamicOwners'>
  transferBytes: number
  decodedBytes: number
  /** The browser hides the sizes of some responses. */
  hasReportedSizes: boolean
  /** Answered only with an error. */
  hasFailed: boolean
  /** 0 where the browser does not tell. */
  responseStatus: number
  isCached: boolean
  durationMs: number
}

const getBasename = (path: string) => path.slice(path.lastIndexOf('/') + 1)
const getChunkFileType = (path: string) => /\.(js|css)$/.exec(path)?.[1]
const isChunkUrl = (url: string) => url.startsWith(getPublicPath()) && getChunkFileType(url) !== undefined

function findChunkEntryByPath(path: string, { chunks }: ChunkMap): ChunkMapEntry | undefined {
  return chunks.find(({ file }) => path.endsWith(`/${file}`))
}

/** Whether the map knows at least one of the loaded files. One of another build knows none, as names hold hashes. */
export function isMapOfLoadedChunks(map: ChunkMap, timings: readonly PerformanceResourceTiming[]): boolean {
  return timings.some(({ name }) => findChunkEntryByPath(removeQueryParameters(name), map))
}

/** Gives nothing for a resource that is no chunk. */
export function toChunkRecord(timing: PerformanceResourceTiming, map?: ChunkMap): ChunkRecord | undefined {
  const path = removeQueryParameters(timing.name)
  const entry = map && findChunkEntryByPath(path, map)
  const isChunk = map ? entry !== undefined : isChunkUrl(path) && !path.includes('/scripts/')
  const type = getChunkFileType(entry?.file ?? path)
  if (!isChunk || !type) return undefined

  const fileName = getBasename(path) || timing.name
  const { transferSize: transferBytes = 0, decodedBodySize: decodedBytes = 0, responseStatus = 0 } = timing
  const hasReportedSizes = transferBytes > 0 || decodedBytes > 0
  return {
    url: timing.name,
    fileName,
    type,
    owners: {
      base: entry?.base ?? fileName,
      staticOwners: entry?.staticOwners ?? [],
      dynamicOwners: entry?.dynamicOwners ?? [],
    },
    transferBytes,
    decodedBytes,
    hasReportedSizes,
    hasFailed: responseStatus >= 400,
    responseStatus,
    isCached: hasReportedSizes && transferBytes === 0 && decodedBytes > 0,
    durationMs: timing.responseEnd - timing.startTime,
  }
}

/** Whether a later record of the same chunk tells more: a load after a failure, or sizes after none. */
function isBetter(next: ChunkRecord, held: ChunkRecord): boolean {
  if (next.hasFailed) return false
  if (held.hasFailed) return next.hasReportedSizes || next.responseStatus !== 0
  return next.hasReportedSizes && !held.hasReportedSizes
}

/** One record a chunk, in the order in which they were first seen. */
export function mergeChunkRecords(held: readonly ChunkRecord[], next: readonly ChunkRecord[]): ChunkRecord[] {
  const byPath = new Map(held.map((record) => [removeQueryParameters(record.url), record]))
  for (const record of next) {
    const path = removeQueryParameters(record.url)
    const known = byPath.get(path)
    if (!known) byPath.set(path, record)
    else if (isBetter(record, known)) byPath.set(path, { ...record, url: known.url })
  }
  return [...byPath.values()]
}

export function countChunkTotals(records: readonly ChunkRecord[]) {
  const loaded = records.filter(({ hasFailed }) => !hasFailed)
  return {
    chunkCount: records.length,
    transferBytes: loaded.reduce((sum, record) => sum + record.transferBytes, 0),
    decodedBytes: loaded.reduce((sum, record) => sum + record.decodedBytes, 0),
    cachedCount: loaded.filter(({ isCached }) => isCached).length,
    unreportedCount: loaded.filter(({ hasReportedSizes }) => !hasReportedSizes).length,
    failedCount: records.length - loaded.length,
  }
}
