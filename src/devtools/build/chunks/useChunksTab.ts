/*
 * Keeps a live list of the chunks the page has loaded while the component is mounted. Observed
 * timings are held back in early until the map has arrived or failed, then merged with those the
 * browser had already buffered; later ones go straight to addTimings. Errors of the map and of the
 * observer are kept as separate texts, so either can fail while the other goes on. Status, totals
 * and the rest are computed from this state.
 */
import { computed, onMounted, onUnmounted, ref, shallowRef } from 'vue'
import { raiseResourceTimingBuffer, resourceTimingBuffer } from '@/devtools/performance/resourceTimingBuffer'
import { getResourceTimings, toResourceTimings } from '@/devtools/performance/resourceTimings'
import { normalizeError } from '@/kernel/errors/normalizeError'
import type { ChunkMap } from './chunkMap'
import { type ChunkRecord, countChunkTotals, mergeChunkRecords, toChunkRecord } from './chunkRecord'
import { fetchChunkMap, getChunkMapUrl } from './fetchChunkMap'

export enum MapStatus {
  LOADING = 'LOADING',
  READY = 'READY',
  UNAVAILABLE = 'UNAVAILABLE',
}

export function useChunksTab() {
  const mapUrl = getChunkMapUrl()
  const map = shallowRef<ChunkMap>()
  const mapError = ref('')
  const collectionError = ref('')
  const records = shallowRef<readonly ChunkRecord[]>([])
  const closing = new AbortController()
  let observer: PerformanceObserver | undefined
  /** What is observed before the map has come, or has failed: its names would be missing from the records. */
  let early: PerformanceResourceTiming[] | undefined = []

  function addTimings(timings: readonly PerformanceResourceTiming[]): void {
    // After a failed load the map is still undefined, and toChunkRecord then judges by the file
    // name alone. Timings that are no chunks drop out through the empty list.
    const found = timings.flatMap((timing) => toChunkRecord(timing, map.value) ?? [])
    records.value = mergeChunkRecords(records.value, found)
  }

  function observeTimings(): void {
    if (typeof PerformanceObserver === 'undefined') {
      collectionError.value = 'PerformanceObserver is not available here'
      return
    }
    try {
      observer = new PerformanceObserver((list) => {
        const timings = toResourceTimings(list.getEntries())
        if (early) early.push(...timings)
        else addTimings(timings)
      })
      observer.observe({ type: 'resource' })
    } catch (error) {
      // Without an observer the list still gets what the browser has buffered by the time the map
      // settles, but no later loads.
      observer = undefined
      collectionError.value = normalizeError(error).message
    }
  }

  async function loadMap(): Promise<void> {
    if (!mapUrl) {
      mapError.value = 'this build emitted no chunk map'
      return
    }
    try {
      // A failure ends up as text in mapError and does not reject, so the mounted hook goes on to
      // collect the timings even without a map.
      map.value = await fetchChunkMap(mapUrl, closing)
    } catch (error) {
      mapError.value = `${mapUrl}: ${normalizeError(error).message}`
    }
  }

  let isClosed = false
  onMounted(async () => {
    raiseResourceTimingBuffer()
    // Starts before the wait for the map, so that chunks loaded meanwhile are not missed.
    observeTimings()
    await loadMap()
    const observed = early ?? []
    // From here on the observer adds its timings directly. A load found both in the buffer and
    // among the observed ones is merged into one record.
    early = undefined
    // The component may have been unmounted during the wait.
    if (!isClosed) addTimings([...getResourceTimings(), ...observed])
  })
  onUnmounted(() => {
    isClosed = true
    observer?.disconnect()
    closing.abort()
  })

  return {
    mapUrl,
    mapError,
    collectionError,
    mapStatus: computed(() => {
      // The error comes first; with neither an error nor a map, the request is still under way or
      // has not begun.
      if (mapError.value) return MapStatus.UNAVAILABLE
      return map.value ? MapStatus.READY : MapStatus.LOADING
    }),
    hasReadableNames: computed(() => map.value?.hasReadableNames === true),
    records,
    totals: computed(() => countChunkTotals(records.value)),
    isBufferTruncated: computed(() => resourceTimingBuffer.hasOverflowed),
  }
}
