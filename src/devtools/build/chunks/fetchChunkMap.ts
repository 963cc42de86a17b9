/*
 * Fetches the build's JSON map of chunks and accepts it only if it fits the running page.
 * fetchChunkMap puts a time limit on the request, then hands the parsed body to readChunkMap,
 * which checks version, shape, commit and loaded files in that order. A failure at any step
 * rejects the one promise, with a message that gives the reason.
 */
import { getResourceTimings } from '@/devtools/performance/resourceTimings'
import { getBuildGitCommit } from '@/devtools/shared/getBuildGitCommit'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { isArray, isRecord, isString } from '@/kernel/guards/guards'
import type { ChunkMap, ChunkMapEntry } from './chunkMap'
import { isMapOfLoadedChunks } from './chunkRecord'

const MAP_FETCH_TIMEOUT_MS = 10_000

/** Nothing where the build made no map. */
export function getChunkMapUrl(): string | undefined {
  // A relative path is resolved against the document's base, not against the current route.
  const path = import.meta.env.UI_APP_CHUNK_MAP
  return path && new URL(path, document.baseURI).href
}

const readNames = (value: unknown) => (isArray(value) ? value.filter(isString) : [])

function readEntry(value: unknown): ChunkMapEntry {
  // The file is the only required field, and one entry without it refuses the whole map. A missing
  // base falls back to the file name: "assets/x1.js" gives "x1.js", and a name without a slash
  // stays whole, as -1 + 1 is 0.
  if (!isRecord(value) || !isString(value.file)) throw new TypeError('a chunk entry has no file')
  const { file, base, staticOwners, dynamicOwners } = value
  return {
    file,
    base: isString(base) ? base : file.slice(file.lastIndexOf('/') + 1),
    staticOwners: readNames(staticOwners),
    dynamicOwners: readNames(dynamicOwners),
  }
}

/** Throws unless the map describes this page: one of another build would put wrong names beside the files. */
export function readChunkMap(body: unknown): ChunkMap {
  const { version, chunks, gitCommit, hasReadableNames } = isRecord(body) ? body : {}
  if (version !== 1) throw new Error(`version ${String(version)}, expected 1`)
  if (!isArray(chunks)) throw new TypeError('no chunks array')
  const map: ChunkMap = { version, chunks: chunks.map(readEntry), hasReadableNames: hasReadableNames === true }

  const pageCommit = getBuildGitCommit()
  // Commits are compared only when both sides know theirs; otherwise the check of loaded files
  // below has to decide.
  if (isString(gitCommit) && gitCommit && pageCommit && gitCommit !== pageCommit)
    throw new Error(`built from ${gitCommit}, this page from ${pageCommit}`)
  if (!isMapOfLoadedChunks(map, getResourceTimings())) throw new Error('describes none of the chunks this page loaded')
  return map
}

async function requestJson(url: string, signal: AbortSignal): Promise<unknown> {
  // The random query keeps a cached map of an earlier build from answering. It is appended with
  // "?", so the url must have no query of its own.
  const response = await fetch(`${url}?nocache=${Math.random()}`, { signal })
  // fetch resolves on statuses such as 404 too, so they have to be turned into errors here.
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return response.json()
}

export async function fetchChunkMap(url: string, abortController: AbortController): Promise<ChunkMap> {
  const body = await promiseTimeout({
    promise: requestJson(url, abortController.signal),
    timeout: MAP_FETCH_TIMEOUT_MS,
    error: `no answer within ${MAP_FETCH_TIMEOUT_MS} ms`,
    // Stops the request itself once time is up. The controller is the caller's and stays aborted,
    // so a further fetch needs a new one.
    onTimeout: () => abortController.abort(),
  })
  return readChunkMap(body)
}
