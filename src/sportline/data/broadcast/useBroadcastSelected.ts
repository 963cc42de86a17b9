/*
 * Writes answers into the cache and announces on the bus what they changed for the selected
 * runners. The global events store supplies the selected keys; their runners are read before the
 * write and looked up again after it, and the differences go out as status news and price news.
 * Expired entries are swept at the end of each update or removal.
 */
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type {
  CacheId,
  MarketsCacheEntry,
  SportEventCacheEntry,
  SportEventInfo,
} from '@/sportline/data/cache/cacheEntries'
import { useSportlineCacheStorage } from '@/sportline/data/cache/useSportlineCacheStorage'
import type { Market, Runner } from '@/sportline/data/model/market'
import { convertSportEventStatusToMarketStatus } from '@/sportline/data/parsing/parseMarkets'
import type { AnySportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { RunnerPriceChange, RunnerStatusChange, SlipEntryKey } from './runnerChanges'
import { useSportlineGlobalEventsStore } from './useSportlineGlobalEventsStore'

/** A runner of the slip as the cache knows it. */
export interface BroadcastListElement {
  key: SlipEntryKey
  event: SportEventInfo
  market: Market
  runner: Runner
}

export function getBroadcastListElementFromCache(
  key: SlipEntryKey,
  eventEntry: Pick<SportEventCacheEntry, 'sportEvent'> | null,
  marketsEntry: Pick<MarketsCacheEntry, 'markets'> | null,
): BroadcastListElement | null {
  // Keys hold numbers and the cached models hold text ids, so 10 has to become '10' to match.
  const market = marketsEntry?.markets.markets.find(({ id }) => id === String(key.market))
  const runner = market?.runners.find(({ id }) => id === String(key.runner))
  return eventEntry && market && runner ? { key, event: eventEntry.sportEvent, market, runner } : null
}

/** Where every store hands in its answers: they go into the cache, and the slip hears what they changed for it. */
export function useBroadcastSelected() {
  const bus = useEventsBus()
  const cache = useSportlineCacheStorage()
  const globalEvents = useSportlineGlobalEventsStore()

  // Reads the cache at the moment of the call, so the same key gives the old runner before a write
  // and the new one after it.
  function findInCache(key: SlipEntryKey): BroadcastListElement | null {
    const { event } = key
    return getBroadcastListElementFromCache(
      key,
      cache.getSportEventCache(event).value,
      cache.getMarketCache(event).value,
    )
  }

  // The snapshot must hold the runners from before the write. This works as long as the cache
  // replaces runners and does not edit them in place.
  function announceChangesSince(snapshot: readonly BroadcastListElement[]): void {
    const statuses: RunnerStatusChange[] = []
    const prices: RunnerPriceChange[] = []
    for (const { key, runner: before } of snapshot) {
      // Of a runner that is gone, the slip learns from its own sync.
      const now = findInCache(key)?.runner
      if (!now) continue
      // Picked by name, so that other members of a key object do not travel with the news.
      const ids = { event: key.event, market: key.market, runner: key.runner }
      if (now.status !== before.status) {
        statuses.push({ ...ids, marketStatus: convertSportEventStatusToMarketStatus(now.status) })
      }
      // The number decides, and the text only goes along with it. A runner can be in both lists at
      // once.
      if (now.price !== before.price) prices.push({ ...ids, odds: now.price, oddsStr: now.value })
    }
    if (statuses.length > 0) bus.emit(BusEvent.SPORT_EVENTS_STATUS_CHANGED, { events: statuses, source: 'line' })
    if (prices.length > 0) bus.emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events: prices, source: 'line' })
  }

  /** Give it the answer as the store holds it, after `reuseEventsResponse`: fresh JSON would be built a second time. */
  function updateDataInStorageByResponse({ response }: { response?: AnySportEventsResponse | null }): void {
    if (response) {
      // Must come before the write, or old and new would be the same. A selection that is not
      // cached yet is left out, so its first answer brings no news.
      const snapshot = globalEvents.broadcastEventInfoSubscriptions.flatMap(({ key }) => findInCache(key) ?? [])
      cache.updateDataInStorageByResponse({ response })
      announceChangesSince(snapshot)
    }
    // Runs without an answer too, so entries still expire while polls bring nothing.
    cache.clearInvalidCache()
  }

  function removeEventsDataInStorage(eventIds: readonly CacheId[]): void {
    for (const id of eventIds) {
      // Event and markets are separate entries under the same event id, so both have to be marked.
      // The sweep below then removes them.
      cache.invalidateEventCache(id)
      cache.invalidateMarketCache(id)
    }
    cache.clearInvalidCache()
  }

  return { updateDataInStorageByResponse, removeEventsDataInStorage }
}
